/*
 * Reads one field of the Privilege config with that field's own type, or undefined if the table
 * isn't there.
 */
import { BaseModel } from '../app/BaseModel'
import { zq } from '../app/zq'
import type { PrivilegeConfig } from './tables'

export class Privilege8Model extends BaseModel {
  declare static readonly ins: Privilege8Model

  getConfigByKey<Field extends keyof PrivilegeConfig>(field: Field): PrivilegeConfig[Field] | undefined {
    return zq.cfg.get('Privilege')?.get('Config')?.[field]
  }
}
