import { zq } from '../../app/zq'
import type { EffectRow } from '../../battle/tables'
import { FOREVER } from '../rules'

const FOLDER = 'skill_effect'
/** the missiles of taps and torches in the idle scene */
export const THROWN = 'effect'
export const ANIMATION = 'effect'

export const effectRow = (id: number | string | null | undefined): EffectRow | null => {
  const rows = zq.cfg.get('SkillEffect').get('EffectConfig')
  return id && rows.has(id) ? rows.get(id) : null
}

export const effectPath = ({ mc_name }: Pick<EffectRow, 'mc_name'>, folder = FOLDER): string =>
  `${folder}/${mc_name}/${mc_name}`

/** Whether the effect plays until it is removed, without a report. */
export const loops = (row: EffectRow): boolean => row.play_times === FOREVER

/** A stacked status looks the richer, the more layers it has. */
export function animationOf(row: EffectRow, layers: number | undefined): string {
  const many = row.many_effect
  return (layers && many?.length ? many[Math.min(layers, many.length) - 1] : undefined) ?? row.effect_name ?? ANIMATION
}
