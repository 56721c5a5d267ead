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

/** Of a unit that covers another the report only knows the HP afterwards: playback needs to know what it has lost. */
export function mendCovers(bout: FightBoutVO | undefined): void {
  for (const { hit } of hitsOf(bout)) {
    const { hurtSign, hurt = 0, hpData } = hit
    if (hurtSign === IHurtSign.Intervene && hpData?.preHp === hpData?.curHp && hpData) {
      hpData.preHp = Math.min(hpData.curHp + hurt, hpData.maxHp)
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
