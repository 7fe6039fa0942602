import type { ViewProps } from 'react-native'

// Where players force their own colours, browsers drop gradients. The page's style then paints what is marked.

const mark = (name: string) => ({ dataSet: { [name]: '' } }) as ViewProps

export const asSurface = mark('surface')
/** Goes there altogether. */
export const asDecoration = mark('decoration')
