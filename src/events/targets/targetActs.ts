import type { Message } from '../../../proto'
import { zq } from '../../app/zq'
import type { TargetRow } from './tables'
import './tables'

export type TargetRecord = Message<'Res_Targets'>

/** Activities with targets, and the badges of their tabs. */
export const TargetAct = { stages: 813001, spirits: 806001, days: 801107 } as const
export const TARGET_REDS: { readonly [id: number]: number | undefined } = {
  [TargetAct.stages]: 70200509,
  [TargetAct.spirits]: 70200505,
  [TargetAct.days]: 70200503,
}

export const targetsOf = (id: number): readonly TargetRow[] =>
  zq.cfg.get('Rankingact').get('TargetAct')?.get(id)?.values ?? []

/** Tells for each target whether it is claimed. Targets that the record lacks are not. */
export const claimsOf = ({ data }: TargetRecord): boolean[] => data.split('|').map((flag) => Number(flag) > 0)

export function hasClaimable(record: TargetRecord): boolean {
  const claims = claimsOf(record)
  return targetsOf(record.id).some(({ target }, at) => target <= record.degree && !claims[at])
}
