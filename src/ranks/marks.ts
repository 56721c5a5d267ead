// Functions that draw places, flags and badges in the rows of rankings.
import { GameUtils } from '../app/items/GameUtils'
import { componentClass } from '../engine'
import { openOther } from '../items/otherViews'
import type { BaseViewComp } from '../ui'
import { RankEnum } from './RankEnum'
import type { RankRow } from './rankValue'

const { Type } = RankEnum
const MEDALS = 3
const ARENAS: readonly number[] = [
  Type.Arena,
  Type.ArenaCross,
  Type.ArenaCrossTop,
  Type.ArenaCross_ZQ1,
  Type.ArenaCross_ZQ3,
  Type.ArenaCross_ZQ5,
]
const BADGES: { readonly [ext: number]: string | undefined } = { 1: 'rank1#mig_jj', 2: 'rank1#mig_jj2' }

/** Shows a medal for the first three places, and a number for later ones. */
export function showPlace(view: BaseViewComp, place: number, label = 'labRank', image = 'imgRank'): void {
  const hasMedal = place > 0 && place <= MEDALS
  view.setShown(image, hasMedal)
  view.updateImg(image, hasMedal ? `rank1#rank_${place}` : '')
  if (label) {
    view.updateLabel(label, place > MEDALS ? place : '')
  }
}

export function showBadge(view: BaseViewComp, row: RankRow | null): void {
  const badge = row && ARENAS.includes(row.type) ? BADGES[row.ext ?? 0] : undefined
  view.setShown('imgFloat', !!badge)
  view.updateImg('imgFloat', badge ?? '')
}

interface Flag {
  setData(guild: { flag: number; flag_sign: number }): void
}

/** Shows the flag of a guild. The component for flags belongs to the feature of guilds, which may be missing. */
export function showFlag(view: BaseViewComp, { flag = 0, flag_sign = 0 }: Partial<RankRow>): void {
  const type = componentClass('GuildFlagIcon')
  const node = view.setShown('compGuild', flag > 0 && !!type)
  if (node?.active && type) {
    const icon = node.getComponent(type) ?? node.addComponent(type)
    ;(icon as unknown as Flag).setData({ flag, flag_sign })
  }
}

export function openGuild({ type, guild_id }: RankRow): void {
  if (guild_id && type === Type.GuildFreeGuild) {
    openOther('GuildFreePkInfoWin', { tag: 0, guildId: guild_id })
  } else if (guild_id) {
    openOther('GuildInfoWin', { id: guild_id })
  }
}

export const openPlayer = ({ role_id }: RankRow): void => GameUtils.checkPlayerInfo(role_id)

const ENDLESS = 99_999

/** Writes a band of places. The last place may be missing or equal to the first. */
export function bandText([from = 0, to]: readonly number[]): string {
  if (to !== undefined && to >= ENDLESS) {
    return `${from}+`
  }
  return to !== undefined && to !== from ? `${from}-${to}` : `${from}`
}
