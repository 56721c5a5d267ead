/*
 * Runs the handbook window: chapters as tabs, a list of entries, and a header with the points and
 * the next prize. A tab leads to openChapter, which either shows a list itself or sets a race or
 * power selector, whose handler shows one; show then sorts and fills the list. The header, the
 * race marks and the grey of btnOneKey are drawn from shared data by methods handed to keepDrawn.
 * drawHeader sets isCanAward and isEnd, which drawPrize and onAward rely on, so it has to run
 * before them.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { GameEvent, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { type Node, ProgressBar, stopTweens, tween, type Vec2 } from '../../engine'
import { PartnerRaceSelector } from '../../items/widgets/PartnerRaceSelector'
import { CardModel } from '../../partners/CardModel'
import { BaseWinComp, ComScrollAdapter, SkeletonComponet, TabBarCom, WrapMode, XButton } from '../../ui'
import {
  type Chapter,
  isRaceLit,
  type Listing,
  listChapter,
  listPowers,
  openChapters,
  RACES,
  released,
  sorted,
  Type,
} from './entries'
import './PartnerTuJianItem'
import type { BookEntry } from './PartnerTuJianItem'

const ALL_AT_ONCE = Ask.claimAtlas
const ALL_RED = 70020308
const TRAIN_RED = 70020301
const PRIZE = 51005106
const PRIZE_BADGE = [-12, -12] as const
/** seconds of a star's flight, and of one step of the large star's pulse */
const FLIGHT = 0.2
const BEAT = 0.1

/** Shows all partners and items that can be collected. Entries give points, and points raise the level of the handbook. */
export class PartnerTuJianPage extends BaseWinComp<undefined> {
  private chapters: readonly Chapter[] = []
  private isCanAward = false
  private isEnd = false
  /**
   * Stars still to arrive, the flying one included; fly counts down from it on arrival.
   */
  private starsLeft = 0

  override initEvents(): void {
    this.setOnClickButton('btnOneKey', this.onRaiseAll)
    this.setOnClickButton('btnReaward', this.onAward)
    this.setOnClickButton('boxClick', () => zq.module.open(UIID.PartnerTJAwardPage))
    this.setOnClickButton('btnTrain', () => zq.module.open(UIID.TujianTrainWin))
    this.bindRed(ALL_RED, undefined, 'btnOneKey')
    this.bindRed(TRAIN_RED, undefined, 'btnTrain')
    this.addEvent(GameEvent.PartnerTuJianSatrTween, (_, [from, count]) => this.fly(from.worldPosition, count))
    // Lists of partners can be browsed from an entry's window; the lists of powers below leave the
    // browsing list as it was.
    this.get('compSelector', PartnerRaceSelector)?.addClick(this, (race: number) => this.show(listChapter(race), true))
    this.get('godtonTypeSelector', PartnerRaceSelector)?.addClick(this, (kind: number) => this.show(listPowers(kind)))
    this.list?.setElementIniter(this, () => ({ wrapBeforeMode: WrapMode.Auto, wrapAfterMode: WrapMode.Auto }))
  }

  override initView(): void {
    this.chapters = openChapters()
    const reds = this.chapters.map(({ red }) => red)
    const tabs = this.get('tabPages', TabBarCom)?.setTabData(
      this.chapters.map(({ word, red }) => ({ text: this.localized(word), rdId: red })),
    )
    tabs?.setClick(({ index }: { readonly index: number }) => this.openChapter(index))
    const lit = reds.findIndex((red) => zq.rd.checkRedTimes(red) > 0)
    // Both -1, for no red mark, and 0, for the first tab, leave the selection alone.
    if (lit > 0) {
      tabs?.tab.setClickIndex(lit)
    }
    this.keepDrawn(this.greyOneKey)
    this.keepDrawn(this.drawHeader)
    this.keepDrawn(this.drawRaces)
  }

  private get list(): ComScrollAdapter<BookEntry> | null {
    return this.get('listView', ComScrollAdapter) as ComScrollAdapter<BookEntry> | null
  }

  // ---------------------------------------------------------------- chapters

  private openChapter(at: number): void {
    const index = this.chapters[at]?.index ?? 0
    const [isPartners, isPowers] = [index === 0, index === Type.beauty]
    this.setShown('boxKinds', isPartners || isPowers)
    this.setShown('compSelector', isPartners)
    this.setShown('godtonTypeSelector', isPowers)
    // The first two branches show no list themselves: that is left to the selector handlers set in
    // initEvents.
    if (isPartners) {
      this.get('compSelector', PartnerRaceSelector)?.setSelectedIndex(0, true)
    } else if (isPowers) {
      this.get('godtonTypeSelector', PartnerRaceSelector)?.setSelectedIndex(0, true)
    } else {
      this.show(listChapter(index), true)
    }
  }

  /** Draws a list. With `isBrowsed` the windows of its entries can switch to the next entry. */
  private show({ rows, owned, all, count }: Listing, isBrowsed = false): void {
    // Sorted before both uses, so that browsing and the visible list follow the same order.
    const order = sorted(rows)
    if (isBrowsed) {
      CardModel.ins.setTJList(order)
    }
    this.updateLabel('lbNeedStarCnt', this.localized(count, [owned, all]))
    this.list?.replaceAll(released(order).map((vo) => ({ vo, other: { tag: 1 } })))
    this.list?.scrollToHeader(0.1)
  }

  private drawRaces(): void {
    const selector = this.get('compSelector', PartnerRaceSelector)
    const lit = RACES.filter(isRaceLit)
    // Button 0 is marked as soon as one race is lit.
    selector?.showGrown(0, lit.length > 0)
    for (const race of RACES) {
      selector?.showGrown(race, lit.includes(race))
    }
  }

  // ---------------------------------------------------------------- the level of the handbook

  private drawHeader(): void {
    const { lv, count } = CardModel.ins.getTjData()
    const levels = zq.cfg.get('Atlas').get('AtlasAward')
    const reached = levels.get(lv)?.dot ?? 0
    const next = levels.get(lv + 1)
    // count holds the points gained since the present level, and reached the total which that
    // level needed. With reached 100, count 20 and a next dot of 150, the total is 120, the label
    // reads 20/50 and the bar stands at 0.4. The prize can be claimed from count 50 on.
    const total = count + reached
    this.isEnd = next === null
    this.isCanAward = next !== null && next.dot <= total
    this.updateLabel('lbStarCnt', `${total}/ ${levels.getLast()?.dot ?? 0}`)
    const points = this.localized('handbook.achievement')
    const words = next
      ? `${total - reached}/${next.dot - reached}`
      : `${total - reached}   ${this.localized('handbook.fullLevel')}`
    this.updateLabel('lbCollectNum', points + words)
    // Points can exceed the step while the prize is unclaimed, 60/50 for example, so the bar is
    // capped at 1. Without a next level it is full.
    this.get('imgBar', ProgressBar, { progress: next ? Math.min(1, (total - reached) / (next.dot - reached)) : 1 })
    this.setShown('imgUp', next !== null)
    this.updateImg('btnReaward.xbg', `partner4#btn_bx${next ? 1 : 2}`, false)
    this.drawPrize()
  }

  private greyOneKey(): void {
    this.get('btnOneKey', XButton)?.setGrayScale(!CardModel.ins.canAnyEntryRise())
  }

  private drawPrize(): void {
    this.showRed(this.isCanAward, PRIZE_BADGE, 'btnReaward')
    const place = this.get('nodePrize')
    if (this.isCanAward) {
      zq.display.addSkeleton(PRIZE, place, { isAutoPlay: true, loop: true })
    } else {
      place?.getComponent(SkeletonComponet)?.dispose()
    }
  }

  private onAward(): void {
    const { lv } = CardModel.ins.getTjData()
    if (this.isCanAward) {
      zq.proxy.partner.reqAtlasExpReward()
    } else if (this.isEnd) {
      zq.module.toast(Tip.atlasIsTop)
    } else {
      // Points are still lacking here, so the player sees what the next level would bring.
      const { award = [] } =
        zq.cfg
          .get('Atlas')
          .get('AtlasAward')
          .get(lv + 1) ?? {}
      zq.module.open(UIID.PartnerTjPreviewWin, award)
    }
  }

  private onRaiseAll(): void {
    if (CardModel.ins.canAnyEntryRise()) {
      const func = () => this.reqModuleAction(ALL_AT_ONCE, { msg: 1 })
      GameUtils.openAlertWin({ content: this.localized('equip.sureUpTuJianHight'), sureObj: { func } })
    } else {
      zq.module.toast(Tip.atlasIsDone)
    }
  }

  // ---------------------------------------------------------------- stars

  /** Lets stars fly into the large one, one after the other. A new flight replaces the previous one. */
  private fly(from: Vec2, count: number): void {
    // One node serves for all stars. A count of 3 gives flights with 3, 2 and 1 left; the call
    // with 0 then hides the node and ends the chain.
    const star = this.setShown('imgTweenStar', count > 0)
    const goal = this.get('imgBigStar')
    this.starsLeft = count
    if (!star || !goal) {
      return
    }
    // Without this, an older flight would go on beside the new one, and its arrival would count
    // down too.
    stopTweens(star)
    if (count > 0) {
      star.setWorldPosition(from.x, from.y)
      // The tween moves x and y, which are relative to the parent, while the goal is known in
      // world coordinates.
      const { x, y } = star.parent?.toLocal(goal.worldPosition.x, goal.worldPosition.y) ?? from
      const arrive = () => {
        this.beat(goal)
        this.fly(from, this.starsLeft - 1)
      }
      tween(star).to(FLIGHT, { x, y }).call(arrive).start()
    }
  }

  private beat(star: Node): void {
    // The next star lands 0.2 seconds after this one, and a pulse takes 0.1 + 0.1 seconds, so it
    // may be cut short. Going back to scale 1 keeps a cut pulse from leaving the star enlarged.
    stopTweens(star)
    star.scale = 1
    tween(star).to(BEAT, { scale: 1.1 }, { easing: 'quadOut' }).to(BEAT, { scale: 1 }, { easing: 'quadOut' }).start()
  }
}
