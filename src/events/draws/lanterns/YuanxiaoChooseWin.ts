/*
 * Offers the big awards in the first row of a layer and sends the player's pick to the server. The
 * selection of the list is the only state: the preview, the tips and the confirmation all read it
 * through `chosen`. The list counts from 0, while the model and the request count from 1, so the
 * number is converted on the way in and on the way out.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { ItemPair } from '../../../app/cfg/rows'
import { QualityType, SystemType } from '../../../app/items/GameEnum'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { StringUtils } from '../../../app/utils/StringUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseItem, BaseWinComp, type ItemVo, XList, XListItem } from '../../../ui'
import { CHOOSE } from '../rules'
import type { YuanxiaoModel } from './YuanxiaoModel'

const NAME = 10

export interface LayerChoice {
  readonly actId: number
  /** number of the layer */
  readonly curId: number
}

/** Lets the player choose the big award of a layer. */
export class YuanxiaoChooseWin extends BaseWinComp<LayerChoice> {
  private get chosen(): ItemPair | undefined {
    return this.get('listAward', XList)?.selectedItem as ItemPair | undefined
  }

  override initEvents(): void {
    this.setOnClickButton('btnSure', this.onSure)
    this.setOnClickButton('btnCancel', this.close)
    this.setOnClickButton('selectedItem', this.showTips)
    this.get('listAward', XList)?.setSelectHandler(() => this.showChosen())
  }

  override initView(): void {
    const { actId, curId } = this._vdata
    const model = models.YunModel.getModel<YuanxiaoModel>(actId)
    // `award` and `award_num` run in parallel, one entry for each choice; a missing number counts
    // as 1.
    const { award = [], award_num = [] } = model.rowsOf(curId)[0] ?? {}
    const list = this.updateXList(
      'listAward',
      award.map((code, at): ItemPair => [code, award_num[at] ?? 1]),
    )
    const chosen = model.getBigAwardIdx(curId)
    // An earlier choice of 3 selects entry 2. Before the first choice this is undefined, and no
    // selection is set.
    if (chosen) {
      list.selectedId = chosen - 1
    }
    // Needed for the case without an earlier choice, where no selection is made here that could
    // call the handler.
    this.showChosen()
  }

  private showChosen(): void {
    const { chosen } = this
    this.setShown('imgAdd', !chosen)
    this.get('selectedItem', BaseItem, { data: chosen ? GameUtils.createOneProp(chosen) : null, canClick: false })
  }

  private remind(): void {
    zq.module.toast('bag.xuanzedaoju', true)
  }

  private showTips(): void {
    const thing = this.chosen && GameUtils.createOneProp(this.chosen)
    if (thing) {
      zq.display.openTips(thing)
    } else {
      this.remind()
    }
  }

  private onSure(): void {
    if (!this.chosen) {
      this.remind()
      return
    }
    const { actId: id, curId: key } = this._vdata
    const at = this.get('listAward', XList)?.selectedId ?? 0
    // Entry 2 goes out as "3", the count from 1 that `bigAwardOf` expects in the model. The window
    // closes without waiting for the answer.
    zq.proxy.yunProxy.reqAction({ id, action: CHOOSE, key, value: String(at + 1) })
    this.close()
  }
}

export class YuanxiaoChooseItem extends XListItem<ItemPair> {
  override dataChanged(): void {
    const [code] = this.data
    const thing = GameUtils.createOneProp(this.data)
    thing?.carry({ isShowSingleNum: true })
    this.get('BaseItem', BaseItem, { data: thing, canClick: false })
    const cfg = CfgUtils.getCfgByCode(code)
    const label = this.updateLabel('labelName', StringUtils.sub(cfg?.name, NAME, true))
    if (label) {
      label.colour = CfgUtils.getQualityColorByCode(code, QualityType.None)
    }
    const isPartner = (thing as ItemVo | null)?.tag === SystemType.DevelopmentPartner
    // Set for both cases, so that a cell that gets other data doesn't keep the picture of a former
    // partner.
    this.setShown('imgCamp', isPartner)
    if (isPartner) {
      this.updateImg('imgCamp', `common1#zhiye_${cfg?.orienta}i`)
    }
  }

  override selectChange(): void {
    this.setShown('imgSelect', this.selected)
  }
}

register('YuanxiaoChooseItem', YuanxiaoChooseItem)
