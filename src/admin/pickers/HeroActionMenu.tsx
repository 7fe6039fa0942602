import { PickerModalShell, PrimaryButton } from '@/admin/kit'

interface HeroActionMenuProps {
  visible: boolean
  onClose: () => void
  onPickImage: () => void
  onUseGradient: () => void
}

/** What the upper part of an announcement shows: a picture, or colours with an emoji. */
export function HeroActionMenu({ visible, onClose, onPickImage, onUseGradient }: HeroActionMenuProps) {
  const choose = (then: () => void) => () => {
    onClose()
    then()
  }
  return (
    <PickerModalShell visible={visible} onClose={onClose} title="Edit hero" maxWidth={360}>
      <PrimaryButton label="Choose image (R2)" onPress={choose(onPickImage)} />
      <PrimaryButton label="Emoji with Gradient Background" onPress={choose(onUseGradient)} />
    </PickerModalShell>
  )
}
