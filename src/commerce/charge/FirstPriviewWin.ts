import { zq } from '../../app/zq'
import { PreviewWin } from '../../battle_view/preview/PreviewWin'

const config = () => zq.cfg.get('FirstRecharge').get('Config')

/** Shows the award of the first charge in a fight. */
export class FirstPriviewWin extends PreviewWin {
  protected readonly fightId = config().fight_id ?? 0
  protected readonly words = config().first_dec ?? ''
}
