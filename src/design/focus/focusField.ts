/** A field that opens with its page takes the keyboard, and all that is typed from now on. The answer calls it off. */
export function focusField(field: { focus(): void }): () => void {
  field.focus()
  return () => {}
}
