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
/** seconds for which a prize is visible before the window of the award covers it */
const LOOK = 0.5

/** Shows cards that hide prizes, one of them the chosen big award. Each turned card costs a ticket. */
export class LabaDiceCardWin extends DiceWin {
  /** big award at the last answer */
  private rememberedBig = 0
  /** number of cards that the current request has turned */
  private turned = 0
  /** number of cards whose animation is still playing */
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
    const isTurning = () => this.turning > 0
    const cards = this.model.incidents(Incidents.card).map((_, at): DiceCard => {
      const index = at + 1
      return { index, actId, isTurning, openChoice, turn: () => this.askFor(index) }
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
    // a big award that was just won stays visible until its card has turned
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

  /** Requests the prize of a card; without an index all remaining cards are turned. */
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

  /** Shows the award after the last card has turned. */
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

  /** Plays the beginning of a new round: the cards return row by row, below a cloud. */
  private gather(): void {
    if (this.rememberedBig) {
      return
    }
    zq.display.addSkeletonNode(CLOUD, this.get('cloudEff'), { isAutoPlay: true, isAutoRemove: true })
    for (const at of this.model.incidents(Incidents.card).keys()) {
      this.cardAt(at)?.gather(APART * Math.floor(at / IN_ROW))
    }
  }

  /** Shows the award also if the window is closed early. */
  override onDispose(): void {
    this.showAward()
    super.onDispose()
  }
}
