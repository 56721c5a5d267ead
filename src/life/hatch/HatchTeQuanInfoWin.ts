/*
 * Fills a small window with the icon, name and description of one privilege, taken by position
 * from the tuple it was opened with.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { BaseWinComp, rich, TipsColor } from '../../ui'
import type { Privilege } from './privileges'

const QUALITY = 4

/** Explains a privilege of the hatchery. */
export class HatchTeQuanInfoWin extends BaseWinComp<Privilege> {
  override _darkAlpha = 0

  override initView(): void {
    const [icon, name, words] = this._vdata
    // The name has the colour of quality 4 for each privilege, as the data carries no quality.
    this.updateLabel('labelName', { text: name, colour: CfgUtils.getQualityColor(QUALITY, QualityType.TipsName) })
    this.updateImg('imgIcon', `hatch1#${icon}`)
    this.updateRichText('richTextDesc2', { text: rich(words), textColor: TipsColor.tipsRule })
  }
}
