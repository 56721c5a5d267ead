/*
 * Shows one guild's details and its member list, for the guild id given on opening. One request
 * brings the guild's data, another its members, who arrive one message at a time and are gathered
 * until an end message names their guild. Messages about other guilds are ignored, and each row
 * shows either presence or defeat, depending on the tag.
 */
import type { Message } from '../../../proto'
import { Tell } from '../../../proto'
import { heed } from '../../app/reads'
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, XListItem } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { GuildFlagIcon } from '../GuildFlagIcon'
import { GuildModel } from '../GuildModel'
import { GuildPostEnum } from '../GuildVal'
import { drawHead, drawPost } from '../memberRows'

type Member = Message<'Melee_Member'>

export interface GuildView {
  /** 0 shows the members who are online, 1 the beaten ones */
  readonly tag: number
  readonly guildId: number | string
}

/** Shows a guild of the free fights: its members, their power and their points. */
export class GuildFreePkInfoWin extends BaseWinComp<GuildView | undefined> {
  /**
   * Holds the members received since the last end message; they are drawn only when the list is
   * complete.
   */
  private members: Member[] = []

  override initEvents(): void {
    this.onProxyMsg(Tell.meleeGuild, (_, guild) => this.setGuild(guild))
    this.onProxyMsg(Tell.meleeMember, (_, member) => this.members.push(member))
    this.onProxyMsg(Tell.meleeMembersEnd, (_, { guild_id }) => this.setMembers(guild_id))
  }

  override initView(): void {
    this.keepAsked(this.ask)
  }

  /** Requests the members again when the player's power has changed, because the player may be among them. */
  private ask(): void {
    // The value is not used; the read is there to tie this request to the player's power.
    heed(() => models.RoleModel.power)
    const { guildId } = this._vdata ?? {}
    // Without a guild there is nothing to request, so the window closes itself.
    if (guildId === undefined) {
      this.close()
      return
    }
    zq.proxy.guild.reqGuildMeleeGuildData(guildId)
    zq.proxy.guild.reqGuildMeleeGuildInfo(guildId)
  }

  private isOwn(guild: number): boolean {
    // Compared as text, since the id passed on opening may be a number or a string.
    return String(guild) === String(this._vdata?.guildId)
  }

  private setGuild(guild: Message<'Melee_Guild'>): void {
    if (this.isOwn(guild.guild_id)) {
      const { name, level, bulletin, role_count } = guild
      this.get('flagIcon', GuildFlagIcon)?.setData(guild)
      this.updateLabel('labName', name)
      this.updateLabel('labLevel', `${level}${this.localized('guild.ji')}`)
      this.updateLabel('labCommond', bulletin)
      // A level of 0 or none is treated as level 1 when looking up the room for members.
      this.updateLabel('labManCount', `${role_count}/${GuildModel.ins.getRoom(level || 1)}`)
    }
  }

  private setMembers(guild: number): void {
    const { members } = this
    // Emptied even if the list belongs to another guild, so that its members don't mix with the
    // next answer.
    this.members = []
    if (this.isOwn(guild)) {
      // Number() makes the sum an addition even for powers that arrive as text, which + would join
      // together.
      const power = members.reduce((sum, one) => sum + Number(one.power), 0)
      this.updateLabel('labAllPower', `${this.localized('guild.zhanli')}${MathUtls.toOneSimple(power)}`)
      this.updateXList(
        'listView',
        members.map((member) => ({ member, tag: this._vdata?.tag ?? 0 })),
      )
    }
  }
}

export class GuildFreePkInfoItem extends XListItem<{ readonly member: Member; readonly tag: number }> {
  override dataChanged(): void {
    const { member, tag } = this.data
    const { role_id, head, name, post, power, score, online, status } = member
    drawHead(this, role_id, head)
    // Ordinary members get no post label.
    this.setShown('labPost', post > GuildPostEnum.member)
    drawPost(this, member)
    this.updateLabel('labName', name)
    this.updateLabel('labJinjie', `${this.localized('guild.zhanli')}${MathUtls.toOneSimple(power)}`)
    this.updateLabel('labPower', score)
    // With tag 1 a truthy status means beaten and takes the bad colour, and a falsy one the good
    // colour. With any other tag, being online is what counts as good.
    const [isGood, key] =
      tag === 1
        ? [!status, status ? 'guild.comdel' : 'guild.fancing']
        : [online, online ? 'guild.zaixian' : 'guild.lixian']
    this.updateLabel('labState', { text: this.localized(key), colour: isGood ? COLOUR.good : COLOUR.bad })
  }
}

register('GuildFreePkInfoItem', GuildFreePkInfoItem)
