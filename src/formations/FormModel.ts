import { BaseModel } from '../app/BaseModel'
import type { LineUp } from '../app/items/teams/lineUp'

const MAIN = 1

export class FormModel extends BaseModel {
  declare static readonly ins: FormModel

  private readonly formations = new Map<number, LineUp>()

  getOne(formationId: number): LineUp | null {
    return this.formations.get(formationId) ?? null
  }

  getMain(): LineUp | null {
    return this.getOne(MAIN)
  }

  setOneNative(_record: object): void {}

  setOneVibes(_record: object): void {}

  setOneCopy(_record: object): void {}

  setOneMutex(_record: object): void {}

  setOneWonder(_record: object): void {}

  removeOne(formationId: number): boolean {
    return this.formations.delete(formationId)
  }
}
