import type { Handler } from '../app/Handler'
import type { Component, ComponentClass, Node } from '../engine'
import type { FightDataVO } from './FightDataVO'
import type { PartnerUnitVO } from './PartnerUnitVO'

/*
 * The types of the scenes, trees and effects that present a fight. They import the fight controller, so it can't import
 * them: they enter themselves in `presentation`.
 */

export interface Hit {
  hurt: number
  /** `HURT_TYPE` */
  hurt_type?: string | number
}

/** A unit as it stands on a scene. */
export interface SceneUnit {
  readonly node: Node
  readonly vo: PartnerUnitVO | null
  isDie: boolean
  readonly action: string
  /** in its attack or in a skill */
  readonly isActAction: boolean
  readonly bodyMc: { frameEventCall: Handler | null } | null
  /** name of the animation in which it stands */
  getSand(): string
  updateAction(action?: string, loop?: boolean, force?: boolean): void
  onDateAction(action: string, loop?: boolean, force?: boolean): void
  updateHp(hit: Hit, redraw?: boolean): number
  removeAllBuffEffect(): void
}

export interface SideHp {
  /** present HP, HP at the start of the fight, and maximum HP */
  cHp: number
  sHp: number
  aHp: number
}

/** The functions that both scenes offer. */
export interface FightStage {
  readonly node: Node
  readonly isHasTeam: boolean
  /** a node of the scene by its name, such as "UnBottomLayer" */
  get(name: string): Node | null
  getUnitByIdx(slot: number): SceneUnit | null | undefined
  /** `byPlayer`: a torch or tap hit has changed it */
  updatePlayerHp(total: SideHp, own: boolean, slot?: number, byPlayer?: boolean): void
}

/** The scene of the idle battle on the home page. */
export interface IdleStage extends FightStage {
  /** covered: layers and units are hidden */
  setOverStateView(covered: boolean): void
  /** the hero stands as the torch asks for */
  setPlayerStandName(torch: number): void
}

/** The scene of every other fight. */
export interface FightSceneStage extends FightStage {
  /** the ground and the first line-ups are drawn */
  readonly isStaged: boolean
  /** leaves that fight when it shows it */
  outFightView(fightType: string, batch?: number): void
}

/** The panel of a lost wave, a child of the home page. */
export interface LostWavePanel extends Component {
  setKua(stage: number): void
  onAdded(data: { fightType: string; handler: Handler }): void
}

/** The page around the idle battle. */
export interface HomeStage {
  readonly node: Node
  /** the lost-wave panel "GuaJiLoseWin" */
  readonly losePanel: LostWavePanel | null
  /** the torch button "btnTorch" */
  readonly torchButton: Node | null
  /** nodes beside the scene whose touches count as attacks, too */
  readonly attackNodes: readonly Node[]
}

/** Where fights are shown just now. Each view puts itself here when it is there, and takes itself out when it goes. */
export const stages: { idle: IdleStage | null; fight: FightSceneStage | null; home: HomeStage | null } = {
  idle: null,
  fight: null,
  home: null,
}

export interface PlaybackBlackboard {
  read(key: string): unknown
  write(key: string, value: unknown): void
  delete(key: string): boolean
}

/** When a playback tree runs. */
export const TickType = { EVERY_FRAME: 1, FIXED_SECONDS: 2, MANUAL: 3 } as const

/** A playback tree as the controller drives it. */
export interface PlaybackTree extends Component {
  readonly blackboard: PlaybackBlackboard
  readonly behaviorRunning: boolean
  restartInNextUpdate: boolean
  /** `TickType` */
  tickType: number
  /** milliseconds between ticks */
  tickSeconds: number
  /** one slot; called when the running tree completes */
  onBehaviorComplete: (() => void) | null | undefined
  readonly eventDispatcher: {
    on(event: string, fn: () => void, target?: unknown): void
    off(event: string, fn: () => void, target?: unknown): void
    dispatchEvent(event: string): void
  }
  terminate(): void
  /** every node starts afresh */
  behaviorRese(): void
}

export interface FlyNumbers {
  /** 1 the idle scene, 2 the fight scene */
  curSceneType: number
  onUpdate(): void
  clear(): void
  /** drops the numbers of the idle scene */
  setGuaJiComState(): void
  showHurtLabel(sceneType: number, unit: SceneUnit, hit: Hit, timeScale?: number): void
}

export interface EffectOptions {
  aimIdx?: number
  timeScale?: number
  isGuaji?: boolean
  bunt?: string
  isPlay?: boolean
  isNoJingMode?: boolean
  firePos?: readonly [x: number, y: number]
  isBattleTop?: boolean
  isFollow?: boolean
  callBack?: () => void
  callThis?: unknown
}

export interface FightEffects {
  setFireNum(reset: boolean): void
  playEffect(scene: FightStage, effect: number, options: EffectOptions): unknown
  playFiredEffect(scene: FightStage, effect: number, options: EffectOptions): unknown
}

/** Classes and functions of the presentation that the fight controller needs. */
export interface Presentation {
  idleTree: ComponentClass<PlaybackTree>
  fightTree: ComponentClass<PlaybackTree>
  numbers: FlyNumbers
  effects: FightEffects
  /** loads the bouts' files ahead */
  resources: {
    newAddRes(bundle: string, path: string, owner: string, bout: number): void
    newStarLoad(owner: string): void
    newCleaClsRes(owner: string, mayComeBack?: boolean): void
  }
  moves: {
    /** the slide of a unit that has just died */
    deadSlide(unit: SceneUnit, timeScale: number): void
  }
  positions: {
    getIdxPos(slot: number, idle?: boolean): readonly [x: number, y: number]
    getIdxsMiddle(idle: boolean, own?: boolean): readonly [x: number, y: number]
  }
  /** brings the player back from it, without a word of its result */
  leave(fight: FightDataVO): void
  /** fades a dead unit out */
  deadHide(unit: SceneUnit, timeScale?: number): void
  /** attack or hit effect of a skill's client record for one of its effects */
  getSkillEffectByCid(skillClient: unknown, cid: number, attacker?: boolean): number | undefined
}

/** Filled by the presentation's `feature.ts`. */
export const presentation = {} as Presentation
