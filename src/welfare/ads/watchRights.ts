import { BaseWinComp } from '../../ui'

/** Explains the cards that spare ads. */
export class AdTequanWin extends BaseWinComp<undefined> {}
