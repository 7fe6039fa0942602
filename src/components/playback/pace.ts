import { PreferencesManager } from '@/core'
import { playbackActions } from './playbackActions'

// Pace and half-time both set the ball's speed: turning one on turns the other off, both at once.

export async function changePace() {
  const { beatSpeed, autoHalfTime } = PreferencesManager.preferences.playback
  if (autoHalfTime && beatSpeed !== 'half') {
    void PreferencesManager.setPreference('playback', 'autoHalfTime', false)
  }
  await playbackActions.cycleBeatSpeed()
}

export async function toggleHalfTime() {
  const { beatSpeed, autoHalfTime } = PreferencesManager.preferences.playback
  if (!autoHalfTime && beatSpeed !== 'normal') {
    void PreferencesManager.setPreference('playback', 'beatSpeed', 'normal')
  }
  await playbackActions.toggleAutoHalfTime()
}
