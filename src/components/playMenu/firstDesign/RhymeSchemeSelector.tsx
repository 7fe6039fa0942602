/*
 * Shows the current rhyme scheme's name in a carousel with arrows and a sheet. The owner holds the
 * value, and a pick reaches it through `onChange`, which passes on to Carousel. The sheet is
 * created here so that a parent can open it through `ref` too.
 */
import { type ReactNode, type Ref, useImperativeHandle } from 'react'
import { ThemedText } from '@/design'
import { Carousel, useSheet } from '../Carousel'
import { neighbour } from '../neighbour'

interface Props {
  value?: string
  options?: readonly { id: string; name: string }[]
  onChange?: (id: string) => void
  bare?: boolean
  showArrows?: boolean
  /** Leaves only the children in sight. */
  isOff?: boolean
  /** Stands below the name and opens the sheet as well. */
  children?: ReactNode
  ref?: Ref<{ openModal(): void }>
}

/**
 * Stands outside the component so that the default is the same array at each render.
 */
const FIRST_OPTION = [{ id: 'aabb', name: 'AABB' }]

export function RhymeSchemeSelector({
  value = 'aabb',
  options = FIRST_OPTION,
  showArrows = true,
  isOff = false,
  children,
  ref,
  ...carousel
}: Props) {
  const sheet = useSheet()
  useImperativeHandle(ref, () => ({ openModal: sheet.open }))
  // An unknown id shows the first option; without options the id itself serves as the name.
  const shown = options.find(({ id }) => id === value) ?? options[0]
  return (
    <Carousel
      {...carousel}
      title="Rhyme Pattern"
      items={options.map(({ id, name }) => ({ value: id, label: name }))}
      value={value}
      step={showArrows && options.length > 1 ? by => neighbour(options, value, by)?.id : undefined}
      isOff={isOff}
      sheet={sheet}
    >
      <ThemedText
        font="heading"
        weight="semibold"
        size="xl"
        style={{ textAlign: 'center', opacity: isOff ? 0 : 1 }}
      >
        {shown?.name ?? value}
      </ThemedText>
      {children}
    </Carousel>
  )
}
