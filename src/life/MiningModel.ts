import { BaseModel } from '../app/BaseModel'
import { GmsMgr } from '../app/GmsMgr'

export class MiningModel extends BaseModel {
  declare static readonly ins: MiningModel

  /** the second one is what a dig takes */
  readonly itemIds: readonly number[] = []
  readonly maxKuangNum: number = 0

  // biome-ignore lint/suspicious/noExplicitAny: the server's map record
  map: any = null
  /** cells that automatic mining heads for */
  targets: number[] = []
  /** the player before this one in the depth ranking */
  rival: unknown = null

  /** what a dig and automatic mining have brought, until they are shown */
  digAward: unknown = null
  autoAward: unknown = null

  miningSucGetBack(award: unknown): void {
    this.digAward = award
  }

  setAutoMiningAwards(award: unknown): void {
    this.autoAward = award
  }

  updataMapInfo(body: unknown): void {
    this.map = body
  }

  aiMiningBack(cell: unknown): void {
    GmsMgr.dispatchEvent('MiningAiback', cell)
  }

  updateAISelectTarget(body: { ids?: number[] }): void {
    this.targets = body.ids ?? []
    GmsMgr.dispatchEvent('MiningAutoBack')
  }

  upDateRoledata(body: unknown): void {
    this.rival = body
  }
}
