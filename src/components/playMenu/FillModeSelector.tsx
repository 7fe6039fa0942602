import { ThemedText } from '@/design'
import { FILL_MODE_OPTIONS, getFillModeOption, getNextFillMode, getPreviousFillMode } from '@/game'
import { Carousel } from './Carousel'

interface Props {
  value?: string
  onChange?: (id: string) => void
  bare?: boolean
}

export function FillModeSelector({ value = 'setup-punchline', ...carousel }: Props) {
  return (
    <Carousel
      {...carousel}
      title="Fill Mode"
      items={FILL_MODE_OPTIONS.map(({ id, label }) => ({ value: id, label }))}
      value={value}
      step={by => (by < 0 ? getPreviousFillMode(value) : getNextFillMode(value))}
      arrows={['<', '>']}
    >
      <ThemedText font="heading" weight="semibold" size="xl" style={{ textAlign: 'center' }}>
        {getFillModeOption(value)?.label ?? value}
      </ThemedText>
    </Carousel>
  )
}
