import { BaseModel } from '../app/BaseModel'

export class BagModel extends BaseModel {
  declare static readonly ins: BagModel

  /** held items by code */
  private readonly items = new Map<number, { code: number; count: number }>()

  getItemCount(code: number): number {
    return this.items.get(code)?.count ?? 0
  }

  getItemInfo(code: number): { code: number; count: number } | null {
    return this.items.get(code) ?? null
  }

  getAllSouls(): unknown[] {
    return []
  }

  getAllTreasure(): unknown[] {
    return []
  }

  getAllPlaids(): unknown[] {
    return []
  }

  checkLoginRed(): void {
    this.checkRed()
  }
}
