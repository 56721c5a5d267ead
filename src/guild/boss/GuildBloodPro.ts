/*
 * Shows a boss's health as a bar, a picture that changes with the share left, and a percentage.
 * Data may come before the component is shown: it is kept and drawn by `initShow`.
 */
import { ProgressBar, register } from '../../engine'
import { BaseViewComp } from '../../ui'

export interface Health {
  readonly value: number
  readonly max: number
}

const PERCENT = 100
/** percent of HP from which on a picture is used, the fullest first */
const BARS = [
  [70, 3],
  [30, 2],
  [0, 1],
] as const

/** The HP bar of a boss. */
export class GuildBloodPro extends BaseViewComp {
  private health: Health | null = null

  setData(health: Health): this {
    this.health = health
    if (this.isShow) {
      this.redraw(health)
    }
    return this
  }

  override initShow(): void {
    if (this.health) {
      this.redraw(this.health)
    }
  }

  private redraw({ value, max }: Health): void {
    // A maximum of 0 counts as an empty bar and avoids a division by zero.
    const share = max > 0 ? value / max : 0
    const percent = Math.round(share * PERCENT)
    // The rounded percentage decides: 699 of 1000 rounds to 70 and gets picture 3, while the bar
    // itself stands at 0.699. A negative value matches no row and falls back to the last picture.
    const [, bar] = BARS.find(([from]) => percent >= from) ?? BARS[2]
    const progress = this.node.getComponent(ProgressBar)
    if (progress) {
      progress.progress = share
    }
    this.updateImg('imgPro', `guild1#img_jdanbg${bar}`)
    this.updateLabel('labPro', `${percent}%`)
  }
}

register('GuildBloodPro', GuildBloodPro)
