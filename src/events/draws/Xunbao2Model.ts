import { BaseModel } from '../../app/BaseModel'

export class Xunbao2Model extends BaseModel {
  declare static readonly ins: Xunbao2Model

  /** what the last draw of any event cost, and how many were drawn: the award windows offer it again */
  againItemId = 0
  againNum = 0
  /** when a draw was last asked for, and how long it rests after that: milliseconds */
  clickTime = 0
  clickCool = 0
}
