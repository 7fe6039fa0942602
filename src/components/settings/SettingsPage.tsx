import { useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { FormScreen } from '@/components/templates'
import { DesignGate, FormScreenV2, usePlayerBottomPadding } from '@/design'

interface Props {
  title: string
  /** Lies over the page. */
  onTop?: ReactNode
  children: ReactNode
}

/** A page of settings or information, in either design, whose end scrolls clear of the player. */
export function SettingsPage({ title, onTop, children }: Props) {
  const navigation = useNavigation()
  const paddingBottom = usePlayerBottomPadding()
  return (
    <>
      <DesignGate v1={FormScreen} v2={FormScreenV2} title={title} onBack={() => navigation.goBack()}>
        {children}
        <View style={{ height: paddingBottom }} />
      </DesignGate>
      {onTop}
    </>
  )
}
