// Words of the players' titles.
import { hash } from './kit/svg'
import { nameOfThing } from './named'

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
  return nameOfThing(code) ?? (HONOURS[hash(code) % HONOURS.length] as string)
}
