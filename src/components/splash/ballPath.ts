export const BALL_SIZE = 50
const START_X = -70
const BOUNCE_HEIGHT = 84

export interface BallPath {
  windowWidth: number
  /** The top of the logo that the ball bounces on. */
  logoY: number
}

/** The centre of the ball: two equal arcs across the window, meeting on the logo at progress 0.5. */
export function ballCentre(progress: number, { windowWidth, logoY }: BallPath) {
  const crossed = Math.min(1, Math.max(0, progress))
  const endX = windowWidth + BALL_SIZE + 20
  const arc = crossed <= 0.5 ? crossed * 2 : (crossed - 0.5) * 2
  return {
    x: START_X + (endX - START_X) * crossed,
    y: logoY - BALL_SIZE - 4 * BOUNCE_HEIGHT * arc * (1 - arc),
  }
}
