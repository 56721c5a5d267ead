import { Handler } from '../../../app/Handler'
import { models } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { perClient } from '../../../framework/client'
import { log } from '../../../framework/log'
import { showPlace } from '../../../ranks/marks'
import { BaseViewComp, XToggle } from '../../../ui'
import { type SettlementNews, TdhwEvent, TdhwMathStage } from '../state'
import { warConfig } from '../warTimes'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import { GuildRows, showGuild } from './guildRows'

interface SeasonData {
  readonly searId: number
  readonly curSearId: number
}

/** Shows the ranking of the guilds in a season. */
export class ZiroDuvSearRankView extends BaseViewComp<SeasonData | null> {
  /** whether rows that arrive are for this panel: other windows request rows, too */
  static isInSq = false

  private readonly guilds = new GuildRows()
  /** place of the player's guild if it has no row */
  private ownIndex = 0

  override initEvents(): void {
    this.get('tgAuto', XToggle)?.setOnClickToggle(Handler.create(this, this.setAuto))
    this.addEvent('ZiroDuvSettlementEvent', (_, news) => this.hear(news))
  }

  override initShow(): void {
    this.redraw()
  }

  override setViewData(data: SeasonData): this {
    super.setViewData(data)
    if (this.isShow) {
      this.redraw()
    }
    return this
  }

  /** No row has arrived, maybe because the request was refused or lost. */
  get isBare(): boolean {
    return Boolean(this._vdata) && this.guilds.all.length === 0
  }

  clear(): void {
    super.setViewData(null)
    this.guilds.clear()
  }

  private redraw(): void {
    if (this._vdata) {
      this.guilds.clear()
      this.ownIndex = 0
      ZiroDuvSearRankView.isInSq = true
      this.showRows()
      this.showStage()
      zq.proxy.ziroDuv.reqTdhwRankGuild(this._vdata.searId)
    }
  }

  // ---------------------------------------------------------------- before sign-up

  private showStage(): void {
    const { stage, auto } = ZiroDuvMeetModel.ins.matchState
    const isWaiting = this._vdata?.searId === this._vdata?.curSearId && stage === TdhwMathStage.Unkown
    this.setShown('boxWait', isWaiting)
    Object.assign(this.get('tgAuto', XToggle) ?? {}, { isChecked: auto === 1 })
    this.showTime()
  }

  /** A second has passed. */
  showTime(): void {
    const { time = 0 } = ZiroDuvMeetModel.ins.matchState
    this.updateLabel('labTime', `${this.localized('ziroduvmeet.untilSignUp')}${DateUtils.getFormatBySecond3_2(time)}`)
  }

  /** Only leaders can change the setting; for other members the toggle returns to its old state. */
  private setAuto(): void {
    const { matchState } = ZiroDuvMeetModel.ins
    const toggle = this.get('tgAuto', XToggle)
    const auto = Number(toggle?.isChecked)
    const { guild_id } = models.GuildModel
    if (!models.GuildModel.ifGuildMainLeader(2, guild_id, models.RoleModel.role_id)) {
      Object.assign(toggle ?? {}, { isChecked: matchState.auto === 1 })
      zq.module.toast(warConfig().tips_15)
    } else if (auto !== matchState.auto) {
      matchState.auto = auto
      zq.proxy.ziroDuv.reqTdhwAutoApply(auto)
    }
  }

  // ---------------------------------------------------------------- the rows

  private hear(news: SettlementNews): void {
    if (!this._vdata || !ZiroDuvSearRankView.isInSq) {
      return
    }
    if (news[0] === TdhwEvent.GuildRank && news[1].season === this._vdata.searId) {
      this.guilds.add(news[1])
      this.drawSoon()
    } else if (news[0] === TdhwEvent.OwnGuildRank) {
      this.ownIndex = news[1].index
      this.drawSoon()
    }
  }

  /** The rows arrive one by one: they are drawn together in the next frame. */
  private drawSoon(): void {
    this.unschedule(this.showRows)
    this.scheduleOnce(this.showRows)
  }

  private readonly showRows = (): void => {
    this.updateXList('listRank', this.guilds.all)
    this.showOwn()
  }

  private showOwn(): void {
    const { guild_id, myGuildDt } = models.GuildModel
    this.setShown('boxOwn', !!guild_id)
    if (!guild_id) {
      log.custom.error('the player has no guild')
      return
    }
    const place = this.guilds.own?.index ?? this.ownIndex
    showPlace(this, place)
    this.setShown('labNone', place === 0)
    const { guild_name, flag, flag_sign, level = 1, guild_power } = myGuildDt
    const role_name = models.GuildModel.getGuildZhuInfo(0, guild_id)?.role_name
    // the guild's power has to be the same in both places of the screen
    const power = this.guilds.own?.guild_info.power ?? guild_power
    showGuild(this, { guild_name, flag, flag_sign, role_name, power })
    this.updateLabel('labLevel', `${level}${this.localized('guild.ji')}`)
  }
}

perClient(ZiroDuvSearRankView, 'isInSq')

register('ZiroDuvSearRankView', ZiroDuvSearRankView)
