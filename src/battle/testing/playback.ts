/*
 * Prepares fights without a picture for tests. testFights resets the stages and the presentation,
 * puts recording services in place of the real ones and returns what they note, while fightReport
 * simulates a battle and dresses its result as a report that can be played. NotedTree takes the
 * place of both playback trees, so that a test decides when a pass is over. The stages,
 * presentation and zq are shared by the process, so testFights has to run anew for each test.
 */
import { battleRows } from '../../../world/tables/battle'
import { sampleCfg, sampleFight } from '../../../world/tables/battle/sampleFight'
import { type TestTables, useTables } from '../../app/cfg/testing'
import { idleService } from '../../app/idleService'
import { type TestNet, testFacade } from '../../app/testing'
import { zq } from '../../app/zq'
import { TreeEvents } from '../../battle_view/bt/BehaviorTree'
import { Component } from '../../engine'
import { testGame } from '../../engine/testing'
import type { PlayInfos } from '../BattleInput'
import { FightCache } from '../FightCache'
import type { FightReport } from '../fightRecords'
import { runBattle } from '../runBattle'
import { type PlaybackTree, type Presentation, presentation, stages } from '../stage'

/** A playback tree that only notes its calls; `complete` ends a pass. */
export class NotedTree extends Component implements PlaybackTree {
  private readonly notes = new Map<string, unknown>()
  readonly blackboard = {
    read: (key: string) => this.notes.get(key),
    // The void drops the Map that set returns, so write answers undefined.
    write: (key: string, value: unknown) => void this.notes.set(key, value),
    delete: (key: string) => this.notes.delete(key),
  }
  readonly eventDispatcher = new TreeEvents()
  behaviorRunning = false
  restartInNextUpdate = false
  tickType = 1
  tickSeconds = 0
  onBehaviorComplete: (() => void) | null | undefined = null
  starts = 0

  /**
   * Stops without calling onBehaviorComplete, unlike complete, so a pass that was broken off isn't
   * taken for a finished one.
   */
  terminate(): void {
    this.behaviorRunning = false
  }

  behaviorRese(): void {
    this.starts++
  }

  complete(): void {
    // Cleared before the callback: a callback that starts the next pass would otherwise have its
    // running flag wiped again.
    this.behaviorRunning = false
    this.onBehaviorComplete?.()
  }
}

/**
 * Fight keeps its battle rows and gains two more tables. SkillEffect is built anew, with a client
 * row for each skill whose attack_effect holds 7, the id of the only EffectConfig row.
 */
const TABLES: TestTables = {
  ...battleRows,
  Fight: {
    ...battleRows.Fight,
    FightDisplayConfig: { Combat_Speed: { 1: 1, 2: 2 }, matrix_scale: 0.7 },
    BattleSettlementConfig: [],
  },
  SkillEffect: {
    SkillEffectClient: battleRows.Skill.SkillConfig.map(({ id }) => ({ id, attack_effect: { 101: 7 } })),
    EffectSkinConfig: [],
    EffectConfig: [{ id: 7, mc_name: 'slash' }],
  },
  Explore: {
    Torch: [
      { id: 1, damage: 4, speed: 2, effect2: 11, effect3: 12, action: ['attack', 'dan'] },
      { id: 2, damage: 3 },
      { id: 3 },
    ],
    Config: { tap: 0.5, tap_default: 1 },
  },
} as unknown as TestTables

export interface FightTest {
  net: TestNet
  /** [UI id or text, data] of every window that was asked for */
  opened: [unknown, unknown][]
  /** calls to the battle service */
  battles: unknown[][]
}

/** A game without a picture in which fights can be prepared and settled. */
export function testFights(parts: Partial<Presentation> = {}): FightTest {
  testGame()
  Object.assign(stages, { idle: null, fight: null, home: null })
  for (const name of Reflect.ownKeys(presentation)) {
    // Emptied key by key, since importers hold this very object and a new one wouldn't reach them.
    Reflect.deleteProperty(presentation, name)
  }
  // The parts come last, so a test can replace either tree as well.
  Object.assign(presentation, { idleTree: NotedTree, fightTree: NotedTree, ...parts })
  const opened: FightTest['opened'] = []
  const battles: FightTest['battles'] = []
  const note = (uiid: unknown, data: unknown) => void opened.push([uiid, data])
  const net = testFacade({
    module: idleService({ open: note, openModule: note, toast: (...words: unknown[]) => note('toast', words) }),
    battleMgr: idleService({
      isOpenFire: true,
      // Both methods note bare argument lists in one array, so an entry doesn't tell which of them
      // was called.
      battlePve: (...given: unknown[]) => battles.push(given),
      fire_change_hp: (...given: unknown[]) => battles.push(given),
    }),
    guide: idleService({ logic: idleService({ isFightQuickClick: false }) }),
  })
  zq.fightCache = new FightCache()
  useTables(TABLES)
  return { net, opened, battles }
}

const INFOS: PlayInfos = { level: 10, role_id: 7, name: '甲', teamId: 1 }

/** The report of a battle between two fights of the tables. */
export function fightReport(id: number, seed = 7, more: Partial<FightReport['playerinfos']> = {}): FightReport {
  const input = { ...sampleFight(49900001, 49900002, seed), id }
  const { report, result, endSeed } = runBattle(input, sampleCfg)
  const playerinfos = {
    ...input,
    challenge_team: { ...input.challenge_team, playinfos: INFOS },
    rival_team: { ...input.rival_team, playinfos: { ...INFOS, name: '乙' } },
    batch: 0,
    result,
    end_seed: endSeed,
    start_time: 0,
    ...more,
  }
  // The playinfos refer to the shared INFOS, so the deep copy lets a test change a report without
  // spoiling the next one.
  return structuredClone({ ...report, playerinfos })
}
