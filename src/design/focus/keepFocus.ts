/** In browsers: when a press takes its own button away, the keyboard goes on beside it. */
export function keepFocus(): void {}
