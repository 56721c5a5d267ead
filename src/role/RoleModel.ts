import { BaseModel } from '../app/BaseModel'

export const RoleVal = { Keys: { Vip_Level: 100 }, _default: { 100: 0 } }

export class RoleModel extends BaseModel {
  declare static readonly ins: RoleModel

  loginSuccess = false
  role_id: number | string = 0
  readonly vo = { level: 0, refining_level: 0 }

  get vip(): number {
    return this.get(RoleVal.Keys.Vip_Level) ?? 0
  }

  updateInfo(record: { info: { role_id?: number | string } }, _isOwn?: boolean, _check?: boolean): void {
    this.role_id = record.info.role_id ?? this.role_id
  }

  checkRedUpdate(): void {}
}
