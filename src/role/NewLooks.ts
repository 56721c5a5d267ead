import { CfgUtils } from '../app/cfg/CfgUtils'
import { SystemType } from '../app/items/GameEnum'
import { lacksWearer } from '../app/items/skins'
import { UIID } from '../app/registry'
import { zq } from '../app/zq'

/** kind of a look -> the window that shows a new one, and the field that names it */
const WINS = {
  [SystemType.Image]: ['RoleNewSkinWin', 'skinId'],
  [SystemType.Rider]: ['RoleNewRiderWin', 'riderId'],
  [SystemType.BackDecoration]: ['RoleNewBackDecWin', 'backDecId'],
  [SystemType.CardSkin]: ['PartnerNewSkinWin', 'skinId'],
} as const

/** Looks that the player has just got, one window after the other: the first one is on the screen. */
export class NewLooks {
  private readonly codes: number[] = []

  /** A thing of the bag and its look may tell of the same one. A skin is shown once there is a partner to wear it. */
  add(code: number): void {
    if (CfgUtils.getCodeType(code) in WINS && !this.codes.includes(code) && !lacksWearer(code)) {
      this.codes.push(code)
      if (this.codes.length === 1) {
        zq.layerMgr.onceFree(this.present)
      }
    }
  }

  private readonly present = (): void => {
    const [code = 0] = this.codes
    const [win, field] = WINS[CfgUtils.getCodeType(code) as keyof typeof WINS]
    if (!zq.module.open(UIID[win], { [field]: code }, { onRemoved: this.goOn })) {
      this.goOn()
    }
  }

  private readonly goOn = (): void => {
    this.codes.shift()
    if (this.codes.length > 0) {
      zq.timer.scheduleOnce(() => zq.layerMgr.onceFree(this.present))
    }
  }
}
