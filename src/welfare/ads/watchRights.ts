import { BaseWinComp } from '../../ui'

/** Tells what cards save the player from. */
export class AdTequanWin extends BaseWinComp<undefined> {}
