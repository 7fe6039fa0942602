// Questions and news to the player. The app's own overlay host draws them, since browsers lack the system's dialogs.

export interface DialogButton {
  text: string
  style?: 'default' | 'cancel' | 'success' | 'destructive'
}

export interface Dialog {
  title: string
  message?: string
  /** A single "OK" when left out. */
  buttons?: readonly DialogButton[]
}

interface OpenDialog extends Dialog {
  buttons: readonly DialogButton[]
  /** Null when the player left without an answer. */
  answer(text: string | null): void
}

let open: readonly OpenDialog[] = []
const listeners = new Set<() => void>()

function change(next: readonly OpenDialog[]) {
  open = next
  for (const listener of listeners) listener()
}

export const dialogs = {
  /** Resolves to the text of the button that was pressed. */
  ask({ buttons = [{ text: 'OK' }], ...dialog }: Dialog): Promise<string | null> {
    return new Promise(resolve => {
      const entry: OpenDialog = {
        ...dialog,
        buttons,
        answer(text) {
          change(open.filter(other => other !== entry))
          resolve(text)
        },
      }
      change([...open, entry])
    })
  },
  /** Resolves once the player has seen it. */
  tell: async (title: string, message?: string): Promise<void> =>
    void (await dialogs.ask({ title, message })),
  /** Oldest first. The list is replaced on every change. */
  getOpen: () => open,
  subscribe(listener: () => void) {
    listeners.add(listener)
    return () => {
      listeners.delete(listener)
    }
  },
}
