import { table } from '../../table'

const TOAST = [1]

/** The refusals on screens of fairies and matrices. */
const tips: { readonly [id: number]: string } = {
  901201: '{0}的碎片不足',
  901206: '尚未拥有',
  901207: '主角突破至{0}后开启',
  901209: '尚未结识这位仙侣',
  901210: '尚未培养，无需重置',
  901211: '尚未习得此阵',
  901212: '暂无可提升的天赋',
}

export const companionTipTables = [
  table(
    'Tips',
    'Tips',
    Object.entries(tips).map(([id, dec]) => ({ id: Number(id), tips_type: TOAST, dec })),
  ),
]
