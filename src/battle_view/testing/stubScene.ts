/*
 * Lets playback run in tests without real drawing. `prepareFight` builds units from the fight's
 * data, playback then finds them by slot, and timers in the units take the place of animations.
 * The scene sets the flags it is handed at once, and keeps rounds, prepared codes and darkness for
 * tests to read. `reportOf` supplies the input: it runs a battle between two sample fights and
 * packs the outcome as a report.
 */
import { sampleCfg, sampleFight } from '../../../world/tables/battle/sampleFight'
import type { FightDataVO } from '../../battle/FightDataVO'
import type { FightReport } from '../../battle/fightRecords'
import { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import type { AddedUnit } from '../../battle/report/BattleRecord'
import { runBattle } from '../../battle/runBattle'
import { isRivalSlot } from '../../battle/slots'
import type { SideHp } from '../../battle/stage'
import { game, Node } from '../../engine'
import { type BattleScene, type DoneFlag, RoleJump, SceneKind } from '../scene/BattleScene'
import { PartnerUnit } from '../scene/PartnerUnit'
import { getIdxPos } from '../scene/positions'

/** A unit whose animations strike after 0.1 s and last 0.25 s. */
class StubUnit extends PartnerUnit {
  /**
   * Number of the latest action. A timer remembers the number it was started under, and does
   * nothing once a newer action has begun.
   */
  private turn = 0

  /**
   * These overrides are empty so that no views or tips are built for a unit.
   */
  override addUiView(): void {}
  override addTipCom(): void {}
  override updateFileName(): void {}

  override onDateAction(
    action: string,
    loop?: boolean,
    force?: boolean,
    frameDone?: DoneFlag | null,
    completeDone?: DoneFlag | null,
  ): void {
    // The base class still gets both flags; below, only `frameDone` is set by a timer.
    super.onDateAction(action, loop, force, frameDone, completeDone)
    const turn = ++this.turn
    // Delays shrink with the time scale: at 2, the strike comes after 0.05 s and the end after
    // 0.125 s.
    const inTime = (run: () => void, seconds: number) =>
      this.scheduleOnce(() => turn === this.turn && run(), seconds / this.timeScale)
    inTime(() => {
      if (frameDone) {
        frameDone.value = true
      }
    }, 0.1)
    // Reports the end of the animation, which no real animation does here.
    inTime(() => this.PlayCompelet(action), 0.25)
  }
}

/** Either scene, as far as playback sees it. */
export class StubScene implements BattleScene {
  readonly isStaged = true
  readonly node = game.root.addChild(new Node('scene'))
  readonly units = new Map<number, StubUnit>()
  readonly rounds: number[] = []
  fightType = ''
  isHasTeam = false
  showRoleJump: number = RoleJump.SHOWN
  isJump = false
  isDark = false
  prepared: number[] = []
  private readonly layers = new Map<string, Node>()

  constructor(
    readonly senceType: SceneKind,
    private readonly fightOf: (type: string) => FightDataVO | undefined,
  ) {}

  get(name: string): Node {
    // A layer is created when it is first asked for; later calls with the same name get the same
    // node.
    const layer = this.layers.get(name) ?? this.node.addChild(new Node(name))
    this.layers.set(name, layer)
    return layer
  }

  getUnitByIdx(slot: number): PartnerUnit | null {
    return this.units.get(slot) ?? null
  }

  prepareFight(fightType: string, code: number, done: DoneFlag): void {
    this.fightType = fightType
    this.prepared.push(code)
    const fight = this.fightOf(fightType)
    // Nodes of the previous fight are destroyed before the map is cleared, because the map is what
    // leads to them.
    for (const unit of this.units.values()) {
      unit.node.destroy()
    }
    this.units.clear()
    // If both maps have the same key, the entry of `matrixMap` wins.
    const support = { ...fight?.xianLv, ...fight?.matrixMap }
    // The maps may hold other values too; only instances of `PartnerUnitVO` become units. An
    // unknown fight leaves the scene empty.
    for (const vo of [...Object.values(fight?.unitsInfo ?? {}), ...Object.values(support)]) {
      if (vo instanceof PartnerUnitVO) {
        this.add(vo)
      }
    }
    // Set before the call returns, so playback has nothing to wait for.
    done.value = true
  }

  add(vo: PartnerUnitVO): void {
    const idle = this.senceType === SceneKind.IDLE
    const unit = this.node.addChild(new Node(`unit${vo.idx}`)).addComponent(StubUnit)
    unit.initNode()
    unit.initVo(vo, idle)
    unit.setPosition(...getIdxPos(vo.idx, idle))
    this.units.set(vo.idx, unit)
  }

  roundAddUnits(_units: { readonly [slot: string]: AddedUnit }, done: DoneFlag): void {
    done.value = true
  }

  showEmyMove(): void {}

  updateRound(round: number): void {
    this.rounds.push(round)
  }

  updateBlackView(shown: boolean | number = false): Node | null {
    // A number counts as dark unless it is 0.
    this.isDark = Boolean(shown)
    return null
  }

  showShenTongSkillWord(_word: unknown, _slot: number, done?: DoneFlag): number {
    if (done) {
      done.value = true
    }
    return 0
  }

  showXianLvSkillWord(_word: unknown, _slot: number, done?: DoneFlag): void {
    if (done) {
      done.value = true
    }
  }

  updateShenTongSkill(): void {}
  updateXianLvSkill(): void {}
  updatePlayerHp(_total: SideHp, _own: boolean): void {}
  endBattle(): void {}
  outFightView(): void {}
  setOverStateView(): void {}
  setPlayerStandName(): void {}

  /** HP as it is shown, by slot. */
  get hps(): { [slot: string]: number } {
    // A unit without a `vo` is listed with 0 HP.
    return Object.fromEntries([...this.units].map(([slot, { vo }]) => [slot, vo?.hp ?? 0]))
  }

  /** Slots of units that are drawn dead although they live, or the other way round. */
  get wrongLives(): number[] {
    // `<=` binds tighter than `!==`, so `isDie` is compared with "HP is 0 or less": a unit with 0
    // HP and `isDie` false is listed. Support units are left out.
    return [...this.units.values()]
      .filter(({ vo, isDie }) => vo && !vo.isXianLv && !vo.isMatrix && isDie !== vo.hp <= 0)
      .map(({ vo }) => vo?.idx ?? 0)
  }
}

const INFOS = { level: 10, role_id: 7, name: '甲', teamId: 1 }

/** The report of two fights of the tables against each other, under a fight id of its own. */
export function reportOf(own: number, rival: number, seed: number, id = rival, batch = 0): FightReport {
  // `id` comes after the spread so that it replaces the id of the sample fight.
  const input = { ...sampleFight(own, rival, seed), id }
  const { report, result, endSeed } = runBattle(input, sampleCfg)
  const playerinfos = {
    ...input,
    challenge_team: { ...input.challenge_team, playinfos: INFOS },
    rival_team: { ...input.rival_team, playinfos: { ...INFOS, name: '乙' } },
    batch,
    result,
    end_seed: endSeed,
    start_time: 0,
  }
  // The deep copy keeps later changes to the report away from objects that the battle or `INFOS`
  // still hold.
  return structuredClone({ ...report, playerinfos }) as FightReport
}

/**
 * The last two digits must be at most 6. Slot 7 fails at once; 103 leaves 3 and then has to be a
 * rival slot.
 */
export const isFighter = (slot: string | number): boolean =>
  Number(slot) % 100 <= 6 && (isRivalSlot(Number(slot)) || Number(slot) <= 6)
