/** Plays a cycle again and again until it is cut short. */
export async function repeat(cycle: () => Promise<boolean>): Promise<void> {
  while (await cycle());
}
