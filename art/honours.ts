// What the titles of players say.
import { hash } from './kit/svg'

/** codes whose words the game tables tell, too */
const KNOWN: Record<string, string> = {
  '60310001': '初入仙途',
  '60310002': '百战散修',
  '60310003': '一方真君',
}
const HONOURS = [
  '初入仙门',
  '剑道通玄',
  '御兽真君',
  '丹道宗师',
  '一剑霜寒',
  '逍遥散仙',
  '九天玄女',
  '斗战胜者',
  '万法归一',
  '红尘炼心',
] as const

export function honourFor(code: string): string {
  return KNOWN[code] ?? (HONOURS[hash(code) % HONOURS.length] as string)
}
