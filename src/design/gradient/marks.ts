import type { ViewProps } from 'react-native'

// Where players force their own colours, browsers drop gradients. The page's style then paints what is marked.

const mark = (name: string) => ({ dataSet: { [name]: '' } }) as ViewProps

export const asSurface = mark('surface')
/** Its colour tells something, and stays. */
export const asColored = mark('colored')
/** Goes there altogether. */
export const asDecoration = mark('decoration')
