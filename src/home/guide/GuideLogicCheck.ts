import { GuideType } from '../../app/items/GameEnum'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { framework } from '../../framework'
import { uiidOf } from '../../ui/names'
import { ExpEnterMgr } from '../awards/ExpEnterMgr'
import { isOpen } from '../explore/openViews'
import { eggOrTaskStep, leadsHome } from './eggOrTask'
import { OfferPace } from './OfferPace'
import { askPops } from './popQueue'
import { ATTACK } from './rules'

const FIRST_CHECK_SECONDS = 1
const CLOSED_SECONDS = 0.3
const TORCH_STAGE = 8
const CHAT = 91000801

/** Starts steps of the tutorial: after views have closed, at new stages, and at moments that features announce. */
export class GuideLogicCheck {
  static get ins(): GuideLogicCheck {
    return zq.guide.logic
  }

  /** steps that wait until the idle battle is visible */
  inGuajiIds: number[] = []
  preGuanka = 0
  /** the fourth award for passed stages was claimed */
  isGet40Award = false
  eggGuideId = 0
  private roleLvGuideId = 0
  readonly offers = new OfferPace(() => this.askPops())

  init(): this {
    zq.gms.on('GlobalCloseUI', this.onCloseUI, this)
    // some steps wait for the hero's level
    zq.gms.on('RoleInfoChange', (_, facts) => facts?.includes('level') && this.checkGuideByGuanka(), this)
    this.offers.init()
    zq.timer.scheduleOnce(() => {
      this.checkEggGuide()
      this.checkClickFight()
      this.triggerOneYuanWeek()
    }, FIRST_CHECK_SECONDS)
    return this
  }

  // ---------------------------------------------------------------- the visible page

  /** No window lies over the idle battle, and none is loading. */
  isInGuajiView(): boolean {
    return zq.layerMgr.getTopUI() === UIID.ExplorePage && !zq.layerMgr.isOpening
  }

  /** No window lies over the idle battle, and the player has time for an offer that opens by itself. */
  mayOffer(): boolean {
    return this.isInGuajiView() && this.offers.mayCome()
  }

  /** The home page is the top page; windows may lie over it. */
  inExplore(): boolean {
    return zq.layerMgr.topPage === UIID.ExplorePage
  }

  /** Taps count for the idle battle only while no window lies over it. */
  get isFightQuickClick(): boolean {
    const { guide } = zq
    const isFight = guide.isEqualCurGuide(ATTACK) && guide.getGuideCfg(guide.currGuideId)?.type === GuideType.fight
    return isFight && this.isInGuajiView()
  }

  /** The stage at which torches open has a step that is not done. */
  isInGuanka8(): boolean {
    return models.ExploreModel.guanka === TORCH_STAGE && this.newSteps([TORCH_STAGE]).length > 0
  }

  // ---------------------------------------------------------------- a view has closed

  onCloseUI(): void {
    zq.timer.scheduleOnce(() => this.checkAll(), CLOSED_SECONDS)
    this.askPops()
  }

  private askPops(): void {
    if (ExpEnterMgr.ins.isAllPopDone) {
      askPops()
    }
  }

  private checkAll(): void {
    this.triggerInGuajiGuide()
    this.showFirstGuide()
    this.triggerHatchUpgrade()
    this.triggerXianling()
    this.checkEggGuide()
    this.checkRoleLvGuide()
    this.checkHatchBagGuide()
    this.checkGuide99001033()
    this.triggerOpenGuide()
    this.checkClickFight()
    this.triggerOneYuanWeek()
    if (this.isInGuajiView()) {
      ExpEnterMgr.ins.checkAfterGuideOrRetrunExpPop()
    }
  }

  /** A weak hint ends when a window opens over its control. */
  openUICancleGuide(): void {
    const { currGuideId, curTargetForm } = zq.guide
    if (curTargetForm && zq.guide.isWeakGuide(currGuideId)) {
      zq.guide.clearGuide()
    }
  }

  removeAllWin(): void {
    zq.layerMgr.clearPopUp()
    zq.layerMgr.dialog.clear()
  }

  // ---------------------------------------------------------------- steps that wait for the idle battle

  /** Steps of a stage wait until no window or other step is in the way. */
  checkInGuajiGuide(id: number): boolean {
    // a running step goes on wherever its control is
    const isNew = id !== zq.guide.currGuideId && this.stageSteps.some(([, ids]) => ids.includes(id))
    const waits = isNew && this.mustWait()
    if (waits && !this.inGuajiIds.includes(id)) {
      this.inGuajiIds.push(id)
    }
    return waits
  }

  mustWait(): boolean {
    // under the dark screen of power saving the player wouldn't see the windows
    const isResting = zq.module.has(UIID.PowerSavingWin)
    return zq.guide.isBusy || isResting || !this.isInGuajiView() || this.isBeingRead()
  }

  /** When two features open one after the other, the second is announced after the player has read about the first. */
  private isBeingRead(): boolean {
    const seconds = zq.guide.readingTime
    if (seconds > 0) {
      zq.timer.scheduleOnce(() => this.triggerInGuajiGuide(), seconds)
    }
    return seconds > 0
  }

  triggerInGuajiGuide(): void {
    if (this.inGuajiIds.length === 0 || this.mustWait()) {
      return
    }
    const waiting = this.inGuajiIds
    this.inGuajiIds = []
    const begun = waiting.findIndex((id) => zq.guide.triggerGuide(id))
    this.inGuajiIds.push(...(begun < 0 ? [] : waiting.slice(begun + 1)))
  }

  // conditions of single steps that the tables can't express
  checkChat91000801 = (id: number): boolean => id !== CHAT || isOpen('ChatWin')
  checkGuide99000001 = (id: number): boolean => id === 99000001 && !this.isInGuajiView()
  check92000021 = (id: number): boolean => id === 92000021 && !this.isInGuajiView()
  check90006001 = (id: number): boolean => id === 90006001 && !this.isInGuajiView()

  // ---------------------------------------------------------------- stages

  /** [stage, its steps], the lowest stage first */
  private get stageSteps(): [stage: number, ids: readonly number[]][] {
    const steps = zq.cfg.get('Guide').get('Config').explore_guide
    return Object.entries(steps).map(([stage, ids]) => [Number(stage), ids])
  }

  private newSteps(stages?: readonly number[]): number[] {
    const { guanka } = models.ExploreModel
    return this.stageSteps
      .filter(([stage]) => stages?.includes(stage) ?? stage <= guanka)
      .flatMap(([, ids]) => ids)
      .filter((id) => !zq.guide.IsDone(id))
  }

  /** Runs when the idle battle has reached another stage, or the home page has opened. */
  checkGuideByGuanka(): void {
    if (zq.guide.view) {
      this.showFirstGuide()
      this.checkGuideByGuanka2()
    }
  }

  /** Starts the steps for new players, or continues them after an interruption. */
  showFirstGuide(): void {
    if (zq.guide.isNewGuide && this.isInGuajiView()) {
      this.offer(zq.guide.nextNewbieStep)
    }
  }

  private checkGuideByGuanka2(): void {
    if (framework.query.get('nopl') === '1') {
      zq.guide.superJump = true
      return
    }
    const ids = this.newSteps()
    const begun = ids.findIndex((id) => zq.guide.triggerGuide(id))
    const later = begun < 0 ? [] : ids.slice(begun + 1).filter((id) => !this.inGuajiIds.includes(id))
    this.inGuajiIds.push(...later)
    this.preGuanka = models.ExploreModel.guanka
  }

  // ---------------------------------------------------------------- eggs and quests

  checkEggGuide(): void {
    this.showEggOrTask()
  }

  private showEggOrTask(): void {
    if (this.inExplore() && leadsHome(zq.guide.currGuideId)) {
      zq.guide.clearGuide()
    }
    if (zq.guide.currGuideId !== null || zq.guide.isNewGuide) {
      return
    }
    this.eggGuideId = eggOrTaskStep(this.inExplore()) ?? this.eggGuideId
    this.tryStep(this.eggGuideId)
  }

  /** Starts a step on the realm page for a new level of refining. */
  private checkRoleLvGuide(): void {
    if (zq.guide.isBusy) {
      return
    }
    const { guide_id } = models.RoleModel.vo.getRefiningCfg() ?? {}
    if (guide_id && !zq.guide.IsDone(guide_id)) {
      this.roleLvGuideId = guide_id
    }
    const isFree = !zq.module.hasPopUp() && !zq.module.hasDialog()
    if (this.roleLvGuideId && !zq.guide.isNewGuide && isFree && zq.layerMgr.ui.getByUuid(uiidOf('RoleRealmPage'))) {
      const id = this.roleLvGuideId
      this.roleLvGuideId = 0
      zq.guide.triggerGuide(id)
    }
  }

  // ---------------------------------------------------------------- moments that features announce

  /** Starts a step unless its feature is missing; all other conditions are in the tables. */
  private tryStep(id: number): boolean {
    return zq.cfg.get('Guide').get('GuideStep').has(id) && zq.guide.triggerGuide(id, false)
  }

  /** Starts a step unless another one is running. */
  private offer(id: number): boolean {
    return zq.guide.currGuideId === null && this.tryStep(id)
  }

  /** Starts the first step for this moment whose conditions are met. */
  private at(moment: string): void {
    const row = zq.cfg.get('Guide').get('Moment')?.get(moment)
    row?.steps.some((id) => this.offer(id))
  }

  triggerOpenGuide = () => this.at('open')
  triggerOneYuanWeek = () => this.at('oneYuanWeek')
  triggerXianling = () => this.at('stage')
  triggerHatchUpgrade = () => this.at('hatchUpgrade')
  checkHatchBagGuide = () => this.at('hatchBag')
  /** an idle fight has ended while another page covers the battle */
  checkFight11 = (_fightId: number) => this.at('idleFightOver')
  /** a fight is over that may start a step */
  checkFirstRecharge = (_fightId: number) => this.at('fightOver')

  checkClickFight(): void {
    if (this.isInGuajiView() && !models.ExploreModel.torchID) {
      this.at('tapBattle')
    }
  }

  /** a floor of the trial tower was cleared */
  triggerFirstRechargePa = (id: number | undefined) => this.offer(id ?? 0)
  trigger99007013 = (_floor: number) => this.offer(99007013)
  /** a fight begins */
  trigger99007011 = (_fightType: string) => this.offer(99007011)
  trigger99007021 = (_fightType: string) => this.offer(99007021)
  checkGuide92000009 = (_fightId: number) => this.offer(92000009)
  /** the special unit of an idle fight has reached the home page */
  trigger92000007 = () => this.offer(92000007)
  /** the running quest was drawn again */
  checkGuide99001033 = () => this.offer(99001033)
  /** the home page is open on a merged server */
  trigger99010001 = (isFly: boolean) => isFly && this.offer(99010001)
  checkGuide91000801 = () => this.offer(CHAT)
  trigger91002015 = () => this.offer(91002015)
  trigger99003001 = (isOpen: boolean) => isOpen && this.offer(99003001)
  trigger99011001 = () => this.offer(99011001)
  trigger99011011 = () => this.offer(99011011)
  /** a partner was hatched that may replace another one */
  trigger99001001 = (mayReplace: boolean) => mayReplace && this.offer(99001001)
  /** the sage stages of a partner are open */
  trigger920000071 = (id: number) => this.offer(id)
  /** False when the treasure hunt returns to the left menu. */
  trigger91001011 = (): boolean => this.offer(91001011)
}
