import type { Message } from '../../../proto'
import { zq } from '../../app/zq'
import { ExploreModel } from '../ExploreModel'

type Pairs = Message<'Res_Explore_Lottery'>['pool_a']

export interface Pool {
  /** from 1 */
  readonly id: number
  /** empty before the pool is hatched; the last entry is a partner */
  readonly data: Pairs
}

export function poolsOf(): Pool[] {
  const { pool_a = [], pool_b = [], pool_c = [] } = ExploreModel.ins.lotterInfo ?? {}
  return [pool_a, pool_b, pool_c].map((data, at) => ({ id: at + 1, data }))
}

/** The stage that the player must have passed; 0 without a lottery. */
export const stageOf = (): number =>
  zq.cfg
    .get('Box')
    .get('Box')
    .get(ExploreModel.ins.lotterInfo?.id ?? 0)?.explore ?? 0

export const isPassed = (): boolean => ExploreModel.ins.guanka > stageOf()
