import { plannedDay } from '../plan'

/** The first realm has one stage to climb, the last none; all others have three. Before the next one a narrow pass waits. */
export const REALMS = [
  '凡胎',
  '炼气',
  '筑基',
  '开光',
  '融合',
  '灵寂',
  '金丹',
  '元婴',
  '出窍',
  '分神',
  '合体',
  '洞虚',
  '渡劫',
  '大乘',
  '人仙',
  '地仙',
  '天仙',
  '真仙',
  '玄仙',
  '金仙',
  '太乙',
  '大罗',
  '仙君',
  '仙王',
  '仙帝',
  '道君',
  '道祖',
  '混元',
  '太初',
  '无极',
  '归真',
] as const

/** stages of all realms */
export const LAST_REALM_STAGE = 118
export const firstStageOf = (realm: number): number => (realm === 0 ? 0 : realm * 4 - 2)
/** The planned day on which a player enters the realm. */
export const dayOfRealm = (realm: number): number => plannedDay('realm', firstStageOf(realm) / LAST_REALM_STAGE)
