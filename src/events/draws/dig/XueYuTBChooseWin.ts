/*
 * Lets the player pick the big prize to dig for from a window of layers. The window turns the
 * layers into rows, a row hands its prizes to the cells, and a tapped cell reports itself through
 * `ChooseBig`. The window keeps that cell as the pending choice and unmarks the previous one, so
 * that one prize is marked at a time. The choice is not sent until the player confirms.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { type Node, register } from '../../../engine'
import { BaseItem, BaseWinComp, XListItem } from '../../../ui'
import { CHOOSE } from './rules'
import { type Layer, type TanBaoModel, TanBaoVal, thingOf } from './TanBaoModel'

const OPENED = 51000017
const [WORDS, NONE] = ['#7a5334', '#ca2626'] as const

export interface LayersData {
  readonly actId: number
  /** number of big prizes when the window was last opened */
  readonly saveBigNum: number
}

interface Row {
  readonly layer: Layer
  readonly model: TanBaoModel
  readonly isOpen: boolean
  /** opened since the player last saw the window */
  readonly isNew: boolean
}

interface Choice {
  readonly cid: number
  readonly row: Row
}

/** Shows the layers of big prizes. The player chooses the prize for which he digs. */
export class XueYuTBChooseWin extends BaseWinComp<LayersData> {
  /**
   * Keeps the marked cell rather than a prize id, as its data also gives the layer. It is null
   * until a cell reports itself, which the saved prize does while it is drawn.
   */
  private chosen: XueYuTBCItem | null = null

  private get model(): TanBaoModel {
    return models.YunModel.getModel<TanBaoModel>(this._vdata.actId)
  }

  override initEvents(): void {
    this.addEvent('ChooseBig', (_, cell) => this.choose(cell))
    this.setOnClickButton('btnSure', this.onSure)
    this.setOnClickButton('btnCancel', this.onCancel)
  }

  override initView(): void {
    const { model } = this
    const rows = model.layers.map((layer): Row => {
      const isOpen = model.isOpen(layer)
      // With `saveBigNum` 2 and 4 big prizes won, a layer that opens at 3 is new and one that
      // opens at 2 is not.
      return { layer, model, isOpen, isNew: isOpen && layer.from > this._vdata.saveBigNum }
    })
    // Open layers come first; both halves keep the ascending order of `model.layers`.
    this.updateXList('listView', [...rows.filter(({ isOpen }) => isOpen), ...rows.filter(({ isOpen }) => !isOpen)])
  }

  private choose(cell: XueYuTBCItem): void {
    // The old cell may have been destroyed since, and a cell that reports itself again must keep
    // its mark.
    if (this.chosen?.isValid && this.chosen !== cell) {
      this.chosen.mark(false)
    }
    this.chosen = cell
  }

  private ask(words: string, func: () => void): void {
    GameUtils.openAlertWin({ content: this.localized(words), sureObj: { func } })
  }

  private onSure(): void {
    const { chosen, model } = this
    if (!chosen) {
      zq.module.toast('bag.xuanzedaoju', true)
      return
    }
    const { cid, row } = chosen.data
    const go = () => {
      zq.proxy.yunProxy.reqAction({ id: this._vdata.actId, action: CHOOSE, key: cid })
      this.close()
    }
    // A prize of layer 1 while layer 3 is open needs a second confirmation; one of layer 3 is sent
    // at once.
    if (row.layer.number < (model.top?.number ?? 0)) {
      this.ask('yunying.xinyuanuptip', go)
    } else {
      go()
    }
  }

  /** Closes the window. An unsaved choice is only dropped after a question. */
  private onCancel(): void {
    const cid = this.chosen?.data.cid
    // A choice equal to the saved one has nothing to lose, so the window closes without a
    // question.
    if (cid === undefined || cid === this.model.get(TanBaoVal.Keys.chosen)) {
      this.close()
    } else {
      this.ask('yunying.xinyuantip', () => this.close())
    }
  }
}

export class XueYuTBChooseItem extends XListItem<Row> {
  override dataChanged(): void {
    const { layer, model, isOpen } = this.data
    const { number, from, cids } = layer
    this.updateLabel(
      'labTitle',
      isOpen
        ? this.localized('yunying.cendajiang', [number])
        : this.localized('yunying.cengdajianglock', [number, from, model.won]),
    )
    const choices = cids.map((cid): Choice => ({ cid, row: this.data }))
    this.updateSimpleList('listAward', choices, ({ node, data }: { readonly node: Node; readonly data: Choice }) => {
      this.get(node, XueYuTBCItem, { data })
    })
  }
}

export class XueYuTBCItem extends XListItem<Choice> {
  private isMarked = false

  override initEvents(): void {
    this.setOnClickButton('btnNode', this.onTap)
    this.setOnClickButton('btnNode', this.showTips, undefined, 1)
  }

  /**
   * Read from the model at each use, so a tap checks the present stock and not what was last
   * drawn.
   */
  private get left(): number {
    return this.data.row.model.leftOfBig(this.data.cid)
  }

  private get item() {
    const prize = this.data.row.model.bigPrizes.find(({ cid }) => cid === this.data.cid)
    return prize ? GameUtils.createOneProp(thingOf(prize)) : null
  }

  override dataChanged(): void {
    const { cid, row } = this.data
    const { item, left } = this
    item?.carry({ isLock: !row.isOpen })
    this.get('BaseItem', BaseItem, { data: item, canClick: false })
    this.updateLabel('labNum', { text: this.localized('yunying.leftOf', [left]), colour: left > 0 ? WORDS : NONE })
    this.setShown('imgGot', left <= 0)
    // Must precede the `onTap` below: a mark left from earlier data would make it return before
    // `ChooseBig` is sent.
    this.mark(false)
    if (row.isNew) {
      zq.display.addSkeleton(OPENED, this.get('nodeEff'), { isAutoPlay: true })
    }
    if (row.model.get(TanBaoVal.Keys.chosen) === cid) {
      // Goes through the same checks as a tap, so the window learns of the saved prize and a
      // used-up one stays unmarked.
      this.onTap()
    }
  }

  mark(isChosen: boolean): void {
    this.isMarked = isChosen
    this.setShown('imgSelected', isChosen)
  }

  private showTips(): void {
    const { item } = this
    if (item) {
      zq.display.openTips(item)
    }
  }

  private onTap(): void {
    if (this.isMarked) {
      return
    }
    if (!this.data.row.isOpen) {
      this.showTips()
    } else if (this.left > 0) {
      this.mark(true)
      this.dispatchEvent('ChooseBig', this)
    } else {
      zq.module.toast('common.not_enough', true)
    }
  }
}

register('XueYuTBChooseItem', XueYuTBChooseItem)
register('XueYuTBCItem', XueYuTBCItem)
