export interface FocusOwner {
  /** Another app, another tab or a call wants to be heard, or the headphones have gone. */
  onLost(): void
  /** The call has ended, and the device is ours again. */
  onReturned(): void
}

/** The right to be heard, which apps take from each other, and the tabs of a browser too. */
export interface AudioFocus {
  /** Silences the other apps. The last one who took it is told when it is lost. */
  take(owner: FocusOwner): void
  /** How often it was lost so far. */
  losses(): number
  /** Whether somebody else has it still, as far as the system tells. */
  isLost(): boolean
  /** Nothing sounds for now. */
  rest(): void
  /** Whether this app sounds in another tab. */
  isInOtherTab(): Promise<boolean>
}
