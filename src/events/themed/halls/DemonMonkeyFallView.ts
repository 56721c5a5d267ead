/*
 * Sets the hall, background and skip option for the draw view, which does all the work in
 * HallDrawView.
 */
import { StorageKey } from '../../../app/StorageKey'
import { HallDrawView } from './HallDrawView'
import { monkeyHall } from './halls'

export class DemonMonkeyFallView extends HallDrawView {
  protected override readonly hall = monkeyHall
  protected override readonly scene = 'demonMonkey0#bg'
  protected override readonly skipKey = StorageKey.DemonMonkeyJump
}
