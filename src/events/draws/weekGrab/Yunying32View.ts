import { ProgressBar } from '../../../engine'
import type { GrabConfig } from '../grab/DuoBaoModel'
import { DuoBaoView } from '../grab/DuoBaoView'
import type { Yunying32Model } from './WeekGrabModels'

/** Shows the chest of the week. The luck is shown as the number that is missing until the big prize. */
export class Yunying32View extends DuoBaoView<Yunying32Model> {
  protected override readonly chest = [51060803, 51060804] as const

  protected override get rules(): string | undefined {
    return this.config[this.actModel.getExplain() as keyof GrabConfig] as string | undefined
  }

  protected override showLuck(luck: number, most: number): void {
    this.updateLabel('labLuck', `${most - luck}/${most}`)
    this.get('barLuck', ProgressBar, { progress: Math.min(1, (most - luck) / most) })
  }
}
