/*
 * Collects the ids of finished tasks in a set, where repeats change nothing.
 */
import { BaseModel } from '../app/BaseModel'

export class OnceAwardModel extends BaseModel {
  declare static readonly ins: OnceAwardModel

  private readonly done = new Set<number>()

  setTaskDone(id: number): void {
    this.done.add(id)
  }
}
