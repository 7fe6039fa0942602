/** Neither the browser nor another part of the app acts on the event any more. */
export function swallow(event: Pick<Event, 'preventDefault' | 'stopPropagation'>): void {
  event.preventDefault()
  event.stopPropagation()
}
