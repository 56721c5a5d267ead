/*
 * Supplies TreasurePanel with the values for one kind of draw: rules from the config, counters
 * from TreasureModel and the time until the free draw. The base class does the drawing and asking,
 * and reads these getters anew each time.
 */
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { TreasureModel, TreasureVal } from '../TreasureModel'
import type { TreasureRules } from '../tables'
import { VESSELS } from '../VesselPanel'
import { TreasurePanel } from './TreasurePanel'

/** 探宝阁: draws the artifacts of the season, with a free draw every day. */
export class TanBaoView extends TreasurePanel {
  /**
   * The wide type lets a subclass set another vessel, as TreasureView does with VESSELS.chest.
   */
  protected readonly vessel: { readonly idle: number; readonly opening: number } = VESSELS.treasure
  protected readonly skipKey: string = 'treasure_check'
  protected readonly type = 1
  protected readonly reds: readonly number[] = [TreasureVal.Red.today]

  protected get rules(): TreasureRules {
    return zq.cfg.get('Treasure').get('Config_n')
  }

  protected get made(): number {
    return TreasureModel.ins.value('count_num')
  }

  protected get since(): number {
    return TreasureModel.ins.value('mini_num')
  }

  /** Seconds until the next free draw. */
  protected get freeIn(): number {
    return TreasureModel.ins.getFreeTime()
  }

  protected override get isFree(): boolean {
    // At 0 the base class shows the single draw without a cost, and press skips the check for
    // items. The draw for ten is never free.
    return this.freeIn === 0
  }

  override initShow(): void {
    super.initShow()
    this.tellTimeLeft('freeTime', () => this.freeIn, {
      words: 'act.time_free',
      spell: DateUtils.getFormatBySecond1,
      over: '',
      box: 'boxFree',
      colours: ['FEF6AE', '88FD90'],
      outline: '333333',
    })
  }
}

register('TanBaoView', TanBaoView)
