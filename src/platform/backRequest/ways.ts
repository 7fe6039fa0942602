interface Way {
  goBack: () => void
  steps: () => number
}

/** Whatever lies open; what was opened last comes last. */
export const ways: Way[] = []

/** How often the player can go back within the app. */
export const stepsBack = () => ways.reduce((sum, { steps }) => sum + steps(), 0)

export const goBack = () =>
  [...ways]
    .reverse()
    .find(({ steps }) => steps() > 0)
    ?.goBack()
