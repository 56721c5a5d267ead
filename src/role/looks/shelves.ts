import { AttributesVO } from '../../app/attributes/AttributesVO'
import type { AttrLine } from '../../app/attributes/attrLine'
import type { CfgTable } from '../../app/cfg/CfgTable'
import type { ImageRow } from '../../app/cfg/rows'
import { SystemType } from '../../app/items/GameEnum'
import { models, type Words } from '../../app/registry'
import { zq } from '../../app/zq'
import { storage } from '../../framework/storage'
import type { LookVO } from '../LookVO'
import { RoleModel } from '../RoleModel'
import { RoleVal } from '../RoleVal'
import { LookMark, NEW_LOOKS } from '../roleBadges'

const { Red } = RoleVal
/** the kind of a changed field of the hero that wears a look */
const WORN_LOOK = 2

type LookTable =
  | 'RoleSkin'
  | 'MountSkin'
  | 'BackDecoration'
  | 'ExploreMap'
  | 'FarmMap'
  | 'Head'
  | 'HeadFrame'
  | 'Title'
  | 'Bubble'
  | 'CallingCard'

/** One kind of looks: its rows, the look in use, and the request for another one. */
export interface Shelf {
  readonly kind: number
  readonly table: LookTable
  readonly text: keyof Words
  readonly red: number
  /** lit while one of them can gain a star */
  readonly starRed?: number
  readonly worn: () => number
  readonly wear: (code: number) => void
  /** the hero's own ones, which gain stars */
  readonly own?: (code: number) => LookVO | null
  readonly total?: () => AttributesVO
}

const hero = () => RoleModel.ins.vo
const wearIt = (code: number): void => zq.proxy.role.reqLeadUpdateInfo(WORN_LOOK, code)

export const SKINS: Shelf = {
  kind: SystemType.Image,
  table: 'RoleSkin',
  text: 'role.xianzhuang',
  red: Red.skin,
  starRed: Red.skin_star,
  worn: () => hero().curDresses,
  wear: (code) => zq.proxy.role.reqLeadSkinUp(code),
  own: (code) => hero().getSkin(code),
  total: () => hero().getSkinsAttributes(),
}
export const RIDERS: Shelf = {
  kind: SystemType.Rider,
  table: 'MountSkin',
  text: 'role.lingqi',
  red: Red.rider,
  starRed: Red.rider_star,
  worn: () => hero().curHorses,
  wear: (code) => zq.proxy.role.reqLeadRiderUp(code),
  own: (code) => hero().getRider(code),
  total: () => hero().getRidersAttributes(),
}
export const WINGS: Shelf = {
  kind: SystemType.BackDecoration,
  table: 'BackDecoration',
  text: 'role.beishi',
  red: Red.backDecoration,
  starRed: Red.backDecoration_star,
  worn: () => hero().curWings,
  wear: wearIt,
  own: (code) => hero().getWing(code),
  total: () => hero().getWingsAttributes(),
}
export const WARDROBE = [SKINS, RIDERS, WINGS] as const

export const SCENES: readonly Shelf[] = [
  {
    kind: SystemType.ExploreBg,
    table: 'ExploreMap',
    text: 'role.maoxianbg',
    red: Red.explore_bg,
    worn: () => hero().curExploreBg,
    wear: wearIt,
  },
  {
    kind: SystemType.FarmBg,
    table: 'FarmMap',
    text: 'role.xianfubg',
    red: Red.farm_bg,
    worn: () => hero().curFarmBg,
    wear: wearIt,
  },
]

export const HEADS: Shelf = {
  kind: SystemType.Head,
  table: 'Head',
  text: 'role.head',
  red: Red.head_unlock,
  worn: () => RoleModel.ins.head,
  wear: wearIt,
}
export const FRAMES: Shelf = {
  kind: SystemType.HeadFrame,
  table: 'HeadFrame',
  text: 'role.headframe',
  red: Red.frame_unlock,
  worn: () => RoleModel.ins.head_frame,
  wear: wearIt,
}
export const TITLES: Shelf = {
  kind: SystemType.Title,
  table: 'Title',
  text: 'role.title',
  red: Red.title_unlock,
  worn: () => RoleModel.ins.title,
  wear: wearIt,
  total: () => hero().getTitlesAttributes(),
}
export const BUBBLES: Shelf = {
  kind: SystemType.ChatFrame,
  table: 'Bubble',
  text: 'role.bubble',
  red: Red.bubble_unlock,
  worn: () => models.ChatBubbleModel.getWearId(),
  wear: (code) => zq.proxy.chat.Req_Chat_Qipao_Use(code),
}
export const CARDS: Shelf = {
  kind: SystemType.CallingCard,
  table: 'CallingCard',
  text: 'role.calling',
  red: Red.calling_card,
  worn: () => hero().curCallingCard,
  wear: wearIt,
}
export const DRESS = [HEADS, FRAMES, TITLES, BUBBLES, CARDS] as const

/** The looks of a kind that this package can show, in the order of the table. */
export function looksOn({ table }: Shelf): ImageRow[] {
  const rows: CfgTable<ImageRow> = zq.cfg.get('Image').get(table)
  return rows.values.filter(({ id }) => RoleModel.ins.isImgResCanShowOnGame(id))
}

// ---------------------------------------------------------------- an entry of a list of looks

export interface LookRow {
  readonly shelf: Shelf
  readonly id: number
  readonly name?: string
  readonly quality: number
  /** the item that brings it, and makes its stars */
  readonly condition?: number
  readonly day: number
  readonly dec: string
  readonly jump?: string
  readonly system?: number
  readonly is_kong?: number
  readonly expiration_time: number
  readonly unlock: 0 | 1
  /** of the item, while the look is locked */
  readonly con_num: number
  readonly use: 0 | 1
  readonly isNew: 0 | 1
}

const flag = (is: boolean): 0 | 1 => (is ? 1 : 0)

/** Seconds that an owned look still lasts. */
export const leftOf = (code: number): number => RoleModel.ins.shelf.leftOf(code)

/** The attributes of a look: with its stars when the hero has it. */
export function linesOf({ shelf, id }: Pick<LookRow, 'shelf' | 'id'>, ownStars = true): AttrLine[] {
  const own = ownStars ? shelf.own?.(id) : null
  const rows: CfgTable<ImageRow> = zq.cfg.get('Image').get(shelf.table)
  return (own?.getAttributes() ?? AttributesVO.create(rows.get(id)?.attribute)).toDescriptions()
}

function isOwned(shelf: Shelf, code: number): boolean {
  return shelf === BUBBLES ? (models.ChatBubbleModel.get(code) ?? 0) > 0 : RoleModel.ins.getCollectionTime(code) > 0
}

export function lookRow(shelf: Shelf, row: ImageRow): LookRow {
  const { id, name, quality = 0, condition, day = 0, dec = '', jump, system, is_kong } = row
  const owned = isOwned(shelf, id)
  return {
    shelf,
    id,
    name,
    quality,
    condition,
    day,
    dec,
    jump,
    system,
    is_kong,
    expiration_time: owned ? leftOf(id) : 0,
    unlock: flag(owned || !!row.unlock),
    con_num: owned || !condition ? 0 : models.BagModel.getItemCount(condition),
    use: flag(id === shelf.worn()),
    isNew: flag(RoleModel.ins.getCollectionReadState(id) > 0),
  }
}

// ---------------------------------------------------------------- new ones

const markOf = ({ kind }: Shelf): string => NEW_LOOKS[kind]?.key ?? ''

/** Whether the look is new and the player hasn't seen it; the device remembers that. */
export const isUnseen = (shelf: Shelf, code: number): boolean =>
  markOf(shelf) !== '' && storage.getNumber(markOf(shelf) + code) === LookMark.isNew

export function seeLook(shelf: Shelf, code: number): void {
  if (isUnseen(shelf, code)) {
    storage.set(markOf(shelf) + code, LookMark.seen)
  }
}

/** The player turns away from a shelf. */
export function leaveShelf(shelf: Shelf, onlyTimed: boolean): void {
  for (const { id, day } of looksOn(shelf)) {
    if (day || !onlyTimed) {
      seeLook(shelf, id)
    }
  }
}

export const isTimed = ({ day, unlock }: LookRow): boolean => unlock === 1 && day > 0
