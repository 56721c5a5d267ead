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
/** the card has turned, or come back, by then */
const [TURNED, GATHERED] = [0.9, 1.4] as const

export interface DiceCard {
  /** from 1 */
  readonly index: number
  readonly actId: number
  openChoice(): void
  /** Asks for what it hides. */
  turn(): void
}

/** What lies open on a card, and the big award that it may stand for. */
interface Face {
  readonly cid: number
  readonly big: number
}

/** A card: its back, a prize, or the place where the big award is chosen. */
export class LabaDiceCardItem extends XListItem<DiceCard> {
  private thing: ItemPair | undefined

  private get model(): LabaDiceModel {
    return diceModel(this.data.actId)
  }

  override initEvents(): void {
    this.makeButton('imgCard', this.onTapBack)
    this.makeButton('nodePrize', this.onTapPrize)
  }

  override dataChanged(): void {
    this.showFace({ cid: this.model.getCardCid(this.data.index), big: this.model.bigAward })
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

  /** Before a big award is chosen, all cards but the first show what is among them. */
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

  // ---------------------------------------------------------------- plays

  /** In place of the card. */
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

  /** Comes back as the model knows it. */
  gather(delay: number): void {
    const play = () => this.play({ effect: GATHER, seconds: GATHERED }, () => this.dataChanged())
    if (delay > 0) {
      this.scheduleOnce(play, delay)
    } else {
      play()
    }
  }
}

register('LabaDiceCardItem', LabaDiceCardItem)
