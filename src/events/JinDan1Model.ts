/*
 * Accepts the egg task that `ActivityProxy` passes on, and stores nothing of it.
 */
import type { Message } from '../../proto'
import { BaseModel } from '../app/BaseModel'

export class JinDan1Model extends BaseModel {
  declare static readonly ins: JinDan1Model

  updateTask(_task: Message<'Res_Egg_Task'>): void {}
}
