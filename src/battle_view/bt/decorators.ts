// Part of the toolbox: nothing in the game uses it.
import type { Behavior } from './Behavior'
import { BehaviorType, TaskStatus } from './constants'
import { Decorator } from './Decorator'

const { Success, Failure, Running } = TaskStatus

/**
 * Swaps Success and Failure and passes Running through. The child is run with tick, unlike the
 * children of the Updating classes. Without a child the Success chosen below is inverted as well,
 * so the result is Failure.
 */
export class Inverter extends Decorator {
  override onUpdate(): TaskStatus {
    const status = this.hasChild() ? (this.child?.tick() ?? Failure) : Success
    return status === Running ? Running : status === Success ? Failure : Success
  }
}

/** Those below only update their child: it neither starts nor ends. */
abstract class Updating extends Decorator {
  /**
   * Maps the child's result to the decorator's own; it is not asked when there is no child.
   */
  protected abstract answer(status: TaskStatus): TaskStatus

  override onUpdate(): TaskStatus {
    return this.hasChild() && this.child ? this.answer(this.child.onUpdate()) : Failure
  }
}

export class AlwaysSucceed extends Updating {
  protected override answer(status: TaskStatus): TaskStatus {
    return status === Running ? Running : Success
  }
}

/** @public */
export class AlwaysFail extends Updating {
  protected override answer(status: TaskStatus): TaskStatus {
    return status === Running ? Running : Failure
  }
}

/** @public */
export class UntilSuccess extends Updating {
  protected override answer(status: TaskStatus): TaskStatus {
    // A Failure becomes Running, so the child is updated again on the next tick.
    return status === Success ? Success : Running
  }
}

/** @public */
export class UntilFail extends Updating {
  protected override answer(status: TaskStatus): TaskStatus {
    // The child's Failure is the goal here and is reported as Success.
    return status === Failure ? Success : Running
  }
}

/** Runs its child while a condition holds. @public */
export class DecoratorConditional extends Decorator {
  override tag: BehaviorType = BehaviorType.conditional
  private known: TaskStatus | null = Failure

  constructor(
    private readonly conditional?: Behavior,
    private readonly shouldReevaluate = true,
  ) {
    super()
  }

  override onStart(): boolean {
    // null stands for not asked yet, so the first evaluate of a run asks the condition.
    this.known = null
    return true
  }

  override invalidate(): void {
    super.invalidate()
    this.known = null
  }

  override onUpdate(): TaskStatus {
    return this.hasChild() && this.evaluate(this.shouldReevaluate) === Success
      ? (this.child?.tick() ?? Failure)
      : Failure
  }

  /**
   * Composite looks for this method by name when it asks earlier conditions again; it gives the
   * condition's result without running the child.
   */
  reevaluate(): TaskStatus {
    return this.evaluate(true)
  }

  private evaluate(again: boolean): TaskStatus {
    if (again || this.known !== Failure) {
      // The condition is only updated, never ticked. If there is none the result is Failure, and
      // the child does not run.
      this.known = this.conditional?.onUpdate() ?? Failure
    }
    return this.known ?? Failure
  }
}
