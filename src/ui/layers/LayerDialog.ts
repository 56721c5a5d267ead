import type { UIConfigRow } from '../../app/registry'
import type { ViewCallbacks, ViewData } from '../../app/services'
import { zq } from '../../app/zq'
import { LayerPopUp } from './LayerPopUp'
import type { ViewParams } from './ViewParams'

type Pending = [cfg: UIConfigRow, viewData?: ViewData, callbacks?: ViewCallbacks]

/** Shows one dialog at a time; the others wait in the order in which they were asked for. */
export class LayerDialog extends LayerPopUp {
  private readonly params: Pending[] = []
  private current: ViewParams | null = null

  override get isIdle(): boolean {
    return super.isIdle && this.params.length === 0
  }

  override add(...asked: Pending): number {
    if (this.current?.valid || this.params.length > 0) {
      this.params.push(asked)
    } else {
      this.show(...asked)
    }
    return asked[0].uiid
  }

  private show(cfg: UIConfigRow, viewData?: ViewData, callbacks?: ViewCallbacks): void {
    this.setBlackDisable(false)
    this.current = this.open(cfg, viewData, {
      ...callbacks,
      onRemoved: (node, data) => {
        callbacks?.onRemoved?.(node, data)
        this.setBlackDisable(this.params.length === 0)
        // not inside the callbacks of the one that goes
        zq.timer.scheduleOnce(() => this.next())
      },
    })
  }

  private next(): void {
    const first = this.current?.valid ? undefined : this.params.shift()
    if (first) {
      this.show(...first)
    }
  }
}
