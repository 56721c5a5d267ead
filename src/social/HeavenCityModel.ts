import { BaseModel } from '../app/BaseModel'

export class HeavenCityModel extends BaseModel {
  declare static readonly ins: HeavenCityModel

  /** waits until the city shows it */
  worshipAward: unknown = null
}
