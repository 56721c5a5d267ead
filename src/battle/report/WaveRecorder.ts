import type { EffectName } from '../../skills/records'
import { battleConsole, battleDebug } from '../battleLog'
import { joined } from '../Commfunc'
import type { ActData, HurtEntry, RemovalEntry, SkillEntry, WaveInfo } from './BattleRecord'
import { newEntry, newWave } from './newRecords'

/** Where in its wave info an entry belongs. */
export const PHASE = { BEFORE_ACTION: 0, BEFORE_HITS: 1, AFTER_HITS: 2, AFTER_ACTION: 3, AMONG_HITS: 4 } as const

export interface Place {
  list: SkillEntry[]
  phase: number
}

const LAST_ENDED = '上个组装包结束'

/** Cuts a battle into wave infos and finds the list that a new entry belongs to. */
export class WaveRecorder {
  waveInfos: WaveInfo[] = []
  /** next order number of the current wave info */
  dataOrder = 0
  /** hurt entries whose HP record the next HP change of their slot completes, and these slots: kept like `norHurtIdxs` */
  private readonly curHurtData: HurtEntry[] = []
  private readonly curHurtSlots: number[] = []
  private openHurts = 0
  private current: WaveInfo | undefined = undefined
  private isStartRoundCreat = false
  private isNorHurtCom = true
  /** slots that were hit and wait for their HP change: one list for all actions, with as many places as are in use */
  private readonly norHurtIdxs: number[] = []
  private hurtCount = 0

  get wave(): WaveInfo | undefined {
    return this.current
  }

  /** Afterwards there is no current wave info until something opens one. */
  clear(): void {
    this.waveInfos = []
    this.current = undefined
  }

  open_battle(): WaveInfo {
    this.isStartRoundCreat = false
    return this.open(1, 'battle start')
  }

  open_round(round: number): WaveInfo {
    this.isStartRoundCreat = false
    return this.open(round, 'round start', LAST_ENDED)
  }

  /** The first action after a start takes over the wave info that the start opened. */
  open_action(round: number, ending = ' '): WaveInfo {
    const taken = this.isStartRoundCreat ? undefined : this.current
    this.isStartRoundCreat = true
    return taken ?? this.open(round, 'action', LAST_ENDED, ending)
  }

  /** The current wave info, or a new one for something that comes without an action or a round start. */
  current_or_new(round: number): WaveInfo {
    return this.current ?? this.open_action(round, ' ,未有组装数据而开始的组装')
  }

  next_order(): number {
    this.dataOrder++
    return this.dataOrder - 1
  }

  reset_hits(): void {
    this.isNorHurtCom = true
    this.hurtCount = 0
    this.forget_hurts()
  }

  /** Files a direct hit or heal; its slot waits for the HP change. */
  add_direct(action: ActData, wave: WaveInfo, entry: SkillEntry): void {
    wave.isNeed = true
    wave.directDis = joined(wave.directDis, entry.sign)
    action.handerState = 2
    action.cid = entry.cid
    action.datas = joined(action.datas, entry)
    this.isNorHurtCom = false
    this.norHurtIdxs[this.hurtCount] = entry.idx
    this.hurtCount++
  }

  remember_hurt(slot: number, hurt: HurtEntry): void {
    this.curHurtData[this.openHurts] = hurt
    this.curHurtSlots[this.openHurts] = slot
    this.openHurts++
  }

  forget_hurts(): void {
    this.openHurts = 0
  }

  complete_hurt(slot: number, curHp: number, preHp: number, maxHp: number): void {
    const hurt = this.latest_hurt(slot)
    if (hurt) {
      hurt.hpData = { curHp, preHp, maxHp }
    }
    const action = this.current?.actData
    if (this.isNorHurtCom || !action) {
      return
    }
    const at = this.norHurtIdxs.indexOf(slot)
    if (at >= 0 && at < this.hurtCount) {
      this.hurtCount--
      this.norHurtIdxs[at] = this.norHurtIdxs[this.hurtCount] as number
    }
    action.isActCom = action.isActCom || this.hurtCount === 0
  }

  /** By the moment alone, never among the hits. */
  plain_place(wave: WaveInfo): Place {
    return this.place(wave, false)
  }

  /** Among the hits while some of them still wait for their HP change. */
  hits_place(wave: WaveInfo): Place {
    return this.place(wave, true)
  }

  /** The same, but entries of the action's own hits stay with them even when they are complete. */
  own_hits_place(wave: WaveInfo, effect: EffectName): Place {
    const place = this.place(wave, true)
    if (wave.actData && this.isInActSkillHurt(wave.actData, place.phase, effect)) {
      wave.actData.datas ??= []
      return { list: wave.actData.datas, phase: PHASE.AMONG_HITS }
    }
    return place
  }

  /** Whether the effect is the one whose hits the action shows. */
  isInActSkillHurt(action: ActData, phase: number, { skillid, cid, isPassive }: EffectName): boolean {
    const whileActing = phase === PHASE.AFTER_HITS || phase === PHASE.AMONG_HITS
    return whileActing && !isPassive && action.skillId === skillid && action.cid === cid
  }

  new_entry(idx: number, actIdx: number, effect: EffectName): SkillEntry {
    return newEntry(idx, actIdx, effect, this.next_order())
  }

  new_hurt_entry(idx: number, actIdx: number, effect: EffectName, hurt: HurtEntry): SkillEntry {
    this.remember_hurt(idx, hurt)
    return newEntry(idx, actIdx, effect, this.next_order(), [hurt])
  }

  /** A multi-hit skill has one entry a hit: the latest counts. */
  find_entry(list: readonly SkillEntry[] | undefined, idx: number, { skillid, cid }: EffectName) {
    for (let at = (list?.length ?? 0) - 1; at >= 0; at--) {
      const entry = list?.[at]
      if (entry && entry.idx === idx && entry.skillid === skillid && entry.cid === cid) {
        return entry
      }
    }
    return undefined
  }

  /** Statuses that were removed without a known cause, by the moment. */
  loose_removals(wave: WaveInfo, phase: number): RemovalEntry[] {
    const action = wave.actData
    if (phase === PHASE.AFTER_ACTION) {
      wave.endRoundRemoveStatus ??= []
      return wave.endRoundRemoveStatus
    }
    if (phase === PHASE.BEFORE_ACTION || !action) {
      wave.startRoundRemoveStatus ??= []
      return wave.startRoundRemoveStatus
    }
    if (phase === PHASE.BEFORE_HITS) {
      action.startActRemoveStatus ??= []
      return action.startActRemoveStatus
    }
    if (phase === PHASE.AFTER_HITS) {
      action.endActRemoveStatus ??= []
      return action.endActRemoveStatus
    }
    action.actIngRemoveStatus ??= []
    return action.actIngRemoveStatus
  }

  private latest_hurt(slot: number): HurtEntry | undefined {
    for (let at = this.openHurts - 1; at >= 0; at--) {
      if (this.curHurtSlots[at] === slot) {
        return this.curHurtData[at]
      }
    }
    return undefined
  }

  private place(wave: WaveInfo, withHits: boolean): Place {
    wave.isNeed = true
    const action = wave.actData
    if (wave.actState === 0 || !action) {
      wave.startRoundPassiveSkills ??= []
      return { list: wave.startRoundPassiveSkills, phase: PHASE.BEFORE_ACTION }
    }
    if (wave.actState === 2) {
      wave.endRoundPassiveSkills ??= []
      return { list: wave.endRoundPassiveSkills, phase: PHASE.AFTER_ACTION }
    }
    if (action.handerState === 1) {
      action.startActPassiveSkill ??= []
      return { list: action.startActPassiveSkill, phase: PHASE.BEFORE_HITS }
    }
    if (withHits && !action.isActCom && action.datas) {
      return { list: action.datas, phase: PHASE.AMONG_HITS }
    }
    action.endActPassiveSkill ??= []
    return { list: action.endActPassiveSkill, phase: PHASE.AFTER_HITS }
  }

  private open(round: number, label: string, before = '', ending = ' '): WaveInfo {
    if (battleDebug.isLogCreatData) {
      if (before) {
        battleConsole.warn(before)
      }
      battleConsole.warn(`${label} => 新包组装开始，round：${round}${ending}`)
    }
    this.forget_hurts()
    this.dataOrder = 0
    const wave = newWave(round)
    this.waveInfos.push(wave)
    this.current = wave
    return wave
  }
}
