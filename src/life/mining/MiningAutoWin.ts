/*
 * Lets the player tick the targets of the automatic miner and start or stop it. A tick raises an
 * event, save sends the whole choice, and onSaved compares the ticks with the model and takes back
 * those that weren't saved. Permission to mine comes from a card, an unused free day or the time
 * left of a started one; the button's text, its taps and the check made once a second rest on it.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { DAY } from '../../app/spans'
import { Tip } from '../../app/tips'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { BaseWinComp, type RichSegment, XButton } from '../../ui'
import { uiidOf } from '../../ui/names'
import { COLOUR } from '../../ui/theme'
import { TREASURE_CARD } from '../../welfare/WelfareVal'
import './MingAutoItem'
import type { AutoTarget } from './MingAutoItem'
import { MiningModel } from './MiningModel'
import { PICK } from './shaft'

const SAVE = Ask.saveMineTargets
const CARD_TAB = 32
const ONCE = 'mining.askToTry'
const AGREE = 'gui/common/img/common1#btn_yiji2'

interface Look {
  readonly text: string
  /** parts of the text; the second one is highlighted */
  readonly words: readonly string[]
  readonly image?: string
}

/** Chooses the targets of the automatic miner and starts it. */
export class MiningAutoWin extends BaseWinComp<undefined> {
  private targets: AutoTarget[] = []
  /** number of requests without an answer: only the last answer counts */
  private owed = 0

  private get model(): MiningModel {
    return MiningModel.ins
  }

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.onSecond)
    this.setOnClickButton('btnNode', this.onClickNode)
    this.addEvent('MiningAutoSelect', this.save)
    this.addEvent('MiningAutoBack', this.onSaved)
    // A refusal with a tip counts as one answer. Without a tip, owed becomes 1 and onSaved brings
    // it to 0, so the ticks are compared at once.
    this.onResActionFail(SAVE, (_, tip) => {
      // after a lost connection no earlier answer will arrive
      this.owed = tip ? this.owed : 1
      this.onSaved()
    })
  }

  override initView(): void {
    const { selAutoIds } = this.model
    this.targets = zq.cfg
      .get('Mining')
      .get('Ai')
      .values.map(({ id, name, icon_id }) => ({ id, name, url: icon_id, stage: selAutoIds.includes(id) }))
    this.updateXList('listAuto', this.targets)
    this.keepDrawn(this.updateCardBtn)
    this.stopUnpaid()
  }

  // ---------------------------------------------------------------- targets

  private save(): void {
    this.owed++
    // The key is the place in the full list, counted from 1, not among the ticked ones: with the
    // second and fourth ticked, the keys are 2 and 4.
    const ids = this.targets.flatMap(({ id, stage }, at) => (stage ? [{ key: at + 1, value: id }] : []))
    zq.proxy.main.reqMineAiTarget(ids)
  }

  private onSaved(): void {
    // Two quick ticks make owed 2; the first answer brings it to 1 and is passed over, so it can't
    // undo the second tick, and the next one brings it to 0 and is compared.
    this.owed = Math.max(0, this.owed - 1)
    const { selAutoIds } = this.model
    const others = this.targets.filter(({ id, stage }) => stage !== selAutoIds.includes(id))
    if (this.owed > 0 || others.length === 0) {
      return
    }
    for (const one of others) {
      one.stage = !one.stage
    }
    zq.module.toast('mine.notSaved', true)
    this.updateXList('listAuto', this.targets)
  }

  // ---------------------------------------------------------------- permission to dig

  /** seconds that remain of the free day */
  private get freeTime(): number {
    const { free_time, hasCard } = this.model
    // Gives 0 in three cases: a card is held, the free day was never started, or it is over.
    // isCanAuto therefore checks the first two on their own.
    return hasCard || free_time === 0 ? 0 : Math.max(0, free_time + DAY - zq.timer.getServerTime())
  }

  /** the free day was never started */
  private get isFirFree(): boolean {
    return !this.model.hasCard && this.model.free_time === 0
  }

  private get isCanAuto(): boolean {
    return this.model.hasCard || this.isFirFree || this.freeTime > 0
  }

  /**
   * The card goes before the free day, and an unused day before a running one; the last case
   * points the player to the card.
   */
  private look(): Look {
    const card = models.WelfareModel.getPrivilegeData(TREASURE_CARD)
    if (card && this.model.hasCard) {
      return {
        text: this.localized('mining.auto'),
        words: [this.localized('mining.left'), String(card.days), this.localized('mining.days')],
        image: 'gui/common/img/common1#btn_yiji1',
      }
    }
    if (this.isFirFree) {
      return {
        text: this.localized('mining.try'),
        words: [this.localized('mining.canTry'), '1', this.localized('mining.days')],
      }
    }
    return this.freeTime > 0
      ? { text: this.localized('mining.try'), words: this.timeWords() }
      : { text: this.localized('mining.toCard'), words: [this.localized('mining.cardHint')] }
  }

  private timeWords = (): string[] => [this.localized('mining.tryLeft'), DateUtils.getFormatBySecond3_2(this.freeTime)]

  private updateCardBtn(): void {
    const { text, words, image = AGREE } = this.look()
    const isRunning = this.isCanAuto && this.model.isAutoMining
    this.get('btnNode', XButton)
      ?.setBgImage(image)
      .setBtnLabel(isRunning ? this.localized('mining.digs') : text)
    this.tell(words)
    zq.timer.awaitMoment(this.freeTime)
  }

  private tell(words: readonly string[]): void {
    const parts = words.map((text, at): RichSegment => ({ text, textColor: at === 1 ? COLOUR.good : COLOUR.ink }))
    this.updateRichText('topTxt', parts)
  }

  private onSecond(): void {
    // The remaining time is refreshed here without a full redraw; with a card or an unused day
    // freeTime is 0 and the words stay.
    if (this.freeTime > 0) {
      this.tell(this.timeWords())
    }
    this.stopUnpaid()
  }

  /** Stops the miner when the free day or the card has ended. */
  private stopUnpaid(): void {
    if (!this.isCanAuto && this.model.isAutoMining) {
      this.model.setAutoMining(false)
    }
  }

  // ---------------------------------------------------------------- the button

  private onClickNode(): void {
    const { model } = this
    // Permission is checked before the rest, and a running miner before targets and picks, so it
    // can be stopped with none of them left.
    if (!this.isCanAuto) {
      zq.module.toast(Tip.noMiningCard)
      zq.module.openModule(`${uiidOf('PrivilegePage')}#${CARD_TAB}`)
    } else if (model.isAutoMining) {
      model.setAutoMining(false)
    } else if (!this.targets.some(({ stage }) => stage)) {
      zq.module.toast(Tip.noMiningTarget)
    } else if ((model.itemMaps[PICK] ?? 0) <= 0) {
      zq.module.toast(Tip.noPicks)
    } else if (this.isFirFree) {
      // The first start of the free day waits for the player's consent; begin then runs from the
      // button of the alert.
      GameUtils.openAlertWin({
        titleName: this.localized('common.hint'),
        content: this.localized(ONCE),
        sureObj: { func: () => this.begin() },
      })
    } else {
      this.begin()
    }
  }

  private begin(): void {
    this.model.setAutoMining(true)
    this.close()
  }
}
