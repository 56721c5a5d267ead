import { BaseWinComp } from '../../ui'

/** How VIP levels are reached, and what they are good for. */
export class VipHelpWin extends BaseWinComp {}
