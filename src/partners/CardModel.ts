import { BaseModel } from '../app/BaseModel'
import type { ItemObject } from '../app/items/itemKinds'

export class CardModel extends BaseModel {
  declare static readonly ins: CardModel

  getMaxEquipLv(): number {
    return 0
  }

  getMaxSageStar(): number {
    return 0
  }

  checkLookhandRd(): void {}

  checkEquipAllRed(): void {}

  checkUpLvAllCard(): void {}

  checkUpStarAllCard(): void {}

  checkHSAllCard(): void {}

  checkChipAllCard(): void {}

  /** A beast soul whose attributes are set by its own record. */
  getCustomBeastVoByCode(_code: number): ItemObject | null {
    return null
  }
}
