import { Composite } from './Composite'
import { TaskStatus } from './constants'

/** All children side by side; one that has ended keeps its result and waits for the others. */
abstract class SideBySide extends Composite {
  /** `ending` of one child ends them all; else it takes the other result of each. */
  protected tickAll(ending: TaskStatus, other: TaskStatus): TaskStatus {
    let isOver = true
    for (const child of this.children) {
      const status = child.tick()
      if (status === ending) {
        return ending
      }
      isOver &&= status === other
    }
    return isOver ? other : TaskStatus.Running
  }
}

/** Succeeds when all have; fails with the first that fails. */
export class Parallel extends SideBySide {
  override onUpdate(): TaskStatus {
    return this.tickAll(TaskStatus.Failure, TaskStatus.Success)
  }
}

export class ParallelSequence extends Parallel {}

/** Succeeds with the first that succeeds; fails when all have. */
export class ParallelSelector extends SideBySide {
  override onUpdate(): TaskStatus {
    return this.tickAll(TaskStatus.Success, TaskStatus.Failure)
  }
}
