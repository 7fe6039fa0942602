// Colours that stay the same in every palette.

export const universalStatus = { success: '#1F8F5C', warning: '#E87B00', error: '#D63848' }

/** The error colour is too deep for letters on dark cards. */
export const warningLetters = '#FF8A8A'

export const universalLight = {
  sheen: 'rgba(255,255,255,0.18)',
  specular: 'rgba(255,255,255,0.30)',
  insetEdgeTop: 'rgba(255,255,255,0.32)',
  orbInsetTop: 'rgba(255,255,255,0.36)',
  thumbWhite: '#FFFFFF',
}

export const universalShadow = {
  groundingLight: 'rgba(0,0,0,0.18)',
  groundingMid: 'rgba(0,0,0,0.20)',
  groundingDeep: 'rgba(0,0,0,0.40)',
}

/** For cover art, which keeps its colours whatever the palette. */
export const brandAssets = {
  coverLight: { background: '#FFF8DC', text: '#2A1466' },
  coverTiles: {
    gradientTop: '#3D1F8F',
    gradientBottom: '#14093D',
    tileBlue: '#4FA8E8',
    tileOrange: '#F08838',
    tileText: '#FFF8DC',
  },
  coverLabel: { gradientTop: '#5829E8', gradientBottom: '#1F0F4F', labelText: '#F5C648' },
}
