/*
 * Puts the hero of the idle battle at its place, sets its resting action, and plays its mounted
 * arrival. The arrival runs from ride through jump to arrive, and each branch that skips the
 * animation still calls arrive, which sets the done flag that playback waits for. The hero is
 * looked up again at each stage, because the tweens take time and the unit may have gone
 * meanwhile.
 */
import { GlobalVar } from '../../app/GlobalVar'
import { Handler } from '../../app/Handler'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { ACT_TYPE } from '../../battle/FightConst'
import { figurePath } from '../../battle/fightUnits'
import { roleIdxs } from '../../battle/slots'
import { type DoneFlag, RoleJump } from '../../battle_view/scene/BattleScene'
import type { PartnerUnit } from '../../battle_view/scene/PartnerUnit'
import { getIdxPos } from '../../battle_view/scene/positions'
import { Node, tween } from '../../engine'
import { uiidOf } from '../../ui/names'
import { SkeletonComponet } from '../../ui/widgets/SkeletonComponet'
import type { GuaJiBattleView } from './GuaJiBattleView'
import { inSeconds } from './road'

const HERO = roleIdxs[0] as number
const TORCHES = 'ExploreTorchWin'
const RIDE_FROM = 500
const RIDE_MS = 300
const JUMP_MS = 300

/** The hero of the idle battle: the place, the entry, and the view that a tap on the hero opens. */
export class HeroEntry {
  constructor(private readonly view: GuaJiBattleView) {}

  private get hero(): PartnerUnit | null {
    return this.view.getUnitByIdx(HERO)
  }

  place(unit: PartnerUnit): void {
    const [x, y] = this.view.heroPlace
    unit.reseIdxPos()
    unit.setPosition(x, y)
    if (TORCHES in UIID && this.view.showRoleJump !== RoleJump.NONE) {
      unit.clickListener = Handler.create(this, () => {
        zq.guide.onClickGuideComp(unit.node)
        zq.module.open(uiidOf(TORCHES))
      })
    }
    this.view.registerGuide('GuaJiBattleView.RoleUnit', unit.node)
  }

  hold(torch: number): void {
    const { hero } = this
    if (!hero?.vo) {
      return
    }
    const { isHasTeam } = this.view
    if (GlobalVar.notUseEgg) {
      hero.setSand(isHasTeam ? ACT_TYPE.STAND2 : ACT_TYPE.STAND)
    } else {
      // With a team, torch 3 gives the Dan name followed by 3, while torch 0 falls back to 1.
      hero.setSand(isHasTeam ? `${ACT_TYPE.Dan}${torch || 1}` : ACT_TYPE.Dan)
    }
    if (!hero.isActAction) {
      hero.updateAction(ACT_TYPE.STAND, true)
    }
  }

  /** The first partners have joined: the hero makes room for them and rides to a place of his own. */
  ride(done: DoneFlag, waitGuide: boolean): void {
    const { view, hero } = this
    const layer = view.get('UnitLayer')
    const mount = hero?.vo?.rideId
    // Set before the early return, so a skipped ride also counts as shown; WaveEntry.setOut walks
    // on only in that state.
    view.showRoleJump = RoleJump.SHOWN
    this.hold(models.ExploreModel.torchID)
    if (!hero || !layer || !mount || view.isCovered) {
      this.arrive(done, waitGuide)
      return
    }
    const [x, y] = getIdxPos(HERO, true)
    const ride = layer.addChild(new Node('gjride'))
    const body = ride.addComponent(SkeletonComponet)
    body.loadAndPlay(figurePath(mount), ACT_TYPE.STAND, true)
    ride.setScale([6, 7, 8].includes(hero.dir) ? -1 : 1, 1)
    // Starts 500 to the left: for x = 120 the mount moves from -380 to 120. At time scale 2 the
    // 300 ms become 0.15 s.
    ride.setPosition(x - RIDE_FROM, y)
    tween(ride)
      .to(inSeconds(RIDE_MS), { x, y })
      .call(() => this.jump(ride, done, waitGuide))
      .start()
  }

  private jump(ride: Node, done: DoneFlag, waitGuide: boolean): void {
    const { hero } = this
    const [x, y] = getIdxPos(HERO, true)
    // The mount is a node of its own, so it has to be destroyed here too, or it would stay in the
    // layer.
    if (!hero) {
      ride.destroy()
      this.arrive(done, waitGuide)
      return
    }
    hero.onDateAction(ACT_TYPE.jump, false, true)
    tween(hero.node)
      .to(inSeconds(JUMP_MS), { x, y })
      .call(() => {
        ride.destroy()
        this.arrive(done, waitGuide)
      })
      .start()
  }

  private arrive(done: DoneFlag, waitGuide: boolean): void {
    const { hero, view } = this
    if (hero) {
      hero.hasTeam = true
      hero.reseIdxPos()
      // Sets the final position outright, so an entry without animation ends where the jump would
      // have ended.
      hero.setPosition(...getIdxPos(HERO, true))
      hero.setIsShowRide(true)
      hero.addTipCom()
    }
    if (view.wave.emyRun && !waitGuide) {
      view.showEmyMove()
    }
    done.value = true
  }
}
