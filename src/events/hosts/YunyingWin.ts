/*
 * Loads the view of one event into a window and resumes it once it is there. With an extraId, both
 * the prefab and the class are those of a further view. The window closes when its event is
 * removed, when its view asks for it, or when loading gives no view.
 */
import { YunUtils } from '../../app/events/YunUtils'
import { models } from '../../app/registry'
import { TouchEventName } from '../../engine'
import { BaseWinComp } from '../../ui'
import { loadView } from './hosted'

export interface EventWinData {
  readonly actId: number
  /** number of a further view of the event */
  readonly extraId?: number
  readonly args?: unknown
}

/** Shows a single event. */
export class YunyingWin extends BaseWinComp<EventWinData> {
  override checkAddBlockNode(): void {}

  override initEvents(): void {
    this.get('closeNode')?.on(TouchEventName.End, this.onClickClose, this)
    this.addEvent('RemoveYYActivity', (_, { id }) => id === this._vdata.actId && this.closeWin())
    this.addEvent('ForceCloseYunYing', () => this.closeForce())
  }

  override initView(): void {
    void this.showEvent()
  }

  private async showEvent(): Promise<void> {
    const { actId, extraId, args } = this._vdata
    const view = await loadView(this, {
      prefab: YunUtils.getPrefab(actId, undefined, extraId),
      load: extraId ? YunUtils.getExtraCls(actId, extraId) : YunUtils.getCls(actId),
      actId,
      args,
    })
    if (view) {
      this.addEvent(`CloseYunyingWin_${view.uuid}`, () => this.closeWin())
      // Loading is asynchronous, so the view is resumed here and not in initView.
      view.onResume()
    } else if (this.isValid) {
      // The window may have been destroyed during loading, hence the check before closing.
      this.close()
    }
  }

  closeWin(): void {
    this.close()
  }

  closeForce(): void {
    // A forced close spares the window while its event is still open.
    if (!models.YunModel.checkOpen(this._vdata.actId)) {
      this.close()
    }
  }
}
