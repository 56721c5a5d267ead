import type { ImageRow } from '../../../src/app/cfg/rows'
import { table, tablesOf } from '../../table'

const look = (id: number, name: string, quality: number): ImageRow => ({ id, name, quality, image: id })
/** the first of a list belongs to everybody */
const first = ([own, ...others]: ImageRow[], count = 1): ImageRow[] =>
  own ? [{ ...own, unlock: 1 }, ...(count > 1 ? first(others, count - 1) : others)] : []
/** skins leave room between their codes: each has a figure for each sex */
const named = (first: number, names: readonly string[], step = 1): ImageRow[] =>
  names.map((name, at) => look(first + at * step, name, Math.min(5, 2 + at)))

const SURNAMES = '顾 苏 沈 叶 萧 慕容 上官 司徒 白 楚 云 洛 温 谢 陆 江'.split(' ')
const GIVEN_NAMES = '长风 清璃 若尘 晚晴 无涯 凌霄 月白 听雪 怀瑾 星河 归尘 问渠 南烛 扶光 青岚 照夜'.split(' ')

/** Looks that every new hero owns, and names to draw from. */
export const lookTables = [
  table('Image', 'Head', first(named(60010001, ['少侠', '灵女', '剑仙', '药师']), 2)),
  table('Image', 'HeadFrame', first(named(60210001, ['青竹框', '流云框', '金乌框']))),
  table('Image', 'RoleSkin', first(named(60110010, ['青衫', '素衣', '云纹道袍', '霜雪羽衣'], 10))),
  table('Image', 'Title', named(60310001, ['初入仙途', '百战散修', '一方真君'])),
  table('Image', 'Bubble', first(named(60610001, ['素笺', '流云笺']))),
  table('Image', 'MountSkin', named(60410001, ['青牛', '白鹿', '踏云麒麟'])),
  table('Image', 'BackDecoration', named(60710001, ['葫芦', '剑匣', '凤羽'])),
  table('Image', 'ExploreMap', first(named(60810001, ['山门', '竹海']))),
  table('Image', 'FarmMap', first(named(60910001, ['茅庐', '云台']))),
  table('Image', 'CallingCard', first(named(62010001, ['云水', '松鹤']))),
  ...tablesOf({
    Image: {
      RoleName: SURNAMES.map((surname, at) => ({ id: at + 1, surname, name: GIVEN_NAMES[at] })),
      Config: { gender: [20001002, 100] },
    },
  }),
]
