import type { ItemPair } from '../../../app/cfg/rows'
import { GlobalVar } from '../../../app/GlobalVar'
import { models } from '../../../app/registry'
import { YunActModel } from '../../YunActModel'
import { type TargetRow, TargetState } from '../tables'

export const PrayTargetVal = { Keys: { pro: 1000 }, _default: { 1000: 0 }, Red: { get: 1 } } as const

/** Its awards stand under "reward" and the phase. */
export type PrayTargetRow = TargetRow & { readonly [reward: `reward${number}`]: readonly ItemPair[] | undefined }

/** Awards for points that other events bring; each is marked under its own id. */
export class PrayTargetModel extends YunActModel {
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(PrayTargetVal._default, notify)
  }

  override onSetMetaDatas(): void {
    this.checkRed()
  }

  get pro(): number {
    return this.get(PrayTargetVal.Keys.pro) ?? 0
  }

  get rows(): readonly PrayTargetRow[] {
    return this.getCfg()?.get('Reach')?.values ?? []
  }

  private get phase(): number | undefined {
    return models.YunModel.getKeyByFly({ actId: this.type })
  }

  get reward(): `reward${number}` {
    return `reward${this.phase as number}`
  }

  get show(): string {
    return `show${this.phase}`
  }

  getState({ id, schedule }: TargetRow): TargetState {
    return this.get(id) ? TargetState.claimed : schedule <= this.pro ? TargetState.due : TargetState.open
  }

  checkCanGetRed(): void {
    this.showRed(
      PrayTargetVal.Red.get,
      this.rows.some((row) => this.getState(row) === TargetState.due),
    )
  }

  override checkRed(flag?: unknown): void {
    if (GlobalVar.isEnterGame && !flag) {
      this.checkCanGetRed()
    }
  }
}
