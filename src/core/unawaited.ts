/** For work that nobody waits for, such as a press on Play: whoever does it logs what goes wrong. */
export const unawaited = (work: Promise<unknown> | undefined) => void work?.catch(() => {})
