import { TargetsPanel } from '../targets/TargetsPanel'

/** Awards for so many draws of the board with a wish: all that are due are claimed together. */
export class Yunying30TargetWin extends TargetsPanel {}
