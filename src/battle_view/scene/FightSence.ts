/*
 * Shows a fight batch by batch. prepareFight reads the cached fight, clears the units that don't
 * stay and queues the new ones; update draws them one at a time, and once the queue is empty the
 * caller's done flag is set or handed to the walk-in. During play, calls are passed on to the
 * units, bars, banners and controls that share this scene. outFightView ends a batch and closes
 * the scene unless another fight follows, and onDispose gives up the static instance, the stage
 * and the cached data. The fields fightType and batch together select the fight data.
 */
import { fightModeOf } from '../../app/fightModes'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { FightCache } from '../../battle/FightCache'
import { BattleType } from '../../battle/FightConst'
import { FightCtr } from '../../battle/FightCtr'
import type { FightDataVO } from '../../battle/FightDataVO'
import { OneMuiTeamIsFormId, QuMuiEqTeam, QuMuiTeam } from '../../battle/fightTypes'
import { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import type { AddedUnit } from '../../battle/report/BattleRecord'
import { isRivalSlot, partnerIdx } from '../../battle/slots'
import { type SideHp, stages } from '../../battle/stage'
import { Layout, type Node, register, Sprite } from '../../engine'
import { perClient } from '../../framework/client'
import { log } from '../../framework/log'
import { uiidOf } from '../../ui/names'
import { BaseWinComp } from '../../ui/views/BaseWinComp'
import { type BattleScene, type DoneFlag, RoleJump, SceneKind } from './BattleScene'
import { fadeMask } from './BlackMask'
import { showBlackView } from './drawOrder'
import { FightControls } from './FightControls'
import { FightSpCtr } from './FightSpCtr'
import type { PartnerUnit } from './PartnerUnit'
import { leavePageBelow, type PageBelow } from './pageBelow'
import { SceneBars } from './SceneBars'
import { SceneUnits } from './SceneUnits'
import { SkillBanners } from './SkillBanners'
import { stopPlayback } from './stopPlayback'
import { startEmyEnterAim, WalkIn } from './walkIn'

/** middle of the ground's picture above the lower edge */
const MAP_MIDDLE = 640
/** of the scene's own buttons */
const FOOT = 170
/** so long the units wait for the ground that they stand on */
const LAND_FRAMES = 180

/** On it every fight is shown that is not an idle one. */
export class FightSence extends BaseWinComp implements BattleScene {
  /**
   * The one live scene: set by initView, cleared by onDispose. A second scene that finds a valid
   * one here destroys itself.
   */
  static ins: FightSence | null = null
  /** the end of a fight of this type leaves the scene open: another one follows */
  static noOutSence: string | null = null

  readonly senceType = SceneKind.FIGHT
  fightType = ''
  fightid = 0
  /**
   * Counts from 0; the label shows one more.
   */
  batch = 0
  showRoleJump: number = RoleJump.SHOWN
  isHasTeam = false
  /** a skip is under way */
  isJump = false
  /** a guide holds the rival side back */
  isWaitGuid = false
  /**
   * Slot of the rival boss, or 0 when there is none.
   */
  bossIdex = 0
  maxRound = 0
  roundNum = 0
  /**
   * Set when a chained fight is left. The next full renewal of units is then reduced to the rival
   * side, and the mark is taken back.
   */
  isNextBattle = false
  /**
   * True from the moment the whole line-up is drawn until the scene is cleared.
   */
  isStaged = false
  readonly units = new SceneUnits(this)
  private readonly bars = new SceneBars(this)
  private readonly banners = new SkillBanners(this)
  private readonly controls = new FightControls(this)

  /**
   * Taken from its end, so the last entry is drawn first.
   */
  private unitCreateList: PartnerUnitVO[] = []
  private _isRenderStart = false
  /**
   * Belongs to the caller that waits for the line-up. It is set to true when the units stand, and
   * dropped then so that it isn't set again for a later batch.
   */
  private _behaviorDone: DoneFlag | null = null
  /** several teams fight one after the other; unset before the first batch */
  isOneMuiTeam: boolean | undefined = undefined
  private isOneMuiTeamIsFormId = false
  /**
   * Units of this batch walk in instead of standing there at once. True only when a batch of
   * several teams follows another such batch.
   */
  private emyRun = false
  /**
   * Starts at 1 with each batch; it paces the drawing and limits the wait for the ground.
   */
  private framNum = 1
  private indexStr = ''
  private _secondUI: PageBelow | undefined = undefined

  get pUnitMap(): ReadonlyMap<number, PartnerUnit> {
    return this.units.pUnitMap
  }

  get xlUnitMap(): ReadonlyMap<number, PartnerUnit> {
    return this.units.xlUnitMap
  }

  /**
   * Undefined before the first prepareFight and after the cache has dropped the fight, so callers
   * have to check it.
   */
  get fight(): FightDataVO | undefined {
    return this.fightType ? FightCache.ins.getFightCache(this.fightType, this.batch) : undefined
  }

  // ---------------------------------------------------------------- opening

  override playOpenSound(): void {}

  override initView(): void {
    // The scene that gives way leaves ins untouched, and onDispose returns early for it, so its
    // end does no harm to the fight being shown.
    if (FightSence.ins?.isValid) {
      log.view.warn('上次战斗场景组件被抢了')
      this.node.destroy()
      return
    }
    FightSence.ins = this
    this.addEvent('GameResize', this.refit)
    stages.fight = this
    this.fitToScreen()
    this.setShown('Bottom', false)
    if (!this.isPart) {
      zq.layerMgr.clearPopUp(true)
      // What is kept here goes into the fight data in prepareFight, as returnUIID and returnData.
      this._secondUI = leavePageBelow(this._uiid)
      this.dispatchEvent('UpdateMainTabSelection', uiidOf('ExplorePage'))
    }
    this.controls.listen()
  }

  /** A window shows fights on it: nothing else has to go for them, and it stays when they end. */
  private get isPart(): boolean {
    // A scene placed inside a window was not opened with parameters of its own, and this is how it
    // is told apart.
    return this.getViewwParams() === null
  }

  /** The back key quits a fight only where the player could also quit it by the scene's own button. */
  override onClickClose(): void {
    if (this.get('BtnSplit')?.activeInHierarchy) {
      this.controls.clickHandler('BtnSplit')
    }
  }

  override close(): void {
    if (!this.isPart) {
      super.close()
    }
  }

  private refit(): void {
    this.fitToScreen()
    this.units.refit()
  }

  private fitToScreen(): void {
    const area = zq.display.getSafeSize()
    if (this.isPart) {
      // a window may be lower than the screen, and has no buttons below the fight
      this.get('ground', Layout, { pin: { left: 0, right: 0, bottom: -FOOT }, height: area.height })
    } else {
      this.get('GShake')?.setSize(this.node.width, area.height)
    }
    const map = this.get('MapBg')
    if (map) {
      // The half of the picture above its middle has to fill the area's height less 640, so the
      // scale is at least twice that over the picture's height. With an area of 1600 and a picture
      // of 1280 this is 2 * 960 / 1280 = 1.5; a larger configured size wins.
      const size = zq.cfg.get('Fight').get('FightDisplayConfig')?.battle_scene_size ?? 1
      // on a very tall phone the sky would end too soon
      map.scale = Math.max(size, (2 * (area.height - MAP_MIDDLE)) / map.height)
    }
  }

  // ---------------------------------------------------------------- a batch begins

  prepareFight(fightType: string, _preCode: number, done: DoneFlag, waitGuide = false): void {
    this.fightType = fightType
    this._behaviorDone = done
    const fight = FightCache.ins.getFightCache(fightType)
    const settlement = fight?.fightTypeConfig
    this.controls.setDeadMatch(settlement?.is_dead_match === 1)
    // Without data there is no line-up to wait for, so the flag is set at once and the caller can
    // go on.
    if (!fight) {
      done.value = true
      return
    }
    fight.isShow = true
    fight.isFight = true
    this.controls.begin()
    this.fightid = fight.fightId
    this.isWaitGuid = waitGuide
    // From here on the fight getter gives the data of this batch.
    this.batch = fight.batch
    this.bossIdex = 0
    this.framNum = 1
    this.maxRound = fight.round
    const multi = QuMuiTeam.includes(fightType) || QuMuiEqTeam.includes(fightType)
    this.isOneMuiTeamIsFormId = OneMuiTeamIsFormId.includes(fightType)
    this.controls.upBtnSpeed(FightCtr.ins.speed)
    this.bars.showHead()
    // Reset first, since updateRound returns early for a round that is already shown: a batch that
    // starts in the round in which the last one ended would otherwise leave the controls and bars
    // as they were.
    this.roundNum = 0
    this.updateRound(fight.curRound)
    // Compared before isOneMuiTeam takes its new value below. Before the first batch it is
    // undefined, which equals neither true nor false, so that batch counts as a change and gets a
    // full line-up.
    const same = this.isOneMuiTeam === multi
    this.showBatch(fight, multi, same)
    this.bars.showSkills(fight)
    this.initUnits(fight, same, multi)
    this.isOneMuiTeam = multi
    if (settlement?.voice) {
      zq.sound.playMusic(settlement.voice)
    }
    this.isJump = false
    // Tells the fight which page it was started from; both stay undefined when no page was left
    // for it.
    fight.returnUIID = this._secondUI?.uiid
    fight.returnData = this._secondUI?.data
    zq.guide.logic.trigger99007011(fightType)
    zq.guide.logic.trigger99007021(fightType)
    this.setShown('tgAuto', false)
    this.controls.setBtnView()
    this.updateImg('MapBg', settlement?.scene_map ? `picture@map/${settlement.scene_map}` : 'picture@map/battle1_bg')
  }

  private showBatch(fight: FightDataVO, multi: boolean, same: boolean): void {
    const goesOn = multi && same
    this.emyRun = goesOn
    this.setShown('indexBox', goesOn)
    if (!goesOn) {
      this.setShown('Bottom', false)
    }
    if (multi) {
      // When a run of teams goes on, the label keeps the old count for now; lineUpIsDrawn changes
      // it as the new team walks in.
      this.indexStr = this.countOf(fight)
      if (!same) {
        this.updateLabel('indexLabel', this.indexStr)
      }
    }
  }

  /** Waves of rivals are counted, or own teams. */
  private countOf({ fightType, batch, maxBatch }: FightDataVO): string {
    const unit = this.localized(QuMuiTeam.includes(fightType) ? 'common.bocount' : 'common.batch')
    // The second of three batches, with batch 1 and maxBatch 3, reads 2/3 followed by the unit.
    return `${batch + 1}/${maxBatch}${unit}`
  }

  // ---------------------------------------------------------------- units

  private initUnits(fight: FightDataVO, same: boolean, multi: boolean): void {
    // Decides who is replaced. The first batch, or a single fight after another, renews both
    // sides; a later wave keeps one side, unless the type is in QuMuiEqTeam; VIEW_BATTLE never
    // asks for a full renewal.
    let all = this.fightType !== BattleType.VIEW_BATTLE
    let clearRival = this.isOneMuiTeamIsFormId
    if (same && all) {
      // of waves one side stays; where team after team meets another, both are new
      all = !multi || QuMuiEqTeam.includes(fight.fightType)
    }
    // After a chained fight the own units are still on the ground, so only the rivals are
    // exchanged.
    if (all && this.isNextBattle) {
      all = false
      this.isNextBattle = false
      clearRival = true
    }
    this.units.clearUnits(all, clearRival)
    const stance = Object.values(fight.unitsInfo) as PartnerUnitVO[]
    const rivals = stance.filter(({ idx }) => isRivalSlot(idx))
    // Searched among the rivals only: an own unit marked as boss doesn't count.
    this.bossIdex = rivals.find(({ isBoss }) => isBoss)?.idx ?? 0
    // Because the list is emptied from its end, the matrixMap entries appear first, then the own
    // units, the companions, the heroes, and the rivals last. The final filter drops entries that
    // are not PartnerUnitVO objects.
    this.unitCreateList = [
      ...rivals,
      ...fight.roleSkins.filter((hero): hero is PartnerUnitVO => hero !== undefined),
      ...Object.values(fight.xianLv),
      ...stance.filter(({ idx }) => !isRivalSlot(idx)),
      ...Object.values(fight.matrixMap),
    ].filter((vo) => vo instanceof PartnerUnitVO)
    this._isRenderStart = true
  }

  /**
   * At most one unit is drawn, and only in every second frame, which spreads a line-up over time.
   * While stepJoining returns true, it takes that turn and the queue waits.
   */
  override update(): void {
    this.controls.tickAutoJump()
    this.framNum++
    if (this.framNum % 2 === 0 && !this.units.stepJoining()) {
      this.drawNext()
    }
  }

  /** The fight waits for its land on a slow network, but not for ever. */
  private get hasLand(): boolean {
    // The count begins anew with each batch, so after 180 updates the units are drawn even if the
    // picture has not come.
    return this.framNum > LAND_FRAMES || Boolean(this.get('MapBg', Sprite)?.frame)
  }

  private drawNext(): void {
    if (!this._isRenderStart || !this.hasLand) {
      return
    }
    // The empty queue is noticed one turn after the last unit was drawn, and that turn completes
    // the line-up.
    const vo = this.unitCreateList.pop()
    if (!vo) {
      this.lineUpIsDrawn()
      return
    }
    const unit = this.units.draw(vo)
    const rival = isRivalSlot(vo.idx)
    const bothWalk = QuMuiEqTeam.includes(this.fightType)
    // For types in QuMuiEqTeam both sides walk in. Otherwise it is one side: the rivals where the
    // type is in OneMuiTeamIsFormId, the own team where it isn't.
    const walksIn = this.emyRun && (bothWalk || rival === this.isOneMuiTeamIsFormId)
    // Only fighters' slots are hidden until they enter; heroes and companions are seen at once.
    if (partnerIdx.includes(vo.idx) && ((this.isWaitGuid && rival) || walksIn)) {
      unit.node.active = false
    }
  }

  private lineUpIsDrawn(): void {
    this._isRenderStart = false
    this.isStaged = true
    this.controls.setAutoJump()
    showBlackView(this)
    this.setShown('indexBox', Boolean(this.isOneMuiTeam))
    // There are three ways on. With nothing to wait for, the flag is set here; with a new team
    // walking in, the walk-in gets the flag; with a guide holding the rivals back, neither happens
    // until showEmyMove is called.
    if (!this.isWaitGuid && !this.emyRun) {
      this.ready()
    } else if (!this.isWaitGuid && this.isOneMuiTeam) {
      const both = QuMuiEqTeam.includes(this.fightType)
      const mode = both ? WalkIn.BOTH : this.isOneMuiTeamIsFormId ? WalkIn.RIVAL : WalkIn.OWN
      startEmyEnterAim(this, this._behaviorDone, mode)
      this.scheduleOnce(() => this.updateLabel('indexLabel', this.indexStr), 0.1)
    }
    this.setShown('Bottom', !this.isPart)
  }

  private ready(): void {
    // Setting and dropping go together, so a second call does nothing.
    if (this._behaviorDone) {
      this._behaviorDone.value = true
      this._behaviorDone = null
    }
  }

  /** The guide that held the rival side back is over. */
  showEmyMove(): void {
    this.isWaitGuid = false
    startEmyEnterAim(this, this._behaviorDone, WalkIn.RIVAL)
    // With no rival on the ground nobody can walk in, so the flag is set here instead.
    if (![...this.pUnitMap.keys()].some(isRivalSlot)) {
      this.ready()
    }
  }

  getUnitByIdx(slot: number): PartnerUnit | null {
    return this.units.getUnitByIdx(slot)
  }

  roundAddUnits(units: { readonly [slot: string]: AddedUnit }, done: DoneFlag, fight: FightDataVO): void {
    this.units.roundAddUnits(units, done, fight)
  }

  /** All of a batch at once, for a skip to the last one. */
  drawAll(fight: FightDataVO): void {
    this.bars.showHead()
    this.bars.showSkills(fight)
    this.units.clearUnits()
    // A line-up still under way must not go on, or update would add units of the batch that was
    // left.
    this.unitCreateList = []
    this._isRenderStart = false
    const heroes = fight.roleSkins.filter((hero): hero is PartnerUnitVO => hero !== undefined)
    for (const vo of [...heroes, ...Object.values(fight.unitsInfo)]) {
      if (vo instanceof PartnerUnitVO) {
        this.units.draw(vo, true)
        this.bossIdex = vo.isBoss && isRivalSlot(vo.idx) ? vo.idx : this.bossIdex
      }
    }
    if (this.isOneMuiTeam) {
      // The count comes from the given fight, as the skip changes the scene's own batch only after
      // this call.
      this.updateLabel('indexLabel', this.countOf(fight))
    }
    showBlackView(this)
  }

  // ---------------------------------------------------------------- while it is played

  /** The player has chosen another speed. */
  applyTimeScale(): void {
    for (const unit of this.units.all()) {
      unit.setTimeScale(FightCtr.ins.getTimeScale(this.senceType))
    }
  }

  updateRound(round: number): void {
    // May be called again with the same round at no cost. prepareFight relies on this check when
    // it resets roundNum.
    if (round === this.roundNum) {
      return
    }
    this.roundNum = round
    this.controls.setSiZhan(round)
    this.bars.updateRound(round, this.maxRound)
    this.controls.showSkipButton()
  }

  /**
   * Numbers are taken too: 0 hides the mask, any other number shows it.
   */
  updateBlackView(shown: boolean | number = false): Node | null {
    return fadeMask(this, Boolean(shown))
  }

  updatePlayerHp(total: SideHp, own: boolean, slot = 0): void {
    this.bars.updatePlayerHp(total, own, slot)
  }

  /** True when the top bar ends the fight by itself. */
  showLastTotals(fight: FightDataVO): boolean {
    return this.bars.showLastTotals(fight)
  }

  updateShenTongSkill(state: number, slot?: number): void {
    this.bars.updateShenTongSkill(state, slot)
  }

  updateXianLvSkill(state: number, slot: number, skill?: number): void {
    this.bars.updateXianLvSkill(state, slot, skill)
  }

  showShenTongSkillWord(word: string | number, slot: number, done?: DoneFlag): number {
    return this.banners.showShenTongSkillWord(word, slot, done)
  }

  showXianLvSkillWord(skill: string | number, slot: number, done?: DoneFlag): void {
    this.banners.showXianLvSkillWord(skill, slot, done)
  }

  /** The last bout of the last batch has been shown. */
  endBattle(): void {
    this.setShown('Bottom', false)
    this.banners.removeShenTongSkillWord()
  }

  // ---------------------------------------------------------------- leaving

  outFightView(fightType: string, batch = 0): void {
    // A late call for another fight or an earlier batch must not clear what is being shown now.
    if (fightType !== this.fightType || batch !== this.batch) {
      return
    }
    // The getter is read once, before the clearing, and this object is used to the end of the
    // method.
    const { fight } = this
    const isChain = fightModeOf(FightSence.noOutSence ?? '').chain !== undefined
    this.isNextBattle ||= isChain
    // In a chain the units and effects stay for the next fight, and so they do after VIEW_BATTLE.
    this.clearSence(!isChain && fight?.fightType !== BattleType.VIEW_BATTLE)
    FightCache.ins.curFightType = undefined
    if (!fight) {
      FightSence.noOutSence = null
      log.view.warn('退出战斗提前销毁了战斗数据了')
      this.close()
      return
    }
    fight.isShow = false
    fight.isFight = false
    // Read before the reset, because the name is good for a single fight: only the fight it names
    // leaves the scene open.
    const stays = FightSence.noOutSence === fightType
    FightSence.noOutSence = null
    if (!stays) {
      this.close()
    }
  }

  /**
   * The queue, the done flag and the skill's word go in any case. Without all, the units and
   * effects remain on the ground for the fight that follows.
   */
  clearSence(all = true): void {
    this.isStaged = false
    this.unitCreateList = []
    this._isRenderStart = false
    this._behaviorDone = null
    this.banners.removeShenTongSkillWord()
    FightCtr.ins.onClearFight()
    if (all) {
      FightSpCtr.ins.clearAllEffectBoxes('2')
      this.units.clear()
    }
  }

  override onDispose(): void {
    // A scene that was turned away in initView also comes here, and must not clear the state of
    // the one that is shown.
    if (FightSence.ins !== this) {
      return
    }
    if (this.fight) {
      // Playback is stopped first, while the units and data it works on are still there.
      stopPlayback()
    }
    this.clearSence()
    // Asks the cache anew, after the clearing above, and drops the data only if it is still there.
    if (this.fight) {
      FightCache.ins.clearFightTypeCache(this.fightType)
    }
    FightCache.ins.curFightType = undefined
    // a replay that was left doesn't go back to the result from which it was started
    models.CommonModel.resultData = null
    FightSence.ins = null
    stages.fight = null
    zq.sound.places.play()
  }
}

perClient(FightSence, 'ins', 'noOutSence')

register('FightSence', FightSence)
