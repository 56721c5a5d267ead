/*
 * Joins the draw buttons of the base panel to a wished big prize and a row of targets. Opening the
 * view binds the red dot and hands drawState to keepDrawn; drawState reads everything from the
 * model and calls the subclass's showPrizes. A tap on a draw button has to pass mayDraw, which
 * refuses while the model has no big prize.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { shine } from '../../../ui/display/shine'
import { DrawPanel } from '../DrawPanel'
import { PrizeClass, type TargetRow } from '../tables'
import { showNextTarget } from '../targets/nextTarget'
import { type CardsConfig, type PrizeDrawTargetModel, PrizeDrawTargetVal } from './PrizeDrawTargetModel'

const TARGETS = 1
const HERE = 51000204
const { Red } = PrizeDrawTargetVal

/** Base of draws with a big prize that the player wishes for, and with awards for numbers of draws. */
export abstract class WishedDrawPanel<Model extends PrizeDrawTargetModel = PrizeDrawTargetModel> extends DrawPanel<
  Model,
  CardsConfig
> {
  protected override readonly buttons = {
    one: 'btnOne',
    many: 'btnTen',
    words: 'yunying.chou',
    reds: [Red.item1, Red.item10],
  } as const

  protected override get batch(): number {
    return this.actModel.multMark
  }

  /**
   * The getter gives the name of a field of the config: "explain" in the first cycle, "explain_1"
   * in later ones.
   */
  protected override get rules(): string | undefined {
    return this.config[this.actModel.getExplain]
  }

  override initEvents(): void {
    this.setOnClickButton('btnWish', this.openWishes)
    this.setOnClickButton('btnTarget', () =>
      models.YunModel.openOperateExtra(this.actId, TARGETS, { actId: this.actId, decKey: 'act.choujiang' }),
    )
  }

  override initShow(): void {
    this.setShown(
      'boxBar',
      this.actModel.cards.some(({ radio }) => radio === PrizeClass.biggest),
    )
    this.bindRed(this.setRedId(Red.target), undefined, 'btnTarget')
    this.keepDrawn(this.drawState)
    this.showTimeLeft('labTime')
  }

  protected openWishes(): void {
    zq.module.open(UIID.LordFallWishSelectedWin, this.actId)
  }

  /** Hook: shows the prizes of the draw. */
  protected abstract showPrizes(): void

  private drawState(): void {
    const { actModel: model } = this
    // The number runs from baodi down to 1 and is never 0: with baodi 10, 23 counted draws give 10
    // - 3 = 7, and 20 give 10.
    this.updateLabel('labBaodiNum', `${model.left}c`)
    this.showTarget()
    this.showPrizes()
    const { bigAward } = model
    this.setShown('imgWish', !!bigAward)
    this.updateImg('imgWish', bigAward ? CfgUtils.getIconByCode(bigAward) : '')
    this.setShown('imgAdd', !bigAward)
    if (bigAward) {
      shine(this.get('nodeHint'), 0)
    }
  }

  /**
   * Lights the hint that drawState puts out once a prize is chosen. If the config has a single
   * wish, bigAward is that one and this check passes without a choice.
   */
  protected override mayDraw(count: number): boolean {
    if (!this.actModel.bigAward) {
      shine(this.get('nodeHint'), HERE)
      zq.module.toast('yunying.xinyibigtip', true)
      return false
    }
    return super.mayDraw(count)
  }

  private showTarget(): void {
    const { actModel: model } = this
    const stateOf = (row: TargetRow) => model.getTargetState(row)
    showNextTarget(this, { rows: model.targets, progress: model.history, stateOf })
  }
}
