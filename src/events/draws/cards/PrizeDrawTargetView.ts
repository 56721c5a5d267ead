import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { Handler } from '../../../app/Handler'
import { models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { shine } from '../../../home/shine'
import { DrawPanel } from '../DrawPanel'
import { PrizeClass, type TargetRow } from '../tables'
import { showNextTarget } from '../targets/nextTarget'
import { type CardsConfig, type PrizeDrawTargetModel, PrizeDrawTargetVal } from './PrizeDrawTargetModel'

const DRAW = 1
const TARGETS = 1
const [EDGE, CUE] = [51061201, 'attack'] as const
/** the cards have turned by then, whatever became of their pictures */
const TURNED = 1.5
const HERE = 51000204
const CARD = 'yunying47_1#img_card_'
const BACK = 0
const { Red } = PrizeDrawTargetVal

/** Cards hide the prizes; they turn to their edges, and the result lies below the award's window, face up. */
export class PrizeDrawTargetView extends DrawPanel<PrizeDrawTargetModel, CardsConfig> {
  protected override readonly buttons = {
    ...{ one: 'btnOne', many: 'btnTen', words: 'yunying.chou' },
    reds: [Red.item1, Red.item10],
  } as const
  protected override readonly skipKey = StorageKey.SpringJump

  protected override get batch(): number {
    return this.actModel.multMark
  }

  protected override get rules(): string | undefined {
    return this.config[this.actModel.getExplain]
  }

  override initEvents(): void {
    this.onModelEvent(this.actId, this.updateView)
    this.addEvent('YunAction', (_, { id, action, params }) => {
      if (id === this.actId && action === DRAW) {
        this.showResult(params[0] ?? 0)
      }
    })
    this.addEvent('PrayTreeGainWinClose', () => this.get('resultCardNode', false))
    this.setOnClickButton('btnWish', this.openWishes)
    this.setOnClickButton('btnTarget', () =>
      models.YunModel.openOperateExtra(this.actId, TARGETS, { actId: this.actId, decKey: 'act.choujiang' }),
    )
  }

  override initShow(): void {
    this.get(
      'boxBar',
      this.actModel.cards.some(({ radio }) => radio === PrizeClass.biggest),
    )
    this.bindRed(this.setRedId(Red.target), undefined, 'btnTarget')
    this.get('resultCardNode', false)
    this.updateView()
  }

  private openWishes(): void {
    zq.module.open(UIID.LordFallWishSelectedWin, this.actId)
  }

  private updateView(): void {
    const { actModel: model } = this
    this.updateLabel('labBaodiNum', `${model.left}c`)
    this.updateCost()
    this.showTarget()
    model.checkAllRed()
    this.showBacks()
    const { bigAward } = model
    this.updateImg('imgWish', bigAward ? CfgUtils.getIconByCode(bigAward) : '')
    this.get('imgAdd', !bigAward)
    if (bigAward) {
      shine(this.get('nodeHint'), 0)
    }
    this.onSecond()
  }

  override onSecond(): void {
    this.showTimeLeft('labTime')
  }

  // ---------------------------------------------------------------- cards

  private showBacks(): void {
    for (const at of this.actModel.cards.keys()) {
      this.updateImg(`cardItemNode${at}`, `${CARD}${BACK}`)
    }
  }

  /** One digit for each card; those in front that are 0 are lost in a number. */
  private showResult(faces: number | string): void {
    const { length } = this.actModel.cards
    const digits = String(faces).padStart(length, '0')
    this.get('resultCardNode', true)
    for (const at of this.actModel.cards.keys()) {
      this.updateImg(`resultCardItemNode${at}`, `${CARD}${digits[at]}`)
    }
  }

  protected override mayDraw(count: number): boolean {
    if (!this.actModel.bigAward) {
      shine(this.get('nodeHint'), HERE)
      zq.module.toast('yunying.xinyibigtip', true)
      return false
    }
    return super.mayDraw(count)
  }

  /** The draw is asked for when all cards stand on their edges. */
  protected override sendDraw(count: number): void {
    if (this.isSkipped) {
      super.sendDraw(count)
      return
    }
    let isSent = false
    const send = () => {
      if (!isSent) {
        isSent = true
        super.sendDraw(count)
      }
    }
    const { length } = this.actModel.cards
    for (const at of this.actModel.cards.keys()) {
      const card = this.updateImg(`cardItemNode${at}`, '')?.node ?? null
      const isLast = at === length - 1
      zq.display.addSkeletonNode(EDGE, card, {
        ...{ isAutoPlay: true, isAutoRemove: true },
        ...(isLast && { frameEventCall: Handler.create(this, (_: string, cue: string) => cue === CUE && send()) }),
      })
    }
    this.scheduleOnce(send, TURNED)
  }

  /** Also after a refusal there is something to draw from. */
  protected override onFree(): void {
    this.showBacks()
  }

  // ---------------------------------------------------------------- the next target

  private showTarget(): void {
    const { actModel: model } = this
    model.checkTargetRed()
    const stateOf = (row: TargetRow) => model.getTargetState(row)
    showNextTarget(this, { rows: model.targets, progress: model.history, stateOf })
  }
}
