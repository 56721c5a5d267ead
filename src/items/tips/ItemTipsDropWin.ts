/*
 * Draws the tips of an item that yields other things, and loads the node with which it is opened.
 * initView writes the head, the count held and the texts, then picks at most one control node by
 * what the item holds and its use_type. The node arrives later, when its prefab has loaded, and
 * gets the same item as the window. describe stands apart from the window because it needs only
 * the item and the player's income.
 */
import { replaceText } from '../../app/items/texts'
import { GameEvent, models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { type ComponentClass, register } from '../../engine'
import { BaseWinComp, XListItem } from '../../ui'
import type { ItemVO } from '../ItemVO'
import type { PropVO } from '../PropVO'
import { drawReward } from '../use/drawReward'
import { CHOOSE_ONE, dropsOf, dropTypeOf, holdsTime, idleYield, UseType } from '../use/dropRecords'
import { ItemExchangeNode } from '../use/ItemExchangeNode'
import { ItemUseNode } from '../use/ItemUseNode'
import { DESCRIPTION, drawTipHead, drawWords, heldWords } from './tipHead'

const RULES = '7d7871'

type Host = ItemExchangeNode | ItemUseNode

/** The description of an item that holds time, with the player's own income put in. */
export function describe(item: ItemVO): string {
  const { dec = '' } = item.cfg ?? {}
  // An empty list means that the income isn't known yet; the description then stays as it is in
  // the table instead of promising 0.
  const knowsIncome = models.ExploreModel.getLingqiEfficiency().length > 0
  if (!(dropsOf(item)[0] && knowsIncome && holdsTime(item))) {
    return dec
  }
  // The fraction is cut off before the number is shortened, so 99.9 goes in as 99.
  return replaceText(dec, [MathUtls.toOneSimple(Math.trunc(idleYield(item)?.amount ?? 0))])
}

/** The tips of a box, with the controls to open it. */
export class ItemTipsDropWin extends BaseWinComp<ItemVO> {
  override _darkAlpha = 0

  override initEvents(): void {
    this.addEvent(GameEvent.CloseItemDropWin, this.close)
  }

  override initView(): void {
    const { _vdata: item } = this
    const { use_type, dec_2 } = item.cfg ?? {}
    const isInBag = item.getMeta('_isBag')
    drawTipHead(this, item)
    this.keepDrawn(this.drawHeld)
    this.keepDrawn(this.drawDescription)
    drawWords(this, 'richDesc2', dec_2, RULES)
    // Held time is asked first, so such an item in the bag gets ItemUseNode whatever its use_type.
    // Outside the bag it falls through to the second test like any other item.
    if (holdsTime(item) && isInBag) {
      this.host('gui/bag/ItemUseNode', ItemUseNode)
    } else if (use_type === UseType.use || use_type === UseType.compose) {
      this.host('gui/bag/ItemExchangeNode', ItemExchangeNode)
    }
  }

  private drawHeld(): void {
    // An item to compose with a use_number of 10 gets "/10" after the count held, and "/1" when
    // the row has no number; other items get the bare count.
    const { code, cfg } = this._vdata
    const needed = cfg?.use_type === UseType.compose ? `/${cfg.use_number ?? 1}` : ''
    this.updateLabel('labHold', heldWords(this, code, needed))
  }

  /** a box with a choice shows its rewards instead */
  private drawDescription(): void {
    const { _vdata: item } = this
    const speaksForItself = !!item.cfg?.use_type && item.getMeta('_isBag') && dropTypeOf(item) === CHOOSE_ONE
    drawWords(this, 'richDesc', speaksForItself ? '' : describe(item), DESCRIPTION)
  }

  private host<T extends Host>(prefab: string, type: ComponentClass<T>): void {
    // Runs once the prefab has loaded. The view has its data before its node joins the layout.
    this.loadPrefabNode(prefab, type, (node, view) => {
      view.setData(this._vdata)
      this.get('layoutNode')?.addChild(node)
    })
  }
}

/** Something that an item can hold. */
export class ItemTipsDropItem extends XListItem<PropVO> {
  override dataChanged(): void {
    drawReward(this, 'BaseItem', this.data.carry({ isShowSingleNum: true }))
  }
}

register('ItemTipsDropItem', ItemTipsDropItem)
