// Part of the toolbox: nothing in the game uses it.
import { BaseModel } from '../../app/BaseModel'

export const MinigameVal = {
  ID: { Parking: 1000 },
  /** mini-game -> tag of its configuration */
  cfgTags: { 1000: 'mj1' },
  Keys: {},
  _default: {},
  Red: {},
} as const

/** Knows the mini-games; the server tells nothing of them. */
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
