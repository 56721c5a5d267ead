import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import type { ItemObject } from '../../app/items/itemKinds'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseItem, BaseWinComp, XList, XListItem } from '../../ui'

const LONGEST_NAME = 10

/** Levels of plaids stand in their last two digits, and don't matter here. */
const plain = (code: number): number =>
  CfgUtils.getCodeType(code) === SystemType.Plaid ? Math.floor(code / 100) * 100 : code

/** Which of some things is to lie in a pack. */
export abstract class ChooseThingWin<Data> extends BaseWinComp<Data> {
  private pending = -1

  protected abstract get things(): readonly ItemPair[]
  /** what was chosen before; -1 for nothing */
  protected get chosen(): number {
    return -1
  }
  protected abstract onChosen(at: number): void

  override initEvents(): void {
    this.setOnClickButton('btnSure', this.onClickSure)
    this.setOnClickButton('btnCancel', this.onClickClose)
    this.setOnClickButton('btnSlot', this.onClickThing)
    this.get('listThing', XList)?.setSelectHandler((_: unknown, at: number) => this.choose(at))
  }

  override initView(): void {
    this.updateXList('listThing', GameUtils.createProps(this.things))
    this.drawChoice()
    if (this.chosen >= 0) {
      this.get('listThing', XList, { selectedId: this.chosen })
    }
  }

  private choose(at: number): void {
    const code = Number((this.get('listThing', XList)?.data[at] as ItemObject | undefined)?.code ?? 0)
    this.pending = this.things.findIndex(([one]) => plain(one) === plain(code))
    this.drawChoice()
  }

  private drawChoice(): void {
    const thing = this.things[this.pending]
    this.setShown('BaseItem', thing !== undefined)
    this.setShown('imgAdd', thing === undefined)
    if (thing) {
      this.get('BaseItem', BaseItem, { data: GameUtils.createProps([thing])[0] })
    }
  }

  private onClickThing(): void {
    const thing = this.things[this.pending]
    if (thing) {
      zq.display.openTips(GameUtils.createProps([thing])[0])
    } else {
      zq.module.toast('bag.xuanzedaoju', true)
    }
  }

  private onClickSure(): void {
    if (this.pending < 0) {
      zq.module.toast('bag.xuanzedaoju', true)
    } else {
      this.onChosen(this.pending)
      this.close()
    }
  }
}

/** One of the things, with its name and, for partners, their class. */
export class ActCaiLiaoChooseItem extends XListItem<ItemObject> {
  override dataChanged(): void {
    const { code, name, cfg } = this.data
    const isPartner = CfgUtils.getCodeType(Number(code)) === SystemType.DevelopmentPartner
    const { orienta } = (isPartner ? CfgUtils.getCfgByCode<{ orienta?: number }>(Number(code)) : null) ?? {}
    this.get('BaseItem', BaseItem, { data: this.data })
    this.updateLabel('labName', {
      word: undefined,
      text: StringUtils.sub(name, LONGEST_NAME),
      colour: CfgUtils.getQualityColor(cfg?.quality ?? 1),
    })
    this.setShown('imgCamp', orienta !== undefined)
    this.updateImg('imgCamp', orienta === undefined ? '' : `common1#zhiye_${orienta}i`)
    this.selectChange()
  }

  override selectChange(): void {
    this.setShown('imgSelect', this.selected)
  }
}

register('ActCaiLiaoChooseItem', ActCaiLiaoChooseItem)
