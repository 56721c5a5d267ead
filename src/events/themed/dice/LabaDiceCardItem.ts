import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseItem, XListItem } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import { diceModel } from './DiceWin'
import { type Play, playOn } from './effects'
import { BIG, Incidents, type LabaDiceModel } from './LabaDiceModel'

const [FLIP, GATHER, CUE] = [51060506, 51060507, 'attack'] as const
/** seconds after which a card counts as turned, and as gathered */
const [TURNED, GATHERED] = [0.9, 1.4] as const

export interface DiceCard {
  /** number of the card, from 1 */
  readonly index: number
  readonly actId: number
  /** tells whether cards are being turned */
  isTurning(): boolean
  openChoice(): void
  /** requests the prize of the card */
  turn(): void
}

/** The prize of an open card, and the big award if the card stands for it. */
interface Face {
  readonly cid: number
  readonly big: number
}

/** Shows a card: its back, its prize, or the place for the choice of the big award. */
export class LabaDiceCardItem extends XListItem<DiceCard> {
  private thing: ItemPair | undefined

  private get model(): LabaDiceModel {
    return diceModel(this.data.actId)
  }

  override initEvents(): void {
    this.makeButton('imgCard', this.onTapBack)
    this.makeButton('nodePrize', this.onTapPrize)
  }

  /** The last card ends the round, which resets all cards: they stay as they are until that card has turned. */
  override dataChanged(): void {
    const { present } = this
    if (!this.data.isTurning()) {
      this.showFace(present)
    }
  }

  private get present(): Face {
    return { cid: this.model.getCardCid(this.data.index), big: this.model.bigAward }
  }

  private showFace(face: Face): void {
    const isBack = !face.cid && !!face.big
    this.thing = isBack ? undefined : this.prizeOn(face)
    const isSlot = !isBack && !this.thing
    this.setShown('imgCard', isBack)
    this.setShown('nodePrize', !isBack)
    this.get('baseItem', BaseItem, { data: this.thing ? GameUtils.createOneProp(this.thing) : null, canClick: false })
    this.setShown('btnAdd', isSlot)
    shine(this.get('fingerEff'), isSlot ? GameUtils.getGuideEff() : 0)
  }

  /** Gives the prize of a card. Before the choice of a big award all cards but the first show the possible prizes. */
  private prizeOn({ cid, big }: Face): ItemPair | undefined {
    const row = this.model.incident(Incidents.card, cid || this.data.index - 1)
    const isBig = !!cid && row?.feature === BIG
    return (isBig ? this.model.incident(Incidents.big, big) : row)?.award?.[0]
  }

  hideFinger(): void {
    shine(this.get('fingerEff'), 0)
  }

  // ---------------------------------------------------------------- taps

  private onTapBack(): void {
    const { model, data } = this
    if (model.getCardCid(data.index) > 0) {
      return
    }
    if (!model.bigAward) {
      zq.module.toast('act.weishe', true)
    } else if (model.tickets <= 0) {
      zq.module.toast('act.fanpaicibuzu', true)
    } else {
      data.turn()
    }
  }

  private onTapPrize(): void {
    const thing = this.thing && GameUtils.createOneProp(this.thing)
    this.hideFinger()
    if (thing) {
      zq.display.openTips(thing)
    } else {
      this.data.openChoice()
    }
  }

  // ---------------------------------------------------------------- animations

  /** Plays an effect in place of the card. */
  private play(play: Play, done: () => void): void {
    const onLoaded = () => {
      this.setShown('imgCard', false)
      this.setShown('nodePrize', false)
    }
    playOn(this, 'cardEff', { ...play, vanishes: true, onLoaded }, done)
  }

  flip(face: Face, isSkipped: boolean, done: () => void): void {
    const reveal = () => {
      this.showFace(face)
      done()
    }
    if (isSkipped) {
      reveal()
    } else {
      this.play({ effect: FLIP, cue: CUE, seconds: TURNED }, reveal)
    }
  }

  /** Plays the return of the card, then draws its present state. */
  gather(delay: number): void {
    const play = () => this.play({ effect: GATHER, seconds: GATHERED }, () => this.showFace(this.present))
    if (delay > 0) {
      this.scheduleOnce(play, delay)
    } else {
      play()
    }
  }
}

register('LabaDiceCardItem', LabaDiceCardItem)
