import { RankEnum } from '../../ranks/RankEnum'
import { RankWin } from '../../ranks/RankWin'

/** Who stood highest among the servers. */
export class ArenaTopWin extends RankWin {
  override onAdded(): void {
    super.onAdded({ ranks: [RankEnum.Type.ArenaCrossTop] })
  }
}
