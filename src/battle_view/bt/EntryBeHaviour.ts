import { TaskStatus } from './constants'
import { Decorator } from './Decorator'

/** Above a tree's root. The root itself is only updated: its children start anew with the whole tree alone. */
export class EntryBeHaviour extends Decorator {
  isEnabled = false
  isPaused = false

  override onUpdate(): TaskStatus {
    return this.hasChild() && this.child ? this.child.onUpdate() : TaskStatus.Failure
  }

  override terminate(): void {
    this.child?.terminate()
    super.terminate()
  }
}
