import { BaseWinComp } from '../../ui'

/** Explains the cards with which players needn't watch ads. */
export class AdTequanWin extends BaseWinComp<undefined> {}
