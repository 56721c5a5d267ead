import type { FightDataVO } from '../../battle/FightDataVO'
import type { AddedUnit } from '../../battle/report/BattleRecord'
import type { FightStage } from '../../battle/stage'
import type { Node } from '../../engine'
import type { PartnerUnit } from './PartnerUnit'

/** Set to true when an animation has ended. */
export interface DoneFlag {
  value: boolean
}

/** Kinds of scenes, as playback numbers them. */
export const SceneKind = { IDLE: 1, FIGHT: 2 } as const
export type SceneKind = (typeof SceneKind)[keyof typeof SceneKind]

/** Whether the hero rides in, see the idle scene. */
export const RoleJump = { UNDECIDED: -1, NONE: 0, JUMPS: 1, SHOWN: 2 } as const

/** The functions that the fight scene and the idle scene offer to playback, units, effects and floating numbers. */
export interface BattleScene extends FightStage {
  readonly node: Node
  readonly senceType: SceneKind
  readonly fightType: string
  isHasTeam: boolean
  /** `RoleJump` */
  showRoleJump: number
  /** a node of the scene by its name: "WordLayer", "UnTopLayer", "UnBottomLayer", "GShake" */
  get(name: string): Node | null
  getUnitByIdx(slot: number): PartnerUnit | null
  /** Sets the scene up for the current batch; `waitGuide` holds the rival side back. */
  prepareFight(fightType: string, preCode: number, done: DoneFlag, waitGuide?: boolean): void
  /** Shows the rival side that a guide has held back. */
  showEmyMove(): void
  updateRound(round: number): void
  /** Draws units that join in the middle of a fight. */
  roundAddUnits(units: { readonly [slot: string]: AddedUnit }, done: DoneFlag, fight: FightDataVO): void
  /** Fades the mask between acting units and others; gives the mask. */
  updateBlackView(show?: boolean | number): Node | null
  /** Answers how many seconds the banner takes. */
  showShenTongSkillWord(word: string | number, slot: number, done?: DoneFlag): number
  showXianLvSkillWord(word: string | number, slot: number, done?: DoneFlag): void
  /** 0 energy, 1 the round goes on, 2 the skill is used, 3 it is over */
  updateShenTongSkill(state: number, slot?: number): void
  updateXianLvSkill(state: number, slot: number, skill?: number): void
}

export const isIdle = (scene: Pick<BattleScene, 'senceType'> | null | undefined): boolean =>
  scene?.senceType === SceneKind.IDLE
