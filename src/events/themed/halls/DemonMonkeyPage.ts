/*
 * Lists the three tabs of the hall for HallPage: draws, growth gifts and packs. The list is a
 * constant, since neither its tabs nor their order depend on a period; only the growth tab has a
 * condition.
 */
import { DemonMonkeyAscendModel } from './DemonMonkeyAscendModel'
import { DemonMonkeyAscendView } from './DemonMonkeyAscendView'
import { DemonMonkeyFallView } from './DemonMonkeyFallView'
import { DemonMonkeyLimitBuyView } from './HallPackView'
import { HallPage, type HallTab } from './HallPage'

const GUI = 'gui/demonMonkey/'
const TABS: readonly HallTab[] = [
  {
    view: 'DemonMonkeyPage',
    prefab: `${GUI}DemonMonkeyFallView`,
    cls: DemonMonkeyFallView,
    image: 'demonMonkey0#mzjs',
    rdID: 70202401,
  },
  {
    view: 'DemonMonkeyAscendView',
    prefab: `${GUI}DemonMonkeyAscendView`,
    cls: DemonMonkeyAscendView,
    image: 'demonMonkey0#mzkz',
    rdID: 70202403,
    // The arrow function looks up the model when the tab is tried, not when the module loads.
    mayOpen: (isTold) => DemonMonkeyAscendModel.ins.checkOpenTab(isTold),
  },
  {
    view: 'DemonMonkeyLimitBuyView',
    prefab: `${GUI}DemonMonkeyLimitBuyView`,
    cls: DemonMonkeyLimitBuyView,
    image: 'demonMonkey0#qylb',
    rdID: 70202402,
  },
]

export class DemonMonkeyPage extends HallPage {
  protected override allTabs(): readonly HallTab[] {
    return TABS
  }
}
