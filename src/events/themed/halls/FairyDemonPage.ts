/*
 * Builds the tabs of the hall for HallPage: two fixed ones for draws and packs, then one growth
 * tab for each partner in the running period. The list is put together on each call, because the
 * partners are known only once the server has sent the period; before that only the fixed tabs
 * exist.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { FairyDemonAscendView } from './FairyDemonAscendView'
import { FairyDemonHallView } from './FairyDemonHallView'
import { FairyDemonModel } from './FairyDemonModel'
import { FairyDemonLimitedBuyVal } from './HallPackModel'
import { FairyDemonLimitBuyView } from './HallPackView'
import { HallPage, type HallTab } from './HallPage'

const [GUI, ICONS] = ['gui/fairyDemonHall/', 'picture@shrine/icon/'] as const
const TABS: readonly HallTab[] = [
  {
    view: 'FairyDemonPage',
    prefab: `${GUI}FairyDemonHallView`,
    cls: FairyDemonHallView,
    image: `${ICONS}icon_xianmo`,
    rdID: 70202601,
  },
  {
    view: 'FairyDemonLimitBuyView',
    prefab: `${GUI}FairyDemonLimitBuyView`,
    cls: FairyDemonLimitBuyView,
    image: `${ICONS}icon_libao`,
    rdID: FairyDemonLimitedBuyVal.Red.free,
  },
]

/** The page of the hall, with a tab for each partner whom the period presents. */
export class FairyDemonPage extends HallPage {
  protected override allTabs(): readonly HallTab[] {
    const presented = FairyDemonModel.ins.cycleCfg?.present ?? []
    // The growth tabs share one view and one prefab. Only data.wish tells them apart, and the view
    // reads it to find its rows, pictures and badge.
    const ladders = presented.map(
      (wish): HallTab => ({
        view: 'FairyDemonAscendView',
        prefab: `${GUI}FairyDemonAscendView`,
        cls: FairyDemonAscendView,
        image: `${ICONS}${CfgUtils.transformPropIdToPartnerId(wish)}`,
        rdID: FairyDemonModel.ins.getAscendRedByCycle(wish),
        data: { wish },
      }),
    )
    return [...TABS, ...ladders]
  }
}
