import { useEffect } from 'react'
import { callSafely, inAlphabet } from '@/core'
import { clock } from '@/platform/clock'

export type TrackedColor = { path: string; value: string | readonly unknown[] }

/** One notice for the many reads of a screen's first render. */
const NOTICE_DELAY_MS = 100

class Tracker {
  private readonly readsByRoute = new Map<string, Map<string, TrackedColor['value']>>()
  private currentRoute: string | null = null
  private readonly activeFiles = new Set<string>()
  private readonly listeners = new Set<() => void>()
  private isNoticePending = false

  /** Every visit to a route starts its record afresh. */
  setActiveRoute(route: string) {
    if (!route) return
    this.currentRoute = route
    this.readsByRoute.set(route, new Map())
    this.scheduleNotice()
  }

  recordRead(path: string, value: TrackedColor['value']) {
    const reads = this.currentRoute && this.readsByRoute.get(this.currentRoute)
    if (!reads || reads.has(path)) return
    reads.set(path, value)
    this.scheduleNotice()
  }

  getColorsForRoute(route: string): TrackedColor[] {
    const reads = [...(this.readsByRoute.get(route) ?? [])]
    return reads.map(([path, value]) => ({ path, value })).sort((a, b) => inAlphabet(a.path, b.path))
  }

  getCurrentRoute = () => this.currentRoute

  activateFile(path: string) {
    if (!path || this.activeFiles.has(path)) return
    this.activeFiles.add(path)
    this.scheduleNotice()
  }

  deactivateFile(path: string) {
    if (this.activeFiles.delete(path)) this.scheduleNotice()
  }

  getActiveFiles = () => [...this.activeFiles]

  subscribe = (listener: () => void) => {
    this.listeners.add(listener)
    return () => {
      this.listeners.delete(listener)
    }
  }

  reset() {
    this.readsByRoute.clear()
    this.currentRoute = null
  }

  private scheduleNotice() {
    if (this.isNoticePending) return
    this.isNoticePending = true
    clock.after(NOTICE_DELAY_MS, () => {
      this.isNoticePending = false
      // A listener that fails must not disturb the screen that is being watched.
      for (const listener of this.listeners) callSafely(listener, () => {})
    })
  }
}

/** In developer mode: which colours of the first design the screen in front has read. */
export const ThemeTracker = new Tracker()

/** Counts a source file as active while the calling component is mounted. */
export function useDevTrackedFile(path: string) {
  useEffect(() => {
    ThemeTracker.activateFile(path)
    return () => ThemeTracker.deactivateFile(path)
  }, [path])
}
