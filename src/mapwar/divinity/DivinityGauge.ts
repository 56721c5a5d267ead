/*
 * Draws one bar with its labels from the shared `DivinityModel`, and redraws each second so that
 * the countdown moves.
 */
import { DateUtils } from '../../app/utils/DateUtils'
import { ProgressBar, register } from '../../engine'
import { BaseViewComp } from '../../ui'
import { DivinityModel } from './DivinityModel'
import { DivinityVar } from './DivinityVar'
import { recoverEnergy, recoverHp } from './recovery'

/** Shows HP or energy, with a button to recover more; `kind` is set in the prefab. */
export class DivinityGauge extends BaseViewComp {
  static override readonly saved: readonly string[] = ['kind']
  kind: 'hp' | 'energy' = 'hp'

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.drawGauge)
    // The button's action is chosen once, here, so `kind` must be set before the events are.
    this.setOnClickButton('btnAdd', this.kind === 'hp' ? recoverHp : recoverEnergy)
  }

  override initShow(): void {
    this.keepDrawn(this.drawGauge)
  }

  private drawGauge(): void {
    const model = DivinityModel.ins
    const isHp = this.kind === 'hp'
    // HP is a percentage already, so 45 gives 0.45 and "45%"; energy 30 with a limit of 120 gives
    // 0.25 and "30/120".
    const [has, most] = isHp
      ? [model.get(DivinityVar.Keys.Left_HP) ?? 0, 100]
      : [model.getCurrentPower(), model.config.wakan_limit]
    const wait = isHp ? 0 : model.getCoolDownTime()
    // A limit of 0 would divide by zero, hence the 1.
    this.get('bar', ProgressBar, { progress: has / (most || 1) })
    this.updateLabel('labProgress', isHp ? `${has}%` : `${has}/${most}`)
    this.setShown('nodeTime', wait > 0)
    this.updateLabel('labTime', DateUtils.getFormatBySecond3_2(wait))
  }
}

register('DivinityGauge', DivinityGauge)
