// Windows that announce a stage, the guild's sign-up, and the end of a season.
import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID, type Words } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { GuildFlagIcon } from '../../../guild/GuildFlagIcon'
import { BaseWinComp, XButton } from '../../../ui'
import { hearOfWarOnce } from '../notices'
import { TdhwInfoUpdataType, type TdhwMatchState, TdhwMathStage } from '../state'
import { secondsOfPlay, warConfig } from '../warTimes'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import { showGuildName } from './guildRows'

const { BaoMing, EndBaoMing, EndMath } = TdhwMathStage

/** The text of the countdown, and its seconds. */
function countdownFor(match: TdhwMatchState): { text: keyof Words; left: number } {
  const { stage, time = 0 } = match
  if (stage === BaoMing) {
    // The message's time is capped by the configured length of the sign-up: 600 seconds stay 600
    // if the sign-up lasts longer. A missing time counts as 0.
    return { text: 'ziroduvmeet.callSignUp', left: Math.min(time, warConfig().apply_continue_time) }
  }
  return { text: stage === EndBaoMing ? 'ziroduvmeet.callStart' : 'ziroduvmeet.callEnd', left: secondsOfPlay(match) }
}

/** Announces a stage of the war, with a button to the war. */
export class ZiroDuvTipBattleView extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnGo', this.go)
    // The same event carries news of buildings and teams, which don't change this window.
    this.addEvent('ZiroDuvInfoUpate', (_, [kind]) => kind === TdhwInfoUpdataType.Stage && this.updateView())
  }

  override initView(): void {
    this.updateView()
    // The window is drawn from the known state first; the answer to this request can correct it
    // through the stage news.
    zq.proxy.ziroDuv.reqSeason(0)
  }

  private updateView(): void {
    const { matchState } = ZiroDuvMeetModel.ins
    const { stage } = matchState
    // These stages have nothing to call the player to, so the window closes itself, also when it
    // was just opened.
    if (stage === EndBaoMing || stage === EndMath) {
      this.close()
      return
    }
    const { text, left } = countdownFor(matchState)
    this.updateXList('listItem', GameUtils.createProps(warConfig().show_item.map((code) => [code, 1])))
    const isSignUp = stage === BaoMing
    // The button must be enabled again here, because an earlier countdown may have run out and
    // disabled it.
    this.get('btnGo', XButton)
      ?.setBtnLabel(this.localized(isSignUp ? 'ziroduvmeet.goSignUp' : 'ziroduvmeet.goFight'))
      .setClickEnable(true, true)
    // The end is fixed once in server time and the rest is worked out anew at each call, so late
    // or skipped ticks don't add up to an error.
    const end = zq.timer.getServerTime() + left
    this.tellTimeLeft('labTime', () => end - zq.timer.getServerTime(), {
      words: text,
      // Read only when the text is needed, so it names the season known at that moment.
      over: () => this.localized('ziroduvmeet.seasonOver', [ZiroDuvMeetModel.ins.matchState.season]),
      ended: () => this.get('btnGo', XButton)?.setClickEnable(false, true),
    })
  }

  private go(): void {
    hearOfWarOnce()
    this.close()
    zq.module.open(UIID.ZiroDuvSearonWin)
  }
}

/** The own guild takes part. */
export class ZiroDuvBaoMingSucView extends BaseWinComp<undefined> {
  override initView(): void {
    const { myGuildDt } = models.GuildModel
    this.get('flagIcon', GuildFlagIcon)?.setData(myGuildDt)
    this.updateLabel('labName', myGuildDt.guild_name)
  }
}

/**
 * `guild_id` may be a number or a string and is turned into a string before use. A rank of 0 means
 * that there is none.
 */
export interface Settlement {
  readonly guild_id: number | string
  readonly guild_name: string
  readonly msg: { readonly rank_guild: number; readonly rank_role: number }
}

/** Shows the war's result for the player and the guild. */
export class ZiroDuvSettlementWin extends BaseWinComp<Settlement> {
  override initView(): void {
    const { guild_id, guild_name, msg } = this._vdata
    this.get('flagIcon', GuildFlagIcon)?.setData(models.GuildModel.myGuildDt)
    showGuildName(this, 'labGuild', { guild_id: String(guild_id), guild_name })
    this.updateLabel('labName', models.RoleModel.role_name)
    const none = this.localized('common.wsb')
    // `||` and not `??`, because a missing rank arrives as 0: rank 3 is shown as 3, rank 0 as the
    // words for none.
    this.updateRichText('labGuildRank', this.localized('ziroduvmeet.clanPlace', [msg.rank_guild || none]))
    this.updateRichText('labOwnRank', this.localized('ziroduvmeet.ownPlace', [msg.rank_role || none]))
  }
}
