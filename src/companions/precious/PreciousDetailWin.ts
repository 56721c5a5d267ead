import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { BaseItem, BaseWinComp, ComStars, type RichSegment, rich } from '../../ui'
import { PreciousModel } from '../PreciousModel'
import type { PreciousVO } from '../PreciousVO'
import { batchesOf, deedWords, effectAt, shownTotal } from './effects'

const EFFECT = '9bdc85'
const PLAIN = 'f4e6c2'
/** better ones count deeds */
const QUIET_QUALITY = 3

/** Explains a treasure. */
export class PreciousDetailWin extends BaseWinComp<PreciousVO> {
  override _darkAlpha = 0

  override initEvents(): void {
    this.setOnClickButton('btnOpen', () => {
      const own = this.own
      if (own) {
        zq.module.open(UIID.PreciousInfoWin, own)
        this.close()
      }
    })
    this.setOnClickButton('btnEffect', () => zq.module.open(UIID.PreciousMaxView, this.shown))
  }

  override initView(): void {
    this.keepDrawn(this.drawTreasure)
  }

  private get own(): PreciousVO | null {
    return PreciousModel.ins.getVoByCode(this._vdata.code)
  }

  private get shown(): PreciousVO {
    return this.own ?? this._vdata
  }

  private drawTreasure(): void {
    const { own, shown: vo } = this
    const { code, name, level, quality, star, cfg } = vo
    const model = PreciousModel.ins
    const colour = CfgUtils.getQualityColor(quality, QualityType.TipsName)
    this.updateLabel('labName', { text: own ? `${name}+${level}` : name, colour })
    this.updateImg('imgBg', `gui/common/img/common1_bg/tips${quality}_g3`, false)
    this.updateLabel('labQuality', `${this.localized('common.quality1')}${CfgUtils.getQualityName(quality)}`)
    this.updateLabel('labPower', this.localized('precious.point', Math.floor(Number(vo.power))))
    this.get('BaseItem', BaseItem, { data: vo.clone().carry({ lvVisible: false, canClick: false }) })
    this.get('stars', ComStars)?.setStars(star)
    this.drawAttributes(vo)
    this.updateLabel('labDesc', cfg?.dec ?? '')
    this.setShown('btnOpen', own !== null)
    this.showGrowth(
      own !== null && (model.checkUpLevelRdByCode(code) || model.checkUpStarRdByCode(code)),
      undefined,
      'btnOpen',
    )
    this.setShown('effectNode', quality > QUIET_QUALITY)
    this.updateRichText('richEffect', quality > QUIET_QUALITY ? this.effectWords(vo, own !== null) : '')
  }

  private drawAttributes(vo: PreciousVO): void {
    const bonus = new Map(
      vo
        .getLevelAttributes()
        .toDescriptions()
        .map((line) => [line.key, line.showValue]),
    )
    const lines = vo
      .getStarAttributes()
      .toDescriptions()
      .map(({ key, name, showValue }) => {
        const more = bonus.get(key)
        return this.localized('precious.attr', [`${name}：${showValue}`, more ? `（+${more}）` : ''])
      })
    this.updateSimpleList('listAttr', lines, ({ node, data }: { readonly node: Node; readonly data: string }) => {
      this.updateLabel(node, data)
    })
  }

  private effectWords(vo: PreciousVO, isOwned: boolean): RichSegment[] {
    const star = isOwned ? Math.max(vo.star, 1) : 1
    const { gain, limit, name } = effectAt(vo, star)
    const about = deedWords(vo, gain) + this.localized('precious.limitCount', limit)
    const counted = [
      this.localized('precious.effectuateCount', [batchesOf(vo), limit]),
      this.localized('precious.totalEffect', `${name}+${shownTotal(vo)}`),
    ]
    return [
      { text: this.localized('precious.level2', star), textColor: PLAIN },
      { text: rich([about, ...(isOwned ? counted : [])].join('\n')), textColor: EFFECT },
    ]
  }
}
