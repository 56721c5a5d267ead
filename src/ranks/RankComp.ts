/*
 * Draws a small ranking box and switches it between one or two rankings. Setting the data or
 * tapping a tab picks the current ranking number; the box then asks the server for it and draws
 * from what RankModel holds, so the drawing can run before the answer is there. The tabs, the
 * awards and the own place follow from that number and from the order of `ranks`. The check button
 * leads on to the page or the event's window with the whole ranking.
 */
import { YunUtils } from '../app/events/YunUtils'
import { YunType } from '../app/events/YunyingConst'
import { GameUtils } from '../app/items/GameUtils'
import { models, UIID } from '../app/registry'
import { zq } from '../app/zq'
import { register } from '../engine'
import { RoleIcon } from '../role/widgets/RoleIcon'
import { BaseViewComp, XButton, XListItem } from '../ui'
import { COLOUR } from '../ui/theme'
import { askRank } from './askRank'
import { showFlag, showPlace } from './marks'
import { RankEnum } from './RankEnum'
import { RankModel } from './RankModel'
import type { RankRow } from './rankValue'
import { boxText } from './readings'

const { Tag } = RankEnum
const SHOWN = 3
const FIRST_GUILD = 1000
/** number of the ranking among the views of a fishing contest */
const FISHING_RANKS = 10

export interface RankBoxData {
  /** one ranking, or a ranking of players and a ranking of guilds */
  ranks: number[]
  /** keeps the order of `ranks`; otherwise the ranking of players comes first */
  isRank?: boolean
}
type Tab = 'single' | 'guild'

/**
 * A small ranking on a feature's page: the first three places, the player's own place, and the awards for that place.
 */
export class RankComp extends BaseViewComp<RankBoxData> {
  /** the tab that was tapped last */
  selTag: Tab | undefined
  /**
   * Number of the ranking on show; 0 until there is data, and then `ask` sends nothing.
   */
  private type = 0

  override initEvents(): void {
    this.setOnClickButton('btnTabSingle', () => this.onTapBtn('single'))?.setQuick()
    this.setOnClickButton('btnTabGuild', () => this.onTapBtn('guild'))?.setQuick()
    this.setOnClickButton('btnCheck', () => this.onTapBtn('check'))
  }

  override initShow(): void {
    // Data that came before the box was shown was only stored, so it is applied now.
    if (this._vdata) {
      this.setViewData(this._vdata)
    }
  }

  override setViewData(data: RankBoxData): this {
    super.setViewData(data)
    if (!this.isShow) {
      return this
    }
    if (!data.isRank) {
      // Sorts in place; the tabs and `openRank` go by positions in `_vdata.ranks`, so [1003, 6]
      // must become [6, 1003] to put the guilds behind the guild tab. The caller's array is
      // reordered too.
      data.ranks.sort((a, b) => a - b)
    }
    const isPair = data.ranks.length === 2
    this.setShown('imgBoth', isPair)
    this.setShown('nodeTabs', isPair)
    this.setShown('imgOne', !isPair)
    // Must be set before the two calls below, as `ask` and `drawRanking` both read it.
    this.type = data.ranks[0] ?? 0
    this.keepAsked(this.ask)
    this.keepDrawn(this.drawRanking)
    return this
  }

  private ask(): void {
    if (this.type > 0) {
      askRank(this.type)
    }
  }

  onTapBtn(what: Tab | 'check'): void {
    if (what === 'check') {
      this.openRank()
      return
    }
    this.selTag = what
    // Without a second ranking the guild tab keeps the current one.
    this.type = this._vdata.ranks[what === 'single' ? 0 : 1] ?? this.type
    this.keepDrawn(this.drawRanking)
    this.keepAsked(this.ask)
  }

  // ---------------------------------------------------------------- drawing

  get title(): string {
    const event = RankEnum.isEvent(this.type) ? zq.cfg.getAct(this.type) : null
    const [first] = event?.get('Ranking')?.values ?? []
    const ofEvent = RankModel.ins.hasAwards(this.type) ? first?.dec_title : undefined
    return ofEvent ?? this.localized(`rank.tab${this.type}`)
  }

  getValueText(row: RankRow | undefined): string {
    return row?.type ? boxText(row) : ''
  }

  private drawRanking(): void {
    const { type } = this
    const rows = RankModel.ins.getRankDatas(Tag.Rank, type)
    const own = RankModel.ins.getRankDatas(Tag.RankMine, type)
    // The list gets three entries even if fewer rows are known, so a free place still has its row,
    // with an empty value and the placeholder as its name.
    this.updateXList(
      'listView',
      Array.from({ length: SHOWN }, (_, at) => ({ row: rows[at], value: this.getValueText(rows[at]) })),
    )
    this.updateLabel('labTitle', this.title)
    this.showTabs()
    const place = Number(own?.index ?? 0)
    // Events are tested first because their ids are above 1000 as well: 100001 takes rank_mine3,
    // 1003 takes rank_mine2 and 6 takes rank_mine.
    const key = RankEnum.isEvent(type) ? 'rank.rank_mine3' : type > FIRST_GUILD ? 'rank.rank_mine2' : 'rank.rank_mine'
    const words = place > 0 ? this.localized('rank.rank_index', [place]) : this.localized('rank.rank_none')
    this.updateLabel('labMyIndex', this.localized(key, [words]))
    this.updateLabel('labMyValue', this.getValueText(own))
    this.showAwards(own)
  }

  private showTabs(): void {
    const isSecond = this.type !== this._vdata.ranks[0]
    const background = this.get('imgBothBg')
    if (background) {
      background.scaleX = isSecond ? -1 : 1
    }
    const colourOf = (isChosen: boolean) => (isChosen ? COLOUR.light : COLOUR.tab)
    this.get('btnTabSingle', XButton)?.setBtnLabel(this.localized('guild.rm2'), colourOf(!isSecond))
    this.get('btnTabGuild', XButton)?.setBtnLabel(this.localized('guild.rm1'), colourOf(isSecond))
  }

  private showAwards(own: RankRow | undefined): void {
    const hasAwards = RankModel.ins.hasAwards(this.type)
    this.setShown('nodeAwards', hasAwards)
    this.setShown('imgLine', hasAwards)
    // Without an own place `getAwards` returns an empty list, which brings up labNone.
    const awards = GameUtils.createProps(RankModel.ins.getAwards(own), 0)
    this.setShown('labNone', awards.length === 0)
    this.updateXList('listAwards', awards)
  }

  // ---------------------------------------------------------------- the whole ranking

  openRank(): void {
    const { ranks } = this._vdata
    // The first ranking decides where to go. For the pair [6, 1003] with 1003 on show the page
    // gets tabIdx '1'; an event of another kind than the two below opens nothing.
    const [first = 0] = ranks
    const kind = YunUtils.getChildType(first)
    if (!RankEnum.isEvent(first)) {
      zq.module.open(UIID.RankPage, { ranks: [...ranks], tabIdx: String(ranks.indexOf(this.type)) })
    } else if (kind === YunType.rank) {
      models.YunModel.openSingleOperate(first)
    } else if (kind === YunType.Fishing) {
      models.YunModel.openOperateExtra(first, FISHING_RANKS)
    }
  }
}

export class RankCompItem extends XListItem<{ row: RankRow | undefined; value: string }> {
  override dataChanged(): void {
    const { row, value } = this.data
    showPlace(this, (this.listId ?? 0) + 1, '')
    // Uses || so that an empty name also falls through to the guild's name and then to the
    // placeholder.
    this.updateLabel('labName', row?.name || row?.guild_name || this.localized('rank.rank_null'))
    this.updateLabel('labValue', value)
  }
}

/** A row with the head of the player, or with the flag of the guild. */
export class RankHeadItem extends RankCompItem {
  override dataChanged(): void {
    super.dataChanged()
    const { row } = this.data
    // The head stays visible for a free place and is hidden just for rankings of guilds.
    this.setShown('iconRole', !row || !RankEnum.ranksGuilds(row.type))
    this.get('iconRole', RoleIcon)?.setHead({ head: row?.head, head_frame: row?.head_frame })
    showFlag(this, row ?? {})
  }
}

register('RankHeadItem', RankHeadItem)
register('RankComp', RankComp)
register('RankCompItem', RankCompItem)
