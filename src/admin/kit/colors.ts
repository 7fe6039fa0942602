// The console looks like a tool, and the same in every design of the app.

export const consoleColors = {
  page: '#141414',
  bar: '#1F1F1F',
  raised: '#262626',
  line: '#333333',
  text: '#FFFFFF',
  soft: '#BDBDBD',
  faint: '#9A9A9A',
  active: '#4CAF50',
  onActive: '#0B1F0C',
  preview: '#7E3FF2',
  danger: '#FF8A80',
  amber: '#FFC861',
}

/** Of what players may see by now, and of what keeps the rest from them. */
export const stateColors = {
  live: '#4CAF50',
  draft: '#888888',
  scheduled: '#6a3a8a',
  gated: '#cc8800',
}

export const DMS_TOOLBAR_COLORS = {
  primary: '#3a5a8a',
  trashActive: '#5a3a3a',
  trashEmpty: '#3a3a3a',
  neutral: '#444',
  danger: '#cc4444',
  disabled: '#555',
}
