import { table } from '../../table'

/** What windows about players say. */
const TIPS: { readonly [id: number]: string } = {
  901022: '不可冒犯自己的尊主',
  901026: '已隐藏贵宾标识，可在设置中展示',
  901027: '对方隐藏了贵宾标识',
}

export const tipTables = [
  table(
    'Tips',
    'Tips',
    Object.entries(TIPS).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })),
  ),
]
