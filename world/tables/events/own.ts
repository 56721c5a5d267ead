// The prize that only one event gives: chips of a companion, or a title that lasts until the event runs again.

import type { ItemPair } from '../../../src/app/cfg/rows'
import { CHIP } from '../../../src/app/items/things'
import { fairyDesigns } from '../companions/designs/fairies'
import { matrixDesigns } from '../companions/designs/matrices'
import { powerDesigns } from '../companions/designs/powers'
import { preciousDesigns } from '../companions/preciouses'

/** for players who come every day, or draw as often as they can without jade */
const FREE = {
  101101: '青玉笛',
  201101: '夜明珠',
  201901: '两仪阵',
  202101: '三才阵',
  301901: '四象阵',
  302101: '五行阵',
  200401: '冰蚕帕',
  301001: '六合阵',
  301401: '八卦阵',
  501401: '紫檀棋',
  601701: '凤首壶',
  902601: '玲珑灯',
  1003901: '照妖镜',
  1004701: '龙纹砚',
  1104201: '七星阵',
  2804001: '清心铃',
} as const
/** for players with luck, money or jade */
const RARE = {
  100101: '云栖',
  100901: '朱绛',
  100902: '流萤',
  101501: '凌波',
  102501: '拂晓',
  105501: '素衣',
  200101: '望舒',
  200102: '织霞',
  200501: '听雪',
  200701: '青女',
  200801: '疏影',
  202201: '晴岚',
  203801: '瑶光',
  300301: '青梧',
  302901: '惊鸿',
  404801: '琼华',
  405101: '晚照',
  501601: '璇玑',
  702001: '采薇',
  1205001: '沧溟',
  1205901: '沉鱼',
  1600201: '太真',
  1603101: '扶光',
  1606001: '折柳',
  1606201: '太微',
  5305401: '霜见',
} as const
/** items of titles, for as many draws as the chips that are free */
const TITLES = { 701401: 20702045, 1002301: 20702046, 1003001: 20702047, 2503501: 20702048 } as const
type Event = keyof typeof FREE | keyof typeof RARE | keyof typeof TITLES
const all: { readonly [event in Event]: string | number } = { ...FREE, ...RARE, ...TITLES }

export const eventsWithOwn: readonly number[] = Object.keys(all).map(Number)

/** Hunts bring as many of the rarer ones in some fifty draws. */
const [MANY, FEW] = [40, 6]
const companions = [...powerDesigns, ...fairyDesigns, ...matrixDesigns, ...preciousDesigns]
const chipOf = (name: string): number => (companions.find((one) => one.name === name)?.id ?? 0) + CHIP

/** The event's own prize, and its number. */
export function ownOf(event: Event): ItemPair {
  const own = all[event]
  return typeof own === 'number' ? [own, 1] : [chipOf(own), event in FREE ? MANY : FEW]
}
