/**
 * So late a screen reader may hear that a pressed button has gone. Orca takes a field that has the focus by then for what
 * it has been reading all along: it says nothing of it, and understands letters as commands.
 */
export const HEARD_MS = 300
