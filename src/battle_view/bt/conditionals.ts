// Part of the toolbox: nothing in the game uses it.
import { game } from '../../engine'
import { Conditional } from './Behavior'
import { TaskStatus } from './constants'

/** @public */
export class RandomConditional extends Conditional {
  constructor(public successValue = 0.5) {
    super()
  }

  override onUpdate(): TaskStatus {
    // successValue is a threshold to be exceeded, so a higher one makes Success rarer: a draw of
    // 0.8 passes 0.5, a draw of exactly 0.5 does not. Each update draws anew.
    return game.chance() > this.successValue ? TaskStatus.Success : TaskStatus.Failure
  }
}

/** Succeeds while the key is held. @public */
export class IsKeyDown extends Conditional {
  key = ''
  private isDown = false

  override onLoad(): void {
    game.events.on('key', this.onKey, this)
    game.events.on('key-up', this.onKeyUp, this)
  }

  /**
   * Takes off the same events, methods and target that onLoad registered.
   */
  override onDestroy(): void {
    game.events.off('key', this.onKey, this)
    game.events.off('key-up', this.onKeyUp, this)
  }

  private onKey(key: string): void {
    // Another key pressed meanwhile does not undo a key that is held.
    this.isDown ||= this.isMine(key)
  }

  private onKeyUp(key: string): void {
    // Only the release of this node's own key clears the state.
    this.isDown &&= !this.isMine(key)
  }

  private isMine(key: unknown): boolean {
    return String(key).toUpperCase() === this.key.toUpperCase()
  }

  override onUpdate(): TaskStatus {
    return this.isDown ? TaskStatus.Success : TaskStatus.Failure
  }
}
