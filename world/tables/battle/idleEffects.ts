import type { BattleCfg } from '../../../src/battle/BattleCfg'
import type { TeamRecord, UnitRecord } from '../../../src/battle/BattleInput'
import { runBattle } from '../../../src/battle/runBattle'
import { SkillEffect } from '../../../src/skills/effects/SkillEffect'
import { effectName, SkillSort } from '../../../src/skills/SkillSort'
import { roster, skillOf } from '../partners/roster'
import { sampleCfg } from './sampleFight'
import { partnerSkills, taughtSkills } from './skills'

const FIGHTS = 100
const SIDE = 5
const BODY = { 1001: 60e3, 1002: 6000, 1003: 1000, 1004: 700, 2305: 0.25, 2307: 0.4, 2301: 0.05, 2302: 0.03 }

/** The methods by which effects change units; each returns the units that it has reached. */
const DEEDS = [
  'do_attack',
  'do_multi_attack',
  'do_indirect_attack',
  'do_heal',
  'do_indirect_heal',
  'do_multi_heal',
  'do_revive',
  'attach_status',
  'dispel_status',
  'give',
] as const

interface Reached {
  readonly result?: readonly unknown[]
  readonly statuses?: readonly unknown[]
}
const hasReached = (answer: unknown): boolean => {
  if (Array.isArray(answer)) {
    return answer.some(({ statuses }: Reached) => !statuses || statuses.length > 0)
  }
  const { result } = (answer ?? {}) as Reached
  return answer !== undefined && result?.length !== 0
}

const keyOf = ({ cfg }: SkillEffect): string => `${cfg.id}/${cfg.cid % 100}`

/**
 * Notes the effects that changed something during the fights: an effect that is triggered but reaches no unit doesn't count.
 */
function watched(fight: () => void): ReadonlySet<string> {
  const acted = new Set<string>()
  const undo: (() => void)[] = []
  const triggered = new Set<SkillEffect>()
  let tried = 0
  let reached = 0
  const { prototype } = SkillEffect
  const spy = (name: 'trigger_success' | (typeof DEEDS)[number], hear: (fx: SkillEffect, answer: unknown) => void) => {
    // biome-ignore lint/suspicious/noExplicitAny: each of them has its own arguments
    const method = prototype[name] as (...args: any[]) => unknown
    const before = Object.getOwnPropertyDescriptor(prototype, name)
    Object.defineProperty(prototype, name, {
      configurable: true,
      writable: true,
      value(this: SkillEffect, ...args: unknown[]) {
        const answer = method.apply(this, args)
        hear(this, answer)
        return answer
      },
    })
    undo.push(() => (before ? Object.defineProperty(prototype, name, before) : Reflect.deleteProperty(prototype, name)))
  }
  spy('trigger_success', (fx) => triggered.add(fx))
  for (const deed of DEEDS) {
    spy(deed, ({ cfg }, answer) => {
      // some routines give a status only if their row names one
      if (deed === 'attach_status' && !cfg.status_id[0]) {
        return
      }
      tried++
      reached += hasReached(answer) ? 1 : 0
    })
  }
  for (const routine of new Set(SkillSort.values())) {
    const { run } = routine
    routine.run = (fx, ...args) => {
      const before = [tried, reached]
      triggered.delete(fx)
      const answer = run(fx, ...args)
      const isIdle = tried > (before[0] ?? 0) && reached === before[1]
      const hasRun = answer === true || triggered.has(fx) || fx.cfg.sort < 1000
      if (hasRun && !isIdle) {
        acted.add(keyOf(fx))
      }
      return answer
    }
    undo.push(() => {
      routine.run = run
    })
  }
  try {
    fight()
  } finally {
    for (const step of undo) {
      step()
    }
  }
  return acted
}

interface Around {
  /** the companions beside a line-up, such as its fairies */
  readonly beside?: (fight: number) => Partial<TeamRecord>
  readonly cfg?: BattleCfg
}

/**
 * Returns the effects of these skills that do nothing in some dozens of fights, in which partners of all kinds meet. Skills
 * that neither partners have nor statuses give are lent to the fighters in turn, unless `beside` brings them.
 */
export function idleEffects(skills: readonly number[], { beside, cfg = sampleCfg }: Around = {}): string[] {
  const own = new Set([...partnerSkills, ...taughtSkills].map(({ id }) => id))
  const lent = beside ? [] : skills.filter((skill) => !own.has(skill))
  // with these numbers all pairs meet sooner or later, and each run is the same
  let dice = 1
  const drawn = (): number => {
    dice = (dice * 16_807) % 2_147_483_647
    return dice
  }
  const unit = (fight: number, at: number): UnitRecord => {
    const number = fight * 2 * SIDE + at
    const { id } = roster[drawn() % roster.length] as (typeof roster)[number]
    const loan = lent[number % lent.length]
    const known = [...[1, 2, 3].map((place) => skillOf(id, place)), ...(loan ? [loan] : [])]
    return {
      pos: (at % SIDE) + 1,
      code: id,
      level: 1,
      base_attribute: { ...BODY, 1004: BODY[1004] + ((number * 13) % 40) },
      skills: Object.fromEntries(known.map((skill) => [skill, 1])),
    }
  }
  const team = (fight: number, from: number): TeamRecord => ({
    stance: Object.fromEntries(Array.from({ length: SIDE }, (_, at) => [at + 1, unit(fight, from + at)])),
    playinfos: {},
    ...beside?.(fight),
  })
  const acted = watched(() => {
    for (let fight = 0; fight < FIGHTS; fight++) {
      const sides = { challenge_team: team(fight, 0), rival_team: team(fight, SIDE) }
      runBattle({ id: 1, seed: fight + 1, round_max: 20, ...sides }, cfg)
    }
  })
  return skills.flatMap((skill) =>
    (cfg.group('SkillEffect', skill) ?? [])
      .filter(({ sort = 0, cid }) => sort > 0 && !acted.has(`${skill}/${cid % 100}`))
      .map(({ id, cid, name, sort = 0 }) => `${id}/${cid} ${name}: ${effectName(sort)}`),
  )
}
