/*
 * Shows what a box holds and lets the player open it, as many times as he picks and, for boxes of
 * choice, with one reward picked. The item's drop records fill one of two lists, and the rule of
 * the first record decides which list is used and has a say in the words and the starting count.
 * The CountStepper is made in initEvents, so that has to run before initShow starts it. Picking a
 * reward stores its place in the record, and the button sends code, count and place, then
 * dispatches the closing event.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { DropRow } from '../../app/cfg/rows'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { GameEvent, models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { type Node, register } from '../../engine'
import { BaseItem, BaseViewComp, XButton, XList, XListItem } from '../../ui'
import type { ItemVO } from '../ItemVO'
import type { PropVO } from '../PropVO'
import { PartnerRaceSelector } from '../widgets/PartnerRaceSelector'
import { CountStepper } from './CountStepper'
import { drawReward } from './drawReward'
import { CHOOSE_ONE, contentsOf, dropsOf, UseType, usesOf } from './dropRecords'
import { NODE_CONTROLS } from './ItemUseNode'

const TALLEST_LIST = 310
const ALL_RACES = 0
const PARTNERS: readonly number[] = [SystemType.PartnerChip, SystemType.DevelopmentPartner]

/** the title of the count, and the text of the button */
type Words = readonly [title: string, button: string]
const USE: Words = ['common.shiyongshuliang', 'tips.shiyong']
const EXCHANGE: Words = ['common.duihuanshuliang', 'tips.duihuan']
const COMPOSE: Words = ['common.hechengshuliang', 'tips.hecheng']

/**
 * The camp is read from the partner's row, so a chip is first turned into its partner; a reward
 * without camp gives 0 and shows only under all races.
 */
const raceOf = (reward: number): number => {
  const isChip = CfgUtils.getCodeType(reward, false) === SystemType.PartnerChip
  return CfgUtils.getCfgByCode(isChip ? CfgUtils.transformPropIdToPartnerId(reward) : reward)?.camp ?? 0
}
const byQuality = (a: PropVO, b: PropVO): number => (b.cfg?.quality ?? 0) - (a.cfg?.quality ?? 0)

/** The content of a box and the button to open it. Part of the item's tips. */
export class ItemExchangeNode extends BaseViewComp<ItemVO> {
  private stepper!: CountStepper
  /** place of the chosen reward in its drop record */
  private _index: number | undefined
  /**
   * Keyed by the reward object, because sorting and filtering change its position in the list
   * while the request needs its position in the record.
   */
  private readonly places = new WeakMap<PropVO, number>()
  private chosen: PropVO | null = null
  /**
   * Set at the first measuring, so that the list doesn't change its height with every race.
   */
  private isSized = false

  /**
   * Before the view is shown only the data is kept; initShow draws it then.
   */
  setData(item: ItemVO): void {
    this.setViewData(item)
    if (this.isShow) {
      this.setView()
    }
  }

  private get drops(): DropRow[] {
    return dropsOf(this._vdata)
  }

  private get dropType(): number {
    return this.drops[0]?.drop_rule ?? 0
  }

  private get isInBag(): boolean {
    return this._vdata.getMeta('_isBag')
  }

  /** the player takes one of the rewards */
  private get isChoice(): boolean {
    return this.dropType === CHOOSE_ONE && this.isInBag
  }

  /** Whether the player chooses from the box: then the number begins at 1. Some boxes of chance have such codes, too. */
  private get isChoiceBox(): boolean {
    const kind = CfgUtils.getCodeType(this._vdata.code, false)
    return kind === SystemType.ChooseBox || (kind === SystemType.RandomBox && this.dropType === CHOOSE_ONE)
  }

  private get list(): XList<PropVO> {
    return this.get(this.dropType === CHOOSE_ONE ? 'listExchangeNode' : 'listNode', XList) as XList<PropVO>
  }

  override initEvents(): void {
    const most = () => usesOf(this._vdata)
    this.stepper = new CountStepper(this, { controls: NODE_CONTROLS, most, showsMost: true })
    this.setOnClickButton('btnUse', this.onClickUse)
    this.get('PartnerRaceSelector', PartnerRaceSelector)?.addClick(this, this.onClickPartnerSelector)
    this.get('selectedItem', BaseItem)?.setClick(this.onClickChoose, this)
  }

  override initShow(): void {
    const { list, isChoice } = this
    // Both lists are hidden first, since only the one that the drop rule picks is turned on below.
    for (const name of ['listNode', 'listExchangeNode', 'PartnerRaceSelector']) {
      this.setShown(name, false)
    }
    this.setShown('exchangeNode', this.isInBag)
    this.setShown('chooseNode', isChoice)
    this.get('selectedItem', BaseItem)?.reset()
    this.registerGuide('ItemExchangeNode.btnUse', 'btnUse')
    list.node.active = true
    if (isChoice) {
      list.setSelectHandler((_node: Node | null, _id: number, reward: PropVO | undefined) => this.setIndex(reward))
    }
    // With 7 uses a box of choice starts at 1 and another one at 7; with no uses both start at 0.
    this.stepper.start(this.isChoiceBox ? undefined : this.stepper.most)
    this.setView()
  }

  // ---------------------------------------------------------------- content

  private setView(): void {
    const { drops, isChoice } = this
    const [first = 0] = drops[0]?.drop_list_c ?? []
    const isPartnerPick = isChoice && PARTNERS.includes(CfgUtils.getCodeType(first, false))
    if (isPartnerPick) {
      const races = new Set((drops[0]?.drop_list_c ?? []).map(raceOf))
      this.setShown('PartnerRaceSelector', races.size > 1)
      // In this branch the list gets its rewards from onClickPartnerSelector alone, so the
      // selector is set even while it is hidden.
      this.get('PartnerRaceSelector', PartnerRaceSelector)?.setSelectedIndex(ALL_RACES)
    } else {
      this.keepDrawn(this.drawRewards)
    }
    this.scheduleOnce(this.setListHeight)
    this.setUseNumTypeDesc()
    this.get('btnUse', XButton)?.setGrayScale(this.waitsForMerger)
  }

  private drawRewards(): void {
    this.list.data = this.rewards(() => ({ canClick: !this.isChoice })).sort(byQuality)
  }

  private rewards(options: () => object, isWanted = (_code: number): boolean => true): PropVO[] {
    return this.drops.flatMap((drop) =>
      contentsOf(drop).flatMap(([code, count], at) => {
        // Unwanted rewards are dropped after their place was counted, so the one at place 5 keeps
        // 5 when a race hides the others.
        const item = isWanted(code) && GameUtils.createOneProp({ code, count }, 2, { lvVisible: false, ...options() })
        if (!item) {
          return []
        }
        this.places.set(item as PropVO, at)
        return [item as PropVO]
      }),
    )
  }

  private onClickPartnerSelector(race: number): void {
    const { list } = this
    list.scrollView.stop()
    list.scrollTo(0)
    // Cleared before the data changes, or the old number would point at another reward.
    list.selectedId = -1
    const isWanted = (code: number) => race === ALL_RACES || raceOf(code) === race
    list.data = this.rewards(() => ({ canClick: false }), isWanted).sort(byQuality)
    // The rewards are new objects, so the chosen one is found by its place; -1 when nothing is
    // chosen or the race hides it.
    list.selectedId = list.data.findIndex((reward) => this.places.get(reward) === this._index)
    this.scheduleOnce(this.setListHeight)
  }

  /** Sets the list's height to that of the first rewards; others are scrolled. */
  private setListHeight(): void {
    const { list } = this
    const needed = list._allItemSize
    if (!this.isSized) {
      this.isSized = true
      zq.display.setNodeSize(list.node, { height: Math.min(needed, TALLEST_LIST) })
    }
    // At the first measuring a need of 250 gives a height of 250 without scrolling, and 400 gives
    // 310 with it; later calls change the scrolling only.
    list.scrollView.vertical = needed > TALLEST_LIST
  }

  private setUseNumTypeDesc(): void {
    const { use_type } = this._vdata.cfg ?? {}
    // Using a box of choice reads as an exchange, while a compose item keeps its own words even
    // under that rule.
    const isExchange = use_type === UseType.use && this.dropType === CHOOSE_ONE
    const [title, button] = isExchange ? EXCHANGE : use_type === UseType.compose ? COMPOSE : USE
    this.updateLabel('itemTitle', this.localized(title))
    this.get('btnUse', XButton)?.setBtnLabel(this.localized(button))
  }

  // ---------------------------------------------------------------- the choice

  private setIndex(reward: PropVO | undefined): void {
    // A selection without a reward leaves the earlier choice standing.
    if (!reward) {
      return
    }
    // Read from the list's own reward, as places doesn't know the clone made below.
    this._index = this.places.get(reward)
    this.chosen = reward.clone()
    this.setShown('btn_add1', false)
    this.get('selectedItem', BaseItem, { data: this.chosen.carry({ lvVisible: false }) })
    this.updateLabel('labChosen', StringUtils.sub(reward.name, 10, true))
  }

  private onClickChoose(): void {
    if (this.chosen) {
      zq.display.openTips(this.chosen)
    } else {
      zq.module.toast('bag.xuanzedaoju', true)
    }
  }

  /**
   * A missing merge_restrict counts as 0.
   */
  private get waitsForMerger(): boolean {
    return models.ServerModel.flyCnt < (this._vdata.cfg?.merge_restrict ?? 0)
  }

  private onClickUse(): void {
    const { count } = this.stepper
    // The merger is checked first, then the count, then the choice, so the player is told one
    // reason at a time.
    if (this.waitsForMerger) {
      zq.module.toast('bag.hefushiyong', true)
    } else if (count <= 0) {
      zq.module.toast(Tip.chooseAmount)
    } else if (this.dropType === CHOOSE_ONE && this._index === undefined) {
      zq.module.toast('bag.xuanzedaoju', true)
    } else {
      // The count goes out as text, and index stays undefined while no reward was chosen.
      zq.proxy.bag.reqUse({ code: this._vdata.code, count: String(count), index: this._index })
      this.dispatchEvent(GameEvent.CloseItemDropWin)
    }
  }
}

/** One reward of a list. */
export class ItemExchangeRender extends XListItem<PropVO> {
  override dataChanged(): void {
    drawReward(this, 'baseitem', this.data)
  }

  override onSelected(isSelected: boolean, byTouch = false): void {
    super.onSelected(isSelected, byTouch)
    // The mark follows a selection made in code just as one made by touch.
    this.setShown('imgSelect', isSelected)
  }
}

register('ItemExchangeNode', ItemExchangeNode)
register('ItemExchangeRender', ItemExchangeRender)
