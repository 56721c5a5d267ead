/*
 * Shows the ladder of break levels, either to browse or as an animated way up to the level just
 * reached. Browsing follows the selected rung with the pictures. The way up is a chain of
 * callbacks, `playBreak`, `riseTo`, `arrive` and `breakSuc`, which ends by opening the window with
 * the results. The rungs share the unit and the `hideBg` flag, and the reached one sends its
 * position back by an event, so that the marks can move to it.
 */
import { Ask } from '../../../../proto'
import { GameEvent, models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { type Node, ProgressBar, register, tween, type Vec2 } from '../../../engine'
import { openOther } from '../../../items/otherViews'
import { BaseWinComp, playEffect, uiidOf, XButton, XList, XListItem } from '../../../ui'
import type { PartnerBreakRow } from '../../tables'
import { type BreakingUnit, isHero } from './unit'

/** seconds */
const LONGEST = 8
const Effect = { light: 51005204, tribulation: 51005202 } as const
const Request = { hero: Ask.breakHero, partner: Ask.breakPartner } as const
const BELOW = -60
const FADE = 1
const BREATH = 0.2
/** the marks stand a little beside the point */
const BESIDE = 12
/** levels that stand to the left of the reached one */
const BEFORE = 2
const LENGTH = { last: 90, other: 105 } as const

export interface LadderData {
  readonly vo: BreakingUnit
  /** plays how the last level was reached */
  readonly isBreak?: boolean
}

interface Rung {
  readonly cfg: PartnerBreakRow
  readonly data: BreakingUnit
  readonly end: boolean
  /**
   * True on the way up: the reached rung then counts as not yet filled, and no rung looks
   * selected.
   */
  readonly hideBg: boolean
}

/** All break levels of a unit; or the way up to the one that it has just reached. */
export class PartnerJJPreviewWin extends BaseWinComp<LadderData> {
  /** the window with the results of the break */
  private newsId = 0

  override initEvents(): void {
    // Sent by the reached rung, and only while `hideBg` is set.
    this.addEvent(GameEvent.PartnerJJGetItemPos, (_, position) => this.onGetItemPos(position))
    // the way up was only to lead there
    this.addEvent('GlobalCloseUI', (_, closed) => closed === this.newsId && this.close())
  }

  override initView(): void {
    const { vo, isBreak } = this._vdata
    zq.display.addSkeleton(Effect.light, this.get('skeNode'), { actName: 'effect', loop: true, isAutoPlay: true })
    zq.display.addSkeleton(vo.skeletonId, this.get('imgMan'), {
      loop: true,
      isAutoPlay: true,
      y: BELOW,
      tag: UIID.PartnerInfoWin,
      suffix: vo.getSkinSuffix?.() ?? '',
    })
    // The name of the reached level stays hidden until `breakSuc`; when browsing it isn't shown at
    // all.
    this.setShown('imgJJY', false)
    for (const mark of ['pjAnim', 'pjAnimDown']) {
      this.setShown(mark, !!isBreak)
    }
    if (isBreak) {
      this.playBreak(vo.break_level)
    } else {
      this.browse(vo.break_level)
    }
  }

  private get levels(): XList<Rung> {
    return this.get('listLevel', XList) as XList<Rung>
  }

  private fill(hideBg: boolean): void {
    const { vo } = this._vdata
    const rows = zq.cfg.get('Partner').get('PartnerBreak').values
    // Each rung gets the same unit, and the last row is flagged because its bar is shorter.
    this.updateXList(
      'listLevel',
      rows.map((cfg, at): Rung => ({ cfg, data: vo, end: at === rows.length - 1, hideBg })),
    )
  }

  private showArt(level: number): void {
    this.updateImg('imgLeft', `picture@realm/dec_jinjie_l${level}`, false)
    this.updateImg('imgRight', `picture@realm/dec_jinjie_r${level}`, false)
    this.updateImg('imgBg3', `picture@realm/img_jinjie_${level}`, false)
  }

  private browse(level: number): void {
    this.showArt(level)
    // Set before `setClickIndex`, so that the handler is in place for the first selection too.
    // Calls without a node or a rung are ignored.
    this.levels.setSelectHandler((node: Node | null, _place: number, rung: Rung | undefined) => {
      if (node && rung) {
        this.showArt(rung.cfg.id)
      }
    })
    this.fill(false)
    // The level serves as the place in the list, so this relies on the row with id 0 standing
    // first and the ids rising by one.
    this.levels.setClickIndex(level)
    // Level 5 scrolls to place 3, so two earlier rungs stay in view; levels 0 to 2 scroll to the
    // start.
    this.levels.scrollTo(Math.max(0, level - BEFORE))
  }

  // ---------------------------------------------------------------- the way up

  private playBreak(level: number): void {
    // Closing is blocked for the length of the animation; `breakSuc` allows it again.
    this.get('btnClose', XButton)?.setClickEnable(false, true)
    // The unit already has its new level, so the scene starts with the pictures of the level
    // before.
    this.showArt(level - 1)
    this.fill(true)
    this.levels.scrollTo(Math.max(0, level - BEFORE))
    this.levels.unTouch = true
    // The rest of the way hangs on this node: `riseTo` is called from its tween, after the fade of
    // 1 and the pause of 0.2.
    const scenery = this.get('PageBaseBg')
    if (scenery) {
      scenery.opacity = 0
      tween(scenery)
        .to(FADE, { opacity: 255 })
        .delay(BREATH)
        .call(() => this.riseTo(level))
        .start()
    }
  }

  private riseTo(level: number): void {
    for (const name of ['pjAnim', 'pjAnimDown']) {
      const mark = this.get(name)
      if (mark) {
        // The marks pulse alongside the picture's fade and don't hold up the chain.
        tween(mark).to(FADE, { opacity: 80 }).to(FADE, { opacity: 255 }).start()
      }
    }
    const picture = this.get('imgBg3')
    if (picture) {
      tween(picture)
        .to(FADE, { opacity: 0 })
        .call(() => this.arrive(picture, level))
        .to(FADE, { opacity: 255 })
        .start()
    }
  }

  /** Shows the new picture with a flash, and opens the window with the results behind it. */
  private arrive(picture: Node, level: number): void {
    // Only the middle picture changes here; the two at the sides follow in `breakSuc`.
    this.updateImg(picture, `picture@realm/img_jinjie_${level}`, false)
    playEffect(this, [Effect.tribulation, this.get('boxSkeDuJie')], () => this.breakSuc(), { longest: LONGEST })
  }

  private breakSuc(): void {
    const { vo } = this._vdata
    this.get('btnClose', XButton)?.setClickEnable(true, true)
    this.showArt(vo.break_level)
    this.setShown('imgJJY', true)
    this.updateImg('imgJJY', `partner6_zh#img_jinjname1_${vo.break_level}`)
    const [news, request] = isHero(vo)
      ? (['RoleBreakLvWin', Request.hero] as const)
      : (['PartnerBreakLvWin', Request.partner] as const)
    // Kept before the window opens, so that its closing event is recognised and closes this window
    // as well.
    this.newsId = uiidOf(news)
    openOther(news, vo)
    // The check gets the request that belongs to the kind of unit, hero or partner.
    models.CombatModel.checkCombatInterest(request)
  }

  /** The marks go to the level that was reached. */
  private onGetItemPos(position: Vec2): void {
    const [above, below] = [this.get('pjAnim'), this.get('pjAnimDown')]
    const parent = above?.parent
    if (above && below && parent) {
      // The event carries a world position, which is turned into the space of the marks' parent.
      // Both marks get the same x, so they must share that parent; their y stays as laid out.
      const x = parent.toLocal(position.x, position.y).x + BESIDE
      above.x = x
      below.x = x
    }
  }
}

/** One break level on the ladder. */
export class PartnerJJPriviewItem extends XListItem<Rung> {
  override dataChanged(): void {
    const { cfg, data, end, hideBg } = this.data
    const { break_level: reached } = data
    // When browsing at level 4, rung 4 is done (4 >= 4) and its bar stands at 0.9, while rung 3 is
    // full. On the way up rung 4 needs 5, so it stays empty and rung 3 is the last full one.
    const isDone = reached >= cfg.id + Number(hideBg)
    this.get('proJJ', { width: end ? LENGTH.last : LENGTH.other })
    this.get('proJJ', ProgressBar, { progress: isDone ? (reached === cfg.id ? 0.9 : 1) : 0 })
    this.updateImg('imgJJ', `partner6_zh#img_jinjname${isDone ? 1 : 2}_${cfg.id}`)
    this.drawPoint()
    if (hideBg && cfg.id === reached) {
      // once the list has put it into its place
      this.scheduleOnce(this.tellPlace)
    }
  }

  private tellPlace(): void {
    // `Node` is an empty holder in the rung that serves as the anchor for the marks.
    const place = this.get('Node')
    if (place) {
      this.dispatchEvent(GameEvent.PartnerJJGetItemPos, place.worldPosition)
    }
  }

  override onSelected(): void {
    // Selection changes only the point and the background, so the bar and the name aren't drawn
    // again.
    this.drawPoint()
  }

  private drawPoint(): void {
    const { cfg, data, hideBg } = this.data
    // Unlike `isDone` this ignores `hideBg`: on the way up the point of the reached level is lit
    // although its bar is empty.
    const isReached = data.break_level >= cfg.id
    const isChosen = this.selected && !hideBg
    // Picture 2 for the chosen rung wins over 1 for a reached one; 3 is for those still ahead.
    this.updateImg('imgPoint', `partner6#icon_pot_${isChosen ? 2 : isReached ? 1 : 3}`)
    this.setShown('imgBg', isChosen)
  }
}

register('PartnerJJPriviewItem', PartnerJJPriviewItem)
