/*
 * Feeds the shared draw logic of HallDrawModel from the Rankingact tables, with a default for each
 * missing value. The base class computes the wish, the guarantee and the target states from these
 * getters.
 */
import { zq } from '../../../app/zq'
import type { TargetRow } from '../../draws/tables'
import { HallDrawModel, HallVal } from './HallDrawModel'
import type { HallPrize, HallSpeed } from './tables'

export const DemonMonkeyFallVal = {
  ...HallVal,
  Red: { item1: 7020240101, item10: 7020240102, target: 7020240103 },
} as const
const { Red } = DemonMonkeyFallVal

const table = () => zq.cfg.get('Rankingact')

export class DemonMonkeyFallModel extends HallDrawModel {
  declare static readonly ins: DemonMonkeyFallModel
  override readonly reds = Red

  override get wishes(): readonly number[] {
    return table().get('Config').wish ?? []
  }

  override get token(): number {
    return table().get('Config').prop_3 ?? 0
  }

  override get sureAfter(): number {
    return table().get('Config').baodi ?? 0
  }

  override get speed(): HallSpeed {
    return table().get('Config').speed ?? {}
  }

  override get prizes(): readonly HallPrize[] {
    return table().get('Befall')?.values ?? []
  }

  override get targets(): readonly TargetRow[] {
    return table().get('Achieve')?.values ?? []
  }

  /**
   * The base class treats a target as claimed if the stored value is at least this id, so ids have
   * to rise along the targets.
   */
  override targetKey({ id }: TargetRow): number {
    return id
  }

  /**
   * Adds the badges for 1 and 10 affordable draws; the base class sets the one for targets.
   */
  protected override checkRed(): void {
    zq.rd.setRdTimes(Red.item1, Number(this.checkDrawRed(1)))
    zq.rd.setRdTimes(Red.item10, Number(this.checkDrawRed(10)))
    super.checkRed()
  }
}
