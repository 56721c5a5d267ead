import { getFightCfg } from '../app/cfg/fights'
import type { FightRow } from '../app/cfg/rows'
import { zq } from '../app/zq'
import { Component, type ComponentClass, game } from '../engine'
import { storage } from '../framework'
import { battleDebug } from './battleLog'
import { BlackBoardEnum, type BlackBoardKey } from './blackboard'
import type { FightDataVO } from './FightDataVO'
import { type BattleCmdKey, BattleCmdType, type CommandTable, type FightCommand, FightCommands } from './fightCommands'
import { gJBattleType } from './fightTypes'
import { type PlaybackTree, presentation, stages } from './stage'

const SPEED_KEY = 'FIGHTSPEED_VALUE'
export const SCENE = { IDLE: 1, FIGHT: 2 } as const

/** Playback waits and gaps are measured with it, in milliseconds. */
export const totalTime = (): number => game.clock.now()

/** Keeps the playback trees, the commands of every fight, and the speed at which fights are shown. */
export class FightHost extends Component {
  /** a fight on the fight scene is being played */
  battleing = false
  /** HP of the own units after the last won idle wave, by slot */
  gjLeftUnitHps: { [slot: string]: number } = {}
  /** when the current idle fight was started */
  guaJiShowLoseTime = 0
  /** the home page is covered by the power-saving screen */
  guaJiIsOver = false

  /** The reason for which the idle battle waits, since when, and when that was last logged. */
  guideTime: number | null = null
  showGuidTime = 0
  showType: 1 | 2 = 1

  protected _timeScale = 1
  protected _gTimeScale = 1.2
  /** taps that wait to become attacks */
  protected _collectHandNum: (readonly [x: number, y: number])[] = []

  private readonly commands = new FightCommands()
  private _speed = 1
  private _guaJiBattleTree: PlaybackTree | null = null
  private _playFightTree: PlaybackTree | null = null

  protected readSpeed(): void {
    this.speed = Number(storage.get(SPEED_KEY, '1')) || 1
  }

  // ---------------------------------------------------------------- commands

  get curGuaJiId(): number {
    return this.commands.curGuaJiId
  }

  get guaJIData(): CommandTable | undefined {
    return this.commands.guaJIData
  }

  setPbCmd(fightId: number | string, table: CommandTable): void {
    this.commands.setPbCmd(fightId, table)
  }

  updatePbCmd(fightId: number | string, part: CommandTable): void {
    this.commands.updatePbCmd(fightId, part)
  }

  getPbCmdItem(fightId: number | string, key: BattleCmdKey): FightCommand | undefined | null {
    return this.commands.getPbCmdItem(fightId, key)
  }

  delePbCmdItem(fightId: number | string, key?: BattleCmdKey): void {
    this.commands.delePbCmdItem(fightId, key)
  }

  /** The very table that the fight was started with. */
  commandsOf(fightId: number | string): CommandTable | undefined {
    return this.commands.tableOf(fightId)
  }

  protected extData(fightId: number | string) {
    return this.getPbCmdItem(fightId, BattleCmdType.ExtData)?.res
  }

  fightCfg(fightId: number): FightRow | null {
    return getFightCfg(fightId)
  }

  /** The fight of the type's current batch. */
  protected fightOf(fightType: string): FightDataVO | undefined {
    return zq.fightCache.getFightCache(fightType)
  }

  // ---------------------------------------------------------------- speed

  get speed(): number {
    return this._speed
  }

  set speed(step: number) {
    if (step !== this._speed) {
      this._speed = step
      this._timeScale = this.combatSpeed(step)
      storage.set(SPEED_KEY, String(step))
    }
  }

  protected combatSpeed(step: number): number {
    return zq.cfg.get('Fight')?.get('FightDisplayConfig')?.Combat_Speed?.[step] ?? 1
  }

  get timeScale(): number {
    return this._timeScale
  }

  /** @public */
  get gTimeScale(): number {
    return this._gTimeScale
  }

  getTimeScale(sceneType: number = SCENE.FIGHT): number {
    return sceneType === SCENE.FIGHT
      ? battleDebug.battletimeScale || this._timeScale
      : battleDebug.guajibattletimeScale || this._gTimeScale
  }

  // ---------------------------------------------------------------- trees

  get guaJiBattleTree(): PlaybackTree | null {
    this._guaJiBattleTree ??= this.makeTree(presentation.idleTree)
    return this._guaJiBattleTree
  }

  get playFightTree(): PlaybackTree | null {
    this._playFightTree ??= this.makeTree(presentation.fightTree)
    return this._playFightTree
  }

  private makeTree(tree: ComponentClass<PlaybackTree> | undefined): PlaybackTree | null {
    if (!tree) {
      return null
    }
    const made = this.node.addComponent(tree)
    made.blackboard.write(BlackBoardEnum.IsView, true)
    return made
  }

  get fighting(): boolean {
    return Boolean(this.guaJiBattleTree?.behaviorRunning || this.playFightTree?.behaviorRunning)
  }

  readIdle<T>(key: BlackBoardKey): T | undefined {
    return this.guaJiBattleTree?.blackboard.read(key) as T | undefined
  }

  writeIdle(key: BlackBoardKey, value: unknown): void {
    this.guaJiBattleTree?.blackboard.write(key, value)
  }

  deleteIdle(key: BlackBoardKey): void {
    this.guaJiBattleTree?.blackboard.delete(key)
  }

  /** Neither torch nor taps attack until the next enemies stand ready. */
  stopAttacks(): void {
    this.writeIdle(BlackBoardEnum.IshandClick, false)
    this.writeIdle(BlackBoardEnum.AutoIsClick, false)
  }

  /** Plays the current bout of the type from the tree's first node. */
  onPrepareFight(fightType: string): void {
    const idle = gJBattleType.includes(fightType)
    const tree = idle ? this.guaJiBattleTree : this.playFightTree
    if (idle) {
      this._collectHandNum = []
    } else {
      this.battleing = true
      if (presentation.numbers) {
        presentation.numbers.curSceneType = SCENE.FIGHT
      }
    }
    if (!tree) {
      return
    }
    tree.restartInNextUpdate = true
    if (tree.behaviorRunning) {
      tree.onBehaviorComplete = () => {
        tree.onBehaviorComplete = null
        this.onPrepareFight(fightType)
      }
      tree.terminate()
      return
    }
    tree.blackboard.write(BlackBoardEnum.FightType, fightType)
    tree.behaviorRese()
  }

  protected stopFightTree(): void {
    const tree = this.playFightTree
    if (tree) {
      tree.onBehaviorComplete = null
      if (tree.behaviorRunning) {
        tree.terminate()
      }
    }
  }

  /** Nothing more of the fight is shown, and it has no end. */
  stopPlaying(): void {
    this.battleing = false
    this.stopFightTree()
  }

  /** The player has left the fight. */
  onSplitFight(fightType: string, batch: number): void {
    this.stopPlaying()
    stages.fight?.outFightView(fightType, batch)
  }

  onClearFight(): void {
    presentation.numbers?.clear()
  }
}
