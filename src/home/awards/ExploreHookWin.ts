/*
 * Plays a parade of bosses and then reveals the results of the absence. `initView` sets the stage
 * as it was before and starts `parade`, which hands one boss at a time to the road; when that boss
 * is gone, `goOn` picks the next stage or ends the show. All ways out, a tap included, lead to
 * `endParade`, which runs once and puts the final stage, rank and awards in place. `bosses` is the
 * queue that drives this, and `isOver` guards the end.
 */
import type { Message } from '../../../proto'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { ACT_TYPE } from '../../battle/FightConst'
import { tween } from '../../engine'
import { BaseWinComp } from '../../ui'
import { ExploreHookChange, orderChange, RANK_MARKS } from './ExploreHookChange'
import { ExploreHookRoad } from './ExploreHookRoad'

const USUAL_STEPS = 10
/**
 * The hero's figure plays faster during the parade; `endParade` sets it back to 1.
 */
const HERO_SPEED = 1.5
const SHOWN = 255
const TWO_ROWS = 200

/** Sums up the battle during the player's absence: the hero runs past the bosses, then the window shows the results. */
export class ExploreHookWin extends BaseWinComp<Message<'Res_Explore_Offline_Ret'>> {
  private bosses: number[] = []
  private beaten = 0
  private isOver = false

  override initEvents(): void {
    this.setOnClickButton('btnAsk', this.openHelp)
    this.setOnClickButton('body', this.skip, undefined, 0, true)?.clearBtnAnim()
  }

  override initView(): void {
    const { before, before_order, boss, awards } = this._vdata
    // A copy, because `parade` takes bosses off the front and the message must keep its list.
    this.bosses = [...boss]
    const things = awards.map(({ key, value }): ItemPair => [key, Number(value)])
    this.updateXList('listAward', GameUtils.createProps(things)).setScrollMaxSize(TWO_ROWS)
    // The opacity is also the sign that closing is allowed: `onDarkClose` waits until it has
    // reached SHOWN.
    this.get('awardNode', { opacity: 0 })
    this.hideBtnBlank()
    this.setShown('btnBlank', false)
    this.showBeaten()
    this.showHero(HERO_SPEED)
    this.showPlace(before, before_order)
    this.change?.show(null, RANK_MARKS)
    this.road?.run()
    this.parade(before + this.step)
  }

  private get road(): ExploreHookRoad | null {
    return this.get('road', ExploreHookRoad)
  }

  private get change(): ExploreHookChange | null {
    return this.get('rankChange', ExploreHookChange)
  }

  private get step(): number {
    const { before, after } = this._vdata
    const { offline_monster = USUAL_STEPS } = zq.cfg.get('Explore').get('Config')
    // Rounded up, so that a small gain still moves on. From stage 100 to 125 with 10 steps, 2.5
    // becomes 3: the parade passes 103, 106 and so on to 124, then 125. With no gain the step is
    // 0, and the parade ends when the bosses run out.
    return Math.ceil((after - before) / offline_monster)
  }

  private showHero(timeScale: number): void {
    const figure = { actName: ACT_TYPE.STAND, isAutoPlay: true, loop: true, timeScale }
    zq.display.addSkeleton(models.RoleModel.vo.getSkinSpineId(), this.road?.get('hero'), figure)
  }

  private showPlace(stage: number, order: number): void {
    this.updateLabel('labStage', this.localized('explore.guank_name', [stage]))
    this.updateLabel('labRank', this.localized('explore.push_prompt', [order || this.localized('common.wsb')]))
  }

  /** Shows a mark for each beaten boss. */
  private showBeaten(): void {
    this.updateSimpleList('listDot', Array.from({ length: this.beaten }), () => {})
  }

  // ---------------------------------------------------------------- the parade of bosses

  private parade(stage: number): void {
    const id = this.bosses.shift()
    const { road } = this
    // Fewer bosses than steps, or none at all, simply end the parade early.
    if (id === undefined || !road) {
      this.endParade()
      return
    }
    road.meet(id, {
      onBeaten: () => {
        this.beaten++
        this.showBeaten()
      },
      // The next boss starts only after this one has flown off, so there is one meeting at a time.
      onGone: () => this.goOn(stage),
    })
  }

  private goOn(stage: number): void {
    const { after } = this._vdata
    if (stage + this.step <= after) {
      this.parade(stage + this.step)
    } else if (stage < after) {
      // The last step is shortened to land exactly on the final stage: after 124 with step 3 comes
      // 125, not 127.
      this.parade(after)
    } else {
      this.endParade()
    }
  }

  private endParade(): void {
    if (this.isOver) {
      return
    }
    this.isOver = true
    // With the queue empty, `skip` returns false from now on, and a tap on the dark ground can
    // close the window.
    this.bosses = []
    // Stops the running figures and tweens, so an interrupted meeting can't call `goOn` later.
    this.road?.rest()
    this.showHero(1)
    const { after, before_order, after_order } = this._vdata
    this.showPlace(after, after_order)
    this.change?.show(orderChange(before_order, after_order), RANK_MARKS, (steps) => `(${steps})`)
    this.addBtnBlankTween()
    const award = this.get('awardNode')
    if (award) {
      tween(award)
        .to(0.5, { opacity: SHOWN })
        .call(() => this.setShown('btnBlank', true))
        .start()
    }
  }

  // ---------------------------------------------------------------- taps

  /** Ends the animation; false when there was none. */
  private skip(): boolean {
    const hadMore = this.bosses.length > 0
    if (hadMore) {
      this.endParade()
    }
    return hadMore
  }

  override onDarkClose(): void {
    // A tap that skips the parade doesn't close the window as well, and one during the fade does
    // nothing.
    if (!this.skip() && this.get('awardNode')?.opacity === SHOWN) {
      this.close()
    }
  }
}
