import { TargetsPanel } from '../targets/TargetsPanel'

/** Shows awards for numbers of cards. */
export class LordFallTargetWin extends TargetsPanel {}
