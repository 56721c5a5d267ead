/*
 * Feeds the shared draw logic of HallDrawModel from the Shrine tables. The token, guarantee,
 * speeds and prizes are the same in each period, while the wishes and targets come from the row
 * that FairyDemonModel finds for the running one.
 */
import { zq } from '../../../app/zq'
import type { TargetRow } from '../../draws/tables'
import { FairyDemonModel } from './FairyDemonModel'
import { HallDrawModel, HallVal } from './HallDrawModel'
import type { HallPrize, HallSpeed } from './tables'

export const FairyDemonHallVal = {
  ...HallVal,
  Keys: { ...HallVal.Keys, settle: 5, end: 6, cycle: 7 },
  Red: { item1: 7020260101, item10: 7020260102, target: 7020260103 },
} as const

const table = () => zq.cfg.get('Shrine')

/** Holds the draws of the hall. Wishes and targets depend on the period. */
export class FairyDemonHallModel extends HallDrawModel {
  declare static readonly ins: FairyDemonHallModel
  override readonly reds = FairyDemonHallVal.Red

  override get wishes(): readonly number[] {
    // Until the period is known the list is empty, so bigAward is undefined and no draw starts.
    return FairyDemonModel.ins.cycleCfg?.wish ?? []
  }

  override get token(): number {
    return table()?.get('Config').prop ?? 0
  }

  override get sureAfter(): number {
    return table()?.get('Config').baodi ?? 0
  }

  override get speed(): HallSpeed {
    return table()?.get('Config').speed ?? {}
  }

  override get prizes(): readonly HallPrize[] {
    return table()?.get('Befall').values ?? []
  }

  override get targets(): readonly TargetRow[] {
    // The goal of the period picks its group of targets; without a period group 0 is tried.
    const { goal = 0 } = FairyDemonModel.ins.cycleCfg ?? {}
    return table()?.get('Achieve').get(goal)?.values ?? []
  }

  override targetKey({ cid = 0 }: TargetRow): number {
    return cid
  }
}
