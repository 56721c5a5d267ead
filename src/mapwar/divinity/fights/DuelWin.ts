import { Ask, Tell } from '../../../../proto'
import type { ReportTeam } from '../../../app/cfg/fights'
import { FormConst } from '../../../app/items/teams/FormConst'
import { models } from '../../../app/registry'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { TeamInfoPanel2 } from '../../../formations/panels/cellPanels'
import { RoleIcon } from '../../../role/widgets/RoleIcon'
import { BaseWinComp, ComBuyButton } from '../../../ui'
import { DivinityModel } from '../DivinityModel'

/** the next step when the opponent's line-up has arrived */
export const Step = { show: 0, lineUp: 1, fight: 2 } as const
type Step = (typeof Step)[keyof typeof Step]

const [ENOUGH, TOO_LITTLE] = ['7A5334', 'CA2626']

/** Shows an opponent's line-up before the fight. */
export abstract class DuelWin<Data> extends BaseWinComp<Data> {
  private step: Step = Step.show
  /** the player whose line-up was requested: answers about other players are ignored */
  private awaited = ''

  /** number of the text on the buttons: a kind of fight, 5 to become free, 6 to free another player */
  protected abstract get action(): number
  /** handler of the go button, and of "sure" on the line-up page */
  protected abstract readonly go: () => void
  protected abstract fight(team: ReportTeam): void

  override initEvents(): void {
    this.onProxyMsg(Tell.player, (_, { role_id, formation }) => this.onLineUp(String(role_id), formation as ReportTeam))
    this.onResActionFail(Ask.player, () => {
      this.awaited = ''
      this.step = Step.show
    })
    this.setOnClickButton('btnGo', () => this.go())
  }

  /** Requests the opponent's line-up. A request that only shows it doesn't cancel a later step. */
  protected fetch(roleId: string, step: Step): void {
    this.step = step || this.step
    if (this.awaited !== roleId) {
      this.awaited = roleId
      zq.proxy.main.reqRoleInfo({ role_id: roleId })
    }
  }

  private onLineUp(roleId: string, team: ReportTeam): void {
    if (roleId !== this.awaited) {
      return
    }
    const { step } = this
    this.awaited = ''
    this.step = Step.show
    this.drawTeam(team)
    if (step === Step.lineUp) {
      this.openLineUp(team)
    } else if (step === Step.fight) {
      this.fight(team)
    }
  }

  /** Opens the line-up page with the opponent's line-up opposite. */
  protected openLineUp(enemies: ReportTeam): void {
    const sureText = this.localized(`divinity.fight_type_text_${this.action}`)
    models.FormModel.startFormat(FormConst.PASS, { enemies, sureText, succession: () => this.isValid && this.go() })
  }

  // ---------------------------------------------------------------- drawing

  /** Monsters have no server. */
  protected drawTeam(team: ReportTeam, isPlayer = true): void {
    const { head, head_frame, name = '', role_id = 0 } = team.lead ?? {}
    const server = isPlayer ? this.getServerNameById(role_id, () => this.drawTeam(team)) : ''
    this.get('RoleIcon', RoleIcon)?.setHead({ head, head_frame })
    this.updateLabel('labName', server ? `[${server}]${name}` : name)
    this.updateLabel('labPower', MathUtls.toOneSimple(team.power || 0))
    this.get('team', TeamInfoPanel2)?.updateTeam(team)
    this.keepDrawn(this.drawCost)
  }

  private drawCost(): void {
    const model = DivinityModel.ins
    const [has, needs] = [model.getCurrentPower(), model.config.wakan_war_cost]
    const text = this.localized('divinity.energy_cost_value', [has, needs])
    this.get('btnGo', ComBuyButton)
      ?.setActionText(this.localized(`divinity.fight_type_text_${this.action}`))
      .setCost([['divinity1#img_energy', { text, textColor: has >= needs ? ENOUGH : TOO_LITTLE }]])
  }
}
