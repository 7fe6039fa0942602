/** How far contents fade at an edge that cuts them off. */
export const FADE = 12
