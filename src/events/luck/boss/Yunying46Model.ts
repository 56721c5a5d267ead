/*
 * Keeps three line-ups and the damage to three bosses as six numbered values, and reads the bosses
 * from the table. Keys 1 to 3 are line-ups and 4 to 6 the damage, so both belong together at a
 * distance of three. A swap of line-ups is requested from the server and not carried out here.
 */
import { zq } from '../../../app/zq'
import { withLineUps } from '../../../formations/MultiFormatModel'
import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'

export const Yunying46Val = {
  Keys: { Form1: 1, Form2: 2, Form3: 3, Boss1: 4, Boss2: 5, Boss3: 6 },
  _default: { 1: 101, 2: 102, 3: 103, 4: 0, 5: 0, 6: 0 },
  Red: {},
} as const
const { Keys } = Yunying46Val

export const BossAct = { swap: 1, fight: 2 } as const
const TEAMS = 3

export interface BossRow {
  readonly id: number
  readonly fight: number
  readonly name: string
}

/** Holds three line-ups for fights with three bosses. The damage is what counts. */
export class Yunying46Model extends withLineUps(YunActModel) {
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(Yunying46Val._default, notify)
  }

  get config(): EventConfig {
    return this.getCfg()?.get('Config') ?? {}
  }

  get bosses(): readonly BossRow[] {
    return this.getCfg()?.get('Befall')?.values ?? []
  }

  getFormationIndexes(): readonly number[] {
    return [Keys.Form1, Keys.Form2, Keys.Form3]
  }

  /** Gives the damage of a team to its boss. */
  damageOf(team: number): number {
    // Team 2 gives key 2 + 3 = 5, which is `Boss2`. A missing value counts as no damage.
    return this.get(team + TEAMS) ?? 0
  }

  changeFormationIndex(above: number, below: number): void {
    zq.proxy.yunProxy.reqAction({ id: this.type, action: BossAct.swap, key: above, value: String(below) })
  }
}
