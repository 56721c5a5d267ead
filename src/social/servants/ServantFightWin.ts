import type { Message } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { TeamInfoPanel2 } from '../../formations/panels/cellPanels'
import { BaseWinComp } from '../../ui'
import type { Word } from '../../ui/blocks/texts'
import { drawFightButton, drawServant, type Shown } from './drawing'

export type Team = Message<'Battle_Report_Team'>

interface Opponent extends Shown {
  readonly name: string
  readonly power: number | string
}

/** Base of the windows before a fight for a servant: the opponent with the line-up, and the cost of the fight. */
export abstract class ServantFightWin<Data> extends BaseWinComp<Data> {
  protected abstract readonly title: Word
  protected abstract readonly caption: Word

  /** Hook: begins the fight, once all needed data have arrived. */
  protected abstract fight(): void

  override initEvents(): void {
    this.setOnClickButton('btnFight', () => this.fight())
    this.setOnClickButton('btnFormat', () => models.FormModel.startFormat())
  }

  override initView(): void {
    this.updateLabel('labTitle', this.localized(this.title))
    this.keepDrawn(this.drawCost)
  }

  private drawCost(): void {
    drawFightButton(this, 'btnFight', this.caption)
  }

  protected drawOpponent(player: Opponent, mark: string): void {
    drawServant(this, 'RoleIcon', player)
    this.updateLabel('labName', player.name)
    this.updateLabel('labPower', `${this.localized('guild.zhanli')}${MathUtls.toOneSimple(player.power)}`)
    this.updateImg('imgState', mark, false)
  }

  protected drawTeam(team: Team): void {
    this.get('TeamInfoPanel2', TeamInfoPanel2)?.updateTeam(team)
  }

  /** Whether a line-up belongs to the requested player. */
  protected isTeamOf(team: Team, roleId: number | string | undefined): boolean {
    return roleId !== undefined && String(team.lead?.role_id) === String(roleId)
  }
}

/** A player's record with the field names that lists use. */
export const asOpponent = ({ role_name, ...info }: Message<'Res_Player'>): Opponent => ({ ...info, name: role_name })

export const seenAt = (info: Message<'Res_Player'>): number => GameUtils.getloginOutTime(info)
