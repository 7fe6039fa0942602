import { whySilent } from '@/game'
import { dialogs } from '@/platform/dialogs'

/** A press on Play that stays silent says why. */
export async function heard<Result>(start: Promise<Result>): Promise<Result> {
  try {
    return await start
  } catch (error) {
    void whySilent(error).then(dialogs.ask)
    throw error
  }
}
