import { CfgUtils } from '../app/cfg/CfgUtils'
import type { ImageRow } from '../app/cfg/rows'
import { SystemType } from '../app/items/GameEnum'
import { GameUtils } from '../app/items/GameUtils'
import { models } from '../app/registry'
import { StorageKey } from '../app/StorageKey'
import { zq } from '../app/zq'
import { storage } from '../framework'
import { looksOf } from './LookShelf'
import type { RoleModel } from './RoleModel'
import { RoleVal } from './RoleVal'

const { Red } = RoleVal

/** The device's note about a new look. */
export const LookMark = { isNew: 1, seen: 2 } as const

interface NewLookBadge {
  readonly key: string
  readonly red: number
}

/** kind of a look -> where the device marks new ones, and the badge that they light */
export const NEW_LOOKS: { readonly [kind: number]: NewLookBadge | undefined } = {
  [SystemType.Image]: { key: StorageKey.SkinRed, red: Red.skin },
  [SystemType.Rider]: { key: StorageKey.RiderRed, red: Red.rider },
  [SystemType.BackDecoration]: { key: StorageKey.BackDecorationRed, red: Red.backDecoration },
  [SystemType.ExploreBg]: { key: StorageKey.ExploreBgRed, red: Red.explore_bg },
  [SystemType.FarmBg]: { key: StorageKey.FarmBgRed, red: Red.farm_bg },
  [SystemType.CallingCard]: { key: StorageKey.CallingCardRed, red: Red.calling_card },
}

/** The device knows a look of the kind that is new and unseen. */
function hasNewLook(kind: number): boolean {
  // back decorations are no part of the collection
  const looks = kind === SystemType.BackDecoration ? zq.cfg.get('Image').get('BackDecoration') : looksOf(kind)
  const key = NEW_LOOKS[kind]?.key ?? ''
  return (looks?.keys ?? []).some((code) => storage.getNumber(key + code) === LookMark.isNew)
}

/** Every player has it, or it stands for none: nothing to be told about. */
const isPlain = (look: ImageRow | null): boolean => !!look?.unlock || !!look?.is_kong

/** Worn look codes that the player owns and hasn't looked at yet. */
export function unseenOf(hero: RoleModel, kind: number): number[] {
  return hero.shelf.codes.filter(
    (code) =>
      CfgUtils.getCodeType(code) === kind &&
      hero.isImgResCanShowOnGame(code) &&
      hero.getCollectionReadState(code) > 0 &&
      !isPlain(CfgUtils.getCfgByCode<ImageRow>(code)),
  )
}

/** Chat bubbles are kept by a model of their own. */
export function unseenBubbles(hero: RoleModel): number[] {
  const bubbles = zq.cfg.get('Image').get('Bubble').values
  return bubbles
    .filter(({ id, unlock }) => {
      const isOwned = Number(models.ChatBubbleModel.get(id) ?? 0) > 0
      return isOwned && CfgUtils.getCodeType(id) === SystemType.ChatFrame && !unlock && !hero.shelf.isSeen(id)
    })
    .map(({ id }) => id)
}

/** A VIP gift that the player may buy and can pay, or one that costs nothing. */
function hasOpenGift(hero: RoleModel): boolean {
  return (zq.cfg.get('Vip')?.get('Vip')?.values ?? []).some(
    ({ id, privilege_price: price, privilege_award: gift = [] }) =>
      gift.length > 0 && !hero.get(id) && id <= hero.vip && GameUtils.isEnoughItem(price ? [price] : [], false),
  )
}

function hasOpenJob(hero: RoleModel): boolean {
  const next = hero.vo.getJobCfg(1)
  return !!next && GameUtils.isEnoughItem(next.cost ?? [], false)
}

type Lights = { readonly [red: number]: (hero: RoleModel) => boolean }

const newLooks: Lights = Object.fromEntries(
  Object.entries(NEW_LOOKS).map(([kind, badge]) => [badge?.red, () => hasNewLook(Number(kind))]),
)

/** badge -> whether it is lit; each group hangs on other things */
export const HERO_LIGHTS: readonly Lights[] = [
  {
    [Red.head_unlock]: (hero) => unseenOf(hero, SystemType.Head).length > 0,
    [Red.frame_unlock]: (hero) => unseenOf(hero, SystemType.HeadFrame).length > 0,
    [Red.title_unlock]: (hero) => unseenOf(hero, SystemType.Title).length > 0,
    [Red.bubble_unlock]: (hero) => unseenBubbles(hero).length > 0,
    [Red.freeChangeName]: (hero) => hero.isNameFree,
    [Red.gift]: hasOpenGift,
    [Red.jobUpgrade]: hasOpenJob,
  },
  newLooks,
  { [Red.upgrade]: (hero) => hero.onGetRoleCanUpLv().upgradeRed },
]
