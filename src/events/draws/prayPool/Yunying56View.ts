/*
 * Runs the panel of the pool: it places the prizes, prices the two draw buttons and offers a
 * refill. What it draws comes from the model, and the one state of its own is isArmed. That flag
 * is set while no draw has been made, tested when the window of winnings closes, and cleared when
 * the player declines, so after a refusal the question does not come by itself until a fresh pool
 * arms it again.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { ComBuyButton } from '../../../ui'
import { startShowcase } from '../bubbles/Showcase'
import { DrawPanel } from '../DrawPanel'
import { RESET } from './rules'
import { Yunying56BubbleItem } from './Yunying56BubbleItem'
import { type PoolConfig, type Yunying56Model, Yunying56Val } from './Yunying56Model'

const { Red } = Yunying56Val

/** Shows a pool of nine prizes. The player can refill it once he has drawn the big one. */
export class Yunying56View extends DrawPanel<Yunying56Model, PoolConfig> {
  protected override readonly buttons = {
    one: 'btnOne',
    many: 'btnTen',
    words: 'yunying.qiyuan',
    reds: [Red.drawSingle, Red.drawMult],
  } as const
  protected override readonly skipKey = StorageKey.Yunying39Jump
  /** the player will be asked about a refill when the big prize is drawn */
  private isArmed = false

  protected override get coolMilliseconds(): number {
    return 0
  }

  /** Gives the price as the number, by which the server recognises a draw of all prizes. */
  protected override get batch(): number {
    // With prices 1, 2 and 3 left this is 6, not 3, so the number must not be taken for a count of
    // draws.
    return this.actModel.drawMult
  }

  protected override get rules(): string | undefined {
    return (this.config as { readonly [field: string]: unknown })[`explain_${this.actModel.getKeyByDay}`] as string
  }

  override initEvents(): void {
    this.onModelEvent(this.actId, this.arm)
    this.setOnClickButton('btnReset', this.onClickReset)
    // Waits for the window of winnings to close before asking, and ignores the closing of windows
    // that belong to other events.
    this.addEvent('CommonGainWinClose', (_, { type }) => type === this.actId && this.openResetAlert())
  }

  /** Sets the background, which contains the event's name. */
  override updateBg(): void {
    this.updateImg('bg', `picture@yunying/lands/${this.actId}`)
  }

  override initShow(): void {
    this.updateImg('img_rxfn', `picture@yunying/title/${this.actId}`)
    this.updateLabel('labelTips', this.localized('yunying.choujiangtishi'))
    startShowcase(this, this.config, this.actModel.getKeyByDay)
    this.keepDrawn(this.drawPool)
    this.showTimeLeft('labTime', { words: 'act.leftTime' })
    // The model's event arms the flag on later changes; a pool that is untouched when the panel
    // opens is armed here.
    this.arm()
  }

  private drawPool(): void {
    const { actModel: model, actId } = this
    for (const [at, cfg] of model.prizes.entries()) {
      this.get(`item${at + 1}`, Yunying56BubbleItem)?.setData({ actId, cfg })
      // Prize 0 belongs to item1, and so on. A drawn prize is hidden but keeps its place, so a
      // refill brings it back.
      this.setShown(`item${at + 1}`, !model.isDrawn(cfg))
    }
    this.setShown('btnReset', model.isShowResetBtn)
  }

  protected override drawCosts(): void {
    const { actModel: model, buttons, token } = this
    // Once the big prize alone is left, both buttons promise it instead of naming a number of
    // draws.
    const isSure = model.checkWillBigAward()
    const words = {
      [buttons.one]: this.localized(isSure ? 'yunying.bichudajiang' : 'yunying.qiyuan', [1]),
      [buttons.many]: this.localized(isSure ? 'yunying.bichudajiang' : 'yunying.quanbuqiayuan'),
    }
    for (const [name, price] of [[buttons.one, model.drawSingle] as const, [buttons.many, model.drawMult] as const]) {
      this.get(name, ComBuyButton)
        ?.setCost([[token, price]])
        .setActionText(words[name] ?? '')
        .setGray(model.isEmpty)
        .setClickEnable(!model.isEmpty)
    }
  }

  /**
   * A count other than 1 is the value of batch and thus already a price. If the last remaining
   * price is 1, both readings give the same result.
   */
  protected override mayDraw(count: number): boolean {
    const { actModel: model, token } = this
    const price = count === 1 ? model.drawSingle : count
    return !model.isEmpty && GameUtils.isEnoughItem(token, price, true, true)
  }

  // ---------------------------------------------------------------- refill

  private arm(): void {
    // The flag is only raised here: when the first draw makes drawNum 1, an armed flag stays
    // armed.
    this.isArmed ||= this.actModel.drawNum <= 0
  }

  private onClickReset(): void {
    const disarm = () => {
      this.isArmed = false
    }
    GameUtils.openAlertWin({
      content: this.localized('yunying.chongzhijiangchitishi'),
      sureObj: { func: () => zq.proxy.yunProxy.reqAction({ id: this.actId, action: RESET }) },
      cancelObj: { func: disarm },
      closeObj: { func: disarm },
    })
  }

  private openResetAlert(): void {
    // The button btnReset skips this test, so the player can still refill after he has declined.
    if (this.isArmed && this.actModel.isShowResetBtn && this.node.activeInHierarchy) {
      this.onClickReset()
    }
  }
}
