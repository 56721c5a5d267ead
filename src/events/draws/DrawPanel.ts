import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import type { Award } from '../../items/gain/award'
import { lastDraw } from '../../items/gain/lastDraw'
import { BaseButton, ComBuyButton, playFirst, XToggle } from '../../ui'
import type { YunActModel } from '../YunActModel'
import { YunBasePanel } from '../YunBasePanel'
import { FEW } from './DrawModel'
import { type RecordTicker, SpringRecordPanel } from './records/SpringRecordPanel'
import { DRAW } from './rules'
import type { DrawConfig } from './tables'

/** milliseconds between two taps: with animations, and without */
const REST = { played: 1500, skipped: 200 } as const

/** colours of prices: with enough tokens, and without */
const [ENOUGH, SHORT] = ['FFFFFF', 'ff8c8c'] as const

/** The two buttons of most draws. */
interface DrawButtons {
  readonly one: string
  readonly many: string
  /** text key of both labels; the parameter is the number of draws */
  readonly words: string
  /** numbers of both badges in the model */
  readonly reds?: readonly [one: number, many: number]
}

/**
 * Base of the views of draws. Only one draw runs at a time, and its award is kept in `holdAward` until the animation has
 * ended. "Draw again" in the window of an award is handled here.
 */
export abstract class DrawPanel<
  Model extends YunActModel = YunActModel,
  Config extends DrawConfig = DrawConfig,
> extends YunBasePanel<Model> {
  /** null for views with other buttons */
  protected readonly buttons: DrawButtons | null = null
  /** storage key of the option to skip animations */
  protected readonly skipKey: string | null = null
  /** stored value while animations are not skipped */
  protected readonly unskipped: string = '0'
  /** the animation of a result is playing */
  protected isPlaying = false
  private stopPlay: (() => void) | null = null
  private won: Award | null = null

  protected override get config(): Config {
    return super.config as Config
  }

  /** Item that pays for a draw. */
  protected get token(): number {
    return this.config.prop ?? this.config.property ?? 0
  }

  /** Number of draws of the second button. */
  protected get batch(): number {
    return this.batchOf(this.config.button)
  }

  /** Gives the large number of draws if the player has enough tokens, otherwise ten. */
  protected batchOf(most = FEW): number {
    return GameUtils.isEnoughItem(this.token, most) ? most : FEW
  }

  /** Sets the background, a picture of the event's own that fills the whole view. */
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

  /** Hook: text key of both buttons. */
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

  /** Hook: milliseconds for which the buttons are disabled after a tap. */
  protected get coolMilliseconds(): number {
    return this.isSkipped ? REST.skipped : REST.played
  }

  protected setCool(): void {
    for (const name of this.buttons ? [this.buttons.one, this.buttons.many] : []) {
      this.get(name, BaseButton)?.addCoolTimer(this.coolMilliseconds)
    }
  }

  // ---------------------------------------------------------------- drawing

  /** Tells whether a draw has no answer yet, or its animation is playing. */
  protected get isBusy(): boolean {
    return this.isPlaying || this.isAsking
  }

  /** Starts a number of draws, if that is possible now. */
  protected drawPrizes(count: number): void {
    if (!this.isBusy && this.mayDraw(count)) {
      lastDraw().keep(this.token, count)
      this.begin(count)
    }
  }

  protected begin(count: number): void {
    const isPlayed = this.config.effect !== 1 && !this.isSkipped
    this.ask(() => this.sendDraw(count), isPlayed)
  }

  /** Sends the request, after the animation that precedes it. No other draw can start until the answer. */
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

  /** Hook: animation before the request. */
  protected playBefore?(over: () => void): void

  /** Hook: tells whether the player can draw. If not, he is told why. */
  protected mayDraw(count: number): boolean {
    return GameUtils.isEnoughItem(this.token, count, true, true)
  }

  protected sendDraw(count: number): void {
    zq.proxy.yunProxy.reqAction({ id: this.actId, action: DRAW, key: count })
  }

  /** Draws again after the window of an award, if the award came from this view. */
  protected drawAgain(_type: number): void {
    if (this.node.activeInHierarchy && lastDraw().againItemId === this.token) {
      this.drawPrizes(lastDraw().againNum)
    }
  }

  // ---------------------------------------------------------------- results

  /** Shows the awards of all players of this server. The player's own ones are added after their animation. */
  protected showRecords(ticker: Omit<RecordTicker, 'actId'>): void {
    const isHeld = () => this.isBusy
    this.get('recordPanel', SpringRecordPanel)?.setData({ actId: this.actId, isHeld, ...ticker })
  }

  private free(): void {
    this.onFree()
    this.showWon()
  }

  /** Hook: called when another draw can start. */
  protected onFree(): void {}

  /** Marks the animation of a result as running, until `endPlay`. `stop` shows its end at once. */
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

  /**
   * Keeps the award of the player's own draw until the animation has ended. Without an animation the award is shown at once.
   */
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

  /** Options for the window of the award. It offers no further draw if the player has left the view. */
  protected get offer(): { readonly shieldBtnNode?: true } {
    return this.node.activeInHierarchy ? {} : { shieldBtnNode: true }
  }

  /** Hook: opens the window of a kept award. */
  protected openAward(_award: Award): void {}

  /** Ends the animation and shows the award when the view is covered. */
  override onPause(): void {
    super.onPause()
    this.endPlay()
  }

  override onDispose(): void {
    this.showWon()
  }
}
