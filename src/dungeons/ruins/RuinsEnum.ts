export const RuinsEnum = {
  /** kinds of events at a lattice */
  EventType: { Unknow: 0, Common: 1, Elite: 2, Boss: 3, Assist: 4, Recover: 5, Revive: 6, Trader: 7 },
  /** lattices that the player has passed by are destroyed; undecided are those that can be reached next */
  ItemState: { Unreachable: 0, Undecided: 1, Current: 2, Passed: 3, Destroyed: 4 },
} as const

const { Common, Elite, Boss } = RuinsEnum.EventType
export const isFight = (event: number): boolean => event === Common || event === Elite || event === Boss

export const RuinsKeys = { lastResetTime: 1, lastLevel: 2, FunctionCheck: 3 } as const

/** The key of a trader's goods is this number, plus the lattice, plus the slot. */
const GOODS = 200_000
const SLOTS = 10
export const goodsKey = (lattice: number, slot: number): number => GOODS + lattice * SLOTS + slot
export const traderOf = (key: number): number => Math.floor((key - GOODS) / SLOTS)
