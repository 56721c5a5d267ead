// Parts that all rows of members draw in the same way.

import { Handler } from '../app/Handler'
import { GameUtils } from '../app/items/GameUtils'
import { DateUtils } from '../app/utils/DateUtils'
import { MathUtls } from '../app/utils/MathUtls'
import { RoleIcon } from '../role/widgets/RoleIcon'
import type { BaseViewComp } from '../ui'
import { COLOUR } from '../ui/theme'
import { GuildModel } from './GuildModel'
import type { GuildMember } from './members'

/**
 * Keyed by the post's number; drawPost falls back to the ink colour for a post that isn't listed.
 */
const POST_COLOURS: { readonly [post: number]: string } = { 1: COLOUR.ink, 2: COLOUR.power, 3: COLOUR.bad }

/**
 * Sets the tap handler anew with each drawing, so a row that gets other data opens the player it
 * shows now. A view without iconHead is left alone.
 */
export function drawHead(view: BaseViewComp, role_id: number, head: number): void {
  view
    .get('iconHead', RoleIcon)
    ?.setHead({ head })
    .setClickHandler(Handler.create(view, () => GameUtils.checkPlayerInfo(role_id)))
}

export function drawMember(view: BaseViewComp, member: GuildMember): void {
  const { role_id, role_head, role_name, power, last_offline_time } = member
  drawHead(view, role_id, role_head)
  view.updateLabel('labName', role_name)
  view.updateLabel('labPower', `${view.localized('guild.zhanli')}${MathUtls.toOneSimple(power)}`)
  // A last_offline_time of 0 means that the member is online, the same rule by which the list is
  // sorted; only then is the text in the good colour.
  view.updateLabel('labLine', {
    text: DateUtils.getOffTimeDownStr(last_offline_time),
    colour: last_offline_time === 0 ? COLOUR.good : COLOUR.inkQuiet,
  })
}

export function drawPost(view: BaseViewComp, { post }: Pick<GuildMember, 'post'>): void {
  view.updateLabel('labPost', { text: GuildModel.ins.POST_NAMES[post] ?? '', colour: POST_COLOURS[post] ?? COLOUR.ink })
}
