import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { CardEnum } from '../../partners/CardEnum'
import { LadderModel } from '../ladder/LadderModel'
import { footOf, heightOf } from '../ladder/rules'
import { pricesLeft } from '../sweeps'
import { TowerCampVar } from './TowerCampVar'
import type { BarrierRow, CampConfig } from './tables'

const { Keys, Red } = TowerCampVar
const { Heaven, Ocean, Hakkou, Hell } = CardEnum.RACE
export const CAMPS: readonly number[] = [Heaven, Ocean, Hakkou, Hell]

/** The towers of the camps: one for the partners of each camp. */
export class TowerCampModel extends LadderModel<BarrierRow> {
  declare static readonly ins: TowerCampModel

  get config(): CampConfig {
    return zq.cfg.get('TowerCamp').get('Config')
  }

  /** Before the first victory, a camp's progress is the number just before its first barrier. */
  override get<T extends number | string = number>(key: number): T {
    const isProgress = key > Keys.Progress && key <= Keys.ProgressHell
    return (super.get<T>(key) || (isProgress ? footOf(key - Keys.Progress) : 0)) as T
  }

  override floorsOf(camp: number): readonly BarrierRow[] {
    return zq.cfg.get('TowerCamp').get('Barrier').getByMap({ camp })
  }

  override progressOf(camp: number): number {
    return this.get(Keys.Progress + camp)
  }

  getSweep(camp: number): number {
    return this.get(Keys.SweepAll + camp)
  }

  checkHasOpen(): boolean {
    return CAMPS.some((camp) => this.checkOpen(camp) && this.floorsOf(camp).length > 0)
  }

  /** The costs of a camp's remaining sweeps today. */
  pricesOf(camp: number) {
    const { mop_cost, mop_num } = this.config
    return pricesLeft(mop_cost, this.getSweep(camp), mop_num)
  }

  /** From a certain floor on, fights may follow each other by themselves. */
  offersAuto(camp: number): boolean {
    return heightOf(this.progressOf(camp)) >= heightOf(this.config.auto_fight_limit)
  }

  // ---------------------------------------------------------------- badges

  override setModuleDefaultDatas(notify = false): void {
    const { SweepAll, Progress, ...own } = Keys
    this.setDatas(Object.fromEntries(Object.values(own).map((key) => [key, 0])), notify)
  }

  protected override checkRed(): void {
    for (const camp of CAMPS) {
      zq.rd.setRdTimes(Red.camp + camp, this.isWaiting(camp) ? 1 : 0)
    }
  }

  private isWaiting(camp: number): boolean {
    const isNew = this.progressOf(camp) <= footOf(camp)
    return this.checkOpen(camp) && (isNew ? !this.wasTried(camp) : this.getSweep(camp) < this.config.saodang_free)
  }

  /** whether the page has started a fight of this camp on this device */
  wasTried(camp: number): boolean {
    return storage.getNumber(`${StorageKey.TowerCampFirstTime}${camp}`) === 1
  }

  setTried(camp: number): void {
    storage.set(`${StorageKey.TowerCampFirstTime}${camp}`, 1)
  }
}
