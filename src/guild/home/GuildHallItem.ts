/*
 * Draws one member row of the hall's list and passes on a tap on its post button. The tap opens
 * nothing itself: it dispatches GuildHallPanelSetPos with the member and the button's world
 * position. Whether the button is shown depends on the player's own post and the row's.
 */
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { XListItem } from '../../ui'
import { GuildModel } from '../GuildModel'
import { GuildPostEnum } from '../GuildVal'
import { drawMember, drawPost } from '../memberRows'
import type { GuildMember } from '../members'

const { member: MEMBER, sur_leader: VICE, leader: LEADER } = GuildPostEnum

/** A member in the hall. */
export class GuildHallItem extends XListItem<GuildMember> {
  override initEvents(): void {
    this.setOnClickButton('btnPost', () => {
      const at = this.get('btnPost')?.worldPosition
      if (at) {
        zq.gms.dispatchEvent('GuildHallPanelSetPos', { member: this.data, x: at.x, y: at.y })
      }
    })
  }

  override dataChanged(): void {
    const { today_point, point, show_vip, vip_level, post } = this.data
    drawMember(this, this.data)
    drawPost(this, this.data)
    this.updateLabel('labPoint', `${MathUtls.toOneSimple(today_point)}/${MathUtls.toOneSimple(point)}`)
    const hasVip = show_vip === 1 && vip_level > 0
    this.setShown('imgVip', hasVip)
    this.updateImg('imgVip', hasVip ? `recharge1_zh#img_viph_${vip_level}` : '', false)
    // While the player's own post is unknown it counts as that of a plain member, for whom
    // mayChange gives false on every row.
    this.setShown('btnPost', mayChange(GuildModel.ins.myGuildDt.post ?? MEMBER, post))
  }
}

/** Vice leaders may change plain members, the leader may change all others. */
const mayChange = (own: number, other: number): boolean =>
  (own === VICE && other === MEMBER) || (own === LEADER && other !== LEADER)

register('GuildHallItem', GuildHallItem)
