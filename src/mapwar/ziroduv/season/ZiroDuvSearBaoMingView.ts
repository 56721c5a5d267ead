/*
 * Shows one season of the war to a player: a date, a result, the signing up, or the way into the
 * battle. The season's data and the stage in the model decide on one view state, which then
 * decides which boxes are visible and what the button does. Guilds arrive one by one as events and
 * are drawn only after the answer to the request for them. The reason why the button can't be used
 * is worked out while drawing and read again at the tap, so drawing has to come first.
 */
import { Ask } from '../../../../proto'
import { Handler } from '../../../app/Handler'
import { Known } from '../../../app/reads'
import { models } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseViewComp, XButton, XToggle } from '../../../ui'
import { openView } from '../../../ui/names'
import { type SettlementNews, TdhwEvent, TdhwMathStage } from '../state'
import { warConfig } from '../warTimes'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import { GuildRows } from './guildRows'

const { BaoMing, EndBaoMing, BattleBef, SafeBattle, EndMath } = TdhwMathStage

export const TdhwBaoMingViewState = { UnKown: 0, BaoMing: 1, ComSear: 2, SearIng: 3, NOSear: 4 } as const
type ViewState = (typeof TdhwBaoMingViewState)[keyof typeof TdhwBaoMingViewState]

interface SeasonData {
  readonly searId: number
  readonly curSearId: number
  readonly nextOpenStr: string
}

/**
 * The complete list of boxes that depend on the state. A new one must be added here, or show can't
 * hide it.
 */
const PARTS = ['boxTime', 'boxNote', 'boxNeeds', 'boxGuilds', 'btnBaoMing', 'tgAuto'] as const
/** in the order of the model's needs */
const NEEDS = ['ziroduvmeet.members', 'ziroduvmeet.signIns', 'ziroduvmeet.guildMight'] as const
const CLOUD_PAUSE = 0.2

/**
 * What the remaining time leads to. Stages that aren't listed fall back to the text for the end.
 */
const Untils: { readonly [stage: number]: string } = {
  [BaoMing]: 'ziroduvmeet.untilSigned',
  [EndBaoMing]: 'ziroduvmeet.untilBattle',
  [BattleBef]: 'ziroduvmeet.untilStart',
  [SafeBattle]: 'ziroduvmeet.untilMelee',
}

/** A season in which the player's guild may take part: the conditions, the other guilds, and the entrance to the battle. */
export class ZiroDuvSearBaoMingView extends BaseViewComp<SeasonData | null> {
  /**
   * Worked out in redraw only. A new stage in the model changes the clock's text at once, but not
   * this value.
   */
  viewState: ViewState = TdhwBaoMingViewState.UnKown
  /** the tip for a button that can't be used; 0 when it can */
  private btnTipId = 0
  /**
   * Filled by events for the season on show and emptied by each redraw.
   */
  private readonly guilds = new GuildRows()
  /** all guilds have arrived */
  private readonly isTold = new Known(false)

  private get match() {
    return ZiroDuvMeetModel.ins.matchState
  }

  override initEvents(): void {
    this.setOnClickButton('btnBaoMing', this.clickFn)
    this.get('tgAuto', XToggle)?.setOnClickToggle(Handler.create(this, this.setAuto))
    this.addEvent('ZiroDuvSettlementEvent', (_, news) => this.hear(news))
    this.onResActionSuc(Ask.ziroDuvGuildRanks, () => {
      this.isTold.value = true
    })
  }

  /**
   * redraw sets isTold to false, so drawGuilds, handed over afterwards, waits for the new answer
   * and can't draw guilds of an earlier season.
   */
  override initShow(): void {
    this.redraw()
    this.keepDrawn(this.drawGuilds)
  }

  override setViewData(data: SeasonData): this {
    super.setViewData(data)
    // Data that come before the view is shown are only stored; initShow draws them later.
    if (this.isShow) {
      this.redraw()
    }
    return this
  }

  private redraw(): void {
    if (this._vdata) {
      // The old guilds go before updateView, which sends the request for new ones. The other way
      // round, an early answer could be wiped out.
      this.guilds.clear()
      this.isTold.value = false
      this.viewState = this.stateFor(this._vdata)
      this.updateView(this._vdata)
    }
  }

  clear(): void {
    // Without data redraw does nothing, and news about a season no longer matches.
    super.setViewData(null)
    this.viewState = TdhwBaoMingViewState.UnKown
  }

  private stateFor({ searId, curSearId }: SeasonData): ViewState {
    const { ComSear, NOSear, BaoMing: Signing, SearIng } = TdhwBaoMingViewState
    // With curSearId 5, season 6 hasn't opened yet and season 4 is over. Only for season 5 itself
    // does the stage decide between signing up and battle.
    if (searId !== curSearId) {
      return searId > curSearId ? NOSear : ComSear
    }
    return this.match.stage === BaoMing || this.match.stage === EndBaoMing ? Signing : SearIng
  }

  private show(...parts: readonly (typeof PARTS)[number][]): void {
    for (const part of PARTS) {
      this.setShown(part, parts.includes(part))
    }
  }

  private note(text: string): void {
    this.updateLabel('labNote', text)
  }

  private updateView({ searId, nextOpenStr }: SeasonData): void {
    const { NOSear, ComSear, BaoMing: Signing } = TdhwBaoMingViewState
    // The reason from an earlier state must not survive, since not every state below sets a new
    // one.
    this.btnTipId = 0
    switch (this.viewState) {
      case NOSear:
        this.show('boxNote')
        this.note(this.localized('ziroduvmeet.opensOn', [nextOpenStr]))
        break
      case ComSear:
        this.show('boxNote')
        this.note(this.localized('ziroduvmeet.seasonOver', [searId]))
        // Asked for even though no list is shown: the answer tells whether the player's own guild
        // took part.
        zq.proxy.ziroDuv.reqTdhwRankGuild(searId)
        break
      case Signing:
        this.showSignUp()
        break
      default:
        this.showBattle(searId)
    }
    this.showTime()
  }

  // ---------------------------------------------------------------- signing up

  private showSignUp(): void {
    const { apply_time, stage, auto } = this.match
    const isOver = stage === EndBaoMing
    this.show(
      'boxTime',
      'btnBaoMing',
      apply_time ? 'boxNote' : 'boxNeeds',
      ...(this.isOfficer ? ['tgAuto' as const] : []),
    )
    Object.assign(this.get('tgAuto', XToggle) ?? {}, { isChecked: auto === 1 })
    this.note(this.localized('ziroduvmeet.guildSigned'))
    // The conditions are checked only for a guild that hasn't signed yet. For a signed one
    // btnTipId stays 0, and clickFn has to recognise that case by itself.
    const isFit = !apply_time && this.BaoMingView()
    const canSign = isFit && !isOver
    this.showButton(apply_time ? 'ziroduvmeet.signed' : 'ziroduvmeet.signUp', canSign)
    // After showButton, because that takes the red mark away each time.
    this.get('btnBaoMing', XButton)?.showRed(canSign)
  }

  private get isOfficer(): boolean {
    const { guild_id } = models.GuildModel
    return models.GuildModel.ifGuildMainLeader(2, guild_id, models.RoleModel.role_id)
  }

  private showButton(text: string, isLive: boolean): void {
    this.get('btnBaoMing', XButton)?.setBtnLabel(this.localized(text)).setGrayScale(!isLive).showRed(false)
  }

  /** Shows the conditions for signing up; true when the player can do it now. */
  BaoMingView(): boolean {
    const { tips_15, tips_18 } = warConfig()
    const { needs, isFit } = ZiroDuvMeetModel.ins
    // Values, texts and the nodes need0 to need2 belong together by their position alone. A need
    // counts as met when the value equals the required number.
    for (const [at, [value, needed]] of needs.entries()) {
      const counts = `(${MathUtls.toOneSimple(value)}/${MathUtls.toOneSimple(needed)})`
      this.updateLabel(`need${at}.labNeed`, `${this.localized(NEEDS[at] ?? '')}${counts}`)
      this.setShown(`need${at}.imgMet`, value >= needed)
    }
    // The conditions come first: a guild that doesn't meet them gives tips_18 to everyone, and
    // only when they are met does a player without the right to sign get tips_15.
    this.btnTipId = isFit ? (this.isOfficer ? 0 : tips_15) : tips_18
    return this.btnTipId === 0
  }

  private setAuto(): void {
    const auto = Number(this.get('tgAuto', XToggle)?.isChecked)
    // Setting the toggle to what the model already holds sends nothing.
    if (auto === this.match.auto) {
      return
    }
    this.match.auto = auto
    zq.proxy.ziroDuv.reqTdhwAutoApply(auto)
    if (auto && this.viewState === TdhwBaoMingViewState.BaoMing && !this.match.apply_time) {
      // Switching it on during the sign-up also signs at once, by the same path as a tap on the
      // button, so the same checks and tips apply.
      this.clickFn()
    }
  }

  // ---------------------------------------------------------------- the battle

  private showBattle(season: number): void {
    this.show('boxTime', 'boxGuilds', 'btnBaoMing')
    zq.proxy.ziroDuv.reqTdhwRankGuild(season)
    // Both are needed: a guild that has signed and a team state for this player. Otherwise the
    // button turns grey and a tap gives tips_19.
    const canEnter = !!ZiroDuvMeetModel.ins.ownTeamState && !!this.match.apply_time
    this.btnTipId = canEnter ? 0 : warConfig().tips_19
    this.showButton('ziroduvmeet.enter', canEnter)
  }

  private hear(news: SettlementNews): void {
    // An answer for a season the player has already left is dropped here, so lists of two seasons
    // don't mix.
    if (news[0] === TdhwEvent.GuildRank && news[1].season === this._vdata?.searId) {
      this.guilds.add(news[1])
    }
  }

  private drawGuilds(): void {
    const { ComSear, SearIng } = TdhwBaoMingViewState
    if (!this.isTold.value) {
      return
    }
    if (this.viewState === SearIng) {
      this.updateXList(
        'listGuild',
        this.guilds.all.map(({ guild_info }) => guild_info),
      )
    } else if (this.viewState === ComSear) {
      // Writes the note again, now with a second line if the player's own guild isn't among those
      // that arrived. This can be known only once all have been told.
      const over = this.localized('ziroduvmeet.seasonOver', [this._vdata?.searId])
      this.note(this.guilds.own ? over : `${over}\n${this.localized('ziroduvmeet.notSigned')}`)
    }
  }

  /** A second has passed. */
  showTime(): void {
    const { stage = 0, time = 0 } = this.match
    const until = Untils[stage] ?? 'ziroduvmeet.untilEnd'
    // The last stage still has time to run: with 5 seconds left it shows the countdown, and at 0
    // it says that the season is over.
    const isOver = stage === EndMath && time <= 0
    const left = `${this.localized(until)}${DateUtils.getFormatBySecond3_2(time)}`
    this.updateLabel('labTime', isOver ? this.localized('ziroduvmeet.over') : left)
  }

  // ---------------------------------------------------------------- the button

  private clickFn(): void {
    const { stage, apply_time } = this.match
    const isSigning = this.viewState === TdhwBaoMingViewState.BaoMing
    // Tested before btnTipId, which can be 0 for a guild that has signed or when the sign-up has
    // closed. Without this, such a tap would send another request.
    if (isSigning && (stage === EndBaoMing || apply_time)) {
      zq.module.toast(apply_time ? 'ziroduvmeet.alreadySigned' : 'ziroduvmeet.signUpOver', true)
    } else if (this.btnTipId) {
      zq.module.toast(this.btnTipId)
    } else if (isSigning) {
      ZiroDuvMeetModel.ins.baoMingRoleIdTag = true
      zq.proxy.ziroDuv.reqSign()
    } else {
      this.enterBattle()
    }
  }

  private enterBattle(): void {
    // loading the scene takes some time: meanwhile the player must not be called to the battle
    ZiroDuvMeetModel.ins.paiFace = this.match.stage ?? TdhwMathStage.Unkown
    // The window is opened by the start handler, and the entry is announced by the middle one.
    // That announcement also reaches hear, which ignores it because it isn't about a guild's rank.
    this.dispatchEvent('ShowLoadingCloud', {
      midWaitTime: CLOUD_PAUSE,
      startHandler: Handler.create(this, () => openView('ZiroDuvMeetWin')),
      middleHandler: Handler.create(this, () => this.dispatchEvent('ZiroDuvSettlementEvent', [TdhwEvent.Enter])),
    })
  }
}

register('ZiroDuvSearBaoMingView', ZiroDuvSearBaoMingView)
