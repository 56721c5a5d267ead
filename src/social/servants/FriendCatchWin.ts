/*
 * Shows the opponent for catching one candidate and starts the fight. The window opens with a
 * row's RoleInfoVO or with a full record, and in both cases asks for a fresh one; each accepted
 * record goes through show, which redraws everything. A candidate with an overlord needs a second
 * answer, the overlord's line-up, and fight does nothing until it has come.
 */
import type { Message } from '../../../proto'
import { Tell } from '../../../proto'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { RoleInfoVO } from '../../role/RoleInfoVO'
import { coloured } from '../../ui'
import type { Word } from '../../ui/blocks/texts'
import { drawLogin } from '../friends/rows'
import { drawServant } from './drawing'
import { asOpponent, ServantFightWin, seenAt, type Team } from './ServantFightWin'
import { fightToCatch, Requests } from './servantFights'

type Info = Message<'Res_Player'>

const NAME = '188d1c'
const [FREE, OVERLORD] = ['friend1_zh#img_wxz', 'friend2_zh#img_bz1']

/** Lets the player catch a servant. If the candidate already serves an overlord, the player fights the overlord. */
export class FriendCatchWin extends ServantFightWin<RoleInfoVO | Info> {
  protected readonly title: Word = 'friend.buzhuo'
  protected readonly caption: Word = 'friend.buzhuo'
  protected info: Info | null = null
  /** the overlord's line-up */
  private team: Team | null = null

  override initEvents(): void {
    super.initEvents()
    // Records of other players arrive by the same message, so anything but the wanted one is
    // dropped. Both ids are compared as strings, because an id may come as a number or as a
    // string.
    this.onProxyMsg(Tell.player, (_, info) => String(info.role_id) === this.wanted && this.show(info))
    this.addEvent('SetLeadFrmation', (_, team) => this.onTeam(team))
    // the candidate may have another overlord by now
    for (const request of [Requests.hunt, Requests.rescue]) {
      this.onResActionFail(request, this.ask)
    }
  }

  override initView(): void {
    super.initView()
    zq.gms.dispatchEvent('GoCloseLeftMenu')
    const data = this._vdata
    this.setShown('boxServant', false)
    // A full record can be drawn at once. A RoleInfoVO lacks what show needs, so the window waits
    // for the answer.
    if (!(data instanceof RoleInfoVO)) {
      this.show(data)
    }
    this.keepAsked(this.ask)
  }

  private ask(): void {
    zq.proxy.main.reqRoleInfo({ role_id: this.wanted, server_nid: 0 })
  }

  private get wanted(): string {
    const data = this._vdata
    return String(data instanceof RoleInfoVO ? data.getMeta('role_id') : data.role_id)
  }

  /**
   * May run several times, as the candidate can gain, lose or change an overlord while the window
   * is open. Both branches therefore set the same labels, if only to empty them.
   */
  protected show(info: Info): void {
    const { master, formation, passage } = info
    this.info = info
    // The line-up may belong to a former overlord. Dropping it keeps fight from starting with it
    // before the new one has arrived.
    this.team = null
    this.drawTeam(formation)
    this.setShown('boxServant', !!master)
    this.updateLabel('labStage', master ? '' : `${this.localized('copy.gk')}${passage}`)
    if (master) {
      this.drawOpponent(master, OVERLORD)
      this.updateLabel('labLogin', '')
      this.drawPrey(info)
      this.keepAsked(this.askForTeam)
    } else {
      this.drawOpponent(asOpponent(info), FREE)
      drawLogin(this, 'labLogin', seenAt(info))
    }
    this.drawTip(master?.name)
  }

  /**
   * Looks at the current record, since the candidate may have lost the overlord after this request
   * was set up.
   */
  private askForTeam(): void {
    if (this.info?.master) {
      zq.proxy.friendProxy.reqLeaderFormation(this.info.master.role_id)
    }
  }

  /** The candidate stands below the opponent. */
  private drawPrey(info: Info): void {
    drawServant(this, 'iconServant', info)
    this.updateLabel('labServant', info.role_name)
    this.updateLabel('labServantPower', `${this.localized('guild.zhanli')}${MathUtls.toOneSimple(info.power)}`)
    this.updateLabel('labServantStage', `${this.localized('copy.gk')}${info.passage}`)
    drawLogin(this, 'labServantLogin', seenAt(info))
  }

  protected drawTip(master: string | undefined): void {
    this.updateRichText(
      'labTip',
      master ? this.localized('friend.buzhuotishi', coloured(master, NAME)) : this.localized('friend.buzhuotishi1'),
    )
  }

  /**
   * Line-ups of others come by the same event; only that of the present overlord is kept and
   * drawn.
   */
  private onTeam(team: Team): void {
    if (this.isTeamOf(team, this.info?.master?.role_id)) {
      this.team = team
      this.drawTeam(team)
    }
  }

  /**
   * A free candidate fights with the formation from the record, one who serves with the
   * overlord's. A press before that line-up has come has no effect.
   */
  protected override fight(): void {
    const { info } = this
    const team = info?.master ? this.team : info?.formation
    if (info && team) {
      this.begin(info, team)
    }
  }

  /** Hook: the fight itself. */
  protected begin(info: Info, team: Team): void {
    fightToCatch(info, team)
  }
}
