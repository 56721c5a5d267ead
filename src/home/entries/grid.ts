/**
 * The icons of the home page stand in columns at both edges of the screen, in the same rows; the middle stays free for the
 * battle.
 */

/** size of an icon with its name and the time left */
export const CELL = { width: 88, height: 106 } as const
/** size of the disc under each picture, and of the picture */
export const DISC = 64
export const PICTURE = 46
/** effects are drawn for a larger disc */
export const GLOW = DISC / 76
export const EDGE = 8
/** room between both columns */
export const MIDDLE = { left: EDGE + CELL.width + 8, right: EDGE + CELL.width + 8 } as const
/** height of the panel with the stage */
export const STAGE = 68
/** height above the lower bar at which quests, and the icons below them, begin */
export const SHELF = 312

/** width of the drawer's tab, at the left edge above the shelf */
export const TAB = 48

/** Distance of a row from the upper bar. */
export const rowAt = (row: number): number => EDGE + row * CELL.height
