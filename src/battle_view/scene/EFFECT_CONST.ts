import type { DoneFlag } from './BattleScene'

/** Codes of the effect table. */
export const EFFECT_CONST = {
  /** the node on which an effect is drawn */
  LAYER: { UNKONW: 0, PLAYER_TOP: 1, PLAYER_BOTTOM: 2, SCENE_TOP: 3, SCENE_BOTTOM: 4 },
  /** where an effect that doesn't fly stands */
  POS: {
    TARGET_FOOT: 1,
    TARGET_CENTER: 2,
    TEAM_MINE_CENTER: 11,
    TEAM_ENEMY_CENTER: 12,
    SCENE_CENTER: 13,
    AIMLIE_BEFOR: 14,
    AIM_MIDDLE: 31,
  },
  /** the unit whose size an effect takes */
  TYPE: { NONE: 0, RELEASER: 1, RECEIVER: 2 },
} as const

/** How an effect gets to its target. */
export const TRACK = {
  NONE: 0,
  TO_TARGET: 1,
  BEAM: 2,
  CHAIN: 3,
  STRETCHED: 4,
  TO_TARGET_UPRIGHT: 5,
  MASKED: 6,
} as const

/** Effects that playback itself asks for. */
export const OWN_EFFECTS = { goStrEffect: 1, dieEffectId: 2, addEffect: 3 } as const

/** An effect that is drawn as a line between two units. */
export const LINK_LINE = 1
/** Length of the link lines' drawing; it points up. */
export const LINK_LENGTH = 250

export type EffectReport = (kind?: string, node?: unknown, isLast?: boolean) => void

export interface PlayOptions {
  /** slot that releases the effect, and the slot that it is meant for */
  atkIdx?: number
  aimIdx?: number
  /** slot of the target before: chains start there */
  preAimIdx?: number
  timeScale?: number
  callBack?: EffectReport
  callThis?: unknown
  /** moments of the hits in milliseconds */
  callDelays?: readonly number[]
  endFun?: (kind: string) => void
  endThis?: unknown
  /** which of the offsets, when there is one for each hit */
  multIndex?: number
  /** layers of a stacked status */
  multLayerIndex?: number
  /** belongs to a status */
  isBuffer?: boolean
  isNorHurt?: boolean
  /** starts invisible */
  isHide?: boolean
  /** slot of the link partner */
  linkIdx?: number
  /** folder of the skeleton */
  bunt?: string
  isGuaji?: boolean
  /** on the idle scene only these sound */
  isPlay?: boolean
  /** is shown in the simplified display too */
  isNoJingMode?: boolean
  /** has reported */
  isComFrame?: boolean
  firePos?: readonly [x: number, y: number]
  isFollow?: boolean
  isBattleTop?: boolean
}

/** Status links of one kind: the slots that hang together, in the order in which they came. */
export interface LinkGroups {
  [kind: number]: number[]
}

export interface LinkInfo {
  linkType: number
  linkIdx: number | undefined
}

export type { DoneFlag }
