// Matches the ball to what is heard, by ear and eye.
export { AudioSyncCalibrator } from './AudioSyncCalibrator'
