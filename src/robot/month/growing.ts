// Grows a sensible player: the strongest partners fight in good gear, and everything that can grow is raised.
import { Ask } from '../../../proto'
import { cfg } from '../../../world/config'
import type { GearKind } from '../../../world/handlers/gear'
import { lineUpOf } from '../../../world/lineUps'
import type { Player } from '../../../world/Player'
import {
  copiesFor,
  copiesOfStar,
  rowOf,
  starRow,
  type Treasure,
  type TreasureKind,
  treasureOf,
  uidOf,
} from '../../../world/treasures'
import { CHIP, SAND } from '../../app/items/things'
import { improveCompanions, lineUpCompanions } from './companions'
import { visitFairs } from './fairs'
import { forge, worthOfSoul } from './forging'
import { type Asking, gather, MAIN, MANY, MOST_ROUNDS, membersOf, type Press } from './gathering'
import { canSpare, levelAll } from './levels'
import { byGrowth, idleOf, talentOf } from './partners'

const TEAM = 5

const codesOf = (record: object): number[] => Object.keys(record).map(Number)

// ---------------------------------------------------------------- line-up and gear

/** Replaces a member by a better partner, who takes over all growth; the change is undone when the line-up gets weaker. */
function replace(player: Player, ask: Asking): void {
  const talent = (code: number): number => talentOf(player, code)
  const power = (): number => Number(lineUpOf(player).power)
  const idle = idleOf(player)
  for (const member of membersOf(player).sort((a, b) => talent(a) - talent(b))) {
    const index = player.facts.formations[MAIN]?.formation_data.find(({ value }) => value === member)?.key
    const code = idle.shift() ?? member
    const before = talent(member) < talent(code) ? power() : 0
    if (before > 0 && ask(Ask.replacePartner, { formation_id: MAIN, index, code }) && power() < before) {
      ask(Ask.replacePartner, { formation_id: MAIN, index, code: member })
    }
  }
}

/** Fills free places of the line-up with the strongest partners. */
function lineUp(player: Player, ask: Asking): void {
  const { formations } = player.facts
  const idle = byGrowth(player).filter((code) => !membersOf(player).includes(code))
  for (let index = 1; index <= TEAM + 1 && idle.length > 0 && membersOf(player).length < TEAM; index++) {
    const isTaken = formations[MAIN]?.formation_data.some(({ key }) => key === index)
    if (!isTaken && ask(Ask.addPartner, { formation_id: MAIN, index, code: idle[0] })) {
      idle.shift()
    }
  }
}

interface Piece {
  readonly code: number
  readonly star?: number
  readonly level?: number
}
interface Wear {
  readonly kind: GearKind
  readonly request: number
  readonly id: string
  readonly worn: (partner: Worn, pos: number) => Piece | undefined
  /** [0] if there is only one place */
  readonly places: (piece: Piece) => readonly number[]
  readonly worth?: (piece: Piece) => number
}
type Worn = Player['state']['partners'][number]

const worthOf = ({ code, star = 0, level = 0 }: Piece): number => {
  const equip = cfg.get('Equip')
  const row = equip.get('EquipTreasure').get(code) ?? equip.get('EquipRelic').get(code)
  return 100 * (row?.quality ?? 0) + 10 * star + level + (row ? 0 : code / 1e8)
}

/** Worth of artifacts and relics: stars add to quality, so that a grown piece of high quality is worn. */
const worthOfTreasure =
  (kind: TreasureKind) =>
  ({ code, star = 0, level = 0 }: Piece): number => {
    const { quality = 0 } = rowOf(kind, { code } as Treasure) ?? {}
    return 100 * quality * (1 + (starRow(kind, star)?.attribute_1 ?? 0)) + level
  }

const GEAR: readonly Wear[] = [
  {
    kind: 320,
    request: Ask.wearArtifact,
    id: 'equipment_id',
    worn: ({ artifact }) => artifact as Piece,
    places: () => [0],
    worth: worthOfTreasure(320),
  },
  {
    kind: 360,
    request: Ask.wearRelic,
    id: 'relic_id',
    worn: ({ relic }) => relic as Piece,
    places: () => [0],
    worth: worthOfTreasure(360),
  },
  {
    kind: 340,
    request: Ask.wearPlaid,
    id: 'plaid_id',
    worn: ({ plaid }, pos) => plaid?.find((one) => one.pos === pos)?.plaid as Piece,
    places: ({ code, level = 1 }) => [cfg.get('Equip').get('EquipPlaid').get(code)?.get(level)?.type ?? 1],
  },
  {
    kind: 350,
    request: Ask.wearSoul,
    id: 'soul_id',
    worn: ({ souls }, pos) => souls?.find((one) => one.index === pos)?.soul as Piece,
    places: () => [1, 2],
  },
  {
    kind: 380,
    request: Ask.wearBeastSoul,
    id: 'uid',
    worn: ({ monster_souls }, pos) => monster_souls?.find((one) => one.pos === pos)?.monster_soul as Piece,
    places: ({ code }) => [cfg.get('MonsterSoul').get('MonsterSoul').get(code)?.hole ?? 1],
    worth: worthOfSoul,
  },
]

/** Gives the best pieces of the bag to partners with worse ones. */
function dress(player: Player, ask: Asking): void {
  for (const { kind, request, id, worn, places, worth = worthOf } of GEAR) {
    const loose = (Object.values(player.facts.gear[kind]) as Piece[]).map((piece) => ({ piece, value: worth(piece) }))
    for (const { piece, value } of loose.sort((a, b) => b.value - a.value).slice(0, 4 * TEAM)) {
      const isWorse = (code: number, pos: number): boolean => {
        const own = worn(player.facts.partners[code] as Worn, pos)
        return !own?.code || worth(own) < value
      }
      const spots = membersOf(player).flatMap((code) => places(piece).map((pos) => ({ code, pos })))
      const spot = spots.find(({ code, pos }) => isWorse(code, pos))
      if (spot) {
        ask(request, { ...spot, cid: (piece as unknown as { [field: string]: number })[id] })
      }
    }
  }
}

// ---------------------------------------------------------------- growth

function riseRelic(player: Player, uid: number): Press[] {
  const { relic } = player.facts.partners[uid] ?? {}
  if (!relic?.code) {
    return []
  }
  const place = treasureOf(player, 360 satisfies TreasureKind, uid)
  const count = copiesOfStar(360, place.treasure, (place.treasure.star ?? 0) + 1)
  const copies = copiesFor(player, place).slice(0, count)
  const cost_list = copies.map((copy: Treasure, at) => ({ key: at + 1, value: uidOf(copy) }))
  return copies.length === count ? [[Ask.starRelic, { uid, cost_list }]] : []
}

/** Raises bonds, also those with partners outside the line-up. */
function fettersOf({ facts }: Player, code: number): Press[] {
  const groups = cfg.get('Partner').get('PartnerRelation').get(code)?.values ?? []
  return groups.flatMap(({ cid, relation }): Press[] =>
    relation.every((other) => facts.partners[other]) ? [[Ask.raisePartnerFetter, { code, cid }]] : [],
  )
}

/** Raises one partner after the other to a sage, because only sages become gods: stones are saved for the one closest to it. */
function nextSage(player: Player): Press[] {
  const { partners } = player.facts
  const levels = cfg.get('Partner').get('PartnerSage')
  const stageOf = (code: number): number => partners[code]?.refining ?? 0
  const [code] = membersOf(player)
    .filter(
      (one) => (levels.get(stageOf(one) + 1)?.star_limit ?? Number.POSITIVE_INFINITY) <= (partners[one]?.star ?? 0),
    )
    .sort((a, b) => stageOf(b) - stageOf(a))
  return code ? [[Ask.raiseSage, { code }]] : []
}

type Grower = () => Press[]

/** Returns the buttons for laws and talents, which take sand. */
function sandTakers(player: Player): Grower[] {
  const { 121: powers, 122: fairies } = player.facts.companions
  const ifSpare = (press: Press): Press[] => (canSpare(player, SAND) ? [press] : [])
  return [
    ...codesOf(powers).map((code) => () => ifSpare([Ask.levelPowerLaw, { code, count: 1 }])),
    ...codesOf(fairies).map((code) => () => ifSpare([Ask.raiseFairyTalents, { code }])),
  ]
}

/** Returns the buttons for each thing that can grow: the first one that works is pressed. */
function growers(player: Player): Grower[] {
  const { facts } = player
  const { companions, partners } = facts
  const each = (kind: keyof typeof companions, ...presses: ((code: number) => Press[])[]) =>
    codesOf(companions[kind]).flatMap((code) => presses.map((press) => () => press(code)))
  const noCopies = { cost_first: [], cost_second: [], cost_third: [] }
  return [
    () => nextSage(player),
    ...membersOf(player).flatMap((code) => [
      (): Press[] => [[Ask.starPartner, { code }]],
      (): Press[] => [[Ask.raiseGodhood, { code }]],
      (): Press[] =>
        player.facts.partners[code]?.artifact?.code ? [[Ask.starArtifact, { uid: code, ...noCopies }]] : [],
      () => riseRelic(player, code),
      (): Press[] => [
        [Ask.raiseLifeCase, { uid: code }],
        [Ask.unlockLifeCase, { uid: code }],
      ],
    ]),
    ...each(121, (code) => [[Ask.starPower, { code }]]),
    ...each(122, (code) => [[Ask.starFairy, { code }]]),
    ...each(123, (code) => [[Ask.starMatrix, { code }]]),
    ...each(124, (code) => [[Ask.starPrecious, { code }]]),
    // stars of partners outside the line-up count for bonds and for the handbook
    ...codesOf(partners)
      .filter((code) => !membersOf(player).includes(code) && player.count(code + CHIP) > 0)
      .map((code) => (): Press[] => [[Ask.starPartner, { code }]]),
    ...codesOf(partners).flatMap((code) => fettersOf(player, code).map((press) => () => [press])),
    // an office costs as much as many levels, so it comes after them
    () => ((facts.hero.job ?? 0) * MANY < (facts.hero.level ?? 1) - MANY ? [[Ask.raiseOffice, { msg: 1 }]] : []),
    ...[Ask.raiseYokes, Ask.claimAtlas, Ask.levelAtlas].map((id) => (): Press[] => [[id, { msg: 1 }]]),
  ]
}

/** Composes partners and companions from chips. */
function compose(player: Player, ask: Asking): void {
  const { partners, companions } = player.facts
  const own = [partners, ...Object.values(companions)].flatMap(codesOf)
  const all = [
    ...cfg.get('Partner').get('Partner').values,
    ...cfg.get('Beauty').get('Beauty').values,
    ...cfg.get('Fairy').get('Fairy').values,
    ...cfg.get('Matrix').get('Matrix').values,
    ...cfg.get('Precious').get('Precious').values,
  ]
  for (const { id } of all.filter((one) => !own.includes(one.id) && player.count(one.id + CHIP) > 0)) {
    ask(Ask.composeThing, { code: id + CHIP })
  }
}

/** Raises these things in turn until the player can't pay any more. */
function raiseAll(growers: readonly Grower[], ask: Asking): void {
  let growing = growers
  for (let round = 0; round < MOST_ROUNDS && growing.length > 0; round++) {
    growing = growing.filter((presses) => presses().some(([id, body]) => ask(id, body)))
  }
}

/** Raises everything until the player can't pay any more. */
export function growAll(player: Player, ask: Asking): void {
  visitFairs(player, ask)
  gather(player, ask)
  compose(player, ask)
  lineUp(player, ask)
  replace(player, ask)
  lineUpCompanions(player, ask, MAIN)
  improveCompanions(player, ask)
  dress(player, ask)
  forge(player, ask)
  // laws and talents also take a little spirit energy, of which levels leave nothing
  raiseAll(sandTakers(player), ask)
  levelAll(player, ask)
  raiseAll(growers(player), ask)
}
