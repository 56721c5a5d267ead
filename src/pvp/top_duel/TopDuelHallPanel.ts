/*
 * Presents the contest's schedule, the player's rank, the participating servers and the last three
 * winners. The panel requests the history when it is shown and draws its texts, servers and
 * winners from the model. Each winner goes to an item that also handles an empty place, so the
 * panel passes on whatever the model has.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { heed } from '../../app/reads'
import { UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { log } from '../../framework/log'
import { RankEnum } from '../../ranks/RankEnum'
import { RoleImage } from '../../role/widgets/RoleImage'
import { BasePanelComp, BaseViewComp } from '../../ui'
import { TopDuelModel } from './TopDuelModel'
import type { TopWinner } from './TopDuelStore'
import { PLACES, TopDuelStage, TopDuelVal } from './TopDuelVal'

const { TopDuel, TopDuelHistory } = RankEnum.Type
/** row of the contest in the calendar */
const CALENDAR = 7
/**
 * A schedule with this many weekdays is described as daily.
 */
const SHOWN_DAYS = 7
const MOST_SERVERS = 3

/** Explains the contest, with the player's place and the last winners. */
export class TopDuelHallPanel extends BasePanelComp {
  private get model(): TopDuelModel {
    return TopDuelModel.ins
  }

  override initEvents(): void {
    this.setOnClickButton('btnRace', () => zq.gms.dispatchEvent('UpdateSelfTopDuelViewIndex', 0))
    this.setOnClickButton('btnAward', () => zq.module.open(UIID.TopDuelRankWin))
    this.setOnClickButton('btnRank', this.openRanking)
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(UIID.TopDuelPage))
    // The label names only a few servers; the whole list goes to the log.
    this.setOnClickButton('btnServers', () => log.view.info('all servers of the contest', this.model.serverList))
  }

  override initShow(): void {
    this.keepAsked(this.ask)
    this.bindRed(TopDuelVal.Red.canLike, undefined, 'btnRank')
    this.keepDrawn(this.drawTexts)
    this.keepDrawn(this.drawServers)
    this.keepDrawn(this.drawWinners)
  }

  /** Requests the winners again when a contest ends while the panel is open. */
  private ask(): void {
    zq.proxy.topDuel.reqHistoryOrder(heed(() => this.model.prevSeason))
  }

  private openRanking(): void {
    // Before a first contest has ended there is no history, so the ranking of the present one
    // opens instead.
    zq.module.open(UIID.RankPage, { ranks: [this.model.prevSeason ? TopDuelHistory : TopDuel] })
  }

  // ---------------------------------------------------------------- texts

  private get stageText(): string {
    // getTitleByStage is called here without its model, so it must remain a function that doesn't
    // use `this`.
    const { stage, isTopRaceOver, data, getTitleByStage } = this.model
    // Has to come first, because a finished contest would also pass the later test and be given a
    // round.
    if (isTopRaceOver) {
      return this.localized('copy.isend')
    }
    return stage < TopDuelStage.choose
      ? this.localized('copy.wks')
      : this.localized('peakDuel.dijilun', [getTitleByStage(stage), data.sub_round])
  }

  private drawTexts(): void {
    // A missing or zero rank means that the player is unranked, and a missing or zero history that
    // there is no best rank yet.
    const { order, history } = this.model.data
    const { qualification } = zq.cfg.get('NewPeaks').get('Config')
    const place = order ? this.localized('common.dixming', [order]) : this.localized('common.wsb')
    const best = history
      ? this.localized('peakDuel.zuigaopaiming', [this.localized('common.dixming', [history])])
      : this.localized('peakDuel.zuigaopaiming1')
    this.updateLabel('labStage', this.localized('peakDuel.dangqiansaicheng', [this.stageText]))
    this.updateLabel('labRank', this.localized('peakDuel.wodepaiming', [place]))
    this.updateLabel('labBest', best)
    this.updateLabel('labTime', this.localized('peakDuel.bisaishijian1', this.times()))
    this.updateLabel('labPrompt', this.localized('peakDuel.xitongtishi', [qualification]))
  }

  /**
   * Returns the days first and then one text for each time, in the order that the localized
   * sentence fills in. Two weekdays are joined by "、", while seven become the text for every day.
   */
  private times(): readonly string[] {
    const days = Object.keys(zq.cfg.get('NewPeaks').get('Config').weekday)
    const isDaily = days.length === SHOWN_DAYS
    const names = isDaily ? this.localized('topDuel.everyDay') : days.map(StringUtils.numberToWeek).join('、')
    // Without a calendar row only the days are returned.
    const { time = [] } = zq.cfg.get('City').get('WeeklyCalendar').get(CALENDAR) ?? {}
    return [names, ...time.map((one) => DateUtils.getTimeByLakh(one, 1))]
  }

  private drawServers(): void {
    const { serverList } = this.model
    const names = serverList.slice(0, MOST_SERVERS).map((id) => this.localized('common.servername', [id]))
    // A single server is not listed, since nobody else takes part. With five servers the label
    // names the first three and the button appears; with two or three all are named and the button
    // stays hidden.
    const isShared = serverList.length > 1
    this.updateLabel('labServers', isShared ? `${this.localized('peakDuel.canyuqufu')}${names.join('，')}` : '')
    this.setShown('btnServers', serverList.length > MOST_SERVERS)
  }

  // ---------------------------------------------------------------- the last winners

  private drawWinners(): void {
    for (const place of PLACES) {
      // Places count from 1 and the list from 0, so place 1 takes entry 0. A missing winner is
      // passed on as undefined, which clears the item.
      this.get(`rankNode${place}`, TopDuelHallItem)?.setViewData(this.model.historyThree[place - 1])
    }
  }
}

/** One of the first three players of the last contest. */
export class TopDuelHallItem extends BaseViewComp<TopWinner | undefined> {
  override initEvents(): void {
    // An empty place has no order to like, so the press does nothing.
    this.setOnClickButton('btnLike', () => this._vdata && zq.proxy.topDuel.reqLike(this._vdata.order))
  }

  override initShow(): void {
    this.keepDrawn(this.drawWinner)
  }

  override setViewData(winner: TopWinner | undefined): this {
    super.setViewData(winner)
    // Data may arrive before the item is shown; initShow then does the drawing.
    if (this.isShow) {
      this.keepDrawn(this.drawWinner)
    }
    return this
  }

  private drawWinner(): void {
    // The defaults let an empty place run through the same drawing: no name, 0 likes and the
    // picture for a vacant place.
    const { team, order = 0, like = 0 } = this._vdata ?? {}
    const { name = '', role_id = 0 } = team?.lead ?? {}
    this.updateLabel('labName', name)
    // The server is not part of the winner's data but is derived from the role id.
    const server = GameUtils.roleID2SID(role_id)
    this.updateLabel('labServer', team ? this.localized('common.servername', [server]) : '')
    this.setShown('img_xuwei', !team)
    this.showFigure()
    this.updateImg('imgLike', TopDuelModel.ins.checkIsLike(order) ? 'rank1#liked' : 'rank1#like')
    this.updateLabel('labLike', like)
    // likes are given in the ranking
    this.setShown('btnLike', false)
  }

  /**
   * Kept apart from the texts, so a subclass can show the player in another way.
   */
  protected showFigure(): void {
    const { team } = this._vdata ?? {}
    this.setShown('nodeInfo', !!team)
    this.setShown('RoleImage', !!team)
    // An empty place passes an empty object, so the data of an earlier winner is not kept.
    this.get('RoleImage', RoleImage)?.setViewData(team ? { formation: team, tag: UIID.TopDuelPage } : {})
  }
}

register('TopDuelHallPanel', TopDuelHallPanel)
register('TopDuelHallItem', TopDuelHallItem)
