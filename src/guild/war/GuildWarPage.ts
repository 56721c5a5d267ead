/*
 * Runs the main page of the guild war, which switches between the own guild's result and the
 * places of the members. `ask` requests the data, and `leadOn` handles each successful answer: it
 * picks the guild to show, may change the state, and may reopen the window of the last fight.
 * `curGuild`, `isTold` and `wantsIn` carry the player's choices across the time between a request
 * and its answer. The drawing methods read from `GuildWarModel`, which is emptied when the page is
 * disposed of.
 */
import { Ask } from '../../../proto'
import { CrossModel } from '../../app/CrossModel'
import { heed } from '../../app/reads'
import { models, UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { askRank } from '../../ranks/askRank'
import { RankComp } from '../../ranks/RankComp'
import { RankEnum } from '../../ranks/RankEnum'
import { RankModel } from '../../ranks/RankModel'
import { BaseWinComp, XButton, XList } from '../../ui'
import { uiidOf } from '../../ui/names'
import { COLOUR } from '../../ui/theme'
import { GuildFlagIcon } from '../GuildFlagIcon'
import './places'
import { GuildWarModel, type WarMember } from './GuildWarModel'
import { rowsOf } from './rows'
import { secondsLeft } from './season'

const CAMPS = Ask.warGuild
/**
 * The rank list of this type serves both the player's guild place and the list beside the members.
 */
const { GuildWar } = RankEnum.Type
const BADGE = 70060701
/** seconds at the end of the shared season in which there is no war */
const REST = 172_800
const TINTS = { label: 'efe4c6', time: '8aff92' } as const

/** The two states of the page: the result of the player's guild, or the members of both guilds. */
export const GuildWarState = { changgui: 0, place: 1 } as const
type GuildWarState = (typeof GuildWarState)[keyof typeof GuildWarState]

/** `tabIdx` 1 begins with the members */
export interface PlaceData {
  /**
   * Takes effect at the first answer, and only if there is a guild to attack.
   */
  readonly tabIdx?: number
  /** after a fight: the player is on the way to another page */
  readonly goesOn?: boolean
}

/** The war of guilds among servers. */
export class GuildWarPage extends BaseWinComp<PlaceData | undefined> {
  private readonly model = GuildWarModel.ins
  private state: GuildWarState = GuildWarState.changgui
  /** id of the guild whose members are shown */
  private curGuild = ''
  /** the war was on when the page looked last */
  private wasOn = false
  /** the first answer has chosen the state; from then on the player does */
  private isTold = false
  /** the player has tapped the button before the first answer */
  private wantsIn = false

  override initEvents(): void {
    this.setOnClickButton('btnEnter', this.enter)
    this.setOnClickButton('btnRank', () => zq.module.open(UIID.RankPage, { ranks: [GuildWar] }))
    this.setOnClickButton('btnLog', () => zq.module.open(UIID.GuildWarLogWin))
    this.setOnClickButton('btnAward', () => zq.module.open(UIID.GuildWarAwardWin))
    this.setOnClickButton('btnChange', this.changeSides)
    // Runs for the page's first request and also for the one sent by `changeSides`.
    this.onResActionSuc(CAMPS, this.leadOn)
    this.addEvent('GlobalPerSecond', this.onSecond)
  }

  override initView(): void {
    this.bindRed(BADGE, undefined, 'btnEnter')
    this.keepDrawn(this.drawOwn)
    // Hides the members' places at the start; the labels below show zeros until the guild's data
    // arrives.
    this.showState(GuildWarState.changgui)
    this.updateLabel('labScore', 0)
    this.updateLabel('labLv', '0%')
    this.keepDrawn(this.drawGuild)
    this.keepDrawn(this.drawTimes)
    this.keepDrawn(this.drawRank)
    this.keepAsked(this.ask)
  }

  private drawOwn(): void {
    const { myGuildDt } = models.GuildModel
    this.get('flagIcon', GuildFlagIcon)?.setData(myGuildDt)
    this.updateLabel('labName', myGuildDt.guild_name)
  }

  /** Requests the war's data; every day the guild attacks another one. */
  private ask(): void {
    // Remembers the state that this request was based on, for the comparison in `onSecond`. While
    // the war is closed nothing is requested.
    this.wasOn = heed(() => this.model.isOpen())
    if (this.wasOn) {
      zq.proxy.guild.reqWarGuild(models.GuildModel.guild_id)
      askRank(GuildWar)
    }
  }

  /** Requests the data when the war begins or ends while the page is open. */
  private onSecond(): void {
    this.drawCountdown()
    // `ask` sets `wasOn` to the new value, so one change leads to one request and not to one each
    // second.
    if (this.model.isOpen() !== this.wasOn) {
      this.keepAsked(this.ask)
    }
  }

  showState(state: GuildWarState): void {
    this.state = state
    this.setShown('nodeView', state === GuildWarState.changgui)
    this.setShown('placeView', state === GuildWarState.place)
    if (state === GuildWarState.place) {
      // The rank list is filled when the places are shown, not when the page opens.
      this.get('rankComp', RankComp)?.setViewData({ ranks: [GuildWar] })
      this.keepDrawn(this.drawPlaces)
    }
  }

  /** Chooses the state of the page once the answer has arrived, and opens the last target's window. */
  private leadOn(): void {
    const { model } = this
    // A missing or zero id becomes an empty string, which counts as no rival in the checks below.
    const rival = String(model.ownBase?.attack_guild_id || '')
    // A page that shows the own guild stays there. Otherwise it follows the rival, which also
    // replaces yesterday's rival after a change of day; with no rival, `drawPlaces` falls back to
    // the own guild.
    if (this.curGuild !== String(models.GuildModel.guild_id)) {
      this.curGuild = rival
    }
    const target = rival ? model.lsDt : null
    // `isTold` limits this to the first answer, so a later one does not pull the player back after
    // leaving the places.
    const beginsThere = rival && !this.isTold && this._vdata?.tabIdx === GuildWarState.place
    if (target || beginsThere || (this.wantsIn && model.ownBase)) {
      this.showState(GuildWarState.place)
    } else if (this.state === GuildWarState.place) {
      // The places are already open, for example after a change of sides whose members had to be
      // requested first.
      this.keepDrawn(this.drawPlaces)
    } else if (!model.ownBase) {
      zq.module.toast('guildWar.noAnswer', true)
    }
    // Set after the checks above, which still need to know whether this was the first answer.
    this.isTold = true
    this.wantsIn = false
    if (target) {
      // Cleared before the window opens, so that the next answer does not open it again. It is
      // also cleared when `goesOn` keeps the window shut.
      model.lsDt = null
      if (!this._vdata?.goesOn) {
        zq.module.open(UIID.GuildWarFightWin, { ...target })
      }
    }
  }

  // ---------------------------------------------------------------- the player's guild

  private drawGuild(): void {
    const base = this.model.ownBase
    if (!base) {
      return
    }
    const { sum_score, score, win_count, fail_count } = base
    const fights = win_count + fail_count
    // Shows `score` when `sum_score` is 0.
    this.updateLabel('labScore', sum_score || score)
    // The share of won fights is rounded up: 2 wins and 1 defeat give 66.7, shown as 67%. Without
    // fights it is 0, which avoids a division by zero.
    this.updateLabel('labLv', `${fights > 0 ? Math.ceil((100 * win_count) / fights) : 0}%`)
  }

  private drawTimes(): void {
    const { begin_time, end_time, left_day } = this.model.getSeason()
    // Keeps the part before the space, which drops the time of day.
    const day = (time: number) => DateUtils.getFormatBySecond8(time, 2).split(' ')[0] ?? ''
    // The shown range leaves out the two days of `REST` at the end. Without a shared season the
    // text counts days instead, and `left_day` 0 is shown as 1.
    const words = CrossModel.ins.crossData?.dlc
      ? `${day(begin_time)} - ${day(end_time - REST)}`
      : this.localized('common.weidaokaiqi', [left_day + 1])
    this.updateRichText('labTime', [{ text: `${this.localized('guild.zmz')}${words}`, textColor: TINTS.label }])
    this.drawCountdown()
  }

  /** Outside the hours of the war there is no countdown. */
  private drawCountdown(): void {
    // A negative number means that no hours of the war are running. Both this and the season must
    // allow the countdown; otherwise the text of `getTimeDec` takes its place.
    const left = secondsLeft()
    const isOn = left >= 0 && this.model.isOpenSeason()
    const time = isOn ? DateUtils.getFormatBySecond1(left) : this.model.getTimeDec()
    const label = isOn ? `${this.localized('guild.leftToday')}：` : this.localized('guild.meiir')
    this.updateRichText('labTime1', [
      { text: label, textColor: TINTS.label },
      { text: time, textColor: TINTS.time },
    ])
  }

  private drawRank(): void {
    // A place of 0 stands for a guild without a rank.
    const place = RankModel.ins.getRankDatas(RankEnum.Tag.RankMine, GuildWar)?.index ?? 0
    const words = place > 0 ? this.localized('guild.saiqu', [place]) : this.localized('common.wsb')
    this.updateLabel('labRank', this.model.isOpen() ? words : '')
  }

  // ---------------------------------------------------------------- the members' places

  private enter(): void {
    // The argument makes the check tell the player why the war is closed.
    if (!this.model.isOpen(true)) {
      return
    }
    if (this.isTold && this.model.ownBase) {
      this.showState(GuildWarState.place)
    } else {
      // Remembers the tap and requests the data again; `leadOn` then opens the places as soon as
      // the own guild's data is there.
      this.wantsIn = true
      this.ask()
    }
  }

  private membersOf(guild: string): WarMember[] {
    // Sorts a copy, so the order in the model's map stays the same.
    const members = [...(this.model.members.get(guild)?.values() ?? [])]
    members.sort((a, b) => Number(b.team_list.power) - Number(a.team_list.power))
    // Writes the place into the model's own member objects, counting from 0 for the strongest. It
    // has to follow the sort.
    for (const [at, member] of members.entries()) {
      member.view_idx = at
    }
    return members
  }

  private drawPlaces(): void {
    const { model } = this
    const own = String(models.GuildModel.guild_id)
    this.curGuild ||= own
    const base = model.baseInfos.get(this.curGuild)
    // The guild's data may still be on its way; `leadOn` draws again when it arrives.
    if (!base) {
      return
    }
    this.updateXList('listView', rowsOf(this.membersOf(this.curGuild)))
    this.get('flagIcon1', GuildFlagIcon)?.setData(base)
    this.updateLabel('labName2', base.guild_name)
    this.updateLabel('labStarCount', base.star)
    this.updateLabel('labAttackCount', {
      text: `${model.left}/${model.getConfig().challenge}`,
      colour: model.left > 0 ? COLOUR.lightGood : COLOUR.lightBad,
    })
    // The label names the side to which the button leads, not the one that is shown.
    this.get('btnChange', XButton)?.setBtnLabel(
      this.localized(this.curGuild === own ? 'guild.qianwangzz' : 'guild.fanhuiwoz'),
    )
  }

  private changeSides(): void {
    const own = String(models.GuildModel.guild_id)
    const rival = String(this.model.ownBase?.attack_guild_id || '')
    // From the own guild the button leads to the rival, and from any other back to the own guild.
    // With no rival it does nothing.
    const next = this.curGuild === own ? rival : own
    if (!next) {
      return
    }
    this.curGuild = next
    // Known members are drawn at once, from the top of the list. Otherwise the old side stays
    // visible until the answer reaches `leadOn`, which draws `curGuild`.
    if (this.model.members.has(next)) {
      this.get('listView', XList)?.scrollTo(0)
      this.keepDrawn(this.drawPlaces)
    } else {
      zq.proxy.guild.reqWarGuild(next)
    }
  }

  override onClickClose(): void {
    // The first tap on close leads from the places back to the result, and the next one closes the
    // page.
    if (this.state === GuildWarState.place) {
      this.showState(GuildWarState.changgui)
    } else {
      super.onClickClose()
    }
  }

  override onDispose(): void {
    // `forget` leaves `lsDt` in place, so a page opened after the battle can still find the last
    // target.
    this.model.forget()
    zq.gms.dispatchEvent('UpdateMainTabSelection', uiidOf('GuildMainPage'))
  }
}
