import { YunUtils } from '../../../app/events/YunUtils'
import { PreviewWin } from '../../../battle_view/preview/PreviewWin'

export interface SkinPreviewData {
  /** event that opens the window */
  readonly actId: number
  /** id of the stored fight */
  readonly fightId: number
  /** text below the fight */
  readonly dec: string
  /** number of the pack, from 1, for events with several packs */
  readonly index?: number
  /** whether the general background and title are used */
  readonly changeBg?: boolean
}

/** Shows in a fight how a skin looks. */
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
