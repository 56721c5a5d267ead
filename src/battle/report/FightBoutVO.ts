/*
 * Prepares one wave info for playback. The reporter files passives and removals before or after an
 * action's hits; parseData compares their order numbers with those in directDis and moves the ones
 * that happened between two hits to the hit they follow. Stored reports skip this step and have
 * their slots converted by StoredSlots instead. Afterwards covers and resisted statuses are
 * gathered from the rearranged data. Most getters read straight from the wave info, which is
 * changed in place, so parseData has to come first.
 */
import { IHurtSign } from '../BattleUtils'
import { BattleLog } from '../battleLog'
import type { ActData, EnergyEntry, RemovalEntry, ResistEntry, SkillEntry, WaveInfo } from './BattleRecord'
import type { StoredSlots } from './StoredSlots'

/** When a resisted or immune status shows its words. */
export const RESIST_MOMENT = { BEFORE_HITS: 1, DURING_HITS: 2, AFTER_HITS: 3 } as const

/** The client record of a skill, by its id; playback owns the table. */
export type SkillClientLookup = (skillId: number) => unknown

/** One wave info of a report in the order of playback: the events among the hits stand between them. */
export class FightBoutVO {
  /**
   * Set by parseData; until then the getters that read it throw.
   */
  _source!: WaveInfo
  skillCfg: unknown = undefined
  /**
   * Order numbers of the direct hits, index by index with the action's datas. It is the wave's own
   * array if there is one, so additions show up there too. For a stored report parseData leaves it
   * unset.
   */
  directDis: number[] | undefined = undefined
  isNeed = true
  energy: (EnergyEntry | undefined)[] = []
  startRoundGuideId: WaveInfo['startRoundGuideId'] = undefined
  endRoundGuideid: WaveInfo['endRoundGuideid'] = undefined
  roundAddUnits: WaveInfo['roundAddUnits'] = undefined
  endRoundAddUnits: WaveInfo['endRoundAddUnits'] = undefined
  /**
   * Keyed by the values of RESIST_MOMENT; a moment without entries has no key.
   */
  readonly resistedImmunized = new Map<number, ResistEntry[]>()
  /** covering and covered slot of every cover among the hits */
  readonly actIngInterIdxs: [cover: number, covered: number][] = []

  constructor(private readonly skillClient: SkillClientLookup) {}

  get bout(): number {
    return this._source.bout
  }

  get atkIndex(): number | undefined {
    return this._source.actData?.idx
  }

  get actData(): ActData | undefined {
    return this._source.actData
  }

  get backIdx(): number | undefined {
    return this._source.backIdx
  }

  get battleState(): number {
    return this._source.battleState
  }

  get startRoundPassiveSkills(): SkillEntry[] | undefined {
    return this._source.startRoundPassiveSkills
  }

  get endRoundPassiveSkills(): SkillEntry[] | undefined {
    return this._source.endRoundPassiveSkills
  }

  get startRoundsyncStatus(): WaveInfo['startRoundsyncStatus'] {
    return this._source.startRoundsyncStatus
  }

  get endRoundsyncStatus(): WaveInfo['endRoundsyncStatus'] {
    return this._source.endRoundsyncStatus
  }

  get startRoundRemoveStatus(): RemovalEntry[] | undefined {
    return this._source.startRoundRemoveStatus
  }

  get endRoundRemoveStatus(): RemovalEntry[] | undefined {
    return this._source.endRoundRemoveStatus
  }

  /** Changes the wave info in place; answers whether the bout is shown. Stored reports bring their slots. */
  parseData(wave: WaveInfo, stored?: StoredSlots): boolean {
    this._source = wave
    if (stored) {
      stored.parseAddUnits(wave.roundAddUnits)
      stored.parseAddUnits(wave.endRoundAddUnits)
    } else {
      // Has to be set before the action is parsed, because the lookups below compare with these
      // numbers and may add to them.
      this.directDis = wave.directDis ?? []
      if (wave.actData) {
        this.secParseBoutInfo(wave.actData)
      }
    }
    this.isNeed = wave.isNeed ?? true
    this.energy = wave.energy ?? []
    this.startRoundGuideId = wave.startRoundGuideId
    this.endRoundGuideid = wave.endRoundGuideid
    this.roundAddUnits = wave.roundAddUnits
    this.endRoundAddUnits = wave.endRoundAddUnits
    const isUsed = stored?.parseAction(wave) ?? true
    // Runs after the entries have been moved, so covers in hits that were added to datas are found
    // as well. It also runs for a bout that isn't shown; only the round's passives are skipped
    // then.
    this.readAction(wave.actData, stored)
    if (isUsed) {
      stored?.parseSkillsHurt(wave.startRoundPassiveSkills)
      stored?.parseSkillsHurt(wave.endRoundPassiveSkills)
    }
    this.createResistedImmunized(wave.resistedImmunized)
    return isUsed
  }

  /** Skill id and cid of the action's direct hits. */
  getDirectHurtSkill(): [skill: number, cid: number] | undefined {
    const action = this.actData
    if (!action?.datas) {
      return undefined
    }
    // An action that knows its cid answers for itself; otherwise the first entry that isn't
    // passive does. The result is undefined if there are only passives.
    if (action.cid) {
      return [action.skillId, action.cid]
    }
    const first = action.datas.find((entry) => !entry.isPassive)
    return first && [first.skillid, first.cid]
  }

  private readAction(action: ActData | undefined, stored: StoredSlots | undefined): void {
    if (!action) {
      return
    }
    this.skillCfg = this.skillClient(action.skillId)
    // A missing client record is logged but doesn't stop the parsing; skillCfg then stays empty.
    if (!this.skillCfg) {
      const text = 'cls: FightBoutVO(parseData) => 技能id为：%$ 不存在技能配置（SkillEffectClient）里'
      BattleLog(2, text, action.skillId)
    }
    for (const list of [action.startActPassiveSkill, action.endActPassiveSkill, action.datas]) {
      stored?.parseSkillsHurt(list)
    }
    this.setInterIdxs(action.datas)
  }

  /** Moves the entries that the reporter filed before or after the hits to their places among them. */
  private secParseBoutInfo(action: ActData): void {
    // Skill entries come first because they can add hits, which the removals are then matched
    // against. Among the removals the start list comes first, as it may pass some on to
    // actIngRemoveStatus, which the next call goes through.
    this.secParseSkillHurt(action.startActPassiveSkill, action, false)
    this.secParseSkillHurt(action.endActPassiveSkill, action, true)
    this.secParseStatus(action.startActRemoveStatus, action, true)
    this.secParseStatus(action.actIngRemoveStatus, action, false)
    this.secParseStatus(action.endActRemoveStatus, action, false)
  }

  /** The direct hit that an order number follows, when another hit comes after it. */
  private hitBefore(sign: number): number | undefined {
    // Takes the last number that isn't above the sign. With [3, 7, 12], sign 8 gives index 1 and
    // sign 7 gives 1 too. Sign 2 gives undefined because no hit precedes it, and 13 because none
    // follows.
    const numbers = this.directDis ?? []
    let before: number | undefined
    numbers.forEach((number, at) => {
      before = number <= sign ? at : before
    })
    return numbers.some((number) => number > sign) ? before : undefined
  }

  /**
   * Moves entries out of the list if they belong among the hits; the rest stay where they were
   * filed. If the action had no hits at all, the direct entries of the list become its hits. With
   * signs 4 (direct), 5 (passive) and 6 (direct), the first pass makes 4 and 6 hits and a second
   * one hangs 5 on hit 4.
   */
  private secParseSkillHurt(list: SkillEntry[] | undefined, action: ActData, isEnd: boolean): void {
    const numbers = this.directDis ?? []
    const hadHits = numbers.length > 0
    let isDueAgain = false
    // Goes through a copy, because entries are cut from the list inside the loop.
    for (const entry of [...(list ?? [])]) {
      if (isEnd) {
        signHpRecords(entry)
      }
      const at = hadHits ? this.hitBefore(entry.sign) : undefined
      if (at !== undefined) {
        this.putAmongHits(entry, action, at)
      } else if (!hadHits && !entry.isPassive) {
        action.datas ??= []
        action.datas.push(entry)
        action.cid ??= entry.cid
        numbers.push(entry.sign)
        isDueAgain = true
      } else {
        continue
      }
      list?.splice(list.indexOf(entry), 1)
    }
    // The passives left behind now have hits to compare with. It can't repeat endlessly: the
    // second call starts with hits and so never sets isDueAgain. HP records were signed in the
    // first pass, hence false.
    if (isDueAgain) {
      this.secParseSkillHurt(list, action, false)
    }
  }

  /**
   * A passive hangs on the hit it follows and adds no hit of its own. A direct entry goes into
   * datas and directDis at the same index, since an index found in one is used on the other.
   */
  private putAmongHits(entry: SkillEntry, action: ActData, at: number): void {
    const hit = action.datas?.[at]
    if (entry.isPassive && hit) {
      hit.actIngPassives ??= []
      hit.actIngPassives.push(entry)
    } else {
      action.datas?.splice(at, 0, entry)
      this.directDis?.splice(at, 0, entry.sign)
    }
  }

  /**
   * A removal between two hits joins the earlier hit if that struck the same slot. For another
   * slot, one from the start list moves to actIngRemoveStatus, while those of the other lists stay
   * where they are.
   */
  private secParseStatus(list: RemovalEntry[] | undefined, action: ActData, isStart: boolean): void {
    for (const removal of [...(list ?? [])]) {
      const at = this.hitBefore(removal.sign)
      const hit = at === undefined ? undefined : action.datas?.[at]
      if (!hit) {
        continue
      }
      if (hit.idx === removal.idx) {
        hit.removeStatus ??= []
        hit.removeStatus.push(removal)
      } else if (isStart) {
        action.actIngRemoveStatus ??= []
        action.actIngRemoveStatus.push(removal)
      } else {
        continue
      }
      // Cut from its old list only once it has a new place, so it is neither lost nor shown twice.
      list?.splice(list.indexOf(removal), 1)
    }
  }

  /**
   * Sorts resisted statuses by moment. With hits numbered 5 to 9, order 4 comes before the hits, 5
   * to 9 during and 10 after them. Without hit numbers everything counts as before.
   */
  private createResistedImmunized(entries: readonly ResistEntry[] = []): void {
    const numbers = this.directDis ?? []
    const first = numbers[0]
    const last = numbers[numbers.length - 1]
    for (const entry of entries) {
      let moment: number = RESIST_MOMENT.BEFORE_HITS
      if (first !== undefined && last !== undefined && entry.dataOrder > last) {
        moment = RESIST_MOMENT.AFTER_HITS
      } else if (first !== undefined && entry.dataOrder >= first) {
        moment = RESIST_MOMENT.DURING_HITS
      }
      this.resistedImmunized.set(moment, [...(this.resistedImmunized.get(moment) ?? []), entry])
    }
  }

  private setInterIdxs(hits: readonly SkillEntry[] = []): void {
    for (const { idx, hurt = [] } of hits) {
      for (const { hurtSign, inter_aimidx } of hurt) {
        // Compared with undefined and not by truth, so a covered slot 0 would count too.
        if (hurtSign === IHurtSign.Intervene && inter_aimidx !== undefined) {
          this.actIngInterIdxs.push([idx, inter_aimidx])
        }
      }
    }
  }
}

/** Playback then ignores HP values older than the moment at which a unit fell. */
function signHpRecords({ hurt = [], sign }: SkillEntry): void {
  // Hurts without HP data, which is optional, are passed over.
  for (const { hpData } of hurt) {
    if (hpData) {
      hpData.sign = sign
    }
  }
}
