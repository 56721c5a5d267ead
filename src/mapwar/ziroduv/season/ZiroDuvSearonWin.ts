/*
 * Runs the window of the war's seasons: a strip of seasons on top and below it one of two panels,
 * sign-up or ranking. Stage news leads to updateView, which rebuilds the strip from the match
 * state; a tap on a cell travels as an event with the season's id and ends in setSelView. Both
 * paths reach showPanel, which asks panelFor for title and panel, fills that one and clears the
 * other. The match state belongs to the model, so the countdown written here is what the ranking
 * panel reads.
 */
import { Handler } from '../../../app/Handler'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseWinComp, XList, XListItem, XToggle } from '../../../ui'
import { canHearOfWar, hearOfWar, hearsOfWar } from '../notices'
import { openHelp } from '../scene/hud/buttons'
import { TdhwEvent, TdhwInfoUpdataType, TdhwMathStage } from '../state'
import { warDays } from '../warTimes'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import { type SeasonStrip, seasonStrip } from './strip'
import { ZiroDuvSearBaoMingView } from './ZiroDuvSearBaoMingView'
import { ZiroDuvSearRankView } from './ZiroDuvSearRankView'

const { Unkown, BaoMing, EndBaoMing, EndMath } = TdhwMathStage
/**
 * No position in the strip: a lookup with it gives undefined, so updateView falls back to the
 * present season.
 */
const NONE = -1

/** The window of the guilds' war: its seasons, and the panel for the chosen one. */
export class ZiroDuvSearonWin extends BaseWinComp<undefined> {
  private strip: SeasonStrip = { searList: [], searTimeList: [], nextOpenStr: '' }
  /**
   * Position in strip.searList, not the id of a season.
   */
  private selIndex = NONE
  /** season and stage that were last chosen by the window: after that the player's choice stays until the next stage */
  private ledTo = ''
  /** time of the last counted second */
  private counted = 0

  override initEvents(): void {
    this.setOnClickButton('btnAward', this.openAwards)
    this.get('tgNotice', XToggle)?.setOnClickToggle(
      Handler.create(this, ({ isChecked }: { isChecked: boolean }) => hearOfWar(isChecked)),
    )
    this.addEvent('ZiroDuvInfoUpate', (_, [kind]) => kind === TdhwInfoUpdataType.Stage && this.updateView())
    // The cells send a season's id, so it is turned into a position first; an id outside the strip
    // gives -1, which setSelView ignores.
    this.addEvent('ZiroDuvSettlementEvent', (_, [kind, season]) => {
      if (kind === TdhwEvent.SearSel) {
        this.setSelView(this.strip.searList.indexOf(season))
      } else if (kind === TdhwEvent.Enter) {
        this.close()
      }
    })
    this.addEvent('GlobalPerSecond', this.countTime)
  }

  override initView(): void {
    this.setShown('tgNotice', canHearOfWar())
    Object.assign(this.get('tgNotice', XToggle) ?? {}, { isChecked: hearsOfWar() })
    // Has to be set before the first tick: from 0 the whole server time would count as passed, and
    // the countdown would drop to 0 at once.
    this.counted = zq.timer.getServerTime()
    this.updateView()
    this.keepAsked(this.ask)
  }

  private ask(): void {
    zq.proxy.ziroDuv.reqSeason(0)
  }

  override openHelp(): void {
    openHelp()
  }

  private openAwards(): void {
    // Rows requested by the award window must not land in the ranking panel; the panel's next
    // redraw sets the flag again.
    ZiroDuvSearRankView.isInSq = false
    zq.module.open(UIID.ZiroDuvRankAwardWin)
  }

  private get match() {
    return ZiroDuvMeetModel.ins.matchState
  }

  private get baoMingView(): ZiroDuvSearBaoMingView | null {
    return this.get('baoMingView', ZiroDuvSearBaoMingView)
  }

  private get rankView(): ZiroDuvSearRankView | null {
    return this.get('rankView', ZiroDuvSearRankView)
  }

  // ---------------------------------------------------------------- the seasons

  private updateView(): void {
    const { season, stage } = this.match
    if (!season) {
      return
    }
    this.strip = seasonStrip(this.match, warDays(), zq.timer.getServerTime())
    const { searList, searTimeList } = this.strip
    const chosen = searList[this.selIndex] ?? season
    const list = this.updateXList(
      'listSeason',
      searList.map((id, at) => ({
        id,
        timeStr: searTimeList[at] ?? '',
        isLast: at === searList.length - 1,
        curSearId: season,
      })),
    )
    const present = `${season} ${stage}`
    if (present === this.ledTo) {
      this.setSelView(searList.indexOf(chosen), true)
      return
    }
    this.ledTo = present
    this.showPresent(list)
    // Forced, because a new stage can need another panel although the index is the same.
    this.setSelView(searList.indexOf(season), true)
  }

  /** Scrolls the present season to the middle. */
  private showPresent(list: XList): void {
    const present = this.strip.searList.indexOf(this.match.season ?? 0)
    // The step is 118 for a season: with the present one at index 5 and a list 600 wide, x is 590
    // - 300 = 290.
    list.setContentPosition({ x: present * CELL - list.node.width / 2 })
  }

  setSelView(index: number, isForced = false): void {
    const season = this.strip.searList[index]
    // Another tap on the chosen season does nothing, unless the ranking is still empty: then it
    // goes through and requests the rows again.
    if (season === undefined || (index === this.selIndex && !isForced && !this.rankView?.isBare)) {
      return
    }
    this.selIndex = index
    Object.assign(this.get('listSeason', XList) ?? {}, { selectedId: index })
    this.updateLabel('labelTitle2', this.localized('ziroduvmeet.season', [season]))
    this.showPanel(season)
  }

  private showPanel(searId: number): void {
    const { season: curSearId = 0 } = this.match
    const { title, isRanking } = this.panelFor(searId, curSearId)
    this.setShown('boxTitle', title !== '')
    this.updateLabel('labTitleRank', title)
    this.setShown('baoMingView', !isRanking)
    this.setShown('rankView', isRanking)
    if (isRanking) {
      this.baoMingView?.clear()
      this.rankView?.setViewData({ searId, curSearId })
    } else {
      // Without its data the ranking panel ignores rows that arrive late.
      this.rankView?.clear()
      this.baoMingView?.setViewData({ searId, curSearId, nextOpenStr: this.strip.nextOpenStr })
    }
  }

  /** The panel of a season: rankings exist for the present season and the one before it. */
  private panelFor(season: number, present: number): { title: string; isRanking: boolean } {
    const { stage = Unkown } = this.match
    const ranking = { title: this.localized('ziroduvmeet.seasonRank', [season]), isRanking: true }
    // With season 7 present, season 6 shows its ranking until 7 reaches EndMath; from then on 7
    // shows its own, and 6 gets the sign-up panel without a title.
    if (season === present - 1 && stage !== EndMath) {
      return ranking
    }
    if (season !== present || stage === BaoMing || stage === EndBaoMing) {
      return { title: '', isRanking: false }
    }
    if (stage === EndMath) {
      return ranking
    }
    return stage === Unkown
      ? { title: this.localized('ziroduvmeet.guildRank'), isRanking: true }
      : { title: this.localized('ziroduvmeet.seasonRivals', [season]), isRanking: false }
  }

  // ---------------------------------------------------------------- time

  /** Counts the stage's time down, because outside the scene no other code does. */
  private countTime(): void {
    const now = zq.timer.getServerTime()
    // Measured by the clock, so a late tick takes off all the time that passed: 5 left and 8
    // passed gives 0, not -3.
    const passed = now - this.counted
    // Moved on even when nothing is subtracted below, or that time would be taken off later in one
    // go.
    this.counted = now
    const { match } = this
    if (match.stage !== EndMath && match.time && match.time > 0 && !ZiroDuvMeetModel.ins.isEnterSenen) {
      match.time = Math.max(0, match.time - passed)
    }
    this.baoMingView?.showTime()
    this.rankView?.showTime()
  }
}

/** as wide as a season in the layout */
const CELL = 118

interface SeasonCell {
  readonly id: number
  readonly timeStr: string
  readonly isLast: boolean
  readonly curSearId: number
}

/**
 * Takes its look from comparing its id with the present season: if that is 7, then 6 is past, 7 is
 * now, and 8 reads as opening later with its date hidden.
 */
export class ZiroDuvSearItemView extends XListItem<SeasonCell> {
  override initEvents(): void {
    this.setOnClickButton(this.node, () =>
      this.dispatchEvent('ZiroDuvSettlementEvent', [TdhwEvent.SearSel, this.data.id]),
    )
  }

  override selectChange(): void {
    this.setShown('imgSelect', this.selected)
  }

  override dataChanged(): void {
    const { id, timeStr, isLast, curSearId } = this.data
    const isLater = id > curSearId
    this.updateLabel('labSeason', isLater ? this.localized('ziroduvmeet.opensLater') : `S${id}`)
    this.setShown('labDate', timeStr !== '' && !isLater)
    this.updateLabel('labDate', timeStr)
    this.setShown('imgNext', isLater)
    this.setShown('imgNow', id === curSearId)
    this.setShown('imgPast', id < curSearId)
    this.setShown('imgWay', !isLast)
  }
}

register('ZiroDuvSearItemView', ZiroDuvSearItemView)
