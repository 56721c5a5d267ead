// Sets the companions of a line-up, and exchanges them.
import { Ask } from '../../../proto'
import { cfg } from '../../../world/config'
import { lineUpOf } from '../../../world/lineUps'
import type { Player } from '../../../world/Player'
import { isPassiveKind } from '../../companions/rules'
import { type Asking, MAIN } from './gathering'

/** Kinds of companions, with their list in a line-up. */
const KINDS = [
  {
    kind: 121,
    field: 'beauties_data',
    slots: 5,
    add: Ask.addPower,
    replace: Ask.replacePower,
    rows: () => cfg.get('Beauty').get('Beauty'),
  },
  {
    kind: 122,
    field: 'fairies_data',
    slots: 3,
    add: Ask.addFairy,
    replace: Ask.replaceFairy,
    rows: () => cfg.get('Fairy').get('Fairy'),
  },
  {
    kind: 123,
    field: 'matrixs_data',
    slots: 3,
    add: Ask.addMatrix,
    replace: Ask.replaceMatrix,
    rows: () => cfg.get('Matrix').get('Matrix'),
  },
] as const
type Kind = (typeof KINDS)[number]

const teamOf = (player: Player, { field }: Kind, formation_id: number): number[] =>
  (player.facts.formations[formation_id]?.[field] ?? []).map(({ value }) => value)
const slotOf = (player: Player, { field }: Kind, formation_id: number, code: number): number | undefined =>
  player.facts.formations[formation_id]?.[field].find(({ value }) => value === code)?.key

/** Fills the free slots of the main line-up as companions come, and sets the same ones in all other line-ups. */
export function lineUpCompanions(player: Player, ask: Asking, formation_id: number): void {
  for (const kind of KINDS) {
    const own = Object.keys(player.facts.companions[kind.kind]).map(Number)
    const wanted = formation_id === MAIN ? own : teamOf(player, kind, MAIN)
    const isIn = (code: number): boolean => teamOf(player, kind, formation_id).includes(code)
    for (const code of wanted.filter((one) => !isIn(one))) {
      for (let index = 1; index <= kind.slots && !isIn(code); index++) {
        const member = player.facts.formations[formation_id]?.[kind.field].find(({ key }) => key === index)?.value
        if (!member || !wanted.includes(member)) {
          ask(member ? kind.replace : kind.add, { formation_id, index, code })
        }
      }
    }
  }
}

/** A unit that takes the place of another one. */
export interface Exchange {
  readonly kind: number
  readonly away: number
  readonly code: number
  /** the difference in talent */
  readonly gain: number
}

/** with so many stars a companion is worth twice as much */
const STARS_OF_TALENT = 20

/** Returns a companion's value compared with others of its kind and level. */
const talentOf = ({ facts }: Player, { kind, rows }: Kind, code: number): number =>
  (rows().get(code)?.quality ?? 0) * (1 + (facts.companions[kind][code]?.star ?? 0) / STARS_OF_TALENT)

const isPassive = (code: number): boolean => isPassiveKind(cfg.get('Beauty').get('Beauty').get(code)?.skill_type)

/** All possible exchanges of one companion of the main line-up, those for much better ones first. */
export const exchanges = (player: Player): Exchange[] =>
  KINDS.flatMap((kind) => {
    const members = teamOf(player, kind, MAIN)
    const codes = Object.keys(player.facts.companions[kind.kind]).map(Number)
    const gain = (away: number, code: number): number => talentOf(player, kind, code) - talentOf(player, kind, away)
    return members.flatMap((away) =>
      codes
        .filter((code) => !members.includes(code) && isPassive(code) === isPassive(away))
        .map((code) => ({ kind: kind.kind, away, code, gain: gain(away, code) })),
    )
  }).sort((a, b) => b.gain - a.gain)

/** The exchanges that together set the best companions. */
export function bestExchanges(player: Player): Exchange[] {
  const best: Exchange[] = []
  for (const change of exchanges(player).filter(({ gain }) => gain > 0)) {
    if (best.every(({ away, code }) => away !== change.away && code !== change.code)) {
      best.push(change)
    }
  }
  return best
}

/** Exchanges a companion of the main line-up; returns whether that was possible. */
export function exchange(player: Player, ask: Asking, { kind: id, away, code }: Exchange): boolean {
  const kind = KINDS.find((one) => one.kind === id)
  const index = kind && slotOf(player, kind, MAIN, away)
  return !!index && ask(kind.replace, { formation_id: MAIN, index, code })
}

/** Sets the best companions, unless the line-up gets weaker by one of them, because another one has grown for long. */
export function improveCompanions(player: Player, ask: Asking): void {
  const power = (): number => Number(lineUpOf(player).power)
  for (const change of bestExchanges(player)) {
    const before = power()
    if (exchange(player, ask, change) && power() < before) {
      exchange(player, ask, { ...change, away: change.code, code: change.away })
    }
  }
}

/** The companions of line-ups that can't share them: those of the main line-up come first, then the best of the others. */
export function companionsOfTeams(player: Player, teams: number): { readonly [field: string]: readonly object[] }[] {
  const used: number[] = []
  const next = (kind: Kind, like: number): number | undefined =>
    Object.keys(player.facts.companions[kind.kind])
      .map(Number)
      .filter((code) => !used.includes(code) && isPassive(code) === isPassive(like))
      .sort((a, b) => talentOf(player, kind, b) - talentOf(player, kind, a))[0]
  const listOf = (kind: Kind, isMain: boolean) =>
    (player.facts.formations[MAIN]?.[kind.field] ?? []).flatMap(({ key, value: main }) => {
      const value = isMain ? main : next(kind, main)
      used.push(value ?? 0)
      return value ? [{ key, value }] : []
    })
  return Array.from({ length: teams }, (_, at) =>
    Object.fromEntries(KINDS.map((kind) => [kind.field, listOf(kind, at === 0)])),
  )
}
