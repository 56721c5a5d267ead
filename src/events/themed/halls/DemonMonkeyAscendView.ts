/*
 * Fills the shared ladder view with the rows of the wished partner and takes the badge of each tab
 * from DemonMonkeyAscendModel, so rows and badges follow the same wish.
 */
import { DemonMonkeyAscendModel } from './DemonMonkeyAscendModel'
import { HallAscendView } from './HallAscendView'
import { monkeyHall } from './halls'

const LOOK = { tab: '#eddeff' } as const

/** Shows the gifts for the growth of the wished partner. */
export class DemonMonkeyAscendView extends HallAscendView {
  protected override readonly hall = monkeyHall
  protected override readonly look = LOOK

  protected override get rows() {
    return DemonMonkeyAscendModel.ins.wishCfg
  }

  protected override isDue(cid: number): boolean {
    return DemonMonkeyAscendModel.ins.checkGainRedByCfg(cid)
  }
}
