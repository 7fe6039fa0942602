// Words that can be pressed, and what a pressed word opens.
export { anchorOf } from './anchorOf'
export { PlatformBlockV2 } from './PlatformBlockV2'
export { placeWordPopup } from './placeWordPopup'
export { useWordPopup } from './useWordPopup'
export { WordActionPopupV2, type WordPopupProps, type WordPopupState } from './WordActionPopupV2'
