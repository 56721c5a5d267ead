import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import type { Node } from '../../../engine'
import { XList } from '../../../ui'
import type { BeautyVO } from '../../BeautyVO'
import { CompanionBattleWin } from '../../lineUp/CompanionBattleWin'
import { POWERS } from '../../lineUp/rules'
import { isPassiveSlot } from '../../rules'
import { POWER } from '../screens'
import './GodtonBattleItem'

const KINDS = ['beauty.zhudongshentong', 'beauty.beidongshentong'] as const

const tabOf = (slot: number): number => Number(isPassiveSlot(slot))

/** Shows the divine powers of a line-up. */
export class GodtonBattleWin extends CompanionBattleWin<BeautyVO> {
  protected override readonly screens = POWER
  protected override readonly rules = POWERS
  private kind = 0

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnInfo', () => zq.module.open(UIID.GodtonInfoTipsWin))
    this.get('listTop', XList)?.setSelectHandler((_: Node | null, tab: number) => this.onKind(tab))
  }

  override initView(): void {
    this.updateXList(
      'listTop',
      KINDS.map((key) => ({ text: this.localized(key) })),
    ).selectedId = 0
    super.initView()
  }

  private onKind(tab: number): void {
    if (tab >= 0 && tab !== this.kind) {
      this.kind = tab
      this.fillList()
    }
  }

  protected override offers({ cfg }: BeautyVO): boolean {
    return cfg?.skill_type === this.kind + 1
  }

  protected override onEmptySlot(slot: number): void {
    const tabs = this.get('listTop', XList)
    if (tabs) {
      tabs.selectedId = tabOf(slot)
    }
  }

  protected override canSwap(slot: number, other: number): boolean {
    return tabOf(slot) === tabOf(other)
  }

  protected override drawMarks(slot: number, unit: BeautyVO | null): void {
    if (tabOf(slot) === 0) {
      this.updateLabel(`labEnergy${slot}`, unit?.cfg?.action_point ?? '')
    }
  }
}
