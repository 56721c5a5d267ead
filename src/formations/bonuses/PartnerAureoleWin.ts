/*
 * Fills the window once, when its view is set up, from the formation in its data. The top box gets
 * the star sum and the gains of the reached step, and the two boxes below go through `drawStep`,
 * which decides on visibility, colour and text.
 */
import { zq } from '../../app/zq'
import { BaseWinComp, rich } from '../../ui'
import type { FormationVO } from '../FormationVO'
import type { AureoleRow } from '../tables'
import { gains, markAureole, showAureole, Tone } from './lines'

/** Shows the bonus for the stars of a line-up: their sum, the active step, and the next one. */
export class PartnerAureoleWin extends BaseWinComp<{ readonly formation: FormationVO }> {
  override initView(): void {
    const { formation } = this._vdata
    const steps = zq.cfg.get('Partner').get('PartnerStarsAureole')
    const reached = formation.getAureoleCfg()
    showAureole(this, 'boxSum.btnAureole', formation)?.clearBtnAnim()
    this.updateRichText('boxSum.labDesc', {
      text: `${this.localized('cards.aureole_add')}\n${reached ? gains(reached.attribute) : this.localized('cards.aureole_none')}`,
      textColor: Tone.sum,
    })
    // Without a reached step, the first one stands in the "now" box in the idle colour, and its
    // successor in the "next" box.
    const current = reached ?? steps.getFirst()
    this.drawStep('boxNow', current, reached !== null)
    this.drawStep('boxNext', current && steps.get(current.id, 1), false)
  }

  private drawStep(box: string, step: AureoleRow | null, isActive: boolean): void {
    // A null step hides its box, so no old text has to be cleared.
    this.setShown(box, step !== null)
    if (step) {
      const { id, name = '', describe = '', attribute } = step
      markAureole(this, `${box}.btnAureole`, id, isActive)?.clearBtnAnim()
      this.updateRichText(`${box}.labDesc`, {
        text: rich(`${name}：${describe}\n${gains(attribute)}`),
        textColor: isActive ? Tone.active : Tone.idle,
      })
    }
  }
}
