import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { spacing } from '../layout'
import { FormColumn } from './FormColumn'
import type { ScreenHeaderProps } from './HeaderRow'
import { ScreenHeaderV2 } from './ScreenHeaderV2'

interface FormScreenV2Props extends Pick<ScreenHeaderProps, 'title' | 'onBack' | 'trailing'> {
  children?: ReactNode
  scroll?: boolean
  style?: StyleProp<ViewStyle>
}

export function FormScreenV2({ children, scroll, style, ...header }: FormScreenV2Props) {
  return (
    <View style={[{ flex: 1 }, style]}>
      <ScreenHeaderV2 {...header} />
      <FormColumn
        scroll={scroll}
        paddingHorizontal={spacing.screenEdge}
        paddingTop={spacing.xl}
        paddingBottom={spacing.xxl}
        gap={spacing.xl}
      >
        {children}
      </FormColumn>
    </View>
  )
}
