/** The kinds of changes: add, delete or update. */
import { JADE, LING_QI, PILL } from './things'

export const MsgAction = { Del: 0, Add: 1, Update: 2 } as const

export const Sex = { BOY: 1, GIRL: 2 } as const

/** Item codes of the currencies; `Velmora` is the premium one. */
export const Currency = { Velmora: JADE, LingQi: LING_QI, XianFu: 20302001, Cash: 20001098 } as const

/** `Pill` feeds partners */
export const PropItem = { Egg: 20001004, Pill: PILL } as const

/** @public */
export const PropItemEggs: readonly number[] = [20115001, 20115002, 20115003, 20115004, 20115005]

/** letters of a player's name */
export const LONGEST_NAME = 6

/** The voucher that pays for charges in the game. */
export const DadoZarAr = 20001099

/** The discount coupon for charges. */
export const ZhekouQuan = 20001098
