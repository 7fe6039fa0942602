/**
 * For text fields of one line: Enter closes a phone's keyboard, and in a browser the field goes on taking what is
 * typed. The browser's half of TextInput knows the first name alone, the phone's prefers the second.
 */
export const keepsFocus = { blurOnSubmit: false, submitBehavior: 'blurAndSubmit' } as const
