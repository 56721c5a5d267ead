import { cfg } from '../config'
import type { Player } from '../Player'

/** Fetters in which a fairy has a part, once the player has all who belong to them: as high as the lowest star. */
export function fettersWith({ state }: Player, code: number): { key: number; value: number }[] {
  const own = state.companions[122]
  return cfg
    .get('Fairy')
    .get('Fetter')
    .values.flatMap(({ id, fetter_id = [] }) => {
      const stars = fetter_id.map((one) => own[one]?.star ?? -1)
      return fetter_id.includes(code) && !stars.includes(-1) ? [{ key: id, value: Math.min(...stars) }] : []
    })
}
