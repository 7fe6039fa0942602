/*
 * Puts a header above a single padded column. FormScreen builds the usual header from its
 * remaining props and hands it to ColumnScreen, which accepts any node as a header and so also
 * serves screens with another top.
 */
import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { FormColumn, ScreenHeader, useTheme } from '@/design'

export interface ScreenTemplateProps {
  title?: string
  onBack?: () => void
  trailing?: ReactNode
  children?: ReactNode
  /**
   * Passed on as it is: when left out, FormColumn's own default decides.
   */
  scroll?: boolean
  style?: StyleProp<ViewStyle>
}

/** Settings and information: a header and one column. */
export const FormScreen = ({ children, scroll, style, ...header }: ScreenTemplateProps) => (
  <ColumnScreen header={<ScreenHeader {...header} />} scroll={scroll} style={style}>
    {children}
  </ColumnScreen>
)

interface ColumnScreenProps extends Pick<ScreenTemplateProps, 'children' | 'scroll' | 'style'> {
  header: ReactNode
}

/**
 * The header stands outside of FormColumn, so it stays in place while the column scrolls.
 */
export function ColumnScreen({ header, children, scroll, style }: ColumnScreenProps) {
  const { spacing } = useTheme()
  return (
    <View style={[{ flex: 1 }, style]}>
      {header}
      <FormColumn
        scroll={scroll}
        paddingHorizontal={spacing.xl}
        paddingTop={spacing.md}
        paddingBottom={spacing.xl}
        gap={spacing.lg}
      >
        {children}
      </FormColumn>
    </View>
  )
}
