/*
 * Draws two kinds of item row through the same 'nodeList' list. One is given item codes and reads
 * each amount from the bag as a cell is drawn, so drawing it again brings the amounts up to date;
 * the other is given pairs of code and count and shows the counts as they are. Both keep what
 * setData gave them until the view is shown, and initShow then draws it.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { Handler } from '../../../app/Handler'
import { GameUtils } from '../../../app/items/GameUtils'
import { Currency } from '../../../app/items/GlobalConst'
import { JADE } from '../../../app/items/things'
import { models } from '../../../app/registry'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { type Node, register } from '../../../engine'
import { UiListItem } from '../../lists/UiListItem'
import { uiidOf } from '../../names'
import { BaseViewComp } from '../../views/BaseViewComp'

const RECHARGE_TAB = 6

/** The player's amounts of a few currencies; a tap leads to the way to get more. */
export class ComCostList extends BaseViewComp {
  static override readonly saved: readonly string[] = ['codes']
  codes: readonly number[] = []

  override initShow(): void {
    this.setData(this.codes)
  }

  setData(codes: readonly number[] | null | undefined): this {
    // Null, undefined or anything else that is not an array becomes an empty list.
    this.codes = Array.isArray(codes) ? codes : []
    // Codes that come before the view is shown are only kept; initShow passes the same ones
    // through here again to draw them.
    if (this.isShow) {
      this.updateList('nodeList', this.codes)?.setOnItemAfterRender(Handler.create(this, this.drawEntry))
    }
    return this
  }

  refresh(): void {
    this.setData(this.codes)
  }

  private drawEntry(node: Node, code: number): void {
    const cell = node.getComponent(UiListItem)
    cell?.updateImg('imgIcon', CfgUtils.getIconByCode(code))
    cell?.updateLabel('labCount', MathUtls.toOneSimple(models.BagModel.getItemCount(code)))
    cell?.makeButton(node, () => openMore(code))
  }
}

function openMore(code: number): void {
  if (code === Currency.LingQi) {
    zq.module.open(uiidOf('JulingWin'))
  } else if (code === JADE) {
    // The tab follows the page id after '#', so the key ends in '#6'.
    zq.module.openModule(`${uiidOf('WelfarePage')}#${RECHARGE_TAB}`)
  } else {
    zq.display.openWayOrShop(code)
  }
}

/** Fixed amounts of items; a tap opens the tip of an item. */
export class ComCostList2 extends BaseViewComp {
  private entries: readonly (readonly [code: number, count: number])[] = []

  override initShow(): void {
    this.refresh()
  }

  setData(entries: readonly (readonly [code: number, count: number])[] | null | undefined): this {
    this.entries = Array.isArray(entries) ? entries : []
    if (this.isShow) {
      this.refresh()
    }
    return this
  }

  refresh(): void {
    this.updateList('nodeList', this.entries)?.setOnItemAfterRender(Handler.create(this, this.drawEntry))
  }

  private drawEntry(node: Node, entry: readonly [code: number, count: number]): void {
    const [code, count] = entry
    const cell = node.getComponent(UiListItem)
    cell?.updateImg('imgIcon', CfgUtils.getIconByCode(code))
    cell?.updateLabel('labCount', MathUtls.toOneSimple(count))
    // A cell with an 'XButton' child takes the tap there; without one the whole entry node does.
    cell?.setOnClickButton(cell.get('XButton') ?? node, () => {
      zq.display.openTips(GameUtils.createOneProp(entry, 0))
    })
  }
}

register('ComCostList', ComCostList)
register('ComCostList2', ComCostList2)
