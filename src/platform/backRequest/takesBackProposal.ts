/** A Japanese keyboard takes back a proposal with Escape. Safari has then forgotten `isComposing`, but not this number. */
export const takesBackProposal = (key: object) => 'keyCode' in key && key.keyCode === 229
