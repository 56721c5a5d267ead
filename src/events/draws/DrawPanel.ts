import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import type { Award } from '../../items/gain/award'
import { lastDraw } from '../../items/gain/lastDraw'
import { BaseButton, ComBuyButton, playFirst, XToggle } from '../../ui'
import type { YunActModel } from '../YunActModel'
import { YunBasePanel } from '../YunBasePanel'
import { type RecordTicker, SpringRecordPanel } from './records/SpringRecordPanel'
import type { DrawConfig } from './tables'

const DRAW = 1
const FEW = 10
/** milliseconds between two taps: while results are played, and while they are skipped */
const REST = { played: 1500, skipped: 200 } as const

/** colours of prices that can be paid, and of others */
const [ENOUGH, SHORT] = ['FFFFFF', 'ff8c8c'] as const

/** The two buttons of most draws. */
interface DrawButtons {
  readonly one: string
  readonly many: string
  /** language key of both; takes the number of draws */
  readonly words: string
  /** badges of both, as the model numbers them */
  readonly reds?: readonly [one: number, many: number]
}

/**
 * Base of views in which prizes are drawn, one draw at a time. What was won waits in `holdAward` until the play is over.
 * "Draw again" in an award's window comes here.
 */
export abstract class DrawPanel<
  Model extends YunActModel = YunActModel,
  Config extends DrawConfig = DrawConfig,
> extends YunBasePanel<Model> {
  /** none for views with other buttons */
  protected readonly buttons: DrawButtons | null = null
  /** local value that remembers whether the play is skipped */
  protected readonly skipKey: string | null = null
  /** what it holds while nothing is skipped */
  protected readonly unskipped: string = '0'
  /** shows what came of a draw */
  protected isPlaying = false
  private stopPlay: (() => void) | null = null
  private won: Award | null = null

  protected override get config(): Config {
    return super.config as Config
  }

  /** What pays for a draw. */
  protected get token(): number {
    return this.config.prop ?? this.config.property ?? 0
  }

  /** How many the second button draws. */
  protected get batch(): number {
    return this.batchOf(this.config.button)
  }

  /** The large number for who has so many of the token, else ten. */
  protected batchOf(most = FEW): number {
    return GameUtils.isEnoughItem(this.token, most) ? most : FEW
  }

  /** The whole view stands in a land of its own. */
  override updateBg(): void {
    this.updateImg('bg', `picture@yunying/draws/${this.config.all_convert ?? this.actId}`)
  }

  override initPanel(): void {
    super.initPanel()
    this.addEvent('ChouAgain', (_, { type }) => this.drawAgain(type))
    this.initButtons()
    this.initSkip()
  }

  // ---------------------------------------------------------------- prices

  private initButtons(): void {
    const { buttons } = this
    if (!buttons) {
      return
    }
    this.setOnClickButton(buttons.one, () => this.drawPrizes(1))
    this.setOnClickButton(buttons.many, () => this.drawPrizes(this.batch))
    for (const [at, name] of [buttons.one, buttons.many].entries()) {
      const button = this.get(name, ComBuyButton)?.setCostColor(ENOUGH).setCostColor1(SHORT)
      if (buttons.reds) {
        button?.bindRed(this.setRedId(buttons.reds[at] as number))
      }
    }
    this.keepDrawn(this.drawCosts)
  }

  protected drawCosts(): void {
    const { buttons, token } = this
    if (buttons) {
      this.priceDraw(buttons.one, 1, token)
      this.priceDraw(buttons.many, this.batch, token)
    }
  }

  /** Hook: language key of both buttons. */
  protected get drawWords(): string {
    return this.buttons?.words ?? ''
  }

  private priceDraw(place: string, count: number, token: number): void {
    this.get(place, ComBuyButton)
      ?.setCost([[token, count]])
      .setActionText(this.localized(this.drawWords, [count]))
  }

  // ---------------------------------------------------------------- skipping

  protected get isSkipped(): boolean {
    const choice = this.skipKey === null ? '' : storage.get(this.skipKey)
    return choice !== '' && choice !== '0'
  }

  private initSkip(): void {
    const { skipKey } = this
    if (skipKey === null) {
      return
    }
    this.setShown('checkBox', this.config.effect !== 1)
    this.get('checkBox', XToggle, { isChecked: this.isSkipped })?.setOnClickToggle(
      ({ isChecked }: { isChecked: boolean }) => {
        storage.set(skipKey, isChecked ? '1' : this.unskipped)
        this.setCool()
      },
    )
    this.setCool()
  }

  /** Hook: how long the buttons rest after a tap. */
  protected get coolMilliseconds(): number {
    return this.isSkipped ? REST.skipped : REST.played
  }

  protected setCool(): void {
    for (const name of this.buttons ? [this.buttons.one, this.buttons.many] : []) {
      this.get(name, BaseButton)?.addCoolTimer(this.coolMilliseconds)
    }
  }

  // ---------------------------------------------------------------- drawing

  /** A draw was begun, or its result is still played. */
  protected get isBusy(): boolean {
    return this.isPlaying || this.isAsking
  }

  /** Draws so many, unless something speaks against it. */
  protected drawPrizes(count: number): void {
    if (!this.isBusy && this.mayDraw(count)) {
      lastDraw.keep(this.token, count)
      this.begin(count)
    }
  }

  protected begin(count: number): void {
    const isPlayed = this.config.effect !== 1 && !this.isSkipped
    this.ask(() => this.sendDraw(count), isPlayed)
  }

  /** Asks for it, after the play that comes first: until it is answered, nothing else can be drawn. */
  protected ask(send: () => void, isPlayed = false): void {
    const ask = () => this.whenAnswered(send, () => this.isPlaying || this.free())
    this.oneAtATime(() => {
      if (isPlayed && this.playBefore) {
        playFirst(this, { play: (over) => this.playBefore?.(over), ask, left: () => this.free() })
      } else {
        ask()
      }
    })
  }

  /** Hook: what is seen before a draw is asked for. */
  protected playBefore?(over: () => void): void

  /** Hook: says why not. */
  protected mayDraw(count: number): boolean {
    return GameUtils.isEnoughItem(this.token, count, true, true)
  }

  protected sendDraw(count: number): void {
    zq.proxy.yunProxy.reqAction({ id: this.actId, action: DRAW, key: count })
  }

  /** What an award's window has offered: other draws' windows offer other things. */
  protected drawAgain(_type: number): void {
    if (this.node.activeInHierarchy && lastDraw.againItemId === this.token) {
      this.drawPrizes(lastDraw.againNum)
    }
  }

  // ---------------------------------------------------------------- what came of it

  /** What was won on this server; an own draw stands there once it has been seen. */
  protected showRecords(ticker: Omit<RecordTicker, 'actId'>): void {
    const isHeld = () => this.isBusy
    this.get('recordPanel', SpringRecordPanel)?.setData({ actId: this.actId, isHeld, ...ticker })
  }

  private free(): void {
    this.onFree()
    this.showWon()
  }

  /** Hook: another draw may begin. */
  protected onFree(): void {}

  /** From now on the result is played, until `endPlay`; `stop` shows at once how it ends. */
  protected beginPlay(stop: () => void): void {
    this.isPlaying = true
    this.stopPlay = stop
  }

  protected endPlay(): void {
    if (this.isPlaying) {
      this.isPlaying = false
      this.stopPlay?.()
      this.stopPlay = null
      this.free()
    }
  }

  /** Keeps the award of an own draw until its play is over; with nothing under way it shows at once. */
  protected holdAward(award: Award): void {
    if (award.type === this.actId) {
      this.won = award
      if (!this.isBusy) {
        this.showWon()
      }
    }
  }

  private showWon(): void {
    const { won } = this
    this.won = null
    if (won) {
      this.openAward(won)
    }
  }

  /** For the award's window: who has left the view is offered no other draw there. */
  protected get offer(): { readonly shieldBtnNode?: true } {
    return this.node.activeInHierarchy ? {} : { shieldBtnNode: true }
  }

  /** Hook: the window of an award that was held. */
  protected openAward(_award: Award): void {}

  /** Nobody watches any more: what was won is shown. */
  override onPause(): void {
    super.onPause()
    this.endPlay()
  }

  override onDispose(): void {
    this.showWon()
  }
}
