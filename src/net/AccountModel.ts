import { BaseModel } from '../app/BaseModel'

export class AccountModel extends BaseModel {
  declare static readonly ins: AccountModel

  /** account id from the host login */
  uid = ''
  /** channel id */
  gcid = 9999
}
