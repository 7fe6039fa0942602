// The catalogue of beats: its table, the form of one beat, and the studio in which it is timed.
export { BeatsArea } from './BeatsArea'
