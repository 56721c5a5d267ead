/*
 * Draws a partner's beast souls as a row and turns its two buttons into requests. A change of data
 * redraws everything from the card: lock or buttons, the slots, the suit lines and the total. A
 * tap on a button doesn't alter the card here; it works out whether there is something to do, then
 * calls the partner proxy or shows a toast.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import type { CardVO } from '../../partners/CardVO'
import { uiidOf, XButton, XListItem } from '../../ui'
import type { BeastSoulVO } from '../BeastSoulVO'
import { stepLines } from '../beast_souls/suits'
import { PartnerEquipItem } from '../slots/PartnerEquipItem'

const HOLES = [1, 2, 3, 4] as const
const WEAR_ALL = 'equip.wearAll'
const TAKE_OFF_ALL = 'equip.takeOffAll'
const SKILL_WORDS = '1d7a52'

/** Shows a partner's four beast souls and their suits as a row of the equipment page. */
export class EquipBeastSoulItem extends XListItem<CardVO> {
  override initEvents(): void {
    this.setOnClickButton('btnWear', this.onWear)
    this.setOnClickButton('btnTakeOff', this.onTakeOff)
  }

  override dataChanged(): void {
    const { data: card } = this
    if (!card) {
      return
    }
    const uiid = uiidOf('BeastSoulUpWin')
    const isOpen = GameUtils.checkOpenLimit(uiid, false)
    this.get('btnWear', XButton)
      ?.setBtnLabel(this.localized(WEAR_ALL))
      .showGrowth(models.CardModel.getBeastRed(card.code))
    this.get('btnTakeOff', XButton)?.setBtnLabel(this.localized(TAKE_OFF_ALL))
    this.setShown('boxButtons', isOpen)
    this.setShown('imgLock', !isOpen)
    this.setShown('labCond', !isOpen)
    this.updateLabel('labCond', GameUtils.getOpenLimit(uiid)[1])
    // `at` counts from 0 and `type` from 1, so the first slot carries type 1. The slot needs it
    // when it is empty: its bag window opens for the soul's `beast`, or for `type` if that is 0.
    for (const [at, [hole, soul]] of [...card.getBeastSouls(true)].entries()) {
      const options = { btnVisible: true, redVisible: true, type: at + 1 }
      this.get(`item${hole}`, PartnerEquipItem)?.setData(soul.carry(options))
    }
    this.updateRichText('richSuit', this.suitWords(card))
    this.updateLabel('labTotal', this.totalWords(card))
  }

  private suitWords(card: CardVO): string {
    const lines = card
      .getBeastSuitCfgs()
      .flatMap(({ suitName, cnt, cfgs }) => [
        `${suitName}（${cnt}/4）`,
        ...cfgs.flatMap(({ cfg, qua }) => stepLines(cfg, qua, SKILL_WORDS)),
      ])
    return lines.length > 0 ? lines.join('\n') : this.localized('beastSoul.noSuit')
  }

  private totalWords(card: CardVO): string {
    const lines = card.getBeastsAttribtues().toDescriptions()
    const gains = lines.map(({ name, showValue }) => `${name}：${showValue}      `)
    return `${this.localized('beastSoul.zsx')}：${gains.join('')}`
  }

  /** Gives the best soul of the bag for a hole, if it is better than the present one. Souls of the suit come first. */
  private bestFor(hole: number, belong: number): BeastSoulVO | undefined {
    const { BagModel } = models
    const worn = this.data.getBeastSoul(hole)
    const own = BagModel.getBeastSoulsInBagByBeast({ beast: hole, belong })
    const forEmpty = own.length > 0 ? own : BagModel.getBeastSoulsInBagByBeast({ beast: hole })
    // A filled hole considers only the souls that the bag model calls better than the worn one, so
    // an empty result leaves it as it is. An empty hole takes souls of the suit, or any soul for
    // that hole if the suit has none.
    const souls = worn?.realId ? BagModel.getBetterBeastsInBag(worn, belong) : forEmpty
    return souls.sort((a, b) => b.recoreScore - a.recoreScore)[0]
  }

  private onWear(): void {
    const { data: card } = this
    const belong = models.CardModel.checkBeastSoulsIsSuit(card, true)
    // Holes without a better soul drop out of the list: if only 1 and 3 can improve, the request
    // has the keys 1 and 3, and the other two aren't mentioned.
    const list = HOLES.flatMap((hole) => {
      const best = this.bestFor(hole, belong)
      return best ? { key: hole, value: best.realId } : []
    })
    if (list.length === 0) {
      zq.module.toast('beastSoul.noWear', true)
    } else {
      zq.proxy.partner.Req_Wear_Beast_Souls(card.code, list)
    }
  }

  private onTakeOff(): void {
    const { data: card } = this
    // One filled hole is enough, since the request names the card and no holes.
    if (HOLES.some((hole) => card.getBeastSoul(hole)?.realId)) {
      zq.proxy.partner.Req_Take_Off_Beast_Souls(card.code)
    } else {
      zq.module.toast('equip.nothingWorn', true)
    }
  }
}

register('EquipBeastSoulItem', EquipBeastSoulItem)
