// What a pressed word opens.
export { MagicDictionaryHost } from './MagicDictionaryHost'
export { useWordPopup } from './useWordPopup'
export { WordActionPopupV2 } from './WordActionPopupV2'
