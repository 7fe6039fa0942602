import { dialogs } from '@/platform/dialogs'

export interface Question {
  title: string
  message?: string
  confirmText: string
  destructive?: boolean
  /** Also when somebody saves on the way out. */
  isAlwaysAsked?: boolean
}

/** True when the answer is yes. */
export async function confirm({ title, message, confirmText, destructive }: Question): Promise<boolean> {
  const style = destructive ? 'destructive' : 'success'
  const buttons = [
    { text: 'Cancel', style: 'cancel' },
    { text: confirmText, style },
  ] as const
  return (await dialogs.ask({ title, message, buttons })) === confirmText
}
