// The ladders that players climb by fights: a player's progress on each, and his next challenge.

import { Ask } from '../../../proto'
import type { FightOrder } from '../../../world/battles'
import { cfg } from '../../../world/config'
import { weekdayOf } from '../../../world/handlers/dungeons/ground'
import { periodOf } from '../../../world/handlers/dungeons/lawTrial'
import { ModuleId } from '../../../world/modules'
import { isOpen } from '../../../world/openings'
import type { Player } from '../../../world/Player'
import { uiidOf } from '../../../world/views'
import { FormConst } from '../../app/items/teams/FormConst'
import type { ViewName } from '../../app/registry'
import { lineUpOfCamp } from '../../dungeons/camps/rules'
import { footOf, heightOf } from '../../dungeons/ladder/rules'
import { countOf, frontierAt, STARS, starsIn, strongholds } from '../../dungeons/trials/stars'
import { companionsOfTeams, lineUpCompanions } from './companions'
import { type Asking, membersOf } from './gathering'
import { byGrowth, growthOf, ofRace, qualityOf } from './partners'

/** One step up a ladder, as a client requests it. */
export interface Challenge {
  /**
   * Fights of one challenge in their order; the seed is left for the code that runs them.
   */
  readonly fights: readonly Omit<FightOrder, 'seed'>[]
  /** one line-up goes from fight to fight */
  readonly carriesOn?: true
  readonly request: number
  readonly body?: object
}

/**
 * The values are functions of the player, so they are read anew after each fight and nothing here
 * has to be updated.
 */
export interface Ladder {
  /** view of the ladder, which must be open */
  readonly view: ViewName
  /** floors that stay won */
  readonly won: (player: Player) => number
  /** other awards of the ladder's fights, on the way to further floors */
  readonly earned?: (player: Player) => number
  readonly floors: () => number
  /** undefined if the ladder has no fight today, or at its top */
  readonly next: (player: Player) => Challenge | undefined
  /** a lost fight also counts for one of the day's tasks */
  readonly countsTries?: true
  /** opens boxes and sets the line-up */
  readonly prepare?: (player: Player, ask: Asking) => void
}

const MAIN = { lineUp: FormConst.PASS } as const
/**
 * The tab is appended to the id of the view, as in '#3' for the third kind of resources, so that a
 * single tab can be asked for.
 */
export const isThere = (player: Player, view: ViewName, tab = ''): boolean => isOpen(player, `${uiidOf(view)}${tab}`)

type Towers = 'Tower' | 'Tree'
const layers = (tower: Towers) =>
  tower === 'Tower' ? cfg.get('Tower').get('TowerLayer') : cfg.get('Tree').get('TreeLayer')

/**
 * Both towers store the last floor won under key 1 of their module. With 12 floors won, the next
 * challenge is row 13; above the top there is no row and so no challenge.
 */
const climb = (tower: Towers, module: number, view: ViewName, request: number, box: number): Ladder => ({
  view,
  won: (player) => player.get(module, 1),
  floors: () => layers(tower).keys.length,
  prepare: (_, ask) => void ask(box, { msg: 1 }),
  next(player) {
    const row = layers(tower).get(player.get(module, 1) + 1)
    return row ? { fights: [{ ...MAIN, fightId: row.fight_id }], request } : undefined
  },
})

const KUNLUN = ModuleId.KunlunModel
const points = () => cfg.get('Forbidden').get('ForbiddenPoint')
const kunlun: Ladder = {
  view: 'KunlunPage',
  won: (player) => player.get(KUNLUN, 1),
  floors: () => points().keys.length,
  next(player) {
    const floor = player.get(KUNLUN, 1) + 1
    // One floor can hold several battles, which all go into one challenge. Above the last floor
    // the list is empty, and next returns undefined.
    const battles = points().has(floor) ? (points().get(floor)?.values ?? []) : []
    const fights = battles.map(({ fight }) => ({ ...MAIN, fightId: fight }))
    return fights.length > 0 ? { fights, carriesOn: true, request: Ask.endKunlunFight } : undefined
  },
}

interface Barrier {
  readonly id: number
  readonly fight_id: number
}

/** Creates the ladders of one dungeon, each with ids of its own. */
function barriers(
  view: ViewName,
  rows: () => readonly Barrier[],
  [module, progress]: readonly [module: number, key: number],
  type: number,
  isToday: (player: Player) => boolean,
  challenge: (row: Barrier) => Omit<Challenge, 'fights'> & { readonly lineUp?: number },
): Ladder {
  // All kinds of a dungeon share one table. An id is the foot of its kind plus a height, so taking
  // the height away tells which kind a row belongs to.
  const own = () => rows().filter(({ id }) => id - heightOf(id) === footOf(type))
  // The progress is saved as an id, and subtracting the foot leaves the floors won. A value below
  // the foot, as before the first win, is raised to 0.
  const won = (player: Player): number => Math.max(0, player.get(module, progress + type) - footOf(type))
  return {
    view,
    won,
    floors: () => own().length,
    next(player) {
      // The count of floors won is also the index of the next row, as indexes begin at 0: after 12
      // floors, index 12 is the 13th row. This needs the rows of a kind in ascending order without
      // gaps. At the top there is no row.
      const row = isToday(player) ? own()[won(player)] : undefined
      if (!row) {
        return undefined
      }
      // Takes the line-up out of the challenge, because it belongs to the fight and not to the
      // request; the main one is the default.
      const { lineUp = FormConst.PASS, ...more } = challenge(row)
      return { fights: [{ lineUp, fightId: row.fight_id }], ...more }
    },
  }
}

const resources = (type: number): Ladder =>
  barriers(
    'DemonPage',
    () => cfg.get('DemonKing').get('Barrier').values,
    [65, 20],
    type,
    (player) => isThere(player, 'DemonPage', `#${type}`),
    () => ({ request: Ask.endDemonFight, body: { type } }),
  )

/**
 * The days are listed for each kind in the config; a kind without a list is closed.
 */
const souls = (type: number): Ladder =>
  barriers(
    'BeastSoulCopyPage',
    () => cfg.get('SoulArea').get('SoulArea').values,
    [257, 10],
    type,
    (player) => !!cfg.get('SoulArea').get('Config').open_limit[type]?.includes(weekdayOf(player)),
    ({ id }) => ({ request: Ask.endSoulAreaFight, body: { type, num: id } }),
  )

const NOBODY = { beauties_data: [], fairies_data: [], matrixs_data: [] }
const [HERO, TEAM] = [6, 5]

/** Saves a line-up, unless the server has it already. */
function saveAnew(ask: Asking, request: number, team: object, saved: object | undefined): void {
  // Compares the texts, so the order of the keys matters: a team has to be built with its keys in
  // the order of the saved one, or it is sent again each time.
  if (JSON.stringify(team) !== JSON.stringify(saved)) {
    ask(request, team)
  }
}

/** Lends the growth of the strongest partners to the partners of the camp. */
function lineUpCamp(player: Player, ask: Asking, camp: number): void {
  const { formations, vibes } = player.facts
  const own = ofRace(player, camp)
    .sort((a, b) => qualityOf(b) - qualityOf(a) || growthOf(player, b) - growthOf(player, a))
    .slice(0, TEAM)
  // Takes as many lenders as there are own partners, so that each lender is needed at most once.
  const lenders = byGrowth(player).slice(0, own.length)
  const others = lenders.filter((code) => !own.includes(code))
  // An own partner among the lenders keeps his own growth, and the others draw from the rest, last
  // one first. With own A, B, C and lenders A, X, Y, A keeps A, B gets Y and C gets X. If nobody
  // is left, a partner stands for himself.
  const resonance = own.map((key) => ({ key, value: lenders.includes(key) ? key : (others.pop() ?? key) }))
  const formation_data = own.map((value, at) => ({ key: at + 1, value }))
  // The companions are copied from the main line-up; if that isn't saved yet, the lists are empty.
  const { beauties_data, fairies_data, matrixs_data } = formations[FormConst.PASS] ?? NOBODY
  const companions = { beauties_data, fairies_data, matrixs_data }
  const team = { formation_id: lineUpOfCamp(camp), role: HERO, formation_data, ...companions, resonance }
  saveAnew(ask, Ask.saveVibes, team, vibes[team.formation_id])
}

/**
 * Adds a preparation to the common ladder. The camp is open on its weekdays, and only once its
 * line-up is among the saved ones.
 */
const camps = (camp: number): Ladder => ({
  ...barriers(
    'TowerCampPage',
    () => cfg.get('TowerCamp').get('Barrier').values,
    [49, 20],
    camp,
    (player) =>
      !!player.facts.vibes[lineUpOfCamp(camp)] &&
      !!cfg.get('TowerCamp').get('Config').open_limit[camp]?.includes(weekdayOf(player)),
    () => ({ request: Ask.endCampFight, body: { camp }, lineUp: lineUpOfCamp(camp) }),
  ),
  prepare: (player, ask) => lineUpCamp(player, ask, camp),
})

/** Sets the members of the main line-up in a mode with its own line-up, where they may stand in another order. */
export function lineUpAsMain(player: Player, ask: Asking, formation_id: number): void {
  const wanted = player.facts.formations[FormConst.PASS]?.formation_data ?? []
  const there = player.facts.formations[formation_id]?.formation_data ?? []
  const isIn = (team: typeof wanted, code: number): boolean => team.some(({ value }) => value === code)
  // Members who are already there keep their places. Those who don't belong give theirs up first,
  // and then the places that the main line-up uses but this one leaves empty are filled.
  const strangers = there.filter(({ value }) => !isIn(wanted, value))
  const free = wanted.filter(({ key }) => !there.some((one) => one.key === key))
  // With A, B, C in places 1 to 3 of the main line-up, and A in 1 and X in 3 here, B replaces X in
  // place 3 and C is added in 2. A member for whom no place is left is skipped.
  for (const { value: code } of wanted.filter(({ value }) => !isIn(there, value))) {
    const stranger = strangers.shift()
    const index = stranger?.key ?? free.shift()?.key
    if (index !== undefined) {
      ask(stranger ? Ask.replacePartner : Ask.addPartner, { formation_id, index, code })
    }
  }
  lineUpCompanions(player, ask, formation_id)
}

const chapters = () => cfg.get('Nine').get('Chapter')
/** Returns the next stronghold of the newest chapter; in a finished chapter, the one with the fewest stars. */
function nextHold(player: Player): readonly [chapter: number, hold: number] | undefined {
  const masks = player.facts.trialStars ?? {}
  // The 1 is the chapter of a player without any stars, and also keeps Math.max from returning
  // minus infinity.
  const last = Math.max(1, ...Object.keys(masks).map(Number))
  const { chapter, cleared } = frontierAt(last, starsIn(masks[last] ?? 0), chapters())
  if (cleared < strongholds.length) {
    return [chapter, cleared + 1]
  }
  const stars = starsIn(masks[chapter] ?? 0)
  // some strongholds need conditions that the line-up can't meet: others have their turn tomorrow
  const turnOf = (hold: number): number => (hold + player.world.today()) % strongholds.length
  // Strongholds with all stars are left out, so a chapter that is complete gives no challenge.
  const [poorest] = strongholds
    .filter((hold) => countOf(stars, hold) < STARS.length)
    .sort((a, b) => countOf(stars, a) - countOf(stars, b) || turnOf(a) - turnOf(b))
  return poorest ? [chapter, poorest] : undefined
}

const starsOfHolds = ({ facts }: Player): number[] =>
  Object.values(facts.trialStars ?? {}).flatMap((mask) => strongholds.map((hold) => countOf(starsIn(mask), hold)))

const trials: Ladder = {
  view: 'NineTrialsWin',
  // A stronghold counts as won from its first star on. Winning further stars there raises earned
  // but not won.
  won: (player) => starsOfHolds(player).filter((stars) => stars > 0).length,
  earned: (player) => starsOfHolds(player).reduce((sum, stars) => sum + stars, 0),
  floors: () => chapters().keys.length * strongholds.length,
  next(player) {
    // Without a next stronghold both values are undefined, the row too, and the ladder offers
    // nothing.
    const [chapter_id, id] = nextHold(player) ?? []
    const row =
      chapter_id &&
      cfg
        .get('Nine')
        .get('Close')
        .get(chapter_id)
        ?.get(id ?? 0)
    return row
      ? {
          fights: [{ fightId: row.fight_id, lineUp: FormConst.NineTeam }],
          request: Ask.endTrialFight,
          body: { chapter_id, id },
        }
      : undefined
  },
  prepare: (player, ask) => lineUpAsMain(player, ask, FormConst.NineTeam),
}

const LAW = ModuleId.TrialRuleModel
const LAW_TEAMS = [107, 108, 109] as const

/** Sets the strongest partners and companions in the first line-up, and the next ones in the others. */
function lineUpLaw(player: Player, ask: Asking): void {
  const main = membersOf(player)
  // The main members come first, whatever their growth, and the others follow in the order of
  // growth without repeating them.
  const codes = [...main, ...byGrowth(player).filter((code) => !main.includes(code))]
  const companions = companionsOfTeams(player, LAW_TEAMS.length)
  for (const [at, formation_id] of LAW_TEAMS.entries()) {
    // Cuts the list into teams of five: 0 to 4, 5 to 9 and 10 to 14. With too few partners the
    // last teams are short or empty.
    const formation_data = codes.slice(at * TEAM, (at + 1) * TEAM).map((value, place) => ({ key: place + 1, value }))
    // The empty lists come first, so that a team without companions still has these fields and the
    // others overwrite them.
    const team = { formation_id, role: HERO, formation_data, ...NOBODY, ...companions[at] }
    saveAnew(ask, Ask.saveWonderFormation, team, player.facts.formations[formation_id])
  }
}

const law: Ladder = {
  view: 'TrialRulePage',
  won: (player) => player.get(LAW, 1),
  // Reads the size from the first period, as all are equally long to climb.
  floors: () => cfg.get('LawTrial').get('LawTrial').get(1)?.keys.length ?? 0,
  next(player) {
    // another ladder begins every Monday, and all are equally hard
    const row = cfg
      .get('LawTrial')
      .get('LawTrial')
      .get(periodOf(player.world))
      ?.get(player.get(LAW, 1) + 1)
    // A line-up that is missing or empty makes this false, so with ten partners or fewer the third
    // team stays empty and there is no challenge.
    const isReady = LAW_TEAMS.every((id) => player.facts.formations[id]?.formation_data.length)
    // Each fight of the floor gets the line-up at the same position in the list.
    return row && isReady
      ? { fights: row.fight_id.map((fightId, at) => ({ fightId, lineUp: LAW_TEAMS[at] })), request: Ask.endLawFight }
      : undefined
  },
  prepare: lineUpLaw,
}

/**
 * The names carry the kind, as in 'souls 2', and are the keys by which a ladder is found. The cast
 * is needed because fromEntries doesn't keep the single names in its type.
 */
export const ladders = {
  tower: { ...climb('Tower', 7, 'TrialTowerPage', Ask.endTowerFight, Ask.openTowerBox), countsTries: true },
  tree: climb('Tree', 114, 'FusangTreePage', Ask.endTreeFight, Ask.openTreeBox),
  kunlun,
  ...Object.fromEntries([1, 2, 3, 4, 5, 6].map((type) => [`resources ${type}`, resources(type)])),
  ...Object.fromEntries([1, 2, 3, 4, 5].map((type) => [`souls ${type}`, souls(type)])),
  ...Object.fromEntries([1, 2, 3, 4].map((camp) => [`camp ${camp}`, camps(camp)])),
  trials,
  law,
} as { readonly [name: string]: Ladder }
