import { zq } from '../../app/zq'
import { PreviewWin } from '../../battle_view/preview/PreviewWin'

const config = () => zq.cfg.get('FirstRecharge').get('Config')

/** What the first charge brings, in a fight. */
export class FirstPriviewWin extends PreviewWin {
  protected readonly fightId = config().fight_id ?? 0
  protected readonly words = config().first_dec ?? ''
}
