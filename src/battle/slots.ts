/*
 * Field-wide slots: the own side below `RIVAL`, the rival side so much above it. 1 to 5 are partners, 6 the hero, 11 to 15
 * divine powers, 21 to 23 fairies, 31 to 33 matrices.
 */

/** the difference between a slot of the own side and the same slot of the rival side */
export const RIVAL = 100

const bothSides = (...own: number[]): readonly number[] => [...own, ...own.map((slot) => slot + RIVAL)]

/** units that fight */
export const partnerIdx = bothSides(1, 2, 3, 4, 5, 6)
/** without the heroes */
export const nPartners = bothSides(1, 2, 3, 4, 5)
export const roleIdxs = bothSides(6)
export const leftShenTongIdx: readonly number[] = [11, 12, 13, 14, 15]
export const shenTongIdx = bothSides(...leftShenTongIdx)
/** divine powers whose skills are passive */
export const shenTongPassive = bothSides(14, 15)
export const xianLvIdx = bothSides(21, 22, 23)
export const xianLvZhuIdx = bothSides(21)
export const matrix = bothSides(31, 32, 33)
/** every matrix of a side is drawn there */
export const matrixZhuIdx = bothSides(31)
/** Those beside the main one never have a turn of their own, and few ever are seen. */
export const isAssistantMatrix = (slot: number): boolean => matrix.includes(slot) && !matrixZhuIdx.includes(slot)
/** without HP */
export const noLifeIdxs: readonly number[] = [...xianLvIdx, ...matrix]

export const isRivalSlot = (slot: number): boolean => slot > RIVAL
