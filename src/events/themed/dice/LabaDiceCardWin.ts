import type { Message } from '../../../../proto'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { storage } from '../../../framework'
import { type Award, ResAwardType } from '../../../items/gain/award'
import { BaseItem, XList, XToggle } from '../../../ui'
import { DiceWin } from './DiceWin'
import { type DiceCard, LabaDiceCardItem } from './LabaDiceCardItem'
import { DiceAct, Incidents } from './LabaDiceModel'

const CLOUD = 51060509
const APART = 0.16
const IN_ROW = 5
/** seconds for which a prize lies open before its award covers it */
const LOOK = 0.5

/** Cards that hide prizes, a chosen big award among them: tickets turn them. */
export class LabaDiceCardWin extends DiceWin {
  /** the big award when something was answered last */
  private rememberedBig = 0
  /** cards that one request for all of them has turned so far */
  private turned = 0
  /** cards that are still to show what they hide */
  private turning = 0
  private award: Award | null = null

  override initEvents(): void {
    const { actId } = this._vdata
    this.addEvent('YunAction', (_, answer) => answer.id === actId && this.onAnswer(answer))
    this.addEvent('PopLabaDiceCard', (_, award) => {
      this.award = award
    })
    this.addEvent('PrayTreeGainWinClose', (_, { type }) => type === ResAwardType.LabaDiceCard && this.onAwardSeen())
    this.setOnClickButton('btnBig', this.openChoice)
    this.setOnClickButton('btnOneKey', this.onTurnAll)
    this.get('checkBox', XToggle, { isChecked: this.isSkipped })?.setOnClickToggle(
      ({ isChecked }: { isChecked: boolean }) => storage.set(StorageKey.LabaDiceCardJump, isChecked ? '1' : '0'),
    )
  }

  override initView(): void {
    const { actId } = this._vdata
    const openChoice = () => this.openChoice()
    const cards = this.model.incidents(Incidents.card).map((_, at): DiceCard => {
      const index = at + 1
      return { index, actId, openChoice, turn: () => this.askFor(index) }
    })
    this.updateXList('listCards', cards)
    this.rememberedBig = this.model.bigAward
    this.keepDrawn(this.redraw)
  }

  private get isSkipped(): boolean {
    return storage.get(StorageKey.LabaDiceCardJump) === '1'
  }

  private redraw(): void {
    this.updateLabel('labCount', this.localized('act.fanpaici', [this.model.tickets]))
    // a big award that was won doesn't go before its card has turned
    if (this.turning === 0) {
      this.showBig()
    }
  }

  private showBig(): void {
    const { bigAward } = this.model
    const [thing] = this.model.incident(Incidents.big, bigAward)?.award ?? []
    const vo = thing ? GameUtils.createOneProp(thing) : null
    this.get('baseItem', BaseItem, { data: vo, canClick: false })
    this.setShown('btnAdd', !thing)
    this.setShown('img_di', !!thing)
    const label = this.updateLabel('labItemName', thing ? (CfgUtils.getCfgByCode(thing[0])?.name ?? '') : '')
    if (label && thing) {
      label.colour = CfgUtils.getQualityColorByCode(thing[0])
    }
  }

  private cardAt(at: number): LabaDiceCardItem | null {
    return this.get('listCards', XList)?.getItemByListId(at)?.getComponent(LabaDiceCardItem) ?? null
  }

  private openChoice(): void {
    if (this.turning === 0) {
      this.cardAt(0)?.hideFinger()
      zq.module.open(UIID.LabaDiceChooseWin, { actId: this._vdata.actId })
    }
  }

  // ---------------------------------------------------------------- turning cards

  /** One at a time; without an index all that are left. */
  private askFor(index?: number): void {
    if (this.turning === 0) {
      this.turned = 0
      this.oneAtATime(() => this.model.reqCard(index ?? 0, index === undefined))
    }
  }

  private onTurnAll(): void {
    const { model } = this
    if (this.turning > 0) {
      return
    }
    if (!model.bigAward) {
      zq.module.toast('act.weishe', true)
    } else if (model.tickets <= 0) {
      zq.module.toast('act.fanpaicibuzu', true)
    } else if (model.isHightestId()) {
      this.askFor()
    } else {
      GameUtils.openAlertWin({
        content: this.localized('yunying.fanpaitip'),
        rememberKey: StorageKey.LabaDiceCardFan,
        sureObj: { func: () => this.askFor() },
      })
    }
  }

  // ---------------------------------------------------------------- answers

  private onAnswer({ action, params }: Message<'Res_Event_Action'>): void {
    if (action === DiceAct.card) {
      this.turn(params)
    } else if (action === DiceAct.allCards) {
      const delay = this.isSkipped ? 0 : APART * this.turned++
      this.turn(params, delay)
    } else if (action === DiceAct.choose) {
      this.gather()
    }
    this.rememberedBig = this.model.bigAward
    this.redraw()
  }

  private later(seconds: number, run: () => void): void {
    if (seconds > 0) {
      this.scheduleOnce(run, seconds)
    } else {
      run()
    }
  }

  private turn([index = 0, cid = 0, big = 0]: readonly number[], delay = 0): void {
    const done = () => this.later(this.isSkipped ? 0 : LOOK, () => this.onTurned())
    this.turning++
    this.later(delay, () => {
      const card = this.cardAt(index - 1)
      if (card) {
        card.flip({ cid, big }, this.isSkipped, done)
      } else {
        done()
      }
    })
  }

  /** What was won waits for the last card. */
  private onTurned(): void {
    this.turning--
    if (this.turning === 0) {
      this.showBig()
      this.showAward()
    }
  }

  private showAward(): void {
    const { award } = this
    this.award = null
    if (award) {
      zq.module.open(UIID.PrayTreeGainWin, { msg: GameUtils.copyData(award), shieldBtnNode: true })
    }
  }

  private onAwardSeen(): void {
    this.gather()
    this.redraw()
  }

  /** A new round begins: under a cloud the cards come together, row by row. */
  private gather(): void {
    if (this.rememberedBig) {
      return
    }
    zq.display.addSkeletonNode(CLOUD, this.get('cloudEff'), { isAutoPlay: true, isAutoRemove: true })
    for (const at of this.model.incidents(Incidents.card).keys()) {
      this.cardAt(at)?.gather(APART * Math.floor(at / IN_ROW))
    }
  }

  /** Nothing is won unseen. */
  override onDispose(): void {
    this.showAward()
    super.onDispose()
  }
}
