import { CfgUtils } from '../../app/cfg/CfgUtils'
import { UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { Label, register } from '../../engine'
import { showAureole } from '../bonuses/lines'
import { PartnerHalo } from '../bonuses/PartnerHalo'
import { TeamPanel } from './TeamPanel'

/** Shows a team as cells. A tap on a unit explains it. */
export class TeamInfoPanel2 extends TeamPanel {
  override updateView(): void {
    this.fillCells('teamNode', this._teamVO, { role_id: this.owner })
  }
}

/** Shows a team as cells, with its power. */
export class TeamInfoPanel3 extends TeamInfoPanel2 {
  override updateView(): void {
    this.fillCells('teamNode', this._teamVO)
    this.updateLabel('labPower', this.localized('ruins.level_power', MathUtls.toOneSimple(this._teamVO.power)))
  }
}

/**
 * Shows a team as cells, with the power that a player needs against it. The view sets this power, and it is drawn with the next
 * refresh.
 */
export class TeamInfoPanel4 extends TeamInfoPanel3 {
  private _power: string | undefined

  setPowerText(text?: string | null, power?: number | string): this {
    this._power = text || MathUtls.toOneSimple(power ?? this._teamVO.power)
    return this
  }

  override updateView(): void {
    super.updateView()
    if (this._power) {
      this.updateLabel('labPower', this.localized('team.asked_power', this._power))
    }
  }
}

const FEW = 2

/** Gives the bonuses of halos as text, one in a line. With more than two the first two share a line. */
function haloWords(gains: readonly string[]): string {
  const shared = gains.length > FEW ? FEW : 1
  return [gains.slice(0, shared).join(' '), ...gains.slice(shared)].join('\n')
}

/** Shows a team as cells, with its halo and its aureole. */
export class TeamInfoPanel6 extends TeamInfoPanel2 {
  override initEvents(): void {
    const formation = this._teamVO
    this.get('compHalo', PartnerHalo)?.showAni()
    this.setOnClickButton('compHalo', () => zq.module.open(UIID.PartnerHaloWin, { formation }))
    this.setOnClickButton('btnAureole', () => zq.module.open(UIID.PartnerAureoleWin, { formation }))
  }

  override updateView(): void {
    super.updateView()
    const gains = CfgUtils.getHaloAttributes(this._teamVO)
      .toDescriptions()
      .map(({ name, showValue }) => `${name}+${showValue}`)
    this.updateLabel('labHalo', haloWords(gains) || this.localized('cards.noHalo'))
    this.get('labHalo', Label, { align: gains.length > FEW ? 'left' : 'centre' })
    this.get('compHalo', PartnerHalo)?.updateHalos(this._teamVO)
    showAureole(this, 'btnAureole', this._teamVO)
  }
}

register('TeamInfoPanel2', TeamInfoPanel2)
register('TeamInfoPanel3', TeamInfoPanel3)
register('TeamInfoPanel4', TeamInfoPanel4)
register('TeamInfoPanel6', TeamInfoPanel6)
