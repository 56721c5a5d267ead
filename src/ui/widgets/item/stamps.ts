// Small marks on items: the player's amount, the content of a box, how long a look lasts.

import { getCodeType } from '../../../app/cfg/kinds'
import { SystemType } from '../../../app/items/GameEnum'
import { models } from '../../../app/registry'
import { DAY } from '../../../app/spans'
import { DateUtils } from '../../../app/utils/DateUtils'
import type { BaseItem, ItemVo } from './BaseItem'

const { PartnerChip, BeautyChip, FairyChip, MatrixChip, PartnerSkin, Image, Rider, BackDecoration } = SystemType
const CHIPS = new Set<number>([PartnerChip, BeautyChip, FairyChip, MatrixChip, PartnerSkin])
const LOOKS = new Set<number>([Image, Rider, BackDecoration])
/** a box with a mark of its own */
const MARKED_BOX = 20312003

/** full stars, or not unlocked yet */
export function showState(cell: BaseItem, vo: ItemVo): void {
  const kind = getCodeType(vo.code, false)
  const image = vo.cfg?.image
  const hasState = CHIPS.has(kind) || (kind === SystemType.Appearance && LOOKS.has(getCodeType(image ?? 0)))
  if (!hasState || !cell.hasRoomFor('flag') || cell.partNode('imgState') === null) {
    return
  }
  const owned = vo.getMappingVO?.()
  const stamp = owned ? (owned.getStarCfg?.(1) ? '' : 'yimanxing') : 'weijiesuo'
  cell.face.show('imgState', stamp !== '')
  if (stamp !== '') {
    cell.face.image('imgState', `common1_zh#img_${stamp}`)
  }
}

/** marks boxes whose content can be chosen, or is random */
export function showRandomTag(cell: BaseItem, vo: ItemVo): void {
  const kind = getCodeType(vo.code, false)
  const tag = kind === SystemType.ChooseBox ? 'gift_zx' : kind === SystemType.RandomBox ? 'gift_sj' : ''
  const isPlain = vo.cfg?.badge === 1
  if (tag !== '' && !isPlain && cell.hasRoomFor('flag')) {
    cell.marks.show('imgBox', true, `common1_zh#${tag}`)
  }
  cell.marks.show('imgCuXi', vo.code === MARKED_BOX && cell.hasRoomFor('flag'))
}

/** by the first five digits of the item */
const TIMED: { readonly [start: string]: 'Skin' | 'Title' | 'HeadFrame' | undefined } = {
  20701: 'Skin',
  20702: 'Title',
  20705: 'HeadFrame',
}

export function showTimeTag(cell: BaseItem, vo: ItemVo): void {
  const look = TIMED[String(vo.code).slice(0, 5)]
  const row = look && models.RoleModel[`get${look}CfgByItemId`](vo.code)
  if (!look || !row?.day || cell.options.hideTime || !cell.hasRoomFor('flag')) {
    return
  }
  const { send_time } = cell.options
  const left = send_time ? models.RoleModel[`get${look}LeftTime`](row.id, send_time) : row.day * DAY
  if (left > 0) {
    cell.marks.showTime(DateUtils.briefly(left), '#8AFF92')
  } else {
    cell.marks.showTime(cell.localized('role.yiguoqi'), '#C8C8C8')
  }
}
