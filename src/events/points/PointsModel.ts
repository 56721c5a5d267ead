import type { CfgTable } from '../../app/cfg/CfgTable'
import type { ItemPair } from '../../app/cfg/rows'
import { Claim } from '../../app/claims'
import { models } from '../../app/registry'
import type { EventConfig } from '../tables'
import { YunActModel } from '../YunActModel'

/** An award for points. */
export interface PointsRow {
  readonly id: number
  readonly cid?: number
  readonly dec: string
  readonly schedule: number
  readonly [award: `reward${number}`]: readonly ItemPair[] | undefined
}

export interface PointsConfig extends EventConfig {
  /** 1: the prizes are shown above the list */
  readonly show_way?: number
  readonly [show: `show${number}`]: readonly ItemPair[] | undefined
}

const GET = 1
const PROGRESS = 1000

/** Holds awards for points, which the player gets in other events. */
export class PointsModel extends YunActModel {
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas({ [PROGRESS]: 0 }, notify)
  }

  get config(): PointsConfig {
    return this.getCfg()?.get('Config') ?? {}
  }

  protected get sheet(): CfgTable<PointsRow> | null {
    return this.getCfg()?.get('Reach') ?? null
  }

  get rows(): readonly PointsRow[] {
    return this.sheet?.values ?? []
  }

  get points(): number {
    return this.get(PROGRESS) ?? 0
  }

  /** Gives the key under which the row is claimed. */
  keyOf({ id }: PointsRow): number {
    return id
  }

  getState(row: PointsRow): Claim {
    return this.get(this.keyOf(row)) ? Claim.claimed : row.schedule <= this.points ? Claim.ready : Claim.pending
  }

  // ---------------------------------------------------------------- contents by day

  /** day of the server that decides the contents; the first day of the event when absent */
  protected get contentDay(): number | undefined {
    return undefined
  }

  getKeyByDay(): number {
    return models.YunModel.getKeyByFly({ actId: this.type, day: this.contentDay }) ?? 1
  }

  get reward(): `reward${number}` {
    return `reward${this.getKeyByDay()}`
  }

  get show(): `show${number}` {
    return `show${this.getKeyByDay()}`
  }

  // ---------------------------------------------------------------- badge

  protected override checkRed(): void {
    this.checkCanGetRed()
  }

  checkCanGetRed(): void {
    this.showRed(
      GET,
      this.rows.some((row) => this.getState(row) === Claim.ready),
    )
  }
}

export const Yunying34Val = { Keys: { pro: PROGRESS, day: 1001 }, _default: { 1000: 0 }, Red: { get: GET } } as const

/** Holds the targets of a weekly event, whose contents differ from round to round. */
export class Yunying34Model extends PointsModel {
  getCycle(): number {
    return models.YunModel.getActOpenData(this.type)?.cycle ?? 0
  }

  protected override get sheet(): CfgTable<PointsRow> | null {
    return this.getCfg()?.get('Reach')?.get(this.getCycle()) ?? null
  }

  override keyOf({ cid, id }: PointsRow): number {
    return cid ?? id
  }

  protected override get contentDay(): number | undefined {
    return this.get(Yunying34Val.Keys.day) || undefined
  }
}
