import { YunUtils } from '../../../app/events/YunUtils'
import { PreviewWin } from '../../../battle_view/preview/PreviewWin'

export interface SkinPreviewData {
  /** the event that opens it */
  readonly actId: number
  /** a stored fight */
  readonly fightId: number
  /** said below the fight */
  readonly dec: string
  /** number of the pack, from 1, where an event sells several */
  readonly index?: number
  /** the same ground and title for all events of the kind */
  readonly changeBg?: boolean
}

/** How a skin that is for sale looks in a fight. */
export class SkinPriview extends PreviewWin<SkinPreviewData> {
  protected override get fightId(): number {
    return this._vdata.fightId
  }

  protected override get words(): string {
    return this._vdata.dec
  }

  override initView(): void {
    const { actId, index, changeBg } = this._vdata
    if (changeBg) {
      const folder = `yunying${YunUtils.getChildType(actId)}_1`
      this.updateImg('imgBg', `gui/yunying/img/${folder}/${folder}_bg/bg_pfyl`)
    } else {
      const name = `${actId}${index ? `_${index}` : ''}`
      this.updateImg('imgTitle', `picture@yunying/tag/img_${name}`)
      this.updateImg('imgBg', `picture@yunying/tag/bgs_${name}`)
    }
    super.initView()
  }
}
