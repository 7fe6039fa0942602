import { type DialogButton, dialogs } from '@/platform/dialogs'

interface DialogQuestion {
  title: string
  message?: string
  confirmText?: string
  cancelText?: string
  destructive?: boolean
}

/** True when the answer is yes. */
export async function confirmDialog(
  { title, message, confirmText = 'OK', cancelText = 'Cancel', destructive = false }: DialogQuestion,
  yes: DialogButton['style'] = 'default',
): Promise<boolean> {
  const buttons = [
    { text: cancelText, style: 'cancel' },
    { text: confirmText, style: destructive ? 'destructive' : yes },
  ] as const
  return (await dialogs.ask({ title, message, buttons })) === confirmText
}

export interface Question extends DialogQuestion {
  confirmText: string
  /** Also when somebody saves on the way out. */
  isAlwaysAsked?: boolean
}

/** Before a record changes. */
export const confirm = (question: Question) => confirmDialog(question, 'success')
