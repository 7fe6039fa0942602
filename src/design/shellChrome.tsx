import { createContext, type ReactNode, useContext, useMemo, useState } from 'react'
import { useResponsiveLayout } from './window'

const SIDEBAR_WIDTH = 280

interface ShellChrome {
  /** 0 where no sidebar stands beside the routes. */
  sidebarWidth: number
  setSidebarHidden(hidden: boolean): void
}

const Context = createContext<ShellChrome>({ sidebarWidth: 0, setSidebarHidden() {} })

/** The sidebar of desktop windows, which a screen can hide while it is shown. */
export const useShellChrome = () => useContext(Context)

interface Props {
  /** For a first screen that hides it: the window then opens without. */
  startsHidden?: boolean
  children: ReactNode
}

export function ShellChromeProvider({ startsHidden = false, children }: Props) {
  const [sidebarHidden, setSidebarHidden] = useState(startsHidden)
  const { breakpoint } = useResponsiveLayout()
  const sidebarWidth = breakpoint === 'desktop' && !sidebarHidden ? SIDEBAR_WIDTH : 0
  const chrome = useMemo(() => ({ sidebarWidth, setSidebarHidden }), [sidebarWidth])
  return <Context value={chrome}>{children}</Context>
}
