import { useEffect, useRef, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { focusField } from '../focus/focusField'
import { useLingering } from '../focus/useLingering'
import { AppIcon } from '../icons/AppIcon'
import { spacing } from '../layout'
import { useDesignTokens } from '../tokens'
import { fontFace, fontSizes } from '../type/typography'
import { Control } from './Control'
import { keepsFocus } from './keepsFocus'
import { TextInput } from './TextInput'

interface SearchFieldV2Props {
  value: string
  onChangeText: (text: string) => void
  /** Also what a screen reader calls the field. */
  placeholder: string
  /** Takes the keyboard as soon as it is there. */
  focuses?: boolean
  style?: StyleProp<ViewStyle>
}

export function SearchFieldV2({ value, onChangeText, placeholder, focuses, style }: SearchFieldV2Props) {
  const { cta, surface, text } = useDesignTokens()
  const [isFocused, setFocused] = useState(false)
  const field = useRef<TextInput>(null)
  const canClear = useLingering(value !== '')
  useEffect(() => {
    if (focuses && field.current) return focusField(field.current)
  }, [focuses])
  return (
    <View
      style={[
        styles.box,
        {
          backgroundColor: surface.chipInactive,
          borderColor: isFocused ? cta.accentBright : surface.chipInactiveBorder,
        },
        style,
      ]}
    >
      <AppIcon name="search" size={18} color={text.tertiary} />
      <TextInput
        ref={field}
        value={value}
        onChangeText={onChangeText}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        aria-label={placeholder}
        placeholder={placeholder}
        placeholderTextColor={text.tertiary}
        enterKeyHint="search"
        {...keepsFocus}
        autoCorrect={false}
        autoCapitalize="none"
        spellCheck={false}
        style={[styles.field, { color: text.primary }]}
      />
      <Control
        label="Clear the search"
        onPress={() => {
          onChangeText('')
          field.current?.focus()
        }}
        style={[value === '' && styles.unseen, !canClear && styles.hidden]} // making it would delay the first letter
      >
        <AppIcon name="close" size={16} color={text.tertiary} />
      </Control>
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    minHeight: 50,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 25,
  },
  field: {
    flex: 1,
    minWidth: 0,
    height: 48,
    fontFamily: fontFace('body', 'medium'),
    fontSize: fontSizes.md,
    outlineWidth: 0, // the box shows the focus
  },
  unseen: { opacity: 0 },
  hidden: { display: 'none' },
})
