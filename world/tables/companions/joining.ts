import { stageOn } from '../home/firstWeek'

/**
 * The finest join in the half year's later weeks, each on an evening of its own. Until then the road, the draws and the
 * shops don't have their chips. Only events give a few of them.
 */
const LATE: { readonly [id: number]: number | undefined } = {
  12200600: 74, // 瑶光
  12100600: 79, // 望舒
  12300400: 89, // 九宫阵
  12201300: 101, // 扶光
  12401200: 110, // 太极图
  12101100: 115, // 太真
  12300900: 124, // 周天阵
  12201400: 130, // 太微
  12401300: 144, // 混元塔
  12401100: 172, // 乾坤鼎
  12101000: 177, // 青女
  12400700: 179, // 星图卷
}
/** The stage that brings this companion; 0 for companions that are there from the beginning. */
export function joinsAt(id: number): number {
  const day = LATE[id]
  return day === undefined ? 0 : stageOn(day)
}

const FIRST_THING = 12_300_000
/** Matrices and treasures are found; partners, fairies and divine powers join. */
export const isThing = (id: number): boolean => id >= FIRST_THING
