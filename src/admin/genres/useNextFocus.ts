import { useEffect, useState } from 'react'

interface Focusable {
  focus: () => void
}

/** Controls by name, of which one gets the keyboard once a change has been drawn. */
export function useNextFocus() {
  const [{ controls, next }] = useState(() => ({
    controls: new Map<string, Focusable>(),
    next: { name: '' },
  }))
  useEffect(() => {
    controls.get(next.name)?.focus()
    next.name = ''
  })
  return {
    /** For a control's `ref`. */
    named: (name: string) => (control: Focusable | null) => {
      if (control) controls.set(name, control)
      else controls.delete(name)
    },
    focus: (name: string) => controls.get(name)?.focus(),
    focusNext(name: string) {
      next.name = name
    },
  }
}
