import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { clock } from '@/platform/clock'
import { isShortcut } from './isShortcut'
import { type Finder, finderOf, focusHeir, type Trail, wayBackTo } from './trails'
import type {
  FocusChoice,
  FocusHeading,
  UseArrowKeys,
  UseCovered,
  UseFocusAbove,
  UseFocusWhileOpen,
  UseInheritedFocus,
  UseReaderInside,
  UseScreenFocus,
  UseSpaceBar,
} from './types'

const element = (view: unknown) => view as HTMLElement | null

export const focusHeading: FocusHeading = view => {
  const area = element(view)
  const headings = area?.querySelectorAll<HTMLElement>('h1, h2, h3') ?? []
  const controls = area?.querySelectorAll<HTMLElement>(':is([role=button], button, [role=link], a)') ?? []
  const [only] = controls
  if (headings.length === 0 && only && controls.length === 1) {
    return only.focus({ preventScroll: true }) // the whole page is one button
  }
  const target = [...headings].find(heading => heading.getClientRects().length > 0) ?? area
  if (!target) return
  if (target.tabIndex < 0) target.tabIndex = -1 // an area that scrolls has its own
  target.focus({ preventScroll: true })
  awaited = document.activeElement === target ? null : target
}

/** A heading that could not take the focus yet, since a popup still lay over it. */
let awaited: HTMLElement | null = null

/** Answers whether one was waiting. */
export function focusAwaited(): boolean {
  const target = awaited
  awaited = null
  if (!target?.isConnected) return false
  target.focus({ preventScroll: true })
  return document.activeElement === target
}

/** A tab of another page would lead there once more. */
const AWAY = ':is([role=tab], [role=radio]):is([aria-selected=false], [aria-checked=false])'

export const useScreenFocus: UseScreenFocus = (area, isShown) => {
  /** What led on from here: in the screen, in a popup that it had opened, or beside it. */
  const left = useRef<readonly Trail[]>([])
  const isAwaited = useRef(false)
  useLayoutEffect(() => {
    const screen = element(area.current)
    if (!isShown || !screen) return
    left.current = left.current.filter(({ element }) => !element.matches(AWAY))
    const isBack = focusHeir(left.current)
    if (!isBack && !screen.contains(document.activeElement)) focusHeading(area.current)
    isAwaited.current = !isBack
    return () => {
      left.current = wayBackTo(document.activeElement)
    }
  }, [area, isShown])

  // What stands beside the screens, such as the sidebar, follows them a moment later.
  useEffect(() => {
    if (!isShown || !isAwaited.current) return
    const heading = document.activeElement
    return clock.after(0, () => document.activeElement === heading && focusHeir(left.current))
  }, [isShown])
}

export const useFocusWhileOpen: UseFocusWhileOpen = function useFocusWhileOpen(area) {
  const before = useRef<Finder>(() => null)
  const wasInside = useRef(false)
  useLayoutEffect(() => {
    const opened = element(area.current)
    before.current = finderOf(document.activeElement)
    focusHeading(opened)
    return () => {
      wasInside.current = opened?.contains(document.activeElement) ?? false
      if (wasInside.current) before.current()?.focus({ preventScroll: true })
    }
  }, [area])
  // What lay below can be focused once it is seen again. Until then the focus may have gone to something beside it.
  useEffect(
    () => () => {
      if (wasInside.current || document.activeElement === document.body)
        before.current()?.focus({ preventScroll: true })
    },
    [],
  )
}

export const focusChoice: FocusChoice = group =>
  element(group)?.querySelector<HTMLElement>('[aria-checked=true]')?.focus({ preventScroll: true })

let isFocusFree = false

export const useInheritedFocus: UseInheritedFocus = function useInheritedFocus(control, isShown = true) {
  useLayoutEffect(() => {
    if (!isShown) return
    const node = element(control.current)
    if (isFocusFree) node?.focus({ preventScroll: true })
    isFocusFree = false
    return () => {
      isFocusFree = node?.contains(document.activeElement) ?? false
    }
  }, [control, isShown])
}

/** A heading or a page. A button that is switched off keeps its keys, and so does an area that scrolls. */
const hasNoUseForKeys = (node: HTMLElement) =>
  node === document.body || node.matches('[tabindex="-1"]:not([aria-disabled=true])')

export const useSpaceBar: UseSpaceBar = function useSpaceBar(control, isOnly = false) {
  useEffect(() => {
    const press = (event: KeyboardEvent) => {
      const node = element(control.current)
      const isMeant = event.key === ' ' || (isOnly && event.key === 'Enter')
      if (!isMeant || isShortcut(event) || !hasNoUseForKeys(event.target as HTMLElement)) return
      if (!node || node.closest('[inert]')) return
      event.preventDefault() // it would scroll the page
      if (!event.repeat) node.click()
    }
    window.addEventListener('keydown', press)
    return () => window.removeEventListener('keydown', press)
  }, [control, isOnly])
}

const STEPS: Record<string, number> = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 }

const CHOICES = ':is([role=radio], [role=button], [role=tab]):not([aria-disabled=true])'

export const useArrowKeys: UseArrowKeys = (group, moveChooses) => {
  // After every drawing: the choices may have changed.
  useLayoutEffect(() => {
    const frame = element(group.current)
    if (!frame) return
    const choices = () => [...frame.querySelectorAll<HTMLElement>(CHOICES)]
    const stopAt = (stop: unknown) => {
      for (const choice of choices()) choice.tabIndex = choice === stop ? 0 : -1
    }
    const rest = () =>
      stopAt(
        choices().find(choice => choice.ariaChecked === 'true' || choice.ariaSelected === 'true') ??
          choices()[0],
      )

    const onFocus = (event: FocusEvent) => stopAt(event.target)
    const onBlur = (event: FocusEvent) => !frame.contains(event.relatedTarget as Node | null) && rest()
    const onKey = (event: KeyboardEvent) => {
      const step = STEPS[event.key]
      const all = choices()
      const from = all.indexOf(event.target as HTMLElement)
      if (!step || from < 0 || isShortcut(event)) return
      event.preventDefault()
      const next = all[(from + step + all.length) % all.length]
      next?.focus()
      if (moveChooses) next?.click()
    }

    if (frame.contains(document.activeElement)) stopAt(document.activeElement)
    else rest()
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

export const useCovered: UseCovered = function useCovered(area, isCovered) {
  useLayoutEffect(() => {
    const covered = element(area.current)
    if (covered) covered.inert = isCovered
  }, [area, isCovered])
}

export const useFocusAbove: UseFocusAbove = function useFocusAbove(height) {
  useEffect(() => {
    const { style } = document.documentElement
    style.setProperty('--covered', `${height}px`) // the page's own style makes all areas keep it free
    return () => void style.removeProperty('--covered')
  }, [height])
}

export const useReaderInside: UseReaderInside = function useReaderInside(area) {
  const [isInside, setInside] = useState(false)
  useEffect(() => {
    const frame = element(area.current)
    if (!frame) return
    const look = () => setInside(frame.querySelector(':focus-visible') !== null) // not after a click
    frame.addEventListener('focusin', look)
    frame.addEventListener('focusout', look)
    return () => {
      frame.removeEventListener('focusin', look)
      frame.removeEventListener('focusout', look)
    }
  }, [area])
  return isInside
}
