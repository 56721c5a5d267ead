/** Names of a pack's controls. Some kinds of events have other names. */
export const MALL_PACK = {
  name: 'labName',
  limit: 'labLimit',
  awards: 'listAward',
  bubble: 'boxDiscount',
  percent: 'labDiscount',
  soldOut: 'icon_received',
} as const
export type PackParts = { readonly [Part in keyof typeof MALL_PACK]: string }

export const CYCLE_PACK: PackParts = {
  name: 'labelDesc',
  limit: 'labelNum',
  awards: 'listReward',
  bubble: 'img_qipao_02',
  percent: 'labelPercent',
  soldOut: 'icon_received6',
}
