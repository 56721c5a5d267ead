import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { SystemType } from '../../app/items/GameEnum'
import type { ItemObject } from '../../app/items/itemKinds'
import { models } from '../../app/registry'
import { StringUtil } from '../../app/utils/StringUtil'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseItem, XListItem } from '../../ui'
import type { MaterialRow } from '../tables'
import { placeKey } from './ActCailiaoModel'
import { ChooseThingWin } from './ChooseThingWin'

const LONGEST_NAME = 10

export interface ChoiceData {
  readonly cfg: MaterialRow
  /** from 0 on */
  readonly caoweiIdx: number
}

/** Which thing is to lie at a place of the week's pack. */
export class ActCaiLiaoChooseWin extends ChooseThingWin<ChoiceData> {
  protected override get things(): readonly ItemPair[] {
    const { cfg, caoweiIdx } = this._vdata
    return cfg.material?.[caoweiIdx] ?? []
  }

  protected override get chosen(): number {
    const { cfg, caoweiIdx } = this._vdata
    return models.ActCailiaoModel.getItemIndex(cfg.id, caoweiIdx)
  }

  protected onChosen(at: number): void {
    const { cfg, caoweiIdx } = this._vdata
    zq.proxy.activity.reqCailiaoSelect(placeKey(cfg.id, caoweiIdx), at + 1)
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
      text: StringUtil.sub(name, LONGEST_NAME),
      colour: CfgUtils.getQualityColor(cfg?.quality ?? 1),
    })
    this.get('imgCamp', orienta !== undefined)
    this.updateImg('imgCamp', orienta === undefined ? '' : `common1#zhiye_${orienta}i`)
    this.selectChange()
  }

  override selectChange(): void {
    this.get('imgSelect', this.selected)
  }
}

register('ActCaiLiaoChooseItem', ActCaiLiaoChooseItem)
