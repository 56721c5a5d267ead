import { IHurtSign } from '../../battle/BattleUtils'
import type { HpRecord, HurtEntry, SkillEntry } from '../../battle/report/BattleRecord'
import type { FightBoutVO } from '../../battle/report/FightBoutVO'

interface Hit {
  slot: number
  hit: HurtEntry
}

const known = new WeakMap<FightBoutVO, readonly Hit[]>()

/** Every change of HP or presence of a bout. */
export function hitsOf(bout: FightBoutVO | undefined): readonly Hit[] {
  if (!bout) {
    return []
  }
  let hits = known.get(bout)
  if (!hits) {
    const action = bout.actData
    const lists = [
      bout.startRoundPassiveSkills,
      action?.startActPassiveSkill,
      action?.datas,
      action?.endActPassiveSkill,
      bout.endRoundPassiveSkills,
    ]
    hits = lists.flatMap((list = []) => list.flatMap(ofEntry))
    known.set(bout, hits)
  }
  return hits
}

const ofEntry = ({ idx, hurt = [], actIngPassives = [] }: SkillEntry): Hit[] => [
  ...hurt.map((hit) => ({ slot: idx, hit })),
  ...actIngPassives.flatMap(ofEntry),
]

/** HP with which a record has left its unit, and from which none goes on. */
function endsOf(records: readonly HpRecord[], before: number): number[] {
  const ends = [before, ...records.map(({ curHp }) => curHp)]
  for (const { preHp } of records) {
    const at = ends.indexOf(preHp)
    if (at >= 0) {
      ends.splice(at, 1)
    }
  }
  return ends
}

/**
 * Works out the HP that a covering unit has lost: the report only has its HP afterwards. The loss is less than the blow when a
 * shield has absorbed a part, so it is counted from the HP that earlier records have left.
 */
export function mendCovers(bout: FightBoutVO | undefined, hpBefore: (slot: number) => number): void {
  const hits = hitsOf(bout)
  for (const [at, { slot, hit }] of hits.entries()) {
    const { hurtSign, hurt = 0, hpData } = hit
    if (hurtSign === IHurtSign.Intervene && hpData?.preHp === hpData?.curHp && hpData) {
      const { curHp, maxHp } = hpData
      const others = hits.slice(0, at).flatMap((one) => (one.slot === slot ? (one.hit.hpData ?? []) : []))
      const most = Math.min(curHp + hurt, maxHp)
      const known = endsOf(others, hpBefore(slot)).filter((hp) => hp >= curHp && hp <= most)
      hpData.preHp = known.length > 0 ? Math.min(...known) : most
    }
  }
}

/**
 * HP that a unit has after all of a bout's records. They don't come in the order in which things happened, but each
 * goes on where another one ended: the last value is the one that nothing begins with.
 */
export function hpAfter(records: readonly HpRecord[], before: number): number | undefined {
  if (records.length === 0) {
    return undefined
  }
  const open = new Map<number, number>()
  const count = (hp: number, by: number) => open.set(hp, (open.get(hp) ?? 0) + by)
  for (const { curHp, preHp } of records) {
    count(curHp, 1)
    count(preHp, -1)
  }
  const ends = [...open].filter(([, left]) => left > 0).map(([hp]) => hp)
  if (ends.length === 1) {
    return ends[0]
  }
  const isRound = ends.length === 0 && records.some(({ preHp }) => preHp === before)
  return isRound ? before : records[records.length - 1]?.curHp
}
