import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { BlackBoardEnum } from '../../battle/blackboard'
import { FightCache } from '../../battle/FightCache'
import { ACT_TYPE } from '../../battle/FightConst'
import { FightCtr } from '../../battle/FightCtr'
import type { FightDataVO } from '../../battle/FightDataVO'
import type { AddedUnit } from '../../battle/report/BattleRecord'
import { type SideHp, stages } from '../../battle/stage'
import { perClient } from '../../framework/client'
import '../../battle_view/hud'
import type { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import { isRivalSlot, noLifeIdxs, partnerIdx, roleIdxs } from '../../battle/slots'
import { type BattleScene, type DoneFlag, RoleJump, SceneKind } from '../../battle_view/scene/BattleScene'
import { fadeMask } from '../../battle_view/scene/BlackMask'
import { showBlackView } from '../../battle_view/scene/drawOrder'
import { OWN_EFFECTS } from '../../battle_view/scene/EFFECT_CONST'
import { FightSpCtr } from '../../battle_view/scene/FightSpCtr'
import type { PartnerUnit } from '../../battle_view/scene/PartnerUnit'
import { getIdxPos, getIdxsMiddle } from '../../battle_view/scene/positions'
import { SceneUnits } from '../../battle_view/scene/SceneUnits'
import { SkillBanners } from '../../battle_view/scene/SkillBanners'
import { isTweened, type Node, register, stopTweens, tween } from '../../engine'
import { storage } from '../../framework'
import { BaseViewComp } from '../../ui'
import { BaseButton } from '../../ui/widgets/BaseButton'
import { HeroEntry } from './HeroEntry'
import { HeroLooks } from './HeroLooks'
import { creationQueue, keepOwnSide } from './IdleLine'
import { PowerBar } from './PowerBar'
import { Scenery } from './Scenery'
import { SpellHits } from './SpellHits'
import { WaveEntry } from './WaveEntry'
import { WaveTimers } from './WaveTimers'

const HERO = roleIdxs[0] as number
const BACK_SECONDS = 0.2
const LAYERS = ['UnBottomLayer', 'UnTopLayer', 'WordLayer'] as const

/** The idle battle on the home page: one wave follows the other, and the own side stays on the screen. */
export class GuaJiBattleView extends BaseViewComp implements BattleScene {
  static ins: GuaJiBattleView | null = null
  readonly senceType = SceneKind.IDLE
  fightType = ''
  fightId = 0
  batch = 0
  isHasTeam = false
  showRoleJump: number = RoleJump.UNDECIDED
  bossIdex = 0
  maxRound = 0
  round = 1
  readonly units = new SceneUnits(this)
  readonly timers = new WaveTimers(this)
  private readonly scenery = new Scenery(this)
  readonly wave = new WaveEntry(this, this.scenery)
  private readonly banners = new SkillBanners(this)
  private readonly entry = new HeroEntry(this)
  private readonly looks = new HeroLooks(this)
  private readonly spells = new SpellHits(this)
  private readonly powers = new PowerBar(this)

  /** own slots whose figures still have to be created */
  private newSlots: number[] = []
  private strikerSlot = HERO
  private queue: PartnerUnitVO[] = []
  private isDrawing = false

  override onLoad(): void {
    if (GuaJiBattleView.ins) {
      this.destroy()
      return
    }
    GuaJiBattleView.ins = this
    stages.idle = this
    super.onLoad()
  }

  override initEvents(): void {
    this.addEvent('FireDelStatus', (_, { id, unique_id, idx }) => this.getUnitByIdx(idx)?.removeBuff({ id, unique_id }))
    this.addEvent('GameResize', () => this.units.refit())
    this.spells.listen()
  }

  override initShow(): void {
    const button = this.getComponent(BaseButton) ?? this.addComponent(BaseButton)
    button.setPlayBtnSound(false).clearBtnAnim()
    this.scenery.begin()
    this.keepDrawn(this.drawTorch)
    this.keepDrawn(this.looks.draw)
  }

  private drawTorch(): void {
    this.setPlayerStandName(models.ExploreModel.torchID)
  }

  get fight(): FightDataVO | undefined {
    return this.fightType ? FightCache.ins.getFightCache(this.fightType, this.batch) : undefined
  }

  /** Another page covers the battle, which goes on behind it. */
  get isCovered(): boolean {
    return FightCtr.ins.guaJiIsOver
  }

  /** The player has switched the banners of the battle off. */
  get isSimple(): boolean {
    return storage.get(StorageKey.GuaJiSmipVuale) === '1'
  }

  // ---------------------------------------------------------------- a wave begins

  prepareFight(fightType: string, code: number, done: DoneFlag, waitGuide = false): void {
    this.fightType = fightType
    const fight = FightCache.ins.getFightCache(fightType)
    if (!fight) {
      done.value = true
      return
    }
    fight.isShow = true
    fight.isFight = true
    this.fightId = fight.fightId
    this.batch = fight.batch
    this.maxRound = fight.round
    this.bossIdex = 0
    this.timers.clear()
    this.callBack()
    const stage = this.wave.begin({ fightId: fight.fightId, code, waitGuide, done })
    this.newSlots = code === 0 ? this.slotsToAppear(fight) : []
    this.powers.begin(fight)
    this.updateRound(fight.curRound)
    this.upDateExploreView()
    keepOwnSide(this.units, fight)
    this.scenery.changeTo(stage, (isNewPlace) => this.startBattle(isNewPlace))
  }

  /** Units that were about to strike, or have walked on, go back to their places. */
  private callBack(): void {
    for (const { node, idexPos } of this.ownUnits) {
      const [x, y] = idexPos ?? [node.x, node.y]
      if (isTweened(node) || node.x !== x || node.y !== y) {
        stopTweens(node)
        tween(node).to(BACK_SECONDS, { x, y }).start()
      }
    }
  }

  private slotsToAppear({ unitsInfo }: FightDataVO): number[] {
    const own = Object.keys(unitsInfo)
      .map(Number)
      .filter((slot) => !isRivalSlot(slot))
    return own.filter((slot) => this.wave.isLose || !this.getUnitByIdx(slot))
  }

  private startBattle(isNewPlace: boolean): void {
    const { fight } = this
    if (!fight) {
      this.wave.ready()
      return
    }
    if (!isNewPlace) {
      this.wave.setOut()
    }
    this.queue = creationQueue(fight, this.showRoleJump === RoleJump.JUMPS)
    const slots = this.queue.map(({ idx }) => idx)
    this.units.keep((slot) => slots.includes(slot))
    this.bossIdex = this.queue.find(({ isBoss, idx }) => isBoss && isRivalSlot(idx))?.idx ?? 0
    this.isDrawing = true
  }

  // ---------------------------------------------------------------- creation of units, one in each frame

  override update(dt: number): void {
    this.scenery.update(dt)
    if (this.units.stepJoining() || !this.isDrawing) {
      return
    }
    const vo = this.queue.pop()
    if (vo) {
      this.drawUnit(vo)
    } else {
      this.lineIsDrawn()
    }
  }

  private drawUnit(vo: PartnerUnitVO): void {
    const isHeroShown = this.showRoleJump === RoleJump.SHOWN
    const unit = this.units.draw(vo, this.wave.isSeen(vo), this.isCovered, isHeroShown)
    if (noLifeIdxs.includes(vo.idx)) {
      return
    }
    if (isRivalSlot(vo.idx)) {
      this.wave.place(unit)
      return
    }
    this.strikerSlot = vo.idx
    if (vo.idx === HERO) {
      this.entry.place(unit)
    }
    if (this.newSlots.includes(vo.idx) && !this.isCovered) {
      const timeScale = FightCtr.ins.getTimeScale(this.senceType)
      FightSpCtr.ins.playEffect(this, OWN_EFFECTS.addEffect, { aimIdx: vo.idx, timeScale, isGuaji: true })
    }
  }

  private lineIsDrawn(): void {
    this.isDrawing = false
    showBlackView(this)
    this.wave.come()
    this.upDateExploreView()
  }

  showEmyMove(): void {
    this.wave.runIn()
  }

  /** Torch and taps may attack. */
  setHandClick(): void {
    FightCtr.ins.writeIdle(BlackBoardEnum.IshandClick, true)
    FightCtr.ins.writeIdle(BlackBoardEnum.AutoIsClick, true)
  }

  private upDateExploreView(): void {
    const total = this.fight?.playerHps[1]
    if (total) {
      this.updatePlayerHp(total, false)
    }
  }

  // ---------------------------------------------------------------- the hero

  showRoleToJump(done: DoneFlag, waitGuide: boolean): void {
    this.entry.ride(done, waitGuide)
  }

  /** The hero's place. Without partners the hero stands in the middle. */
  get heroPlace(): [x: number, y: number] {
    return this.isHasTeam && this.showRoleJump !== RoleJump.JUMPS ? getIdxPos(HERO, true) : getIdxsMiddle(true)
  }

  /** Places the hero in the pose for this torch. */
  setPlayerStandName(torch: number): void {
    this.entry.hold(torch)
  }

  // ---------------------------------------------------------------- during playback

  getUnitByIdx(slot: number): PartnerUnit | null {
    return this.units.getUnitByIdx(slot)
  }

  get ownUnits(): PartnerUnit[] {
    return partnerIdx
      .filter((slot) => !isRivalSlot(slot))
      .map((slot) => this.getUnitByIdx(slot))
      .filter((unit): unit is PartnerUnit => unit !== null && !unit.isDie)
  }

  /** The unit of the own side that was placed last, usually the hero: charms start from there. */
  get striker(): PartnerUnit | null {
    return this.getUnitByIdx(this.strikerSlot)
  }

  allStand(): void {
    for (const unit of this.ownUnits) {
      unit.updateAction(ACT_TYPE.STAND, true)
    }
  }

  roundAddUnits(units: { readonly [slot: string]: AddedUnit }, done: DoneFlag, fight: FightDataVO): void {
    this.units.roundAddUnits(units, done, fight)
  }

  updateRound(round: number): void {
    this.round = round
    this.updateShenTongSkill(1)
  }

  updatePlayerHp({ cHp: hp, aHp: hp_max }: SideHp, own: boolean, _slot?: number, isTorch = false): void {
    if (!own) {
      const { round, maxRound } = this
      zq.gms.dispatchEvent('ExpGkHpUpdate', { hp, hp_max, round, maxRound, ...(isTorch && { isTorch }) })
    }
  }

  updateBlackView(shown: boolean | number = false): Node | null {
    return fadeMask(this, Boolean(shown))
  }

  // ---------------------------------------------------------------- divine powers and fairies

  updateShenTongSkill(state: number, slot?: number): void {
    this.powers.update(state, slot)
  }

  updateXianLvSkill(): void {}

  showShenTongSkillWord(word: string | number, slot: number, done?: DoneFlag): number {
    if (!this.isSimple) {
      return this.banners.showShenTongSkillWord(word, slot, done)
    }
    if (done) {
      done.value = true
    }
    return 0
  }

  showXianLvSkillWord(skill: string | number, slot: number, done?: DoneFlag): void {
    if (!this.isSimple) {
      this.banners.showXianLvSkillWord(skill, slot, done)
    } else if (done) {
      done.value = true
    }
  }

  // ---------------------------------------------------------------- covered by other pages

  setOverStateView(covered: boolean): void {
    for (const unit of this.units.all()) {
      unit.setOverState(covered)
    }
    for (const layer of LAYERS) {
      this.setShown(layer, !covered)
    }
    if (covered) {
      this.scenery.endCrossing()
    }
    this.powers.show()
  }

  override onDispose(): void {
    if (GuaJiBattleView.ins === this) {
      GuaJiBattleView.ins = null
      stages.idle = null
      this.units.clear()
      this.scenery.end()
    }
  }
}

perClient(GuaJiBattleView, 'ins')

register('GuaJiBattleView', GuaJiBattleView)
