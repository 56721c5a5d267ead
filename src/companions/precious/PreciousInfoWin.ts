import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseItem, BaseWinComp, ComBuyButton, ComStars, type RichSegment, rich, XListItem } from '../../ui'
import { PreciousModel } from '../PreciousModel'
import type { PreciousVO } from '../PreciousVO'
import { batchesOf, deedWords, effectAt } from './effects'

const [REACHED, DIM, PLAIN] = ['188d1c', '8d7b66', '4a3023']
const MOST_ATTRIBUTES = 3

interface StarLine {
  readonly words: string
  readonly isReached: boolean
}

/** Shows the player's treasures one at a time, with level and star. */
export class PreciousInfoWin extends BaseWinComp<PreciousVO> {
  private list: readonly PreciousVO[] = []
  private place = 0
  /** the treasure and star to which the list of effects was scrolled last */
  private scrolledTo = ''

  override initEvents(): void {
    this.setOnClickButton('btnLeft', () => this.step(-1))
    this.setOnClickButton('btnRight', () => this.step(1))
    this.setOnClickButton('btnUp', this.onUp)
    this.setOnClickButton('btnStar', this.onStar)
  }

  override initView(): void {
    const model = PreciousModel.ins
    this.list = model.sorted(model.getAllPreciouses())
    this.place = Math.max(
      0,
      this.list.findIndex(({ code }) => code === this._vdata.code),
    )
    this.keepDrawn(this.drawTreasure)
    this.keepDrawn(this.drawCosts)
  }

  private step(way: 1 | -1): void {
    this.place += way
    this.keepDrawn(this.drawTreasure)
    this.keepDrawn(this.drawCosts)
  }

  private get vo(): PreciousVO {
    return this.list[this.place] ?? this._vdata
  }

  private drawTreasure(): void {
    const { vo, place, list } = this
    const { name, level, star, quality } = vo
    // the table begins with level 0
    const top = zq.cfg.get('Precious').get('PreciousUp').values.at(-1)?.id ?? 0
    this.setShown('btnLeft', place > 0)
    this.setShown('btnRight', place < list.length - 1)
    this.get('BaseItem', BaseItem, { data: vo.clone().carry({ canClick: false }) })
    this.get('stars', ComStars)?.setStars(star)
    this.updateLabel('labName', { text: name, colour: CfgUtils.getQualityColor(quality) })
    this.updateLabel('labLevel', this.localized('precious.level', [level, top]))
    this.drawAttributes()
    this.drawEffects()
  }

  private drawAttributes(): void {
    const { vo } = this
    const bonus = new Map(
      vo
        .getLevelAttributes()
        .toDescriptions()
        .map((line) => [line.key, line.value]),
    )
    const lines = vo.getStarAttributes().toDescriptions()
    for (let at = 0; at < MOST_ATTRIBUTES; at++) {
      const line = lines[at]
      const more = line && bonus.get(line.key)
      this.setShown(`labAttr${at + 1}`, line !== undefined)
      this.updateLabel(
        `labAttr${at + 1}`,
        line ? `${line.name}：${line.showValue}${more ? ` (+${Math.floor(Number(more))})` : ''}` : '',
      )
    }
  }

  private drawEffects(): void {
    const { vo } = this
    const hasEffect = !!vo.cfg?.add_attribute
    this.setShown('labNone', !hasEffect)
    this.setShown('effectNode', hasEffect)
    const stars = this.updateXList('listStars', hasEffect ? this.starLines() : [])
    const present = `${vo.code} ${vo.star}`
    if (present !== this.scrolledTo) {
      this.scrolledTo = present
      stars.scrollTo(vo.star - 1)
    }
    this.updateRichText('richEffect', hasEffect ? this.effectWords() : '')
  }

  private starLines(): StarLine[] {
    const { vo } = this
    return zq.cfg
      .get('Precious')
      .get('PreciousStar')
      .values.map(({ id }) => {
        const { showGain, name, limit } = effectAt(vo, id)
        return { words: this.localized('precious.starDec', [id, showGain, name, limit]), isReached: vo.star >= id }
      })
  }

  private effectWords(): RichSegment[] {
    const { vo } = this
    const { gain, limit, name } = effectAt(vo, vo.star)
    const count = batchesOf(vo)
    return [
      { text: rich(deedWords(vo, gain)), textColor: REACHED },
      { text: this.localized('precious.add', [gain * count, count, limit, name]), textColor: PLAIN },
    ]
  }

  private drawCosts(): void {
    const { vo } = this
    const chips = vo.getStarCfg(1)?.[`star_cost_${vo.quality}`]
    const next = vo.getLevelCfg(1)
    this.setShown('btnStar', chips !== undefined)
    this.setShown('labFullStar', chips === undefined)
    const starPrice: readonly ItemPair[] = chips === undefined ? [] : [[vo.chip, chips]]
    this.get('btnStar', ComBuyButton)?.setCost(starPrice).setGray(!GameUtils.isEnoughItem(starPrice))
    this.setShown('btnUp', next !== null)
    this.setShown('labFullLevel', next === null)
    const levelPrice = next?.[`upgrade_cost_${vo.quality}`] ?? []
    this.get('btnUp', ComBuyButton)?.setCost(levelPrice).setGray(!GameUtils.isEnoughItem(levelPrice))
    const model = PreciousModel.ins
    this.get('btnStar', ComBuyButton)?.showRed(model.checkUpStarRdByCode(vo.code))
    this.get('btnUp', ComBuyButton)?.showRed(model.checkUpLevelRdByCode(vo.code))
  }

  private onUp(): void {
    const { vo } = this
    const cost = vo.getLevelCfg(1)?.[`upgrade_cost_${vo.quality}`]
    if (cost && GameUtils.isEnoughItem(cost, true, false, true)) {
      zq.proxy.precious.reqPreciousUpgrade(vo.code, 1)
    }
  }

  private onStar(): void {
    const { vo } = this
    const chips = vo.getStarCfg(1)?.[`star_cost_${vo.quality}`] ?? 0
    if (models.BagModel.getItemCount(vo.chip) >= chips) {
      zq.proxy.precious.reqPreciousUpStar(vo.code)
    } else {
      zq.module.open(UIID.ItemGetWayWin, models.BagModel.getItemInfo(vo.chip) ?? GameUtils.createOneProp([vo.chip, 0]))
    }
  }
}

/** Shows the effect of one star. */
export class PreciousStarLine extends XListItem<StarLine> {
  override dataChanged(): void {
    const { words, isReached } = this.data
    this.updateLabel('labStar', { text: words, colour: `#${isReached ? REACHED : DIM}` })
  }
}

register('PreciousStarLine', PreciousStarLine)
