/*
 * Shows how a member of a guild is defended and who has attacked that member. The window requests
 * the guild's log and draws from `GuildWarModel`, where the answer puts both the defenders and the
 * log entries. Each attack becomes a `GuildWarDefendItem`, and `showTeam` fills the same labels
 * for the defender and for an attacker.
 */
import { localized } from '../../app/items/texts'
import { heed } from '../../app/reads'
import { models } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { WON } from '../../battle/rules'
import { register } from '../../engine'
import { FormationDisplayVO } from '../../formations/FormationDisplayVO'
import { type BaseViewComp, BaseWinComp, XListItem } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { GuildWarModel, type WarLog, type WarMember, type WarTarget } from './GuildWarModel'
import { GuildWarPlaceStar } from './places'

/** Name, strength and partners of a team. */
function showTeam(view: BaseViewComp, team: WarMember['team_list'], key: string): void {
  view.updateLabel('labName', view.localized(key, [team.lead?.name ?? '']))
  view.updateLabel('labPower', localized('common.powerOf', [MathUtls.toOneSimple(team.power)]))
  // `shown` is lent for the length of the callback, so the list gets clones that it can keep.
  view.updateXList(
    'listAward',
    FormationDisplayVO.lend(team, (shown) => shown.getMembers(true).map((member) => member.clone())),
  )
}

/** Shows the attacks on a member, with their results. */
export class GuildWarDefendWin extends BaseWinComp<WarTarget> {
  override initView(): void {
    this.keepDrawn(this.drawDefence)
    this.keepAsked(this.ask)
  }

  /** Requests the log again when the player's power has changed, because the answer also contains the defenders. */
  private ask(): void {
    // The value itself is not used; reading it inside `heed` is what ties the request to the
    // player's power.
    heed(() => models.RoleModel.power)
    zq.proxy.guild.reqWarLog(this._vdata.guild_id)
  }

  private drawDefence(): void {
    const { guild_id, role_id } = this._vdata
    const member = GuildWarModel.ins.getMember(this._vdata)
    if (member) {
      showTeam(this, member.team_list, 'guild.fangyuz')
    }
    // Entries with `is_attack` 0 are the fights in which this member was attacked. `filter` makes
    // a new array, so the sort to newest first leaves the model's log in its order.
    const logs = (GuildWarModel.ins.getLog(guild_id, role_id) ?? [])
      .filter(({ is_attack }) => is_attack === 0)
      .sort((a, b) => b.time - a.time)
    this.updateXList('listView', logs)
    // An unanswered request also gives an empty list, so the picture for "no attacks" waits until
    // the log is known.
    this.setShown('imgNull', GuildWarModel.ins.knowsLogs(guild_id) && logs.length === 0)
  }
}

export class GuildWarDefendItem extends XListItem<WarLog> {
  override dataChanged(): void {
    const { challenge_team, time, result, difficult } = this.data
    // The result is the attacker's: a won attack is a lost defence, and is shown in the bad
    // colour.
    const isLost = result === WON
    showTeam(this, challenge_team, 'guild.tiazhanz')
    this.updateLabel('labTime', DateUtils.getFormatBySecond15(time))
    this.updateLabel('labState', {
      text: this.localized(isLost ? 'guild.shibai' : 'guild.chenggong'),
      colour: isLost ? COLOUR.bad : COLOUR.good,
    })
    this.get('nodeStar', GuildWarPlaceStar)?.setData({ star: difficult })
  }
}

register('GuildWarDefendItem', GuildWarDefendItem)
