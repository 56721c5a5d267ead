/*
 * Sets up the shared pass window for the seven-day pass.
 */
import { OrderEvent } from './passTypes'
import { PassWin } from './passWindow'

export class SevenGoalOrderWin extends PassWin {
  protected readonly passType = OrderEvent.seven
}
