import { createContext, type ReactNode, useContext, useMemo, useState } from 'react'

interface ShellChrome {
  sidebarHidden: boolean
  setSidebarHidden(hidden: boolean): void
}

const Context = createContext<ShellChrome>({ sidebarHidden: false, setSidebarHidden() {} })

/** Lets a screen hide the desktop sidebar while it is shown. */
export const useShellChrome = () => useContext(Context)

export function ShellChromeProvider({ children }: { children: ReactNode }) {
  const [sidebarHidden, setSidebarHidden] = useState(false)
  const chrome = useMemo(() => ({ sidebarHidden, setSidebarHidden }), [sidebarHidden])
  return <Context value={chrome}>{children}</Context>
}
