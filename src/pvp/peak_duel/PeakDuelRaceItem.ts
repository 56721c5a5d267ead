import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { register } from '../../engine'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseViewComp } from '../../ui'
import { watchFrom } from '../replays'
import { PeakDuelModel, type Racer } from './PeakDuelModel'

const NOBODY = 'common1#player1'

/** A place in the bracket. */
export class PeakDuelRaceItem extends BaseViewComp {
  static override readonly saved: readonly string[] = ['bit', 'center']
  /** how far from the winner of the view: 0 to 3 */
  bit = 0
  center = false
  private racer: Racer | undefined
  /** the round that the place belongs to */
  private group = 1

  override initEvents(): void {
    this.setOnClickButton('btnPlay', () => this.report && watchFrom('PeakDuelPage', this.report))
    this.get('iconRole', RoleIcon)?.setClickHandler(
      Handler.create(this, () => GameUtils.checkPlayerInfo(this.racer?.role_id)),
    )
  }

  override initShow(): void {
    this.redraw()
  }

  /** `factor`: size of the round to which the winner of the view belongs */
  setRacer(racer: Racer | undefined, factor: number): void {
    this.racer = racer
    this.group = factor * 2 ** this.bit
    if (this.isShow) {
      this.redraw()
    }
  }

  private get report(): string | undefined {
    return this.racer && PeakDuelModel.ins.getReportByRoleIdGroup(this.racer.role_id, this.group)
  }

  private redraw(): void {
    const { racer, group, center } = this
    this.updateImg('imgPlate', `peakDuel1#img_mingci_${group}${center ? '_b' : ''}`, false)
    if (center) {
      this.get('img_shengzhe', true)
    }
    this.get('iconRole', RoleIcon)?.setHead({ head: racer?.head ?? 0, defaultHead: NOBODY })
    this.updateLabel('labName', racer?.name ?? '')
    this.updateLabel(
      'labServer',
      racer ? `${this.localized('peakDuel.qufu')}${GameUtils.roleID2SID(racer.role_id)}` : '',
    )
    this.get('btnPlay', !!this.report)
    if (!center) {
      this.get('line', !!racer && racer.lastGroup < group)
    }
  }
}

register('PeakDuelRaceItem', PeakDuelRaceItem)
