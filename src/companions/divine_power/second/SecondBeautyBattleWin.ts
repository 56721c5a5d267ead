// No code opens this window: BeautyBattleWin opens GodtonBattleWin.
import { Tip } from '../../../app/tips'
import { StringUtils } from '../../../app/utils/StringUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import type { FormationVO } from '../../../formations/FormationVO'
import { BaseViewComp } from '../../../ui'
import { BeautyModel } from '../../BeautyModel'
import type { BeautyVO } from '../../BeautyVO'
import { GodtonBattleItem } from '../lineUp/GodtonBattleItem'
import { GodtonBattleWin } from '../lineUp/GodtonBattleWin'
import { costOf } from '../skill'

interface Slot {
  readonly index: number
  readonly vo: BeautyVO | null
  readonly formation: FormationVO
}

/** Shows the divine power in a slot: its energy, and the round of its first skill. */
export class BeautyModelItem extends BaseViewComp<Slot> {
  setData({ index, vo }: Slot): void {
    const round = StringUtils.translateNumber2(BeautyModel.ins.getHuiHeByIdx(index))
    this.updateLabel('lbCnt', vo ? costOf(vo.cfg?.skill ?? 0).energy : '')
    this.updateLabel('labRound', vo ? this.localized('beauty.huihe', round) : '')
  }
}

/** Shows a divine power with its realm. */
export class BeautyBattleItem extends GodtonBattleItem {
  override dataChanged(): void {
    super.dataChanged()
    const { vo, other } = this.data
    const isUsable = this.rules.usable(other.formation, vo.code) !== null
    this.updateLabel('labLevel', isUsable ? vo.levelName : this.localized('beauty.empty'))
    zq.display.setNodeGray(this.get('bi'), !isUsable)
  }
}

/** Shows all divine powers in one list, and the rounds in which those of the line-up use their skills. */
export class SecondBeautyBattleWin extends GodtonBattleWin {
  protected override offers(): boolean {
    return true
  }

  protected override lockWords(slot: number): string {
    return `${this.openingBreak(slot)?.name ?? ''}${this.localized('equip.locking')}`
  }

  protected override onShutSlot(slot: number): void {
    zq.module.toast(Tip.opensAtBreak, false, [this.openingBreak(slot)?.name ?? ''])
  }

  protected override drawMarks(index: number, vo: BeautyVO | null): void {
    this.get(`item${index}`, BeautyModelItem)?.setData({ index, vo, formation: this.team })
  }
}

register('BeautyModelItem', BeautyModelItem)
register('BeautyBattleItem', BeautyBattleItem)
register('BeautyBattleWin', SecondBeautyBattleWin)
