import { table } from '../../table'

const TOAST = [1]

/** The messages of the hatchery; "{0}" stands for the first parameter. */
const tips: { readonly [id: number]: string } = {
  900804: '月卡特权可加速孵化',
  900805: '孵化等级可提升，请先提升',
  900808: '首充加成已生效，孵化概率提升',
  900809: '灵蛋孵出{0}{1}',
}

export const hatchTips = table(
  'Tips',
  'Tips',
  Object.entries(tips).map(([id, dec]) => ({ id: Number(id), tips_type: TOAST, dec })),
)
