// Colours of hair and robes by name, for figures whose looks are set by hand.
import type { CultivatorLook } from './cultivator-look'

/**
 * Each pair runs from the lighter to the darker colour. `satisfies` checks the entries against the
 * look's type, while the keys stay literal, so a misspelt colour name fails to compile.
 */
export const HAIR = {
  black: ['#4b4570', '#1a1630'],
  ink: ['#3b3b48', '#0e0f16'],
  brown: ['#7a4632', '#2f1610'],
  silver: ['#f7f5ff', '#a9a8d4'],
  sea: ['#3f6a94', '#142544'],
  red: ['#c4523e', '#5a141a'],
  gold: ['#f3d79a', '#a8722c'],
  violet: ['#8d6bb8', '#3b2263'],
  pink: ['#f6c3d2', '#a8587a'],
  jade: ['#7fbfa4', '#1f5a4c'],
} as const satisfies Record<string, CultivatorLook['hair']>

/**
 * The first three colours go from light to dark and the fourth is an accent of its own. The order
 * is fixed, since the hats pick colours by index: the gauze hat takes its band from `robe[3]` and
 * the cloth one its main colour from `robe[2]`.
 */
export const ROBES = {
  moon: ['#ffffff', '#cfe3f2', '#7fa8cc', '#2f6ea8'],
  peach: ['#ffe6ec', '#f4a3b8', '#c4557a', '#fff4d8'],
  leaf: ['#eafbe6', '#8ed0a6', '#2f8a6c', '#fff2c4'],
  amber: ['#fff1cc', '#f2bb5e', '#bb6420', '#7c1f1c'],
  violet: ['#efe4ff', '#b08fe6', '#6241a8', '#ffe9b0'],
  crimson: ['#ffd9cc', '#e2604c', '#931f26', '#ffdf94'],
  lake: ['#d6f4f4', '#5fb9c4', '#1f6a80', '#fff6da'],
  night: ['#6a6a86', '#3a3a54', '#1b1a2c', '#e2b24c'],
  maple: ['#ffe6d2', '#f28a5a', '#b8402a', '#fff4d8'],
  rose: ['#ffe6f0', '#f06a92', '#8e2460', '#ffd25a'],
  sky: ['#f4f8ff', '#a9c4ee', '#4a6cb0', '#ffe9b0'],
  bamboo: ['#dfeee0', '#5f9a72', '#24503a', '#e9e2b8'],
  gold: ['#fff3c4', '#f2bb4a', '#b06a18', '#9a1f1c'],
  earth: ['#f3e2c0', '#b98748', '#6a4320', '#ffdf94'],
} as const satisfies Record<string, CultivatorLook['robe']>
