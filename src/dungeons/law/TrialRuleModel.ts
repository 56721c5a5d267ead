import type { Message } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ReportTeam } from '../../app/cfg/fights'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { MultiFormatModel } from '../../formations/MultiFormatModel'
import { storage } from '../../framework'
import { LINE_UPS, TrialRuleVal } from './TrialRuleVal'
import type { LawFloorRow } from './tables'

const { Keys, Red, _default } = TrialRuleVal
const SEEN = 1

/** 1 to 3 */
const slotOf = (key: number): number => key % 10 || 1

/** The climb with three line-ups, which begins anew in each period. */
export class TrialRuleModel extends MultiFormatModel {
  declare static readonly ins: TrialRuleModel

  /** the present period; undefined before the server has sent it */
  info: Message<'Res_Law_Period'> | undefined = undefined

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(_default, notify)
  }

  get floor(): number {
    return this.get(Keys.floor) ?? 0
  }

  setInfo(body: Message<'Res_Law_Period'>): void {
    this.info = body
  }

  /** The floors of this period, beginning with the first one. */
  get floors(): readonly LawFloorRow[] {
    const periods = zq.cfg.get('LawTrial').get('LawTrial')
    return (periods.get(this.info?.id ?? 0) ?? periods.getFirst())?.values ?? []
  }

  /** The next floor; undefined when all are won. */
  get nextFloor(): LawFloorRow | undefined {
    return this.floors.find(({ cid }) => cid > this.floor)
  }

  // ---------------------------------------------------------------- line-ups

  override getFormationIndexes(): readonly number[] {
    return LINE_UPS
  }

  getFormationEnemies(key: number): ReportTeam | null {
    const fight = this.nextFloor?.fight_id[slotOf(key) - 1]
    return fight ? CfgUtils.getTeamInFightCfg(fight) : null
  }

  changeFormationIndex(above: number, below: number): void {
    zq.proxy.trialRule.reqChangeTeam(slotOf(above), slotOf(below))
  }

  // ---------------------------------------------------------------- badge

  private get seenKey(): string {
    return `${StorageKey.TrialRuleHintRed}_${this.info?.id}`
  }

  /** A new period has a badge until the player has seen its floors. */
  protected override checkRed(): void {
    zq.rd.setRdTimes(Red.hint, Number(!!this.info && storage.getNumber(this.seenKey) !== SEEN))
  }

  noteSeen(): void {
    if (this.info) {
      storage.set(this.seenKey, SEEN)
    }
  }
}
