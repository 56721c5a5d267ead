import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { zq } from '../../../app/zq'
import { BaseWinComp } from '../../../ui'

const WORDS = 'dededd'

/** Explains how divine powers join a line-up, and their use in fights. */
export class GodtonInfoTipsWin extends BaseWinComp {
  override _darkAlpha = 0.1

  override initView(): void {
    const { Instructions } = zq.cfg.get('Beauty').get('Config')
    this.updateRichText('labInfo', [{ text: CfgUtils.transferCfgDesc(Instructions), textColor: WORDS }])
  }
}
