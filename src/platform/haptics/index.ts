/*
 * Turns the app's kinds of touch feedback into calls of expo-haptics that nobody waits for.
 */
import {
  ImpactFeedbackStyle,
  impactAsync,
  NotificationFeedbackType,
  notificationAsync,
  selectionAsync,
} from 'expo-haptics'
import type { Haptics } from './types'

const STYLES = {
  light: ImpactFeedbackStyle.Light,
  medium: ImpactFeedbackStyle.Medium,
  heavy: ImpactFeedbackStyle.Heavy,
}

/**
 * Without the catch, a refusal would surface as an unhandled rejection, as callers get no promise.
 */
const quietly = (feedback: Promise<void>) => void feedback.catch(() => {}) // a device without it stays still

export const haptics: Haptics = {
  tick: () => quietly(selectionAsync()),
  impact: strength => quietly(impactAsync(STYLES[strength])),
  success: () => quietly(notificationAsync(NotificationFeedbackType.Success)),
}
