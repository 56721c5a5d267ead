/*
 * Draws a ranking announced in the chat, with up to three places that each have a like button.
 * ChatRankItem reads the ranking's type from the line's content, fetches the rows from ChatModel
 * and hands each one to the ChatRankInfoItem of its place. That item keeps the row both for
 * drawing and for its taps, which send a like or open the guild or the player.
 */
import { Handler } from '../../../app/Handler'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { RoleIcon } from '../../../role/widgets/RoleIcon'
import { BaseViewComp, openView } from '../../../ui'
import { ChatModel, type LikeRow } from '../ChatModel'
import type { ChatInfo } from '../lines'
import { ChatCell } from './ChatCell'

const PLACES = [1, 2, 3] as const
/** rankings of guilds */
const OF_GUILDS: readonly number[] = [3, 5]
/**
 * Index of the level in int_params when the row belongs to a guild.
 */
const GUILD_LEVEL = 2

/** One of the first three players of a ranking, who can be liked once. */
export class ChatRankInfoItem extends BaseViewComp {
  private row: LikeRow | null = null

  override initEvents(): void {
    // Without a row the tap sends nothing.
    this.setOnClickButton('btnZan', () => this.row && zq.proxy.chat.reqLike(this.row.like_type, this.row.order))
    this.setOnClickButton('boxGuild', this.showWho)
    this.get('RoleIcon', RoleIcon)?.setClickHandler(Handler.create(this, this.showWho))
  }

  override initShow(): void {
    this.keepDrawn(this.drawRanked)
  }

  setData(row: LikeRow): void {
    this.row = row
    // Before the view is shown the row is just stored, and initShow draws it later; once it is
    // shown, initShow has passed and the new row must be drawn here.
    if (this.isShow) {
      this.keepDrawn(this.drawRanked)
    }
  }

  private showWho(): void {
    const { like_type = 0, id } = this.row ?? {}
    if (OF_GUILDS.includes(like_type)) {
      openView('GuildInfoWin', { id })
    } else {
      GameUtils.checkPlayerInfo(id)
    }
  }

  private drawRanked(): void {
    if (!this.row) {
      return
    }
    const { like_type, order, name, int_params, num } = this.row
    // Decides how int_params is read: a guild has its level at index 2, while a player has head,
    // frame and title at 0 to 2.
    const isGuild = OF_GUILDS.includes(like_type)
    this.updateImg('imgRankBg1', `chat1#imgRankBg${order}`, false)
    this.updateLabel('lbName', name)
    this.setShown('boxGuild', isGuild)
    this.setShown('RoleIcon', !isGuild)
    if (isGuild) {
      const level = int_params[GUILD_LEVEL] ?? 0
      this.updateLabel('labLevel', level > 0 ? this.localized('role.levelshow', level) : '')
    } else {
      const [head, head_frame, title] = int_params
      this.get('RoleIcon', RoleIcon)?.setHead({ head, head_frame, title })
    }
    const isLiked = models.ChatRankModel.checkLikeByTypeAndRank(like_type, order) > 0
    // A place not yet liked gets the red mark and picture 01; a liked one has picture 02 and no
    // mark.
    this.showRed(!isLiked, undefined, 'btnZan')
    this.updateImg('imgZan', `rank1#bth_dianzan_0${isLiked ? 2 : 1}`, false)
    this.updateLabel('labZan', num)
  }
}

/** The first three of a ranking, said by the herald. */
export class ChatRankItem extends ChatCell {
  protected override drawLine({ content }: ChatInfo): void {
    // Content 3 finds its title under title_dec_3; a type without a title leaves just the time.
    const title = zq.cfg.get('Tips').get('ChatConfig')[`title_dec_${Number(content)}`] ?? ''
    const time = ChatModel.ins.getRankTime(Number(content))
    this.updateLabel('lbTitle', `${DateUtils.getFormatBySecond8(time, 2)} ${title}`)
    this.drawPlaces()
  }

  private drawPlaces(): void {
    const rows = ChatModel.ins.getRankChatByType(Number(this.data?.vo.content))
    for (const place of PLACES) {
      const row = rows.get(place)
      // With rows for places 1 and 2, item3 is hidden, so no player of an earlier line remains
      // there.
      this.setShown(`item${place}`, !!row)
      if (row) {
        this.get(`item${place}`, ChatRankInfoItem)?.setData(row)
      }
    }
  }
}

register('ChatRankInfoItem', ChatRankInfoItem)
register('ChatRankItem', ChatRankItem)
