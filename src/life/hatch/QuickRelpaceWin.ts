/*
 * Asks the player which member of the line-up makes room for a new partner. Picking a race refills
 * the list, picking a card stores its slot, and confirming sends that slot with the new partner's
 * code as CloseHatchPopWin. Closing then goes one of two ways: after a confirmed swap HatchPopNext
 * follows, otherwise HatchPopWin opens again with the same data.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { PartnerRaceSelector } from '../../items/widgets/PartnerRaceSelector'
import type { CardVO } from '../../partners/CardVO'
import { BattleUnitItem } from '../../partners/cells/BattleUnitItem'
import { BaseWinComp, type ClickRecord, XButton, XList } from '../../ui'

const ANY = 0
/**
 * Below every real slot: carryOut takes any negative slot as no choice, while slot 0 would pass.
 * It also clears the list's selection.
 */
const NOBODY = -1
/** seconds until the partner is on his way to his place */
const NEXT_SECONDS = 0.5

export interface NewPartner {
  readonly vo: CardVO
  readonly fromCompose?: boolean
}

interface Shown {
  readonly vo: CardVO
  readonly other: { readonly selected: boolean; readonly nameQltyType: number }
}

/** Chooses the member of the line-up that a new partner replaces. */
export class QuickRelpaceWin extends BaseWinComp<NewPartner> {
  private slot = NOBODY
  private isDone = false

  override initEvents(): void {
    this.get('compSelector', PartnerRaceSelector)?.addClick(this, this.showRace)
    this.get('listView', XList)?.setClickListener(({ itemData }: ClickRecord<Shown>) => this.choose(itemData.vo))
    this.setOnClickButton('btnDump', this.close)
    this.setOnClickButton('btnCarry', this.carryOut)
  }

  override initView(): void {
    this.get('btnDump', XButton)?.setBtnLabel(this.localized('common.cancel'))
    this.get('btnCarry', XButton)?.setBtnLabel(this.localized('hatch.replace'))
    this.get('itemPrev', QuickReplaceItem, { data: { vo: this._vdata.vo, other: QuickReplaceItem.Other(false) } })
    this.setShown('itemNext', false)
    this.get('compSelector', PartnerRaceSelector)?.setSelectedIndex(ANY, true)
  }

  /**
   * Sorts clones in the new array that map returns, so the line-up keeps its own order. A change
   * of race clears the mark in the list but not the stored slot, which itemNext still shows.
   */
  private showRace(race: number): void {
    const main = models.FormModel.getMain()
    const members = (race === ANY ? main.getMembers(true) : main.getMembersByType(race)).map((card) => card.clone())
    members.sort(models.CardModel.getSortCardsFn(main))
    const shown: Shown[] = members.map((vo) => ({ vo, other: QuickReplaceItem.Other(false) }))
    this.updateXList('listView', shown).selectedId = NOBODY
    this.setShown('imgNothing', members.length === 0)
  }

  private choose(vo: CardVO): void {
    this.slot = models.FormModel.getMain().getMemberIndex(vo.code)
    this.setShown('itemNext', true)
    this.get('itemNext', QuickReplaceItem, { data: { vo, other: QuickReplaceItem.Other(false) } })
  }

  private carryOut(): void {
    const { slot: joinIndex } = this
    if (joinIndex < 0) {
      zq.module.toast('hatch.quick_change_ontips', true)
      return
    }
    const { vo, fromCompose = false } = this._vdata
    // Must be set before close, which reads it; otherwise HatchPopWin would open again after a
    // confirmed swap.
    this.isDone = true
    this.dispatchEvent('CloseHatchPopWin', { isReplace: true, joinIndex, code: vo.code, fromCompose })
    this.close()
  }

  /** Without a choice the window of the new partner opens again. */
  override close(): void {
    // A second call during closing would open the window or schedule the event twice.
    if (this.isClosing) {
      return
    }
    super.close()
    if (this.isDone) {
      zq.timer.scheduleOnce(() => zq.gms.dispatchEvent('HatchPopNext'), NEXT_SECONDS)
    } else {
      zq.module.open(UIID.HatchPopWin, this._vdata)
    }
  }
}

/** Shows a partner who can be chosen. */
export class QuickReplaceItem extends BattleUnitItem<Shown> {
  static Other = (selected: boolean, nameQltyType: number = QualityType.None) => ({ selected, nameQltyType })
  private code = 0

  override initEvents(): void {}

  /**
   * The base view and the badge are redrawn only when the code changes, so a cell given the same
   * partner again stays cheap. The name is set each time, because its colour also depends on
   * nameQltyType, which can differ for the same code.
   */
  override dataChanged(): void {
    const { vo, other } = this.data
    if (vo.code !== this.code) {
      this.code = vo.code
      this.updateBaseView(vo)
      this.setShown('imgFormat', models.FormModel.getMain().getMemberByCode(vo.code) !== null)
    }
    this.updateLabel('labName', { text: vo.name, colour: CfgUtils.getQualityColor(vo.quality, other.nameQltyType) })
  }

  override onSelected(isSelected: boolean): void {
    this.setShown('imgSelected', isSelected)
  }
}

register('QuickReplaceItem', QuickReplaceItem)
