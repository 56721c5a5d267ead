import { TargetsPanel } from '../targets/TargetsPanel'

/** Shows awards for numbers of draws on the board with a wish. One request claims all due awards. */
export class Yunying30TargetWin extends TargetsPanel {}
