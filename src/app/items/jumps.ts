import { storage } from '../../framework/storage'
import { type LinkData, UIConfigData, UIID, type ViewName } from '../registry'
import { StorageKey } from '../StorageKey'
import { DateUtils } from '../utils/DateUtils'
import { zq } from '../zq'

/** Opens the destination that a module text names: a UI id and up to two tab indexes, each after "#". */
export function jump(target: string | number, data: LinkData = {}): void {
  const [uiid = '', tab, subTab] = String(target).split('#')
  if (tab) {
    data.tabIdx = Number(tab)
  }
  if (subTab) {
    data.tabIdx2 = Number(subTab)
  }
  const { follow } = UIConfigData[Number(uiid)] ?? {}
  if (follow) {
    follow(data, () => jump(target, data))
  } else {
    zq.module.open(Number(uiid), data)
  }
}

export const jumpByModules = jump

/** A skill as icons hand it on. */
export interface SkillInfo {
  readonly cfg?: unknown
  /** the thing that has the skill; its class names the window of its skills */
  readonly owner?: object | null
  readonly level?: number
  readonly showLevel?: boolean
  readonly index?: number
  readonly showJueX?: boolean
  readonly isPreview?: boolean
}

/**
 * The tips of a skill. Value objects say which window shows their skills by a
 * member `skillWindow`; gear has the common one.
 */
export function openSkillInfo(info: SkillInfo): void {
  const own = (info.owner as { readonly skillWindow?: string } | null | undefined)?.skillWindow ?? 'SoulTipsWin'
  const view = own === 'SkillInfoWin' && info.showJueX ? 'SkillJXInfoWin' : own
  const uiid: number | undefined = UIID[view as ViewName]
  if (uiid) {
    zq.module.open(uiid, info)
  } else {
    // that of partners tells of any skill, but knows no other owners
    zq.module.open(UIID.SkillInfoWin, { ...info, owner: null })
  }
}

export function openOrderBuyWin(data: LinkData): void {
  zq.module.open(UIID.PrivilegeBuy2Win, data)
}

export function openOrderPropsBuyWin(data: LinkData): void {
  zq.module.open(UIID.PriivilegeShopBuyWin, data)
}

/** Whether the prompt of an event's pass was shown today. */
export function checkOpenOrderDaily(activityId: number): boolean {
  const today = DateUtils.getFormatBySecond8(zq.timer.getServerTime(), 3)
  return storage.get(`${StorageKey.OrderDailyPrompt}_${activityId}`) === today
}
