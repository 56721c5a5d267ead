import { zq } from '../app/zq'
import { EGuaJiSign } from './FightConst'
import type { FightResources } from './FightResources'
import type { WaveInfo } from './report/BattleRecord'
import { FightBoutVO } from './report/FightBoutVO'
import type { StoredSlots } from './report/StoredSlots'
import { matrixZhuIdx } from './slots'

const SLICE = 25
const SLICE_GAP = 0.25

/** The bouts of a fight, as playback reads them. */
export class FightBouts {
  batchInfo: (FightBoutVO | undefined)[] = []
  /** place in `batchInfo` of the bout that is shown */
  currentBout = 0
  /** an idle fight: its bouts come step by step */
  isGj = false
  /** `EGuaJiSign` of the last idle step */
  gjSign: number | undefined = undefined
  /** idle: playback found the enemies dead */
  overEnd = false
  /** a stored report: all of its bouts are made at once */
  isParse = false

  wave_infos: (WaveInfo | undefined)[] = []
  parseNum = SLICE
  parseIndex = 0
  timeId: string | undefined = undefined

  protected stored: StoredSlots | undefined = undefined
  protected resources: FightResources | undefined = undefined
  /** bouts that the preloader knows of */
  private queuedBouts = 0

  /** Idle steps and stored reports at once, other fights in slices, so that a long one begins without a wait. */
  protected parseWaves(waves: WaveInfo[]): void {
    this.queueSkills(waves)
    this.changeMatrixPassie(waves)
    if (this.isGj || this.isParse) {
      this.parseBoutData(waves, true)
      return
    }
    this.wave_infos = [...waves]
    const needsMore = Math.ceil(waves.length / this.parseNum) > 1
    this.parseBoutDataByNum()
    if (needsMore) {
      this.timeId = zq.timer.schedule(() => this.parseBoutDataByNum(), SLICE_GAP)
    }
  }

  private queueSkills(waves: readonly WaveInfo[]): void {
    this.resources?.preLodeSkillRes(waves, this.queuedBouts)
    this.queuedBouts += waves.length
  }

  /** The main matrices act before the first round: their effects are shown at the start of the first bout. */
  changeMatrixPassie(waves: WaveInfo[]): void {
    let isFirst = true
    for (const wave of waves.slice(0, 4)) {
      const action = wave.actData
      if (!action || !matrixZhuIdx.includes(action.idx)) {
        wave.bout ||= 1
        continue
      }
      const start = waves[0] as WaveInfo
      // statuses that come without a hit are filed before and after the hits
      const { startActPassiveSkill = [], datas = [], endActPassiveSkill = [] } = action
      const shown = [...startActPassiveSkill, ...datas, ...endActPassiveSkill]
      start.startRoundPassiveSkills = [...(start.startRoundPassiveSkills ?? []), ...shown]
      start.isNeed ||= shown.length > 0
      if (!isFirst) {
        waves.splice(waves.indexOf(wave), 1)
        return
      }
      isFirst = false
      wave.bout = 1
      wave.actData = undefined
    }
  }

  /** Appends bouts: all of a stored report, or a step of the idle fight. */
  parseBoutData(waves: readonly WaveInfo[], queued = false): void {
    if (!queued) {
      this.queueSkills(waves)
    }
    for (const wave of waves) {
      const bout = this.makeBout()
      if (bout.parseData(wave, this.stored)) {
        this.batchInfo.push(bout)
      }
    }
  }

  parseBoutDataByNum(): void {
    const end = Math.min(this.parseIndex + this.parseNum, this.wave_infos.length)
    for (; this.parseIndex < end; this.parseIndex++) {
      const wave = this.wave_infos[this.parseIndex]
      this.wave_infos[this.parseIndex] = undefined
      if (wave?.isNeed) {
        const bout = this.makeBout()
        bout.parseData(wave)
        this.batchInfo.push(bout)
      }
    }
    if (this.parseIndex >= this.wave_infos.length) {
      this.clearTime()
    }
  }

  private makeBout(): FightBoutVO {
    return new FightBoutVO((skill) => zq.cfg.get('SkillEffect').get('SkillEffectClient').get(skill))
  }

  clearTime(): void {
    if (this.timeId !== undefined) {
      zq.timer.unschedule(this.timeId)
      this.timeId = undefined
    }
    this.wave_infos = []
    this.parseIndex = 0
  }

  getCurBoutInfo(): FightBoutVO | undefined {
    return this.getBoutInfoByBout(this.currentBout)
  }

  /** Playback may be ahead of the slices: then the next ones are made at once. */
  getBoutInfoByBout(at: number): FightBoutVO | undefined {
    while (this.timeId !== undefined && this.batchInfo.length <= at) {
      this.parseBoutDataByNum()
    }
    return this.batchInfo[at]
  }

  get curRound(): number {
    return this.getCurBoutInfo()?.bout ?? 1
  }

  isLastBount(): boolean {
    const isAtEnd = this.getBoutInfoByBout(this.currentBout + 1) === undefined
    if (this.isGj && zq.battleMgr.isOpenFire) {
      const hasEnded = this.gjSign === EGuaJiSign.EndAction || this.gjSign === EGuaJiSign.BoundAction
      return this.overEnd || (isAtEnd && hasEnded)
    }
    return isAtEnd
  }
}
