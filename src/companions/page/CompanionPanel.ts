/*
 * Runs the panel of one kind of companions: the strip, and the chosen one with its figure,
 * attributes, skills and buttons. The choice is kept as `place`, an index into `list`, and read
 * through `shown`. Choosing leads to `present`, which hands news, appearance and growth to
 * `keepDrawn` in that order. While a companion is being unlocked, `settled` is undefined, which
 * holds back all three. A subclass has to give `screens` and `drawSkills`, and may override the
 * protected steps.
 */
import type { AttrLine } from '../../app/attributes/attrLine'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import type { SkeletonOptions } from '../../app/services'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { openOther } from '../../items/otherViews'
import { BasePanelComp, ComStars, SkeletonComponet, XList } from '../../ui'
import type { CompanionVO } from '../CompanionVO'
import { growsTwice } from '../rules'
import { type CompanionScreens, chipsOf, type LevelPlan } from '../screens'
import { drawLevelButton, drawStarButton, drawUnlocking } from './buttons'
import { Unlocking } from './Unlocking'
import './CompanionAttrItem'

const QUALITY_EFFECT = 51000022
const BELOW = -60

/** Node of a figure, with the options of its animation. */
export interface Figure extends SkeletonOptions {
  readonly place: string
}

interface SecondPanel<V> {
  setData(vo: V): unknown
}

/** Shows all companions of a kind in a strip, and the chosen one with its attributes, skills and growth. */
export abstract class CompanionPanel<V extends CompanionVO> extends BasePanelComp {
  protected abstract readonly screens: CompanionScreens<V>
  protected list: V[] = []
  private place = 0
  /** copy of the chosen companion at the last drawing */
  private drawn: V | null = null
  /** the second way to grow is open instead of the levels */
  protected isSecond = false
  protected unlocking!: Unlocking
  private figureOf = 0
  /**
   * Differs from any real quality, so the first drawing loads the seal and its effect.
   */
  private qualityOf = -1
  /** figures of the companion */
  protected readonly figures: readonly Figure[] = [{ place: 'skeModel', actName: 'stand', y: BELOW }]

  /**
   * Undefined while the list is empty. The model is asked anew on each read, so the result is not
   * to be kept across changes.
   */
  protected get shown(): V | undefined {
    const vo = this.list[this.place]
    return vo && this.screens.model().asOwned(vo)
  }

  /** The chosen companion; undefined while it is being unlocked, since it is shown after the effect. */
  private get settled(): V | undefined {
    const { shown: vo } = this
    return vo && !this.unlocking.isFor(vo.code) ? vo : undefined
  }

  /**
   * The strip also holds companions the player does not have, so the model is asked by code.
   */
  protected isOwned(vo: V): boolean {
    return this.screens.model().getVoByCode(vo.code) !== null
  }

  override initEvents(): void {
    const { views, level, second, reset, help } = this.screens
    // Needed before the first drawing, since `settled` asks it about each companion.
    this.unlocking = new Unlocking(this, (code) => this.onUnlocked(code))
    // The buttons for levels, a reset and the second way are added only if `screens` describes
    // them; spreading undefined adds nothing.
    this.onTap({
      btnLeft: () => this.step(-1),
      btnRight: () => this.step(1),
      btnStar: (vo) => this.onStar(vo),
      btnUnlock: (vo) => this.unlocking.ask(vo),
      btnWear: () => zq.module.open(UIID[views.lineUp]),
      btnAllAttr: () => zq.module.open(UIID[views.attributes]),
      btnWenHao: () => zq.module.showHelpWin(help),
      btnAdd: (vo) => zq.module.open(UIID.ItemGetWayWin, chipsOf(vo)),
      imgStarChip: (vo) => zq.display.openTips(GameUtils.createOneProp([vo.chip, 1])),
      imgQuality: () => openOther('QualityTipsWin', { type: this.screens.type }),
      labGo: (vo) => zq.module.openModule(vo.getWayConfigByChip()?.module ?? ''),
      ...(level && { btnUp: (vo: V) => this.onUp(vo) }),
      ...(reset && { btnReset: (vo: V) => this.onReset(vo) }),
      ...(second && { btnLevel: () => this.onTab(false), btnRule: () => this.onTab(true) }),
    })
    for (const request of level?.requests ?? []) {
      this.onResActionSuc(request, this.speak)
    }
  }

  private onTap(buttons: { readonly [name: string]: (vo: V) => unknown }): void {
    for (const [name, tap] of Object.entries(buttons)) {
      // Reads `shown` at the tap and not when the button is made, so the button acts on the
      // companion chosen by then. With an empty list a tap does nothing.
      this.makeButton(name, () => this.shown && tap(this.shown))
    }
  }

  override initShow(): void {
    this.bindRed(this.screens.vacancy, undefined, 'btnWear')
    // Set before `onActive` fills the strip, so the handler is in place for the first click.
    this.get('tab', XList)?.setSelectHandler((_: Node | null, place: number) => this.choose(place))
    this.onActive()
  }

  override onActive(): void {
    this.sortAnew()
    // Forgets the old copy, so growth from the time before is drawn without opening windows for
    // it.
    this.drawn = null
    this.present()
  }

  /** Sorts the strip anew. The chosen companion stays chosen, and is scrolled into view if the order has changed. */
  protected sortAnew(): void {
    // Noted before the list is replaced: `shown` goes by index, and the same index may mean
    // another companion in the new order.
    const code = this.shown?.code
    const model = this.screens.model()
    const before = this.list
    this.list = model.getRoster().sort(model.getSortFn())
    // If the chosen one has moved from place 4 to 1, this gives 1. If its code is gone,
    // `findIndex` gives -1, which is raised to 0, the first companion.
    this.place = Math.max(
      0,
      this.list.findIndex((vo) => vo.code === code),
    )
    const tab = this.updateXList('tab', this.list)
    // Compares the codes place by place: 1, 2, 3 turning into 2, 1, 3 differs at once. The lengths
    // come first, as a shorter new list could otherwise pass for the same.
    const isOther = this.list.length !== before.length || this.list.some((vo, at) => vo.code !== before[at]?.code)
    if (isOther || tab.selectedId !== this.place) {
      tab.setClickIndex(this.place)
    }
  }

  // ---------------------------------------------------------------- choosing

  private choose(place: number): void {
    // A click made by `sortAnew` ends here, because `place` is set by then; that method leaves the
    // drawing to its callers.
    if (place >= 0 && place !== this.place) {
      this.place = place
      this.present()
    }
  }

  private step(by: number): void {
    // Kept within the list: with five companions, a step forward from place 4 stays at 4, and
    // `choose` ignores it. The step only clicks the strip, so the strip's mark and `place` change
    // together.
    const place = Math.min(Math.max(this.place + by, 0), this.list.length - 1)
    this.get('tab', XList)?.setClickIndex(place)
  }

  /** The chosen one says something and shows itself. */
  private present(): void {
    const { shown: vo } = this
    if (vo) {
      this.speak()
      // Can only close the second way, never open it. This comes before `fillSecond`, which would
      // otherwise fill the panel for a companion that lacks it.
      this.isSecond &&= this.hasSecond(vo)
      this.fillSecond(vo)
      this.keepDrawn(this.tellNews)
      this.keepDrawn(this.drawShown)
      this.keepDrawn(this.drawGrowth)
    }
  }

  private speak(): void {
    // Kinds whose configuration has no `voice` stay silent.
    const { voice } = (this.shown?.cfg ?? {}) as { readonly voice?: string }
    if (voice) {
      zq.sound.playEffect(voice)
    }
  }

  // ---------------------------------------------------------------- changes

  private onUnlocked(code: number): void {
    const vo = this.screens.model().getVoByCode(code)
    if (vo) {
      // Hands over a copy, so the window keeps the state at the unlocking.
      zq.module.open(UIID[this.screens.views.unlockNews], vo.clone())
    }
  }

  /** Opens windows for the growth of the companion since it was drawn last. */
  private tellNews(): void {
    const { settled: vo, drawn, screens } = this
    if (!vo) {
      return
    }
    // Two states of the same owned companion are needed to tell growth. After another choice, or
    // after `onActive` has cleared the copy, there is no news.
    const news = drawn?.code === vo.code && this.isOwned(vo) ? screens.news(drawn, vo) : []
    // Stored before the windows open, so the same growth is not told twice. It has to be a copy:
    // the object itself changes as it grows and would never differ from what was kept.
    this.drawn = vo.clone()
    for (const [view, data] of news) {
      zq.module.open(UIID[view], data)
    }
  }

  // ---------------------------------------------------------------- drawing

  private drawShown(): void {
    const { settled: vo } = this
    if (vo) {
      const isOwned = this.isOwned(vo)
      this.drawFigure(vo, isOwned)
      this.drawHead(vo, isOwned)
      // Up to four lines stand in two columns, five or six in three, which makes at most two rows
      // for these.
      const lines = this.attributesOf(vo, isOwned)
      // the page has room for two rows
      this.get('listView', XList, { columns: lines.length > 4 ? 3 : 2 })
      this.updateXList('listView', lines)
      this.drawSkills(vo, isOwned)
    }
  }

  /** Draws the parts that depend on the bag. */
  private drawGrowth(): void {
    const { settled: vo } = this
    if (vo) {
      this.drawTabs(vo)
      this.drawButtons(vo, this.isOwned(vo))
    }
  }

  /** Draws the figure. Its animation starts anew only for another companion. */
  private drawFigure(vo: V, isOwned: boolean): void {
    // Decided once before the loop, so that with several figures each node gets the new skeleton
    // and not just the first.
    const isNew = this.figureOf !== vo.skeletonId
    this.figureOf = vo.skeletonId
    for (const { place, ...options } of this.figures) {
      if (isNew) {
        const tag = UIID[this.screens.views.page]
        // The figure's own options come last and so win over the ones given here.
        zq.display.addSkeleton(vo.skeletonId, this.get(place), { loop: true, isAutoPlay: true, tag, ...options })
      }
      // Set at every drawing, because unlocking changes the colour while the skeleton stays the
      // same.
      this.get(place, SkeletonComponet, { grayScale: !isOwned })
    }
  }

  protected drawHead(vo: V, isOwned: boolean): void {
    // Kinds without levels count as 0 and show the plain name; level 12 adds `+12` to it.
    const level = Number((vo as { readonly level?: number }).level ?? 0)
    this.setShown('imgLock', !isOwned)
    this.setShown('img_lock', !isOwned)
    this.drawArrows()
    this.setShown('boxStar', isOwned && vo.star > 0)
    this.get('ComStars', ComStars)?.setStars(vo.star)
    this.updateLabel('lbStar', this.localized('beauty.xxxing', vo.star))
    this.updateLabel('lbName', `${vo.name}${level > 0 ? `+${level}` : ''}`)
    this.updateLabel('lbScore', this.localized('beauty.zhan', MathUtls.toOneSimple(vo.power)))
    this.drawQuality(vo.newQuality)
  }

  /**
   * At either end of the list the arrow pointing outwards is hidden; with a single companion both
   * are.
   */
  protected drawArrows(): void {
    this.setShown('btnLeft', this.place > 0)
    this.setShown('btnRight', this.place < this.list.length - 1)
  }

  private drawQuality(quality: number): void {
    // Without this check each redraw would load the effect again and start it from the beginning.
    if (quality !== this.qualityOf) {
      this.qualityOf = quality
      this.updateImg('imgSeal', `companion#quality${quality}`, false)
      const options = { actName: `effect${quality}`, loop: true, isAutoPlay: true }
      zq.display.addSkeleton(QUALITY_EFFECT, this.get('imgQuality'), options)
    }
  }

  protected attributesOf(vo: V, _isOwned: boolean): AttrLine[] {
    return this.screens.model().getShowAttr(vo.getAttributes())
  }

  protected abstract drawSkills(vo: V, isOwned: boolean): void

  protected drawButtons(vo: V, isOwned: boolean): void {
    this.setShown('unlockNode', !isOwned)
    this.setShown('btnNode', isOwned)
    // Ends here for a companion that is not owned, since the level and star buttons sit in the
    // node just hidden.
    if (!isOwned) {
      drawUnlocking(this, vo)
      return
    }
    const model = this.screens.model()
    const { level } = this.screens
    if (level) {
      // A place of -1 means outside the main line-up, so the last argument tells whether the
      // companion fights there.
      drawLevelButton(this, level.plan(vo.code), model.getBattleByCode(vo.code) > -1)
    }
    drawStarButton(this, vo, model.hasNextStar(vo))
  }

  // ---------------------------------------------------------------- the second way to grow

  protected hasSecond(vo: V): boolean {
    const { second } = this.screens
    // The order matters: `second.view` is read only once `second` is known to exist.
    return !!second && this.isOwned(vo) && growsTwice(vo.quality) && GameUtils.checkOpenLimit(UIID[second.view], false)
  }

  private get secondPanel(): SecondPanel<V> | null {
    const name = this.screens.second?.panel ?? ''
    // The node and its component bear the same name, so one string serves both lookups.
    return this.get(name)?.getComponent(name) as unknown as SecondPanel<V> | null
  }

  private fillSecond(vo: V): void {
    if (this.isSecond) {
      this.secondPanel?.setData(vo)
    }
  }

  private drawTabs(vo: V): void {
    const { second, model } = this.screens
    if (!second) {
      return
    }
    const isThere = this.hasSecond(vo)
    this.setShown('nodeBtn', isThere)
    // Falls back to the levels if the second way is gone; this has to precede `showTab`, which
    // reads the flag.
    this.isSecond &&= isThere
    this.showTab()
    if (isThere) {
      // Each tab has its own badge, so growth waiting behind the closed tab can be seen too.
      this.showGrowth(second.canUp(vo.code), undefined, 'btnRule')
      this.showGrowth(model().isCalled(vo.code), undefined, 'btnLevel')
    }
  }

  protected showTab(): void {
    this.setShown('boxLevel', !this.isSecond)
    this.setShown('nodeRule', this.isSecond)
    this.markTab('btnLevel', !this.isSecond)
    this.markTab('btnRule', this.isSecond)
  }

  private markTab(button: string, isChosen: boolean): void {
    this.updateImg(`${button}.xbg`, isChosen ? 'skin#tabOn' : 'skin#tabOff', false)
    this.updateLabel(`${button}.xtxt`, { colour: isChosen ? '#441b0a' : '#efe8c9' })
  }

  private onTab(isSecond: boolean): void {
    // Set first, because `fillSecond` does nothing unless the second way is open.
    this.isSecond = isSecond
    this.showTab()
    if (this.shown) {
      this.fillSecond(this.shown)
    }
  }

  // ---------------------------------------------------------------- taps

  private onUp(vo: V): void {
    const { level } = this.screens
    const plan = level?.plan(vo.code)
    // Nothing is left to gain only if there is neither a level to rise nor a break: `upLevel` 0
    // with `isBreak` still goes on to the cost.
    if (!level || !plan || (plan.upLevel === 0 && !plan.isBreak)) {
      zq.module.toast('beauty.manji', true)
    } else if (GameUtils.isEnoughItem(plan.cost, level.tellsShortage, undefined, !level.keepsWaysShut)) {
      this.askLevels(vo, plan)
    }
  }

  /**
   * Reached from `onUp` only after the cost has been found in the bag; a subclass can step in here
   * before the request is sent.
   */
  protected askLevels(vo: V, plan: LevelPlan): void {
    this.screens.level?.ask(vo, plan)
  }

  protected onStar(vo: V): void {
    const { model, views } = this.screens
    if (model().hasNextStar(vo)) {
      // Passes the companion itself and not a copy, so the window can follow its stars while it
      // stays open.
      zq.module.open(UIID[views.upStar], vo)
    } else {
      zq.module.toast('beauty.manxing', true)
    }
  }

  private onReset(vo: V): void {
    const { reset, notOwned } = this.screens
    // Ownership is checked first, so a missing companion gets its own message instead of the one
    // for having nothing to reset.
    if (!this.isOwned(vo)) {
      zq.module.toast(notOwned)
    } else if (reset?.can(vo)) {
      zq.module.open(UIID[reset.view], vo)
    } else {
      // The fallback is for a kind without a reset, whose button `initEvents` does not wire.
      zq.module.toast(reset?.nothing ?? notOwned)
    }
  }
}
