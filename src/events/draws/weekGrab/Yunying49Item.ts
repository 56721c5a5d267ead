/*
 * Draws one outer cell of the board and opens a tip when it is tapped. The parent passes the row
 * through `setData`. At each drawing `drawPrize` asks the event's model for the remaining number
 * and the real item, so the cell keeps no count of its own.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseItem, BaseViewComp } from '../../../ui'
import { PrizeClass, type PrizeRow } from '../tables'
import type { Yunying49Model } from './WeekGrabModels'

const [WORDS, NONE] = ['f9fbd4', 'ff4e4e'] as const

interface Prize {
  readonly actId: number
  readonly cfg: PrizeRow
}

/** Shows a prize of the board, with its remaining number. */
export class Yunying49Item extends BaseViewComp<Prize> {
  override initEvents(): void {
    this.setOnClickButton('btnCell', this.onClickItem)
  }

  override initShow(): void {
    this.keepDrawn(this.drawPrize)
  }

  setData(data: Prize): this {
    this.setViewData(data)
    this.keepDrawn(this.drawPrize)
    return this
  }

  private drawPrize(): void {
    // Both `initShow` and `setData` register the drawing, so it may be called before the data are
    // there or while the cell is hidden; without data `cfg` couldn't be read.
    if (!this._vdata || !this.isShow) {
      return
    }
    const { cfg, actId } = this._vdata
    const model = models.YunModel.getModel<Yunying49Model>(actId)
    const { award = 0, award_num = 1, radio = PrizeClass.usual } = cfg
    // A prize with 5 pieces and 5 wins leaves 0, which gives the number its other colour and shows
    // `img_zhezhao`.
    const left = model.leftOf(cfg)
    const isLimited = radio === PrizeClass.big
    const data = GameUtils.createOneProp([model.transformBigAward(award), award_num])
    this.get('BaseItem', BaseItem, { data, canClick: false })
    this.setShown('boxCommon', radio === PrizeClass.usual)
    this.setShown('boxLimit', isLimited)
    this.updateLabel('lbCntLimit', isLimited ? this.localized('yunying.xl2', [left]) : '')
    const words = [
      { text: this.localized('yunying.sy'), textColor: WORDS },
      { text: left, textColor: left > 0 ? WORDS : NONE },
    ]
    this.updateRichText('lbCnt', radio === PrizeClass.usual ? words : '')
    this.setShown('img_zhezhao', left <= 0)
  }

  private onClickItem(): void {
    const thing = GameUtils.createOneProp([this._vdata?.cfg.award ?? 0, 1])
    if (thing) {
      zq.display.openTips(thing)
    }
  }
}

register('Yunying49Item', Yunying49Item)
