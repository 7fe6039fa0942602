// Every control, colour and icon of both designs, with live examples.
export { Colors } from './Colors'
export { FirstDesignControls } from './FirstDesignControls'
export { Flourishes } from './Flourishes'
export { Icons } from './Icons'
export { Logos } from './Logos'
export { Overlays } from './Overlays'
export { SecondDesignControls } from './SecondDesignControls'
export { Typography } from './Typography'
