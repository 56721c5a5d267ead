// Pictures of the line-up pages.
import { type Pictures, skin, stretched } from '../drawing'
import { flag } from '../signs'

export const pictures: Pictures = [
  // HP that are left: of the player's side, of the enemies
  [/^partner3#prog_xuel([23])/, ([, side]) => stretched(skin(side === '3' ? 'fillRed' : 'fillGreen'), 92, 12)],
  // in which of several line-ups a unit stands
  [/^partner11#img_(\d+)dui/, ([, team]) => flag(`${team}队`, 60, 32)],
]
