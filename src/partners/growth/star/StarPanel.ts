import type { AttrLine } from '../../../app/attributes/attrLine'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BasePanelComp, XListItem } from '../../../ui'
import { CardModel } from '../../CardModel'
import type { CardVO } from '../../CardVO'
import { starGains } from '../../detail/starPage'
import type { PartnerViewData } from '../../info/HideShowTypeEnum'

const SHOWN = 2
/** ids of shares begin that much after those of the values that they raise */
const SHARES = 1000

export interface StarGain {
  readonly key: number
  readonly name: string
  readonly add: string
}

/** By how much the next star raises the first of these attributes. */
export function starShares(card: CardVO, lines: readonly AttrLine[]): StarGain[] {
  const gains = new Map(starGains(card).map(({ key, showValue }) => [key, showValue]))
  return lines
    .slice(0, SHOWN)
    .map(({ key, name }) => ({ key, name, add: `+${gains.get(key + SHARES) ?? gains.get(key) ?? 0}` }))
    .reverse()
}

/** Shows one partner's stars, and celebrates each new one, wherever it was won. */
export abstract class StarPanel extends BasePanelComp<PartnerViewData> {
  /** false while a new star is on its way and being celebrated */
  isCanClickUp = true
  /** the partner as it was drawn last */
  protected oldVo: CardVO | null = null
  /** how long a star may shine before it is celebrated */
  protected readonly celebratesAfter: number = 0

  override onActive(): void {
    this.onUpdateInfo()
  }

  override initShow(): void {
    this.onUpdateInfo()
  }

  /** Hook: draws the partner; `isSame` is false when another one was shown before. */
  protected abstract drawCard(card: CardVO, isSame: boolean): void

  onUpdateInfo(): void {
    this.keepDrawn(this.drawStars)
  }

  private drawStars(): void {
    const data = this._vdata
    if (!data?.vo) {
      return
    }
    if (!this.node.activeInHierarchy) {
      // a star that came while the panel was hidden was celebrated elsewhere
      this.oldVo = null
      return
    }
    if (!data.hideBtn) {
      data.vo = CardModel.ins.getCard(data.vo.code) ?? data.vo
    }
    const { vo } = data
    const { oldVo } = this
    const isSame = oldVo?.code === vo.code
    if (isSame && !data.hideBtn && oldVo.star !== vo.star) {
      this.celebrate(vo)
    }
    this.drawCard(vo, isSame)
    this.oldVo = vo.clone()
  }

  private celebrate(card: CardVO): void {
    const open = () => zq.module.open(UIID.PartnerStarBreakWin, card)
    if (this.celebratesAfter > 0) {
      this.scheduleOnce(open, this.celebratesAfter)
    } else {
      open()
    }
  }
}

/** By how much a star raises an attribute. */
export class PartnerStarAttrItem extends XListItem<StarGain> {
  override dataChanged(): void {
    const { key, name, add } = this.data
    this.updateImg('imgAttr', `common1_attr#attr_${key}`)
    this.updateLabel('lbAttrName', name)
    this.updateLabel('lbAdd', add)
  }
}

register('PartnerStarAttrItem', PartnerStarAttrItem)
