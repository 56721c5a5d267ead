import { BaseModel } from '../../app/BaseModel'
import { zq } from '../../app/zq'
import type { FairyTalentRow } from '../tables'

/** @public */
export const FairyTalentVal = { Keys: {}, _default: {} } as const

const rows = () => zq.cfg.get('Fairy').get('Talent')

/** Holds the levels of talents that the server sends for the player. The views read the levels of each fairy instead. */
export class FairyTalentModel extends BaseModel {
  declare static readonly ins: FairyTalentModel
  readonly isOpen = true

  getTalentLv(id: number): number {
    return this.get(id) ?? 0
  }

  /** @public */
  getCfgById(id: number): FairyTalentRow | null {
    return rows().get(id)
  }

  /** @public */
  getPointByFairy(code: number): FairyTalentRow[] {
    return rows().getByMap({ same_id: code })
  }
}
