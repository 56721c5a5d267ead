// Joining a guild, for all views that show guilds.
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { BtnColorType, type XButton } from '../../ui'
import { GuildModel, type GuildSummary } from '../GuildModel'

export const isFull = ({ level, count }: GuildSummary): boolean =>
  count >= (GuildModel.ins.getRoom(level) ?? Number.POSITIVE_INFINITY)
export const isTooWeak = ({ need_power }: GuildSummary): boolean => Number(models.RoleModel.power) < Number(need_power)

/** Draws the join button: the text tells its action, a grey button can't be used now. */
export function drawJoin(button: XButton | null, guild: GuildSummary): void {
  const hasAsked = GuildModel.ins.isUserApplyedById(guild.id)
  const isGrey = hasAsked || isTooWeak(guild) || GuildModel.ins.isInCoolOut() > 0
  const word = hasAsked ? 'guild.ysq' : guild.check ? 'guild.sq' : 'guild.jiaru'
  const look = guild.check ? BtnColorType.Small_Green : BtnColorType.Small_Yellow
  button?.setBtnLabel(GameUtils.localized(word)).setDefaultBgByType(isGrey ? BtnColorType.Small_Green_Grey : look)
}

/** Joins the guild or applies to it, or tells why this isn't possible; `asked` is called after an application. */
export function enter({ id, check }: GuildSummary, asked: () => void = () => {}): void {
  const left = GuildModel.ins.isInCoolOut()
  if (left > 0) {
    zq.module.toast(Tip.joinsGuildLater, false, [DateUtils.getFormatBySecond3(left)])
  } else if (GuildModel.ins.guild_id) {
    zq.module.toast('guild.jiaruxianmen', true)
  } else if (!check) {
    const func = () => zq.proxy.guild.reqJoinGuild(id)
    GameUtils.openAlertWin({ content: GameUtils.localized('guild.jiaruzoingmn'), sureObj: { func } })
  } else if (GuildModel.ins.isUserApplyedById(id)) {
    zq.module.toast('guild.ysq', true)
  } else {
    zq.proxy.guild.reqApplyGuild(id)
    asked()
  }
}

/** The order of all lists: the highest level first, then power, then the number of members. */
export const bestFirst = (guilds: readonly GuildSummary[]): GuildSummary[] =>
  [...guilds].sort((a, b) => b.level - a.level || Number(b.guild_power) - Number(a.guild_power) || b.count - a.count)
