import { CfgUtils } from '../app/cfg/CfgUtils'
import type { ImageRow } from '../app/cfg/rows'
import { GlobalVar } from '../app/GlobalVar'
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

/** What the device remembers of a new look. */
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

/** Lit while the device knows a look of the kind that is new and unseen. */
export function checkNewLooks(kind: number): void {
  const badge = NEW_LOOKS[kind]
  // back decorations are no part of the collection
  const looks = kind === SystemType.BackDecoration ? zq.cfg.get('Image').get('BackDecoration') : looksOf(kind)
  const keys = looks?.keys ?? []
  if (badge) {
    const hasNew = keys.some((code) => storage.getNumber(badge.key + code) === LookMark.isNew)
    zq.rd.setRdTimes(badge.red, Number(hasNew))
  }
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

const light = (red: number, isLit: (hero: RoleModel) => boolean) => (hero: RoleModel) =>
  zq.rd.setRdTimes(red, Number(isLit(hero)))
const newLooks = (kind: number) => () => checkNewLooks(kind)

/** badge -> how it is worked out */
const CHECKS: { readonly [red: number]: ((hero: RoleModel) => void) | undefined } = {
  [Red.head_unlock]: light(Red.head_unlock, (hero) => unseenOf(hero, SystemType.Head).length > 0),
  [Red.frame_unlock]: light(Red.frame_unlock, (hero) => unseenOf(hero, SystemType.HeadFrame).length > 0),
  [Red.gift]: light(Red.gift, hasOpenGift),
  [Red.freeChangeName]: (hero) => hero.checkFreeName(),
  [Red.title_unlock]: light(Red.title_unlock, (hero) => unseenOf(hero, SystemType.Title).length > 0),
  [Red.skin]: newLooks(SystemType.Image),
  [Red.rider]: newLooks(SystemType.Rider),
  [Red.bubble_unlock]: light(Red.bubble_unlock, (hero) => unseenBubbles(hero).length > 0),
  [Red.jobUpgrade]: light(Red.jobUpgrade, hasOpenJob),
  [Red.backDecoration]: newLooks(SystemType.BackDecoration),
  [Red.explore_bg]: newLooks(SystemType.ExploreBg),
  [Red.farm_bg]: newLooks(SystemType.FarmBg),
  [Red.calling_card]: newLooks(SystemType.CallingCard),
}
const USUAL = [
  Red.head_unlock,
  Red.frame_unlock,
  Red.gift,
  Red.freeChangeName,
  Red.title_unlock,
  Red.skin,
  Red.rider,
  Red.bubble_unlock,
  Red.jobUpgrade,
] as const

/** Works out one badge of the hero, or those that usually change; before the game is entered it lights none. */
export function checkBadges(hero: RoleModel, reds: readonly number[] = USUAL): void {
  if (GlobalVar.isEnterGame) {
    for (const red of reds) {
      CHECKS[red]?.(hero)
    }
  }
}
