export interface CalendarButtonProps {
  /** Where the calendar opens; today without one. */
  value?: unknown
  /** Gets the start of the picked day in UTC; nothing when the day was taken away. */
  onChange: (date: Date | undefined) => void
}
