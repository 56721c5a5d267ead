/*
 * Lets the player unlock an essence for a treasure or switch it to another kind. Filling the list
 * and selecting a row drives the right order: `drawKinds` draws the rows and buttons, `drawChosen`
 * the details of the selection. Unlocking and replacing are not sent from here; they are
 * dispatched as the twin's `unlocking` event with the body and the request id, and the window
 * closes. `EquipArtifactEssenceView` listens for that event, plays its effect and then asks.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { type Node, register } from '../../engine'
import { SkillIcon } from '../../items/widgets/SkillIcon'
import { BaseWinComp, ComBuyButton, XList, XListItem } from '../../ui'
import { priceOf } from '../costs'
import type { EssenceVO } from '../EssenceVO'
import type { TreasureVO } from '../TreasureVO'
import type { EssenceRow } from '../tables'
import { asItIsNow } from '../twins'
import { copiesFor, type EssenceTwin, essenceTwinOf, slotsOf, starOfSlot, unlockPrice } from './essenceTwins'

const WORDS = '6f5a49'
const QUESTION = '4B3734'

interface KindEntry {
  readonly kind: EssenceRow
  readonly isOwn: boolean
}
interface SlotEntry {
  readonly kind: EssenceRow
  readonly slot: number
  readonly treasure: TreasureVO
}

const replaceCost = () => zq.cfg.get('Equip').get('Config').essence_replace_cost

/** Which way a treasure goes, at first or anew. */
export class EquipArtifactEssenceSkillWin extends BaseWinComp<TreasureVO> {
  private get treasure(): TreasureVO {
    return asItIsNow(this._vdata)
  }

  private get essenceTwin(): EssenceTwin {
    return essenceTwinOf(this._vdata)
  }

  private get kinds(): readonly EssenceRow[] {
    // `getEssence(true)` gives an essence to read the kinds from even before the treasure has
    // unlocked one.
    return (this.treasure.getEssence(true) as EssenceVO).kinds
  }

  private get chosen(): EssenceRow | undefined {
    // The selection is an index into `kinds`, so the list must keep the same order. Without a list
    // the index is -1 and nothing is chosen.
    return this.kinds[this.get('listEssence', XList)?.selectedId ?? -1]
  }

  override initEvents(): void {
    const { requests } = this.essenceTwin
    this.get('listEssence', XList)?.setSelectHandler(() => this.keepDrawn(this.drawChosen))
    this.setOnClickButton('btnUp', this.onUnlock)
    this.setOnClickButton('btnSwitch', this.onReplace)
    this.onResActionSuc(requests.replace, this.close)
  }

  override initView(): void {
    // Before an essence is unlocked the kind with id 1 is preselected.
    const own = this.treasure.getEssence()?.code ?? 1
    // The rows must be there before one is selected, so the list is drawn first.
    this.keepDrawn(this.drawKinds)
    const list = this.get('listEssence', XList)
    if (list) {
      list.selectedId = this.kinds.findIndex(({ id }) => id === own)
    }
  }

  private drawKinds(): void {
    const { treasure, essenceTwin } = this
    const essence = treasure.getEssence()
    const [, copies, item] = unlockPrice(treasure)
    this.updateXList(
      'listEssence',
      this.kinds.map((kind): KindEntry => ({ kind, isOwn: kind.id === essence?.code })),
    )
    // One of the two buttons is shown at a time: unlocking without an essence, switching with one.
    this.setShown('btnUp', essence === null)
    this.get('btnUp', ComBuyButton)
      ?.setActionText(this.localized('role.jh'))
      .setCost(priceOf(treasure, copies, item ? [item] : []))
    this.setShown('btnSwitch', essence !== null)
    this.get('btnSwitch', ComBuyButton)?.setActionText(this.localized('equip.qiehuan')).setCost(replaceCost())
    // One star per slot that the treasure can have; stars 3 and 5 are joined into a single text by
    // the localized connecting word.
    const stars = slotsOf(treasure).map((slot) => starOfSlot(treasure, slot))
    this.updateLabel('labelTips', this.localized(essenceTwin.words.slots, stars.join(this.localized('equip.starAnd'))))
  }

  private drawChosen(): void {
    const { chosen: kind, treasure } = this
    if (kind) {
      this.updateLabel('labelName', kind.name ?? '')
      this.updateRichText('richDesc', [{ text: CfgUtils.transferCfgDesc(kind.dec), textColor: WORDS }])
      this.updateXList(
        'listSkill',
        slotsOf(treasure).map((slot): SlotEntry => ({ kind, slot, treasure })),
      )
    }
  }

  private onUnlock(): void {
    const { treasure, chosen } = this
    const [, count, item] = unlockPrice(treasure)
    const copies = copiesFor(treasure, count)
    // Items are checked before copies. When the item falls short nothing is sent and the window
    // stays open.
    if (!chosen || (item && !GameUtils.isEnoughItem([item], false, undefined, true))) {
      return
    }
    // Too few copies lead to the window with ways to get the treasure, and the selection here is
    // kept.
    if (copies.length < count) {
      zq.module.open(UIID.AllItemGetWayWin, treasure)
      return
    }
    const { requests, unlocking } = this.essenceTwin
    const body = { uid: treasure.uid, essence_id: chosen.id }
    // The relic request names the copies to be spent in `cost_list`; for any other unlock request
    // the body goes without them.
    const request = requests.unlock === Ask.unlockRelicEssence ? { ...body, cost_list: copies } : body
    // The listener unpacks this pair as body first, request id second.
    zq.gms.dispatchEvent(unlocking, [request, requests.unlock])
    this.close()
  }

  private onReplace(): void {
    const { treasure, chosen } = this
    const cost = replaceCost()
    // The present kind is refused before the cost is looked at, so no question about paying comes
    // up for it.
    if (!chosen || chosen.id === treasure.getEssence()?.code) {
      zq.module.toast('equip.chongfuxuanze', true)
    } else if (GameUtils.isEnoughItem(cost, false, undefined, true)) {
      // The question names the first pair of the cost, while the check above covers the whole
      // list.
      const [code = 0, count = 0] = cost[0] ?? []
      const text = this.localized('equip.zhuanjingxiaohao', [models.BagModel.getItemInfo(code)?.name ?? '', count])
      GameUtils.openAlertWin({
        content: [{ text, textColor: QUESTION }],
        sureObj: { func: () => this.replace(chosen) },
      })
    }
  }

  private replace({ id }: EssenceRow): void {
    const { requests, unlocking } = this.essenceTwin
    zq.gms.dispatchEvent(unlocking, [{ uid: this.treasure.uid, essence_id: id }, requests.replace])
    this.close()
  }
}

/** One of the ways. */
export class EssenceKindItem extends XListItem<KindEntry> {
  override dataChanged(): void {
    const { kind, isOwn } = this.data
    this.updateLabel('labelName', kind.name ?? '')
    this.updateImg('imgIcon', `equip1#icon_essence_${kind.id}_b`)
    this.setShown('img_dangqian', isOwn)
  }

  override onSelected(isSelected: boolean): void {
    this.setShown('imgSelect', isSelected)
  }
}

/** The skills among which a slot will choose. */
export class EssenceSlotItem extends XListItem<SlotEntry> {
  override dataChanged(): void {
    const { kind, slot, treasure } = this.data
    const star = starOfSlot(treasure, slot)
    this.updateLabel('Label', this.localized('equip.jineng', [kind.name ?? '', slot]))
    // A slot that needs star 5 shows its condition on a star 3 treasure and hides it from star 5
    // on.
    this.setShown('labelCond', star > treasure.star)
    this.updateLabel('labelCond', this.localized('tips.jinengxingjijiesuo', star))
    // Skill icons need an essence as owner. Before unlocking, a clone stands in for it and takes
    // the kind of this row, so the essence from `getEssence(true)` keeps its own.
    const owner = treasure.getEssence() ?? treasure.getEssence(true)?.clone().update({ essence_id: kind.id })
    const skills = kind[`skill_id_${slot}`] ?? []
    this.updateSimpleList('layoutSkill', skills, ({ node, data }: { readonly node: Node; readonly data: number }) => {
      const cfg = CfgUtils.getSkillEffByCode(data, 1)
      // No level is passed and the preview flag is set; with such data `EquipArtifactEssenceSkill`
      // counts every stage as in force.
      node.getComponent(SkillIcon)?.setData({ cfg, owner: owner ?? null, index: slot, isPreview: true })
    })
  }
}

register('EssenceKindItem', EssenceKindItem)
register('EssenceSlotItem', EssenceSlotItem)
