import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { type BaseViewComp, ComBuyButton } from '../../ui'
import { FriendModel } from '../FriendModel'

const [TIRED, RESTED] = ['B60707', '7A5334']

export const servantRules = () => zq.cfg.get('Friend').get('Friend')

/** Fields that all records of players have, from any message. */
export interface Shown {
  readonly role_id?: number | string
  readonly head?: number
  readonly head_frame?: number
  readonly guild_id?: number | string
}

/** Draws a head that opens the player's card when tapped; members of the player's guild are marked. */
export function drawServant(view: BaseViewComp, place: string, player: Shown | null | undefined): void {
  const guild = Number(player?.guild_id ?? 0)
  const isSameGuild = guild > 0 && guild === Number(models.GuildModel.guild_id)
  const { head, head_frame, role_id } = player ?? {}
  view
    .get(place, RoleIcon)
    ?.setHead(player ? { head, head_frame, isSameGuild } : { defaultHead: 'common1#player1' })
    .setClickHandler(Handler.create(null, () => GameUtils.checkPlayerInfo(role_id)))
}

/** Draws a tribute: an icon and an amount. */
export function drawTribute(
  view: BaseViewComp,
  icon: string,
  label: string,
  amount: number | string | undefined,
): void {
  view.updateImg(icon, CfgUtils.getIconByCode(servantRules().work_award_id), false)
  view.updateLabel(label, MathUtls.toOneSimple(amount || 0))
}

/** The overlord's share of a servant's income: "10%". */
export const shareText = (): string => `${Math.round(servantRules().work_award * 100)}%`

/** Draws the cost of a fight on the button, in red when the stamina is too low. */
export function drawFightButton(view: BaseViewComp, place: string, caption: string, hasCost = true): void {
  const { ability_cost, ability_name } = servantRules()
  const isRested = FriendModel.ins.getCurrentPower() >= ability_cost
  view
    .get(place, ComBuyButton, { costColor: isRested ? RESTED : TIRED })
    ?.setCost(hasCost ? [[ability_name, String(ability_cost)]] : [], 0)
    .setActionText(view.localized(caption))
}
