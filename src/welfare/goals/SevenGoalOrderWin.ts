import { PassWin } from './PassWin'
import { OrderEvent } from './passKinds'

export class SevenGoalOrderWin extends PassWin {
  protected readonly passType = OrderEvent.seven
}
