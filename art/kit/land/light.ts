// The light of a land.
/** time of day, weather and season in one */
export type Mood = 'dawn' | 'noon' | 'jade' | 'autumn' | 'winter' | 'dusk' | 'night' | 'storm' | 'demon'

/**
 * Colours must be written as `#rrggbb`: `mixed` reads the digits at fixed places, and `paints`
 * appends two more for the opacity to `mist` and `sun`.
 */
export interface Palette {
  /** top to horizon */
  sky: readonly [string, string, string]
  /**
   * Colour of the two distant mountain layers, mixed with the sky. For dawn the top of layer 0 is
   * 55% of the way from `#f4dcb4` to `#a9c2c4`, which gives `#cbcebd`.
   */
  far: string
  /**
   * Colour of the two closer mountain layers; mixed with the middle sky colour it also goes into
   * `brush`.
   */
  near: string
  /**
   * The mountains end in this colour before they turn transparent, and the clouds are filled with
   * it.
   */
  mist: string
  sun: string
  /** the one strong colour */
  accent: string
  /** ground: far, near, line */
  ground: readonly [string, string, string]
}

/**
 * The type demands an entry for each `Mood`. In all of them the sky gets lighter towards the
 * horizon, the ground gets darker from its first to its third colour, and `near` is darker than
 * `far`; the depth of the picture rests on this.
 */
export const PALETTES: Record<Mood, Palette> = {
  dawn: {
    sky: ['#8fc4d6', '#f4dcb4', '#ffeccb'],
    far: '#a9c2c4',
    near: '#2f6470',
    mist: '#fff3da',
    sun: '#fff8e0',
    accent: '#c9503a',
    ground: ['#e9dcc0', '#b89f78', '#8a7252'],
  },
  jade: {
    sky: ['#7fb8c0', '#bfe0d2', '#f0f6dc'],
    far: '#9fc4bc',
    near: '#1f5a5c',
    mist: '#f4fbe8',
    sun: '#ffffff',
    accent: '#c8472f',
    ground: ['#d5e2c4', '#8fae86', '#5d8264'],
  },
  dusk: {
    sky: ['#5a5a92', '#d98a86', '#ffd3a0'],
    far: '#a88aa4',
    near: '#3b3562',
    mist: '#ffe0c0',
    sun: '#fff0c8',
    accent: '#b8323c',
    ground: ['#e2c4b0', '#96748a', '#6a4e6c'],
  },
  night: {
    sky: ['#101c3c', '#2b4a76', '#7fa4b8'],
    far: '#46688a',
    near: '#101f38',
    mist: '#a9c8d6',
    sun: '#fffbe6',
    accent: '#d8583a',
    ground: ['#8ea6b8', '#3e5670', '#2a3e58'],
  },
  demon: {
    sky: ['#2a1038', '#8a2f54', '#f08a5c'],
    far: '#7c4468',
    near: '#220f2e',
    mist: '#f6b08a',
    sun: '#ffd8a0',
    accent: '#e0482c',
    ground: ['#b07a78', '#4e2a44', '#331a30'],
  },
  noon: {
    sky: ['#4aa3d0', '#a4dcea', '#f4f8e0'],
    far: '#a5cfd4',
    near: '#2a6a78',
    mist: '#fffdf0',
    sun: '#ffffff',
    accent: '#d0492e',
    ground: ['#eedfb4', '#cfa96c', '#9a7444'],
  },
  autumn: {
    sky: ['#7fa6b0', '#e8cf9c', '#fff0c4'],
    far: '#c9b48c',
    near: '#5a4438',
    mist: '#fff2d2',
    sun: '#fff6d4',
    accent: '#a8321e',
    ground: ['#ecd9a4', '#b98c50', '#87602f'],
  },
  winter: {
    sky: ['#7d9cc0', '#c4d8e8', '#f2f6fa'],
    far: '#a9c0d4',
    near: '#33506e',
    mist: '#f6faff',
    sun: '#ffffff',
    accent: '#b8382e',
    ground: ['#f4f8fc', '#b8cce0', '#7f9ab8'],
  },
  storm: {
    sky: ['#1c2836', '#4a6474', '#a8bcb4'],
    far: '#6a808a',
    near: '#18262e',
    mist: '#c4d2cc',
    sun: '#e8f4ff',
    accent: '#c24a30',
    ground: ['#a8b0a4', '#5e6c6c', '#3a484c'],
  },
}
