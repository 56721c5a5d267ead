import { zq } from '../../app/zq'
import { LadderModel } from '../ladder/LadderModel'
import { footOf, progressOn } from '../ladder/rules'
import { BeastSoulCopyVar } from './BeastSoulCopyVar'
import type { SoulAreaConfig, SoulFloorRow } from './tables'

const { Keys, CopyType, Red } = BeastSoulCopyVar
const TYPES = Object.values(CopyType).filter((type) => type !== CopyType.NONE)

/** The soul area: five ladders with beasts' souls, each open on its own weekdays. */
export class BeastSoulCopyModel extends LadderModel<SoulFloorRow> {
  declare static readonly ins: BeastSoulCopyModel

  /** ladder of the last fight that the page has started */
  entryFightType: number = CopyType.NONE
  /** that fight was for a floor that the player had not won yet */
  isEnterMaxCopyId = false

  override setModuleDefaultDatas(notify = false): void {
    const progress = TYPES.map((type) => [Keys.Progress + type, footOf(type)])
    this.setDatas({ [Keys.ResetTime]: 0, [Keys.FreeTimes]: 0, ...Object.fromEntries(progress) }, notify)
  }

  get config(): SoulAreaConfig {
    return zq.cfg.get('SoulArea').get('Config')
  }

  get freeTimes(): number {
    return Math.max(0, this.config.fight_num - (this.get(Keys.FreeTimes) ?? 0))
  }

  override floorsOf(type: number): readonly SoulFloorRow[] {
    return zq.cfg.get('SoulArea').get('SoulArea').getByMap({ type })
  }

  override progressOf(type: number): number {
    return progressOn(type, this.get(Keys.Progress + type))
  }

  checkPassAll(type: number): boolean {
    return this.checkOpen(type) && this.progressOf(type) > (this.floorsOf(type).at(-1)?.id ?? 0)
  }

  /** ladders that have floors, in ascending order */
  get types(): readonly number[] {
    return TYPES.filter((type) => this.floorsOf(type).length > 0)
  }

  checkHasOpen(): boolean {
    return this.types.some((type) => this.checkOpen(type))
  }

  // ---------------------------------------------------------------- badge

  protected override checkRed(): void {
    zq.rd.setRdTimes(Red.FreeTimes, this.freeTimes > 0 ? 1 : 0)
  }
}
