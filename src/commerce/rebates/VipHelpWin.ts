import { BaseWinComp } from '../../ui'

/** Explains how VIP levels are reached, and their privileges. */
export class VipHelpWin extends BaseWinComp {}
