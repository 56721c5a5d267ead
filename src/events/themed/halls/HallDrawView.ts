/*
 * Runs the draw screen that both halls share. The subclass names the hall, and through it the draw
 * model, the proxy and the windows; initShow then registers the drawing methods with keepDrawn. A
 * draw passes through drawPrizes, which checks the wish and the tokens before it sends the
 * request, directly or by way of the opening animation. It also records the token and count in
 * lastDraw, from which onAgain repeats the draw.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { PropRow } from '../../../app/cfg/rows'
import { Handler } from '../../../app/Handler'
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { isTweened, type Node, tween } from '../../../engine'
import { storage } from '../../../framework'
import { lastDraw } from '../../../items/gain/lastDraw'
import { BaseItem, ComBuyButton, playFirst, XToggle } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import { FEW } from '../../draws/DrawModel'
import { showNextTarget } from '../../draws/targets/nextTarget'
import { HallView } from './HallView'
import { SHADOWS, SLOTS } from './slots'
import { type HallPrize, HallPrizeClass } from './tables'

const [HERE, OPENS, WAITS] = [51000204, 51050601, 51050602] as const
/** height of the figure, below the middle of its node */
const FEET = -50
const TALL = 1.7
const [ON, OFF] = ['1', '0'] as const
/** qualities that decide the bubble of a prize */
const [PLAIN, GRAND] = [5, 7] as const

const isBig = ({ radio }: HallPrize): boolean => radio === HallPrizeClass.big

/** Draws a wished prize. Different amounts of it float in bubbles. */
export abstract class HallDrawView extends HallView {
  protected override readonly timeLabel = 'labTime'
  /** picture of the hall */
  protected abstract readonly scene: string

  /** storage key of the option to skip the animation */
  protected abstract readonly skipKey: string

  private get isSkipped(): boolean {
    // Only a stored '1' skips the animation, so a player who never touched the option sees it.
    return storage.get(this.skipKey) === ON
  }

  private get draws() {
    return this.hall.draws
  }

  private get hasChoice(): boolean {
    // With a single wish the model takes it as the prize by itself, so there is nothing to choose.
    return this.draws.wishes.length > 1
  }

  override initEvents(): void {
    super.initEvents()
    const { page, wishes, targets } = this.hall
    this.addEvent('ChouAgain', this.onAgain)
    this.setOnClickButton('btnOne', () => this.drawPrizes(1))
    // The multiple is read at the click, so it matches the tokens held then: 100 draws if they
    // suffice, otherwise 10.
    this.setOnClickButton('btnTen', () => this.drawPrizes(this.draws.multMark))
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(UIID[page]))
    this.setOnClickButton('btnTarget', () => zq.module.open(UIID[targets]))
    this.setOnClickButton('wishNode', () => zq.module.open(UIID[wishes]))
    this.get('checkBox', XToggle)?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) =>
      storage.set(this.skipKey, isChecked ? ON : OFF),
    )
  }

  override initShow(): void {
    for (const name of ['btnOne', 'btnTen']) {
      this.get(name, ComBuyButton)?.setCostColor('FFFFFF').setCostColor1('ff8c8c')
    }
    this.setShown('btnHelp', true)
    this.bindRed(this.draws.reds.target, undefined, 'btnTarget')
    this.updateImg('bg', this.scene)
    this.get('checkBox', XToggle, { isChecked: this.isSkipped })
    this.fetchSeal()
    this.keepDrawn(this.drawTheme)
    this.keepDrawn(this.drawCosts)
    this.keepDrawn(this.drawTarget)
    this.keepDrawn(this.drawBubbles)
    // the page closes if no time is left
    this.showTimeLeft()
  }

  private drawTarget(): void {
    const { draws } = this
    this.setShown('boxBar', draws.isBigLeft)
    // With a guarantee after 100 draws and 230 counted, this shows 100 - 230 % 100 = 70. At an
    // exact multiple it shows the full 100, not 0.
    this.updateLabel('labBaodiNum', `${draws.untilSure}c`)
    // The method is handed over on its own, so it has to be bound; it reads the stored data
    // through this.
    const stateOf = draws.getTargetState.bind(draws)
    showNextTarget(this, { rows: draws.targets, progress: draws.count, stateOf })
  }

  // ---------------------------------------------------------------- the wish

  /** Shows the figure of the wish, or an effect if there is none. */
  private drawTheme(): void {
    const { bigAward } = this.draws
    shine(this.setShown('img_tubiao', !bigAward), bigAward ? 0 : WAITS)
    this.drawShadows()
    this.updateImg('imgTheme', bigAward ? `picture@shrine/img/${CfgUtils.transformPropIdToPartnerId(bigAward)}` : '')
    const figure = CfgUtils.getCfgByCode<PropRow>(bigAward)?.cfg?.image
    this.setShown('skeNode', !!figure)
    if (figure) {
      zq.display.addSkeleton(figure, this.get('skeNode'), { isAutoPlay: true, loop: true, y: FEET, scale: TALL })
    }
    this.setShown('wishNode', this.hasChoice)
  }

  private drawShadows(): void {
    const { bigAward, wishes } = this.draws
    this.setShown('boxShadows', !bigAward)
    for (const at of SHADOWS) {
      const partner = CfgUtils.transformPropIdToPartnerId(wishes[at] ?? 0)
      this.updateImg(`imgShadow${at}`, bigAward ? '' : `picture@shrine/shadow/${partner}`, false)
    }
  }

  /**
   * Shows or hides the pointing effect on a node. The effect is searched for as a child named
   * 51000204, so one that exists is only switched on or off, and a new one is made only when it
   * has to be shown.
   */
  private guide(place: Node | null, isHere: boolean): void {
    const known = place?.getChild(String(HERE))
    if (known) {
      known.active = isHere
    } else if (isHere) {
      zq.display.addSkeletonNode(HERE, place, { isAutoPlay: true, loop: true })
    }
  }

  // ---------------------------------------------------------------- prizes

  /** The prizes in the order of the bubbles, the big ones last. */
  private get floating(): readonly HallPrize[] {
    const { prizes } = this.draws
    // Both filters keep the order of the table. drawBubbles and askForWish rely on the same
    // positions, so index 3 here belongs to awardItemNode3 in both.
    return [...prizes.filter((row) => !isBig(row)), ...prizes.filter(isBig)]
  }

  private drawBubbles(): void {
    const { floating } = this
    // The slots set the limit: prizes beyond the last slot get no bubble, and a slot without a
    // prize is skipped.
    for (const at of SLOTS.keys()) {
      const row = floating[at]
      const slot = this.get(`awardItemNode${at}`, !!row)
      if (slot && row) {
        // a bubble that already floats isn't started again
        if (!isTweened(slot)) {
          this.float(slot, at)
        }
        this.showPrize(slot, row)
      }
    }
    this.showBigPrize(floating.find(isBig))
  }

  private float(slot: Node, at: number): void {
    const [x, y] = SLOTS[at] as (typeof SLOTS)[number]
    // Speeds are keyed from 1, so slot 0 reads entry 1. A missing entry gives 0 seconds, and the
    // bubble then stays at its place.
    const [rise, seconds] = this.draws.speed[at + 1] ?? [0, 0]
    slot.setPosition(x, y)
    if (seconds > 0) {
      // With y 200 and rise 10 the bubble goes up to 210, then down to 190, and so on without end.
      tween(slot)
        .to(seconds, { y: y + rise }, { easing: 'sineInOut' })
        .to(seconds, { y: y - rise }, { easing: 'sineInOut' })
        .repeatForever()
        .start()
    }
  }

  /**
   * The row supplies only the amount, and the item is always the wish: an award whose first pair
   * ends in 5 becomes 5 of the wished item. Without a wish there is no item, so the result is
   * null.
   */
  private thingOf({ award }: HallPrize) {
    const { bigAward } = this.draws
    return bigAward ? GameUtils.createOneProp([bigAward, award[0]?.[1] ?? 1]) : null
  }

  private showPrize(slot: Node, row: HallPrize): void {
    const thing = this.thingOf(row)
    this.updateImg(slot.getChild('imgBubble'), `yunying56_0#img_qipao_${isBig(row) ? GRAND : PLAIN}`)
    this.updateLabel(slot.getChild('Label'), thing ? row.award[0]?.[1] : '')
    // Without an item the bubble shows a plus sign in place of the icon.
    this.updateImg(slot.getChild('Sprite'), thing ? CfgUtils.getIconByCode(thing.code) : 'common1#btn_add1')
    this.updateImg(slot.getChild('img_dj'), thing ? `yunying42_1#${isBig(row) ? 'img_dj02' : 'img_dj'}` : '')
    // The count of wins appears only on a big prize with a limit. A left_num of 0 or none means no
    // limit, as in isBigLeft of the model.
    const limit = isBig(row) && row.left_num ? this.localized('halls.won', [this.draws.gainCount, row.left_num]) : ''
    this.updateLabel(slot.getChild('labelLimit'), limit)
    // Only hides the pointer that askForWish may have put here, so it goes away at the redraw
    // after the wish is made.
    if (thing) {
      this.guide(slot, false)
    }
    this.makeButton(slot, this.onTapPrize)
  }

  private showBigPrize(row: HallPrize | undefined): void {
    const thing = row ? this.thingOf(row) : null
    const cell = this.get('wishItem', BaseItem, { data: thing })
    cell?.setShown('imgAdd', !thing)
    cell?.setClick(this.onTapPrize, this)
    // The cell of the big prize keeps its pointer for as long as no wish exists.
    this.guide(this.get('wishItem'), !this.draws.bigAward)
  }

  private onTapPrize(): void {
    const { bigAward } = this.draws
    // A fixed wish opens its item tips. If there is a choice, a tap opens the wish window, also
    // when a wish is already made.
    const thing = bigAward && !this.hasChoice ? GameUtils.createOneProp([bigAward, 1]) : null
    if (thing) {
      zq.display.openTips(thing)
    } else {
      zq.module.open(UIID[this.hall.wishes])
    }
  }

  // ---------------------------------------------------------------- drawing

  private drawCosts(): void {
    const { draws } = this
    // The third value is the number of draws that lights the badge. For btnTen it stays 10 even
    // when the button offers 100, which gives the same result, since 100 is offered only if it can
    // be paid.
    for (const [name, count, least] of [
      ['btnOne', 1, 1],
      ['btnTen', draws.multMark, FEW],
    ] as const) {
      this.get(name, ComBuyButton)
        ?.setCost([[draws.token, count]])
        .setActionText(this.localized('yunying.chou', [count]))
        .showRed(draws.checkDrawRed(least))
    }
  }

  private drawPrizes(count: number): void {
    const { draws, hall } = this
    // The wish comes first: without one the player is pointed to it, whatever tokens are held.
    if (!draws.bigAward) {
      this.askForWish()
      return
    }
    if (!GameUtils.isEnoughItem(draws.token, count, true, true)) {
      return
    }
    // Kept as a function so that both ways, with and without the animation, send the same request
    // and remember the same draw for onAgain.
    const send = () => {
      hall.proxy.reqDraw({ cnt: count })
      lastDraw().keep(draws.token, count)
    }
    this.oneAtATime(() => {
      if (this.isSkipped) {
        send()
      } else {
        // The request is handed over as ask and the opening as play, which reports its end through
        // over.
        playFirst(this, { play: (over) => this.open(over), ask: send })
      }
    })
  }

  private askForWish(): void {
    // Puts the pointer on the bubbles of big prizes and takes it off the others.
    for (const [at, row] of this.floating.entries()) {
      this.guide(this.get(`awardItemNode${at}`), isBig(row))
    }
    zq.module.toast('yunying.xinyibigtip', true)
  }

  /** Loads the effect of the opening before the first draw. */
  private fetchSeal(): void {
    const seal = zq.display.addSkeletonNode(`${OPENS}#ready`, this.get('effNode'))
    if (seal) {
      // The effect is loaded but kept invisible.
      seal.alpha = 0
    }
  }

  private open(over: () => void): void {
    // Plays the opening once and removes it; its end calls over, which playFirst supplied.
    zq.display.addSkeletonNode(`${OPENS}#open`, this.get('effNode'), {
      isAutoPlay: true,
      playTimes: 1,
      isAutoRemove: true,
      playCompeletCall: Handler.create(this, over, null, true),
    })
  }

  /** Draws again, if the award came from this view and the view is visible. */
  private onAgain(): void {
    const { againItemId, againNum } = lastDraw()
    // lastDraw is shared, so the token is compared to ignore draws that were paid with another
    // item.
    if (this.node.activeInHierarchy && againItemId === this.draws.token) {
      // A single draw is repeated as a single one, any other with the multiple that is affordable
      // now: after 100 draws with 30 tokens left, it asks for 10.
      this.drawPrizes(againNum === 1 ? 1 : this.draws.multMark)
    }
  }
}
