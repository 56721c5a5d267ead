import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { coloured, rich } from '../../../ui'
import { TreasureModel, TreasureVal } from '../TreasureModel'
import type { TreasureRules } from '../tables'
import { VESSELS } from '../VesselPanel'
import { TreasurePanel } from './TreasurePanel'

const [LEFT, REST] = ['88FD90', 'FEF6AE']
const LINE = { outlineColor: '#333333', outlineWidth: 2 } as const

/** 探宝阁: artifacts of the season, and a free draw every day. */
export class TanBaoView extends TreasurePanel {
  protected readonly vessel: { readonly idle: number; readonly opening: number } = VESSELS.treasure
  protected readonly skipKey: string = 'treasure_check'
  protected readonly type = 1
  protected readonly reds: readonly number[] = [TreasureVal.Red.today]

  override initEvents(): void {
    super.initEvents()
    this.addEvent('GlobalPerSecond', () => this.drawFreeTime())
  }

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
    return this.freeIn === 0
  }

  protected override refresh(): void {
    super.refresh()
    this.drawFreeTime()
  }

  protected drawFreeTime(): void {
    const left = this.freeIn
    const time = coloured(DateUtils.getFormatBySecond1(left), LEFT)
    this.get('boxFree', left > 0)
    this.updateRichText('freeTime', [
      { text: rich(left > 0 ? this.localized('act.time_free', [time]) : ''), textColor: REST, props: LINE },
    ])
  }
}

register('TanBaoView', TanBaoView)
