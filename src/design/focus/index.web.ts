import { useEffect, useLayoutEffect, useRef } from 'react'
import type {
  FocusChoice,
  FocusHeading,
  UseArrowKeys,
  UseFocusWhileOpen,
  UseInheritedFocus,
  UseScreenFocus,
} from './types'

const element = (view: unknown) => view as HTMLElement | null

export const focusHeading: FocusHeading = view => {
  const area = element(view)
  const headings = area?.querySelectorAll<HTMLElement>('h1, h2, h3') ?? []
  const controls = area?.querySelectorAll<HTMLElement>('[role=button], button') ?? []
  const [only] = controls
  if (headings.length === 0 && only && controls.length === 1) {
    return only.focus({ preventScroll: true }) // the whole page is one button
  }
  const target = [...headings].find(heading => heading.getClientRects().length > 0) ?? area
  if (!target) return
  target.tabIndex = -1
  target.focus({ preventScroll: true })
}

export const useScreenFocus: UseScreenFocus = (area, isShown) => {
  const left = useRef<Element | null>(null)
  useLayoutEffect(() => {
    const screen = element(area.current)
    if (!isShown || !screen) return
    if (left.current instanceof HTMLElement) left.current.focus({ preventScroll: true })
    if (!screen.contains(document.activeElement)) focusHeading(area.current)
    return () => {
      left.current = screen.contains(document.activeElement) ? document.activeElement : null
    }
  }, [area, isShown])
}

export const useFocusWhileOpen: UseFocusWhileOpen = function useFocusWhileOpen(area) {
  const before = useRef<Element | null>(null)
  useLayoutEffect(() => {
    before.current = document.activeElement
    focusHeading(element(area.current))
  }, [area])
  // What lay below can be focused once it is seen again.
  useEffect(
    () => () => {
      const isFree = document.activeElement === document.body
      if (isFree && before.current instanceof HTMLElement) before.current.focus({ preventScroll: true })
    },
    [],
  )
}

export const focusChoice: FocusChoice = group =>
  element(group)?.querySelector<HTMLElement>('[aria-checked=true]')?.focus({ preventScroll: true })

let isFocusFree = false

export const useInheritedFocus: UseInheritedFocus = function useInheritedFocus(control) {
  useLayoutEffect(() => {
    const node = element(control.current)
    if (isFocusFree) node?.focus({ preventScroll: true })
    isFocusFree = false
    return () => {
      isFocusFree = node !== null && node === document.activeElement
    }
  }, [control])
}

const STEPS: Record<string, number> = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 }

const CHOICES = ':is([role=radio], [role=button]):not([aria-disabled=true])'

export const useArrowKeys: UseArrowKeys = (group, moveChooses) => {
  // After every drawing: the choices may have changed.
  useLayoutEffect(() => {
    const frame = element(group.current)
    if (!frame) return
    const choices = () => [...frame.querySelectorAll<HTMLElement>(CHOICES)]
    const stopAt = (stop: unknown) => {
      for (const choice of choices()) choice.tabIndex = choice === stop ? 0 : -1
    }
    const rest = () => stopAt(choices().find(choice => choice.ariaChecked === 'true') ?? choices()[0])

    const onFocus = (event: FocusEvent) => stopAt(event.target)
    const onBlur = (event: FocusEvent) => !frame.contains(event.relatedTarget as Node | null) && rest()
    const onKey = (event: KeyboardEvent) => {
      const step = STEPS[event.key]
      const all = choices()
      const from = all.indexOf(event.target as HTMLElement)
      if (!step || from < 0) return
      event.preventDefault()
      const next = all[(from + step + all.length) % all.length]
      next?.focus()
      if (moveChooses) next?.click()
    }

    if (!frame.contains(document.activeElement)) rest()
    frame.addEventListener('focusin', onFocus)
    frame.addEventListener('focusout', onBlur)
    frame.addEventListener('keydown', onKey)
    return () => {
      frame.removeEventListener('focusin', onFocus)
      frame.removeEventListener('focusout', onBlur)
      frame.removeEventListener('keydown', onKey)
    }
  })
}
