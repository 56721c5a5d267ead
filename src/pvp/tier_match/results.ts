import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { ComLoseWin } from '../../battle_view/result/ComLoseWin'
import { ComSucWin } from '../../battle_view/result/ComSucWin'

const config = () => zq.cfg.get('TierMatch').get('Config')

/** A won match of three battles. */
export class TierMatchSuccWin extends ComSucWin {
  override showAward(given: Parameters<ComSucWin['showAward']>[0]): void {
    const { challenge_win = [] } = config()
    super.showAward(challenge_win.length > 0 ? challenge_win : given)
  }
}

/** The result of a lost match, which also has awards. */
export class TierMatchLoseWin extends ComLoseWin {
  override showAwards(): void {
    const awards = GameUtils.createProps(config().challenge_lose)
    this.updateXList('aBox', awards)
    this.setShown('labNull', awards.length === 0)
  }
}
