import { battleConsole } from '../battleLog'
import type { AddedUnit, SkillEntry, WaveInfo } from './BattleRecord'

const PRESENT = '$'
const ADDED = '#'
const OWN_SIDE = 100
const LAST_PLACE = 5

/** Slots of a stored report may be written as text; after resolving they are numbers. */
const asText = (slot: unknown): string => String(slot)

/**
 * The slots of one stored report, shared by all its bouts. "$3" is slot 3 of a unit that was there from the start,
 * "#3" a unit that enters during the battle and takes slot 3 or the next free one.
 */
export class StoredSlots {
  /** slots of added units by how the report names them */
  readonly newAddList = new Map<string, number>()

  constructor(
    /** slot to the code of the unit that stands there now */
    readonly codes: Map<number, number>,
  ) {}

  getIdxByStr(slot: number | string, code?: number): number {
    if (typeof slot === 'number') {
      return slot
    }
    if (!slot.includes(ADDED)) {
      return Number(slot.replace(PRESENT, ''))
    }
    const known = this.newAddList.get(slot)
    if (known !== undefined) {
      return known
    }
    const place = this.placeFor(Number(slot.replace(ADDED, '')))
    this.newAddList.set(slot, place)
    if (code !== undefined) {
      this.codes.set(place, code)
    }
    return place
  }

  parseAddUnits(units: { [slot: string]: AddedUnit } | undefined): void {
    for (const [key, unit] of Object.entries(units ?? {})) {
      const pos = this.getIdxByStr(key, unit.code)
      unit.pos = pos
      delete units?.[key]
      Object.assign(units as object, { [pos]: unit })
    }
  }

  /** False when nobody stands where the action comes from: then the bout has no action to show. */
  parseAction(wave: WaveInfo): boolean {
    if (wave.backIdx !== undefined) {
      wave.backIdx = this.getIdxByStr(wave.backIdx)
    }
    const action = wave.actData
    if (!action) {
      return true
    }
    const slot = this.getIdxByStr(action.idx)
    const code = this.codes.get(slot)
    if (code === undefined) {
      wave.actData = undefined
      return false
    }
    action.idx = slot
    action.skillId = this.parseLeftUnitSkillId(action.skillId, code) as number
    return true
  }

  /** "#id#" in a skill id stands for the fourth to sixth digits of the acting unit's code. */
  parseLeftUnitSkillId(skill: number | string | undefined, code: number | undefined): number | undefined {
    return skill && code ? Number(asText(skill).replace('#id#', asText(code).slice(3, 6))) : undefined
  }

  /** Reads the list backwards, and drops entries whose unit is gone. */
  parseSkillsHurt(list: SkillEntry[] | undefined): void {
    for (let at = (list?.length ?? 0) - 1; at >= 0; at--) {
      const entry = list?.[at]
      if (entry && (this.fillerIdx(entry.idx) || !this.parseEntry(entry))) {
        list?.splice(at, 1)
      }
    }
  }

  private parseEntry(entry: SkillEntry): boolean {
    const slot = this.getIdxByStr(entry.idx)
    if (!this.codes.has(slot)) {
      return false
    }
    entry.actIdx = this.getIdxByStr(entry.actIdx)
    entry.skillid = this.parseLeftUnitSkillId(entry.skillid, this.codes.get(entry.actIdx)) as number
    for (const hurt of entry.hurt ?? []) {
      if (hurt.inter_aimidx !== undefined) {
        hurt.inter_aimidx = this.getIdxByStr(hurt.inter_aimidx)
      }
      if (hurt.hpData && hurt.hpData.curHp <= 0) {
        this.codes.delete(slot)
      }
    }
    const marks = [...(entry.addStatus ?? []), ...(entry.clearHurts ?? []), ...(entry.removeStatus ?? [])]
    for (const mark of marks as { idx?: number; fromIdx?: number }[]) {
      if (mark.idx !== undefined) {
        mark.idx = this.getIdxByStr(mark.idx)
      }
      if (mark.fromIdx !== undefined) {
        mark.fromIdx = this.getIdxByStr(mark.fromIdx)
      }
    }
    entry.idx = slot
    return true
  }

  /** The unit that stood there from the start has made room for an added one. */
  private fillerIdx(slot: number | string): boolean {
    const text = asText(slot)
    return text.includes(PRESENT) && [...this.newAddList.values()].includes(Number(text.replace(PRESENT, '')))
  }

  /** On the own side the next free place, counting on from the wanted one; it stays there when all are taken. */
  private placeFor(wanted: number): number {
    if (wanted >= OWN_SIDE) {
      if (this.codes.has(wanted)) {
        battleConsole.warn('战斗中新加的异兽站位已经存在，直接覆盖旧的异兽')
      }
      return wanted
    }
    let place = wanted
    for (let step = 0; step < LAST_PLACE && this.codes.has(place); step++) {
      place = place < LAST_PLACE ? place + 1 : place + 1 - LAST_PLACE
    }
    return this.codes.has(place) ? wanted : place
  }
}
