/*
 * Lists guilds and offers three ways into one: through a row, through the first suitable guild, or
 * by founding a new one. The rows come from the model's list, requested on opening, unless a
 * search has stored its own result, which wins until it is cleared. A tick each second refreshes
 * the cooldown text and the list. After a successful join the page gives way to the guild's main
 * page.
 */
import type { Message } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { EditBox, register } from '../../engine'
import { listenToHost } from '../../net/host/hostText'
import { BaseWinComp, XButton, XList, XListItem } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { GuildFlagIcon } from '../GuildFlagIcon'
import { GuildModel, type GuildSummary, SearchOpt } from '../GuildModel'
import { bestFirst, drawJoin, enter, isFull, isTooWeak } from './entry'

/** longer numbers are ids of guilds */
const LONGEST_NAME = 6

/** Lets a player without a guild join or found one. */
export class GuildEnterPage extends BaseWinComp {
  /** by the last search */
  private found: readonly GuildSummary[] | null = null

  override initEvents(): void {
    this.setOnClickButton('btnSearch', this.search)
    this.setOnClickButton('btnClear', this.clear)
    this.setOnClickButton('btnCreate', () => this.whenFree(() => zq.module.open(UIID.GuildCreateWin)))
    this.setOnClickButton('btnJoin', () => this.whenFree(this.joinFirst))
    this.onResActionSuc(Ask.joinGuild, this.goIn)
    this.addEvent('GlobalPerSecond', this.onSecond)
    this.onProxyMsg(Tell.foundGuilds, this.onFound)
    listenToHost(this, ['editSearch'])
  }

  override initView(): void {
    this.keepDrawn(this.drawList)
    zq.proxy.guild.reqGuildList()
    this.onSecond()
  }

  /** The text for an empty list appears only after the server has answered. */
  private drawList(): void {
    const guilds = GuildModel.ins.guilds.value
    this.get('listView', { opacity: guilds ? 255 : 0 })
    this.updateXList('listView', this.found ?? bestFirst(guilds ?? []))
  }

  private clear(): void {
    this.get('editSearch', EditBox, { text: '' })
    this.found = null
    // `found` is a plain field, so the drawing has to be started again by hand after each change
    // of it.
    this.keepDrawn(this.drawList)
  }

  private search(): void {
    const text = this.get('editSearch', EditBox)?.text ?? ''
    // '1234567' is searched as an id, while '123456' is short enough for a name and '0123456'
    // fails because of its leading zero. Just one of the two search arguments is filled, the other
    // stays empty.
    const isId = /^[1-9]\d*$/.test(text) && text.length > LONGEST_NAME
    if (text) {
      zq.proxy.guild.reqGuildSearch(isId ? text : '', isId ? '' : text, SearchOpt.finder)
    }
  }

  private onFound(_: string, { list }: Message<'Res_Guilds'>): void {
    // GuildInfoWin searches with SearchOpt.info and gets its answer through the same message.
    // Without this test, opening a guild's details would replace the list with that one guild.
    if (GuildModel.ins.searchOpt !== SearchOpt.finder) {
      return
    }
    if (list.length === 0) {
      zq.module.toast('guild.weipipei', true)
    }
    // An empty result is stored too. drawList falls back to the model's list only for null, so a
    // search without a match shows an empty list.
    this.found = bestFirst(list)
    this.keepDrawn(this.drawList)
  }

  private onSecond(): void {
    const left = GuildModel.ins.isInCoolOut()
    this.updateLabel('labTime', left > 0 ? this.localized('guild.lenque', DateUtils.getFormatBySecond3(left)) : '')
    // The rows' data is unchanged, but their join buttons turn grey by the same cooldown and must
    // follow it.
    this.get('listView', XList)?.updateAll()
  }

  private whenFree(action: () => void): void {
    if (GuildModel.ins.guild_id) {
      zq.module.toast('guild.jiaruxianmen', true)
    } else {
      // Methods such as joinFirst are passed in unbound, so `this` has to be supplied here.
      action.call(this)
    }
  }

  private joinFirst(): void {
    // Picks from the model's list even while search results are shown. Guilds with `check` are
    // passed over, as they take only applications: if the best is full, the second has `check` and
    // the third is open and within the player's power, the third is joined.
    const guild = bestFirst(GuildModel.ins.guilds.value ?? []).find(
      (one) => !one.check && !isFull(one) && !isTooWeak(one),
    )
    if (guild) {
      zq.proxy.guild.reqJoinGuild(guild.id)
    } else {
      zq.module.toast('guild.noxianmeng', true)
    }
  }

  private goIn(): void {
    // Without a guild id there is no guild to show yet, so the page stays open.
    if (GuildModel.ins.guild_id) {
      zq.module.open(UIID.GuildMainPage)
      this.close()
    }
  }
}

/** One guild of the list. */
export class GuildEnterItem extends XListItem<GuildSummary> {
  override initEvents(): void {
    // The handlers read `data` at the moment of the click, so they act on the guild that the row
    // shows then.
    this.setOnClickButton('btnIcon', () => zq.module.open(UIID.GuildInfoWin, { id: this.data.id }))
    this.setOnClickButton('btnJoin', () => enter(this.data))
    this.setOnClickButton('btnChat', this.talk)
  }

  /** With the guild's leader. */
  private talk(): void {
    const { leader_role_id, leader_name, leader_vip, leader_head, leader_head_frame, leader_sex, leader_title } =
      this.data
    if (leader_role_id) {
      models.ChatModel.openPersonChat({
        role_id: leader_role_id,
        role_name: leader_name,
        vip_level: leader_vip,
        sex: leader_sex,
        head: leader_head,
        head_frame: leader_head_frame,
        title: leader_title,
      })
    }
  }

  override dataChanged(): void {
    const { name, level, count, leader_name, guild_power, need_power, flag, flag_sign } = this.data
    const room = GuildModel.ins.getRoom(level)
    // isFull treats an unknown room as endless, but the count label needs a real number, so the
    // row is left as it is.
    if (room === undefined) {
      return
    }
    // A guild with 30 of 30 members gets the bad colour and imgFull in place of the join button;
    // with 29 it is the other way round.
    const hasRoom = !isFull(this.data)
    const hasAsked = GuildModel.ins.isUserApplyedById(this.data.id)
    this.get('flagIcon', GuildFlagIcon)?.setData({ flag, flag_sign })
    this.updateLabel('labName', name)
    this.updateLabel('labCount', { text: `(${count}/${room})`, colour: hasRoom ? COLOUR.good : COLOUR.bad })
    this.updateLabel('labLevel', `${level}${this.localized('guild.ji')}`)
    this.updateLabel('labLeadName', `${this.localized('guild.zongzhu')}${leader_name}`)
    this.updateLabel('labPower', `${this.localized('guild.zhanl2i')}${MathUtls.toOneSimple(guild_power)}`)
    this.setShown('labLimit', isTooWeak(this.data) && !hasAsked)
    this.updateLabel('labLimit', `${this.localized('guild.zhanlida')}${MathUtls.toOneSimple(need_power)}`)
    this.setShown('imgFull', !hasRoom)
    this.setShown('btnJoin', hasRoom)
    drawJoin(this.get('btnJoin', XButton), this.data)
  }
}

register('GuildEnterItem', GuildEnterItem)
