/*
 * Turns an award into at most ten cards and reveals them in sequence. `cardsOf` prepares the data,
 * the window hands one card to each item node, and an item shows its prize only when its turning
 * effect calls back. Closing the window leads on to the gain window with the whole award,
 * including prizes that found no card here.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register, TouchEventName } from '../../../engine'
import type { Award } from '../../../items/gain/award'
import { BaseItem, BaseWinComp, playEffect, XListItem } from '../../../ui'
import { PrizeClass } from '../tables'

const CARDS = 10
const APART = 0.1
const TURN = 51060401
/** animation by class of the prize */
const TURNS = ['effect', 'effect2', 'effect3'] as const

export interface FlipCard {
  readonly type: number
  readonly award: ItemPair
  /** seconds until the card turns */
  readonly delay: number
}

const qualityOf = ([code]: ItemPair): number => CfgUtils.getCfgByCode(code)?.quality ?? 0

/** Gives the cards of a draw, the best prizes first. */
export function cardsOf({ data, params }: Award): FlipCard[] {
  // The class is found by position in `params`, so it has to be attached before sorting. Delays
  // come last, after the cut: qualities 3, 5, 4 become 5, 4, 3 with delays 0, 0.1 and 0.2 seconds.
  return data
    .map(({ key, value }, at) => ({
      type: Number(params[at] ?? PrizeClass.usual),
      award: [Number(key), Number(value)] as ItemPair,
    }))
    .sort((one, other) => qualityOf(other.award) - qualityOf(one.award))
    .slice(0, CARDS)
    .map((card, at) => ({ ...card, delay: APART * at }))
}

/** Shows the prizes of the tree as cards, which turn one after the other. */
export class PrayTreeFlipWin extends BaseWinComp<Award> {
  override _darkAlpha = 0.8

  override playOpenSound(): void {
    zq.sound.playEffect('ui_currency_award')
  }

  override initEvents(): void {
    this.get('nodeBlank')?.on(TouchEventName.End, this.onClickClose, this)
  }

  override initView(): void {
    const cards = cardsOf(this._vdata)
    const isOne = cards.length === 1
    this.setShown('oneCard', isOne)
    this.setShown('manyCards', !isOne)
    cards.forEach((data, at) => {
      // A single card uses `item0`; several cards use `item1` up to `item10`.
      this.get(`item${isOne ? 0 : at + 1}`, PrayTreeFlipItem, { data })
    })
  }

  /** Opens the window of the award with the same prizes, which offers another draw. */
  override close(): void {
    // A call during closing does nothing, so the gain window is not opened twice.
    if (!this.isClosing) {
      super.close()
      zq.module.open(UIID.PrayTreeGainWin, { msg: this._vdata, btnText: 'act.prayBtn' })
    }
  }
}

export class PrayTreeFlipItem extends XListItem<FlipCard> {
  override initShow(): void {
    this.showPrize(false)
  }

  override dataChanged(): void {
    // Hides the prize first, since the item may still show one from earlier data.
    this.showPrize(false)
    this.scheduleOnce(() => this.turn(), this.data.delay)
  }

  private turn(): void {
    // A class without an animation of its own falls back to the first one.
    const actName = TURNS[this.data.type] ?? TURNS[0]
    playEffect(this, [TURN, this.get('effNode')], () => this.showPrize(true), { actName })
  }

  private showPrize(isShown: boolean): void {
    const isBiggest = isShown && this.data.type === PrizeClass.biggest
    this.setShown('img1', isShown && !isBiggest)
    this.setShown('img2', isBiggest)
    this.setShown('baseItem', isShown)
    if (isShown) {
      this.get('baseItem', BaseItem, { data: GameUtils.createOneProp(this.data.award) })
    }
  }
}

register('PrayTreeFlipItem', PrayTreeFlipItem)
