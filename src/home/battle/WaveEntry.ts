import { zq } from '../../app/zq'
import { BlackBoardEnum } from '../../battle/blackboard'
import { FightCtr } from '../../battle/FightCtr'
import type { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import { isRivalSlot } from '../../battle/slots'
import { type DoneFlag, RoleJump } from '../../battle_view/scene/BattleScene'
import { getBattleExtData } from '../../battle_view/scene/idleFight'
import type { PartnerUnit } from '../../battle_view/scene/PartnerUnit'
import { startEmyEnterAim, WalkIn } from '../../battle_view/scene/walkIn'
import { ExploreGkType } from '../ExploreVal'
import type { GuaJiBattleView } from './GuaJiBattleView'
import { inSeconds } from './road'
import type { Scenery } from './Scenery'

const EGG_SECONDS = { shown: 1, goesOn: 0.5 }
const DEFAULT_ENTER_MS = 500

interface Preparation {
  readonly fightId: number
  /** 0 when a fight begins, otherwise the fight goes on */
  readonly code: number
  /** a guide holds the enemies back */
  readonly waitGuide: boolean
  /** playback waits for this flag */
  readonly done: DoneFlag
}

/** Brings in the enemies of a wave: they run in, the own side walks towards them, or they lie on the ground as eggs. */
export class WaveEntry {
  /** the enemies run in when all are drawn */
  emyRun = false
  /** the last wave was lost, and the new wave is not a later one */
  isLose = false
  /** the own side is running to the next stage; the cloud has opened */
  private isGoing = false
  private isOpenMove = false
  private isOnward = false
  private isWaitGuid = false
  private preFightId = 0
  private preWave = 0
  private preStage = 0
  private gkType: number = ExploreGkType.Monster
  private code = 0
  private eggs: PartnerUnit[] = []
  private done: DoneFlag | null = null

  constructor(
    private readonly view: GuaJiBattleView,
    private readonly scenery: Scenery,
  ) {}

  /** Answers the wave's stage. */
  begin({ fightId, code, waitGuide, done }: Preparation): number {
    this.done = done
    this.code = code
    this.eggs = []
    this.isWaitGuid = waitGuide
    const stage = this.readWave(fightId)
    const isKnown = this.gkType === ExploreGkType.Egg || fightId === this.preFightId
    this.emyRun = !isKnown || this.isGoing || this.view.showRoleJump === RoleJump.JUMPS
    this.scenery.halt()
    this.isGoing = false
    this.isOpenMove = false
    this.isOnward = code === 0 && this.preStage > 0 && stage > this.preStage && !this.isLose
    this.preFightId = fightId
    this.preStage = stage
    return stage
  }

  private readWave(fightId: number): number {
    const { wave = 1, gkType = ExploreGkType.Monster, guanke = 1 } = getBattleExtData(fightId) ?? {}
    const last = FightCtr.ins.readIdle<[fightId: number, isLost: boolean]>(BlackBoardEnum.IsLoseGuaJi)
    this.gkType = gkType
    this.isLose =
      last !== undefined &&
      gkType !== ExploreGkType.Boss &&
      last[1] &&
      (Number(last[0]) === fightId || wave <= this.preWave)
    this.preWave = wave
    return Number(guanke)
  }

  /** Walks to a new stage; its enemies come into view together with the ground. */
  setOut(): void {
    const { view } = this
    const isWatched = !view.isCovered && view.showRoleJump === RoleJump.SHOWN
    if (this.isOnward && this.emyRun && !this.isWaitGuid && isWatched) {
      this.isGoing = true
      this.emyRun = false
    }
  }

  /** Lets playback go on. */
  ready(): void {
    if (this.done) {
      this.done.value = true
      this.done = null
    }
  }

  // ---------------------------------------------------------------- the enemies are drawn

  isSeen({ idx, hp }: PartnerUnitVO): boolean {
    if (hp <= 0) {
      return false
    }
    if (!isRivalSlot(idx) || this.isGoing) {
      return true
    }
    return this.isWaitGuid ? !this.emyRun : this.code !== 0 || !this.emyRun
  }

  place(enemy: PartnerUnit): void {
    if (this.code === 0 && this.gkType === ExploreGkType.Egg) {
      enemy.node.active = false
      this.eggs.push(enemy)
    }
    if (this.isGoing) {
      this.scenery.follow(enemy.node)
    }
  }

  // ---------------------------------------------------------------- the entry

  come(): void {
    const { view } = this
    if (this.code !== 0) {
      this.ready()
    } else if (this.isGoing) {
      this.walkOn()
    } else if (this.emyRun) {
      if (!this.isWaitGuid) {
        this.runIn()
      }
    } else if (this.gkType === ExploreGkType.Egg) {
      view.timers.after(inSeconds(EGG_SECONDS.shown * 1000), () => this.showEggs())
      view.timers.after(inSeconds(EGG_SECONDS.goesOn * 1000), () => this.ready())
    } else {
      view.setHandClick()
      this.ready()
    }
  }

  private showEggs(): void {
    this.view.setHandClick()
    for (const egg of this.eggs) {
      if (egg.node.isValid) {
        egg.node.active = true
      }
    }
  }

  /** Starts the run of the enemies once no guide holds them back. */
  runIn(): void {
    const { view } = this
    this.isWaitGuid = false
    if (this.isGoing && !this.isOpenMove) {
      this.walkOn()
      return
    }
    const hasEnemies = [...view.units.pUnitMap.keys()].some(isRivalSlot)
    if (!this.emyRun || !hasEnemies) {
      this.ready()
      view.setHandClick()
      return
    }
    this.emyRun = false
    startEmyEnterAim(view, this.done, WalkIn.RIVAL)
    this.done = null
    const [ms = DEFAULT_ENTER_MS] = zq.cfg.get('Explore').get('Config').tap_going_time ?? []
    view.timers.after(inSeconds(ms), () => view.setHandClick())
  }

  private walkOn(): void {
    this.isOpenMove = true
    this.scenery.walk({
      goOn: () => this.ready(),
      end: () => {
        this.isGoing = false
        this.isOpenMove = false
        this.ready()
      },
    })
  }
}
