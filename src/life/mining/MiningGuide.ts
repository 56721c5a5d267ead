import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { HoleCover, type Vec2 } from '../../engine'
import type { BaseViewComp } from '../../ui'

const WORDS = ['mining.guide1', 'mining.guide2', 'mining.guide3'] as const
const BUY_CARD = 99
const MARGIN = 8
const DARK = '#08141a90'
/** distance from the marked box to the bubble above it */
const ABOVE = 120

export interface GuideTarget {
  /** middle of the target on the screen */
  readonly at: Vec2
  readonly width: number
  readonly height: number
}

export interface GuideStage {
  /** the node that the step points at */
  target(step: number): GuideTarget
  card(): GuideTarget
  /** does the step's action */
  act(step: number): void
  openCard(): void
}

/** Leads the player through his first digs, and shows him where the card is sold. */
export class MiningGuide {
  /** the tutorial runs only once until the client restarts */
  private static isTip = false

  private guildIndex = 0
  private isCanGuild = false
  /** the next step waits for the dig of the last one */
  private isGuilding = false
  private hasFinger = false

  constructor(
    private readonly view: BaseViewComp,
    private readonly stage: GuideStage,
  ) {
    view.setOnClickButton('guildBox', () => this.touchGuild())
    view.setOnClickButton('guildBgMask', () => this.onMissed())
    view.setShown('guildNode', false)
  }

  /** Skips the guide for a player who knows the shaft. */
  static skip(): void {
    MiningGuide.isTip = true
  }

  /** Tells whether the tutorial begins now. */
  static begins(isNewShaft: boolean): boolean {
    const begins = isNewShaft && !MiningGuide.isTip
    MiningGuide.isTip ||= begins
    return begins
  }

  begin(): void {
    this.isCanGuild = true
  }

  /** Goes on with the next step, after a dig. */
  goOn(): void {
    if (this.isGuilding) {
      this.isGuilding = false
      this.guildShow()
    }
  }

  guildShow(): void {
    if (!this.isCanGuild) {
      return
    }
    const words = WORDS[this.guildIndex]
    if (words === undefined) {
      this.finish()
    } else {
      this.point(this.stage.target(this.guildIndex), this.view.localized(words))
    }
  }

  private finish(): void {
    this.isCanGuild = false
    this.isGuilding = false
    this.view.setShown('guildNode', false)
  }

  private point({ at, width, height }: GuideTarget, words = ''): void {
    const { view } = this
    view.setShown('guildNode', true)
    const box = view.get('guildBox')
    box?.setSize(width + MARGIN, height + MARGIN)
    box?.setWorldPosition(at.x, at.y)
    const hole = { x: at.x - width / 2, y: at.y - height / 2, width, height }
    view.get('guildBgMask', HoleCover, { hole, colour: DARK })
    view.setShown('nodeChat', words !== '')?.setWorldPosition(zq.layerMgr.root.width / 2, at.y + height / 2 + ABOVE)
    view.updateLabel('labDec', words)
    if (!this.hasFinger) {
      this.hasFinger = true
      zq.display.addSkeleton(GameUtils.getGuideEff(), view.get('finger'), { isAutoPlay: true, loop: true })
    }
  }

  showGuideBuyCard(): void {
    this.guildIndex = BUY_CARD
    this.point(this.stage.card())
  }

  private touchGuild(): void {
    const step = this.guildIndex
    this.view.setShown('guildNode', false)
    if (step === BUY_CARD) {
      this.guildIndex = 0
      this.stage.openCard()
      return
    }
    this.guildIndex++
    this.isGuilding = step !== 1
    this.stage.act(step)
    if (step === 1) {
      this.view.scheduleOnce(() => this.guildShow(), 0.1)
    }
  }

  private onMissed(): void {
    if (this.guildIndex === BUY_CARD) {
      this.guildIndex = 0
      this.finish()
    } else {
      zq.module.toast('mine.isLed', true)
    }
  }
}
