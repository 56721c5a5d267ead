/*
 * Shows a single guild with its members and, where the player may join, a button for it. Opening
 * sends two requests whose answers take separate paths: the summary arrives as a message and is
 * kept in a field, while the members are drawn from the model. The button stays hidden until the
 * summary is there, and is then redrawn every second to follow the cooldown.
 */
import type { Message } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { heed } from '../../app/reads'
import { models, UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, XButton, XListItem } from '../../ui'
import { GuildFlagIcon } from '../GuildFlagIcon'
import { GuildModel, type GuildSummary, SearchOpt } from '../GuildModel'
import { drawMember, drawPost } from '../memberRows'
import type { GuildMember } from '../members'
import { drawJoin, enter, isFull, isTooWeak } from './entry'

/** A look into any guild. */
export class GuildInfoWin extends BaseWinComp<{ readonly id: number | string }> {
  private info: GuildSummary | null = null

  override initEvents(): void {
    this.setOnClickButton('btnJoin', this.onClickJoin)
    this.onProxyMsg(Tell.foundGuilds, this.onFound)
    this.onResActionSuc(Ask.joinGuild, this.goIn)
    this.addEvent('GlobalPerSecond', this.drawButton)
  }

  override initView(): void {
    this.setShown('nodeJoin', this.mayJoin)
    this.setShown('btnJoin', false)
    this.keepDrawn(this.drawMembers)
    this.keepAsked(this.ask)
  }

  /** Requests the members again when the player's power has changed, because the player may be among them. */
  private ask(): void {
    // The value itself is not used. Reading it inside this method is what ties the repeated
    // request to the power, so the line must not be dropped as idle.
    heed(() => models.RoleModel.power)
    const { id } = this._vdata
    zq.proxy.guild.reqGuildSearch(id, '', SearchOpt.info)
    zq.proxy.guild.reqGuildMembers(id)
  }

  /** Guilds of other servers can't be joined. */
  private get mayJoin(): boolean {
    // The same conversion serves the guild's id and the player's role id. Number is needed because
    // the view data may hold the id as a string.
    const [home, own] = [this._vdata.id, models.RoleModel.role_id].map((id) => GameUtils.roleID2SID(Number(id)))
    return !GuildModel.ins.guild_id && home === own
  }

  private onFound(_: string, { list }: Message<'Res_Guilds'>): void {
    // Compared as strings, so 12 and '12' match. An answer without this guild, such as one to a
    // search on GuildEnterPage, keeps the previous summary.
    this.info = list.find(({ id }) => String(id) === String(this._vdata.id)) ?? this.info
    this.keepDrawn(this.drawGuild)
  }

  private drawMembers(): void {
    this.updateXList('listView', GuildModel.ins.getMemberList(this._vdata.id))
  }

  private drawGuild(): void {
    if (!this.info) {
      return
    }
    const { name, guild_power, level, guild_bulletin, count, need_power, flag, flag_sign } = this.info
    this.get('flagIcon', GuildFlagIcon)?.setData({ flag, flag_sign })
    this.updateLabel('labName', name)
    this.updateLabel('labAllPower', `${this.localized('guild.zhanli')}${MathUtls.toOneSimple(guild_power)}`)
    this.updateLabel('labLevel', `${level}${this.localized('guild.ji')}`)
    this.updateLabel('labCommond', guild_bulletin)
    // If the room for this level is unknown, the count stands in for it, as in '12/12'. isFull
    // doesn't count such a guild as full.
    this.updateLabel('labManCount', `${count}/${GuildModel.ins.getRoom(level) ?? count}`)
    const limit = `${this.localized('guild.zhanlida')}${MathUtls.toOneSimple(need_power)}`
    this.updateLabel('labLimitLevel', isTooWeak(this.info) ? limit : '')
    this.drawButton()
  }

  private drawButton(): void {
    if (this.info) {
      // Asked again on each tick, since the player may have got into a guild while the window was
      // open.
      this.setShown('nodeJoin', this.mayJoin)
      this.setShown('btnJoin', !isFull(this.info) && this.mayJoin)
      drawJoin(this.get('btnJoin', XButton), this.info)
    }
  }

  private onClickJoin(): void {
    if (this.info && GameUtils.checkOpenLimit(UIID.GuildEnterPage)) {
      // The callback closes the window after an application only. A direct join first asks for
      // confirmation, and goIn closes the window once it has succeeded.
      enter(this.info, () => this.close())
    }
  }

  private goIn(): void {
    zq.module.open(UIID.GuildMainPage)
    this.close()
  }
}

/** A member of the shown guild. */
export class GuildInfoItem extends XListItem<GuildMember> {
  override dataChanged(): void {
    drawMember(this, this.data)
    drawPost(this, this.data)
    this.updateLabel('labJinjie', zq.cfg.get('Role').get('Refining').get(this.data.refining)?.name ?? '')
  }
}

register('GuildInfoItem', GuildInfoItem)
