import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { game } from '../../engine'
import { uiidOf } from '../../ui/names'

/** windows that open by themselves and can wait: most of them sell something */
const OFFERS = [
  'ActPushGiftWin',
  'LimitGiftWin',
  'JuebanGiftWin',
  'ReviveGiftWin',
  'PrivilegeBuy2Win',
  'FairyDemonAdvWin',
  'TopDuelRankTopWin',
] as const
/** seconds without offers in which a new player learns the use of things */
const FIRST_HOUR = 3600
const PAUSE = 900
/** seconds after a tap in which no offer opens, because the player will tap again */
const CALM = 1.5
/** seconds that a player needs to read an offer that has opened by itself: an earlier tap was meant for the view below */
const READING = 2.5
/** seconds after which a loading window counts as visible, and the step between two checks */
const [LONGEST_LOAD, STEP] = [15, 0.1]

/** Lets offers open one at a time, with a pause between them, and never while the player is tapping. */
export class OfferPace {
  private nextAt = 0
  private touchedAt = Number.NEGATIVE_INFINITY
  /** the last window that has opened by itself */
  private unasked: number | null = null
  private cameAt = Number.NEGATIVE_INFINITY
  /** the window is still loading */
  private isLoading = false
  /** an offer was refused, and may open later */
  private isAwaited = false

  /** `askAgain` is called when a delayed offer may open. */
  constructor(private readonly askAgain: () => void) {}

  init(): void {
    const { gms } = zq
    gms.on('GlobalOpenUI', this.onOpenUI, this)
    gms.on('ClickGameView', this.onTouch, this)
    gms.on('GlobalPerSecond', this.onSecond, this)
    if (models.MsgModel.isNewPlayer) {
      // some servers don't send it
      models.RoleModel.registTime ||= zq.timer.getServerTime()
    }
  }

  private get begins(): number {
    return models.RoleModel.registTime + FIRST_HOUR
  }

  private get now(): number {
    return game.clock.now() / 1000
  }

  /** Whether the offer of a page that the player has just opened may be shown. */
  get mayGreet(): boolean {
    return this.now >= this.nextAt && zq.timer.getServerTime() >= this.begins
  }

  /** A tale, or a step that leads the player, would lie over the offer, and its next tap would meet the offer's button. */
  private get isDue(): boolean {
    return !zq.guide.isLeading && this.mayGreet && this.now - this.touchedAt >= CALM
  }

  /** Tells a feature whether its offer may open now. */
  mayCome(): boolean {
    const { isDue } = this
    this.isAwaited ||= !isDue
    return isDue
  }

  private onOpenUI(_: string, [uiid]: readonly [number, unknown]): void {
    if (!OFFERS.some((view) => uiidOf(view) === uiid)) {
      return
    }
    if (game.touch.isHeard) {
      // the player has opened this window: it counts as wanted
      this.unasked = this.unasked === uiid ? null : this.unasked
      this.rest()
    } else {
      this.came(uiid)
    }
  }

  /** Reading begins when the window has loaded. */
  private awaitSight(latest: number): void {
    zq.timer.scheduleOnce(() => {
      this.cameAt = this.now
      this.isLoading = zq.layerMgr.isOpening && this.now < latest
      if (this.isLoading) {
        this.awaitSight(latest)
      }
    }, STEP)
  }

  /** Is also called by features that show their offer in a window that players can open by themselves. */
  came(uiid: number): void {
    this.unasked = uiid
    this.cameAt = this.now
    this.rest()
    this.isLoading = true
    this.awaitSight(this.now + LONGEST_LOAD)
  }

  private rest(): void {
    this.nextAt = this.now + PAUSE
  }

  /** The offer in front has just opened by itself: it sells nothing yet. Windows that the player has opened sell at once. */
  get isUnread(): boolean {
    const isInFront = zq.layerMgr.getTopUI() === this.unasked
    return isInFront && (this.isLoading || this.now - this.cameAt < READING)
  }

  private onTouch(): void {
    this.touchedAt = this.now
  }

  private onSecond(): void {
    if (this.isAwaited && this.isDue) {
      this.isAwaited = false
      this.askAgain()
    }
  }
}
