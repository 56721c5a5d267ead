// Climbs ladders to their ends and takes all steps back, also after another partner or item took them over: the player must
// have the same items as before.

import { Ask, Tell } from '../../../proto'
import { cfg } from '../../../world/config'
import type { Player } from '../../../world/Player'
import { collector, type Visitor } from '../../../world/testing'
import { SystemType } from '../../app/items/GameEnum'
import { JADE } from '../../app/items/things'
import { SkillType, skillsOf } from '../../guild/skills/skillRules'

type Request = readonly [id: number, body: object]

interface Ladder {
  /** the partners or items that climb the ladder */
  readonly climbers: (player: Player) => readonly number[]
  /** all steps that can be taken back */
  readonly up: (climber: number) => readonly Request[]
  readonly down: (climber: number) => Request
  /** the request that passes the steps to another partner or item */
  readonly pass?: (player: Player, from: number, to: number) => Request | undefined
  /** code of the item that the way back costs */
  readonly fee?: number
}

const PLENTY = 1_000_000_000
const PIECES = [1, 2, 3, 4] as const
const MAIN = 1
const DONE = Tell.done

const seatOf = ({ facts }: Player, code: number): number | undefined =>
  facts.formations[MAIN]?.formation_data.find(({ value }) => value === code)?.key

const jobs = () =>
  [1, 2, 3, 4, 5].map((job) => {
    const rules = cfg.get('GuildSkill').get('Config')
    const skills = [SkillType.low, SkillType.high].flatMap((type) => [...skillsOf(rules, job, type).keys()])
    return { job, skills }
  })

export const refundable: { readonly [name: string]: Ladder } = {
  'partners and back': {
    climbers: ({ facts }) => Object.keys(facts.partners).map(Number),
    up: (code) => [
      [Ask.levelPartner, { code, count: 10 }],
      [Ask.levelPartner, { code, count: 1 }],
      [Ask.breakPartner, { code }],
      [Ask.raiseSage, { code }],
      [Ask.raiseGodhood, { code }],
      ...PIECES.flatMap((index): Request[] => [
        [Ask.strengthenGear, { uid: code, index, count: 200 }],
        [Ask.breakGear, { uid: code, index }],
      ]),
    ],
    down: (code) => [Ask.resetPartner, { code }],
    pass(player, from, to) {
      const index = seatOf(player, from)
      return index === undefined ? undefined : [Ask.replacePartner, { formation_id: MAIN, index, code: to }]
    },
  },
  'powers and back': {
    climbers: ({ facts }) => Object.keys(facts.companions[SystemType.Beauty]).map(Number),
    up: (code) => [Ask.levelPower, Ask.starPower, Ask.levelPowerLaw].map((id) => [id, { code, count: 1 }]),
    down: (code) => [Ask.resetPower, { code }],
  },
  'fairies and back': {
    climbers: ({ facts }) => Object.keys(facts.companions[SystemType.Fairy]).map(Number),
    up: (code) => [Ask.levelFairy, Ask.breakFairy, Ask.raiseFairyTalents].map((id) => [id, { code, count: 1 }]),
    down: (code) => [Ask.resetFairy, { code }],
  },
  'arts of the guild and back': {
    climbers: () => jobs().map(({ job }) => job),
    up: (job) =>
      jobs()
        .filter((one) => one.job === job)
        .flatMap(({ skills }) => skills.map((skill) => [Ask.raiseGuildSkill, { skill, quick: 0 }])),
    down: (occupation) => [Ask.resetGuildSkills, { occupation }],
    fee: JADE,
  },
}

/** Returns whether the server granted the request. */
const ask = (visitor: Visitor, [id, body]: Request): boolean =>
  visitor.ask(id as never, body as never).some((told) => told.id === DONE)

/** Repeats the steps until the server refuses all of them. */
function climb(visitor: Visitor, steps: readonly Request[]): void {
  while (steps.filter((step) => ask(visitor, step)).length > 0) {
    // one step may allow another one
  }
}

const nameOf = (code: number): string => cfg.get('Prop').get('Prop').get(code)?.name ?? String(code)

/** Returns the differences between the player's items and those at the beginning. */
function changes({ facts }: Player, fee?: number): string {
  return Object.entries(facts.items)
    .filter(([code, count]) => count !== PLENTY && Number(code) !== fee)
    .map(([code, count]) => `${nameOf(Number(code))} ${count > PLENTY ? '+' : ''}${count - PLENTY}`)
    .join(', ')
}

const jadeSpent = ({ facts }: Player): number => facts.deeds?.jade ?? 0

/** Takes all steps back and gives the player plenty of every item. */
function begin(visitor: Visitor, { climbers, down }: Ladder): void {
  const { player } = visitor
  // no partner can have a higher level than the hero
  player.state.hero.level = cfg.get('Role').get('Practice').getLast()?.id
  for (const climber of climbers(player)) {
    ask(visitor, down(climber))
  }
  for (const partner of Object.values(player.state.partners)) {
    // sages and gods need stars, and stars are never given back
    partner.star = cfg.get('Partner').get('PartnerStar').getLast()?.id ?? 0
  }
  // the skin of the last sage stage comes only once
  player.state.sageSkins = Object.keys(player.state.partners).map(Number)
  for (const code of Object.keys(player.state.items)) {
    player.state.items[Number(code)] = PLENTY
  }
}

export function climbAndReturn(name: string): string[] {
  const ladder = refundable[name] as Ladder
  const { visitor } = collector()
  const { player } = visitor
  const lines: string[] = []
  let spent = 0
  const start = (): void => {
    begin(visitor, ladder)
    spent = jadeSpent(player)
  }
  const end = (what: string, ...all: readonly number[]): void => {
    for (const climber of all) {
      ask(visitor, ladder.down(climber))
    }
    const left = changes(player, ladder.fee)
    if (left) {
      lines.push(`${name}: ${what}, and taken back: ${left}`)
    }
    const [gone, counted] = [PLENTY - player.count(JADE), jadeSpent(player) - spent]
    if (gone !== counted) {
      lines.push(`${name}: ${what}, and taken back: ${counted} jade counts as spent, and ${gone} is gone`)
    }
    start()
  }
  start()
  const all = ladder.climbers(player)
  for (const climber of all) {
    climb(visitor, ladder.up(climber))
    end(`${climber} raised`, climber)
  }
  for (const [from, to] of all.flatMap((one) => all.map((other) => [one, other] as const))) {
    const pass = from === to ? undefined : ladder.pass?.(player, from, to)
    if (pass) {
      climb(visitor, ladder.up(from))
      if (!ask(visitor, pass)) {
        lines.push(`${name}: ${from} can't be replaced by ${to}`)
      }
      end(`${from} raised, replaced by ${to}`, from, to)
      const back = ladder.pass?.(player, to, from)
      back && ask(visitor, back)
    }
  }
  return lines
}
