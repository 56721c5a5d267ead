/*
 * Keeps the latest task and degree, replacing both together before the badge is checked.
 */
import { BaseModel } from '../app/BaseModel'

export class MainTaskModel extends BaseModel {
  declare static readonly ins: MainTaskModel

  task = 0
  degree = 0

  updateTaskInfo(body: { task: number; degree: number }): void {
    this.task = body.task
    this.degree = body.degree
    this.checkRed()
  }
}
