/** folder of the board's pictures */
export const image = 'minigame@parking/image'
/** width and height of a cell in pixels */
export const gridPixel = 14
/** one frame, in milliseconds */
export const duration = 1000 / 60

// ---------------------------------------------------------------- the board's look and feel

/**
 * degrees that a pushed car leans at most
 * @public
 */
export const rotation = 10
/** pixels between the yard and the road around it */
export const boder = 7
/** cells that a finger must move along a car */
export const slide_distance = 1.5
/** width of the road around the yard */
export const path_size = 70
export const border_size = 3
/** solved levels after which the player may leave, and after which the game ends */
export const min_pass_level = 5
export const max_pass_level = 10

/** @public */
export const Color = { Green: 0x16e601, RED: 0xff0000 } as const

// ---------------------------------------------------------------- kinds

/** the heading of a thing, or the direction of a move; y grows towards S */
export const eDir = { E: 0, S: 1, W: 2, N: 3 } as const
export type eDir = (typeof eDir)[keyof typeof eDir]

export const eThingType = { CAR: 2, BARRIER: 3, ORGAN: 4 } as const
export type eThingType = (typeof eThingType)[keyof typeof eThingType]

/** whether a car can move in a direction, and whether it drives forward or backward */
export const gThingStatus = { STATIC: 0, MOVE_FORWARD: 1, MOVE_BACKWARD: 2 } as const
export type gThingStatus = (typeof gThingStatus)[keyof typeof gThingStatus]

// ---------------------------------------------------------------- keys and events for a level editor

/** @public */
export const KbKey = {
  SPACE: 32,
  W: 87,
  A: 65,
  D: 68,
  S: 83,
  V: 86,
  DELETE: 8,
  LEFT: 37,
  UP: 38,
  RIGHT: 39,
  DOWN: 40,
} as const

/** @public */
export const CustomEvent = {
  KEYBOARD_DOWN: 'KEYBOARD_DOWN',
  COPY_EDIT_THING: 'COPY_EDIT_THING',
  RES_INITIATIVE: 'PARKING_RES_INITIATIVE',
  RES_GAME_OVER: 'PARKING_RES_GAME_OVER',
  EMI_LOAD_COMPLETE: 'PARKING_LOAD_COMPELETE',
  EMI_GAME_OVER: 'PARKING_EMI_GAME_OVER',
} as const
