import { RankEnum } from '../../ranks/RankEnum'
import { RankWin } from '../../ranks/RankWin'

/** Shows the best players of the arena of several servers. */
export class ArenaTopWin extends RankWin {
  override onAdded(): void {
    super.onAdded({ ranks: [RankEnum.Type.ArenaCrossTop] })
  }
}
