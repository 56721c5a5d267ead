// Only outside code uses this model.
import { BaseModel } from '../../app/BaseModel'

export const MinigameVal = {
  ID: { Parking: 1000 },
  /** mini-game -> tag of its configuration */
  cfgTags: { 1000: 'mj1' },
  Keys: {},
  _default: {},
  Red: {},
} as const

/** The list of mini-games. The server sends no values for this model. */
export class MinigameModel extends BaseModel {
  declare static readonly ins: MinigameModel

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(MinigameVal._default, notify)
  }

  /** @public */
  getMiniGameIdByCfgTag(tag: string): string | undefined {
    return Object.entries(MinigameVal.cfgTags).find(([, own]) => own === tag)?.[0]
  }
}
