/*
 * Offers the big map window as a sample with a war behind it. A war is built only while no map
 * controller exists, and its node is destroyed at the next ZiroDuvViewActiveState event.
 */
import { landFile } from '../../../../art/ziroduv/file'
import { zq } from '../../../app/zq'
import { readTmx, TiledMapAsset } from '../../../engine'
import type { Samples } from '../../../samples'
import { SampleWar, sampleState } from './sampleWar'
import { TiledMapMeetContrller } from './TiledMapMeetContrller'

/** Opens a war behind the overview, and closes it with the overview. */
function openWar(): void {
  if (!TiledMapMeetContrller.ins) {
    const { controller, node } = new SampleWar(new TiledMapAsset(readTmx(landFile())))
    // Must follow the construction of SampleWar, whose controller supplies the roads that
    // sampleState reads.
    sampleState()
    controller.upDateOwnData()
    zq.gms.once('ZiroDuvViewActiveState', () => node.destroy())
  }
}

export const samples: Samples = {
  ZiroDuvBigMapWin() {
    openWar()
    return [undefined]
  },
}
