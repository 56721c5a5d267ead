import { Ask } from '../../../proto'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseItem, BaseWinComp, BtnColorType, XButton, XList, XListItem } from '../../ui'
import { BagModel } from '../BagModel'
import type { ItemVO } from '../ItemVO'
import { usesOf } from '../use/dropRecords'

/** how often an item is used, out of how often it could be */
interface UseRow {
  readonly item: ItemVO
  readonly most: number
  count: number
}

/** Uses many kinds of items at once: a row for each with a count to choose. */
export class BagUseOneKeyWin extends BaseWinComp {
  private rows: readonly UseRow[] = []

  override initEvents(): void {
    this.setOnClickButton('btnCanel', this.close)
    this.setOnClickButton('btnUse', this.onClickUse)
    this.onResActionSuc(Ask.useThings, this.close)
  }

  override initView(): void {
    this.keepDrawn(this.drawRows)
    this.get('btnUse', XButton)
      ?.setDefaultBgByType(BtnColorType.Big_Yellow)
      .setBtnLabel(this.localized('bag.yijianshiyong'))
  }

  private drawRows(): void {
    this.rows = this.getListData()
    this.updateXList('listView', this.rows)
  }

  private getListData(): UseRow[] {
    return BagModel.ins.checkPropsOneKeyUse(10, true).map((item) => this.rowOf(item))
  }

  /** The row of an item: all of them, unless the player has chosen to keep some. */
  private rowOf(item: ItemVO): UseRow {
    const most = usesOf(item)
    const { count, most: before } = this.rows.find((row) => row.item.code === item.code) ?? { count: most, most }
    return { item, most, count: count === before ? most : Math.min(count, most) }
  }

  /** by the buttons of a row */
  updateListByItemSelected(index: number, step: number): void {
    const row = this.rows[index]
    if (row) {
      row.count = MathUtls.getNumByLimit(row.count + step, 0, row.most)
      this.get('listView', XList)?.updateAll()
    }
  }

  private onClickUse(): void {
    const use_list = this.rows
      .filter(({ count }) => count > 0)
      .map(({ item, count }) => ({ key: item.code, value: count }))
    if (use_list.length > 0) {
      zq.proxy.bag.reqUseOneKey({ use_list })
    }
  }
}

export class BagUseRow extends XListItem<UseRow> {
  override initEvents(): void {
    this.setOnClickButton('btn_jian', this.step, -1)
    this.setOnClickButton('btn_jia', this.step, 1)
    // held down, they leave all out or take all
    this.setOnClickButton('btn_jian', this.step, Number.NEGATIVE_INFINITY, 2)
    this.setOnClickButton('btn_jia', this.step, Number.POSITIVE_INFINITY, 2)
  }

  private step(way: number): void {
    const { list, listId = -1 } = this
    const window = list?.node.parent?.getComponent(BagUseOneKeyWin)
    window?.updateListByItemSelected(listId, way)
  }

  override dataChanged(): void {
    const { item, count, most } = this.data
    this.get('BaseItem', BaseItem, { data: item.clone().carry({ countVisible: false }) })
    this.updateLabel('labName', item.name)
    this.updateLabel('Label', `${count}/${most}`)
  }
}

register('BagUseRow', BagUseRow)
