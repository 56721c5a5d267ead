import { TargetsPanel } from '../targets/TargetsPanel'

/** Awards for so many cards. */
export class LordFallTargetWin extends TargetsPanel {}
