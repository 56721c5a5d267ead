/*
 * Keeps a player's line-ups and answers the requests that change them. State has three maps by
 * formation id: line-ups of the partners themselves, line-ups with lent partners, and copies with
 * growth of their own. A request is checked against the config tables and the player's
 * possessions, then stored, sent to the client and reported to the other parts. Changes of single
 * positions work on the stored line-up, while line-ups sent as a whole pass through placesOf
 * first. An exchange of partners also moves their growth and can carry over into the line-ups of
 * other modes.
 */
import type { Draft, Message, MessageId } from '../../proto'
import { Ask, Tell } from '../../proto'
import { Race, SystemType } from '../../src/app/items/GameEnum'
import { FormConst, FormType } from '../../src/app/items/teams/FormConst'
import { isPassiveKind, isPassiveSlot } from '../../src/companions/rules'
import { cfg } from '../config'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { copyTeam, hasAll, type Places, type SavedCopy, withoutReserve, withUnits } from './formationCopies'
import { swapGrowth } from './growthSwap'
import { partnerOf, partnerRow } from './partnerRecords'
import { rebornPartner } from './partners'
import { levelsOf, passLoans, passPlaces } from './successors'

type Team = Message<'Res_Formation_Info'>
type Field = 'formation_data' | 'beauties_data' | 'fairies_data' | 'matrixs_data'
/**
 * In the lists of a line-up, key is the position and value the unit's code. In an exchange of
 * growth or a loan, both are partner codes.
 */
type Pair = { key: number; value: number }

declare module '../Player' {
  interface State {
    /** line-ups that fight with the partners themselves, by formation id */
    formations: { [id: number]: Team }
    /**
     * Line-ups with lent partners: in `resonance`, key is a member and value the partner lent to
     * it.
     */
    vibes: { [id: number]: Message<'Res_Partner_Resonance_Info'> }
    /** line-ups that fight with copies */
    copies: { [id: number]: SavedCopy }
  }
}

const FIRST_PARTNER = 12000100

/**
 * Kinds without an entry are sent as Tell.formation, see pushTeam.
 */
const PUSHES = { [FormType.Native]: Tell.formation, [FormType.Wonder]: Tell.wonderFormation } as const
/**
 * An id that the table doesn't have counts as kind 0.
 */
const kindOf = (id: number): number => cfg.get('Fight').get('Formation').get(id)?.type ?? 0
const rolePosition = (): number => cfg.get('Fight').get('FightPosConfig').role_pos ?? 2

const newTeam = (formation_id: number): Team => ({
  formation_id,
  role: rolePosition(),
  formation_data: [],
  beauties_data: [],
  fairies_data: [],
  matrixs_data: [],
})

/**
 * Gives the stored object itself, so a change to it is a change of the player's state. A missing
 * line-up is created on first use if its kind is Native; one of another kind has to be saved as a
 * whole before single positions can change.
 */
function teamOf(player: Player, id: number): Team {
  const { formations } = player.state
  if (!formations[id] && kindOf(id) !== FormType.Native) {
    player.refuse(Tip.unknownRequest)
  }
  formations[id] ??= newTeam(id)
  return formations[id]
}

function pushTeam(player: Player, team: Team): void {
  const push = PUSHES[kindOf(team.formation_id) as keyof typeof PUSHES] ?? Tell.formation
  player.push(push, team)
}

/**
 * Tells the parts that a line-up has changed. It has to run after the state is written, because
 * they get just the id and would otherwise find the former line-up.
 */
function saved(player: Player, formationId: number): void {
  for (const one of player.world.parts) {
    one.linedUp?.(player, formationId)
  }
}

const FIELDS = ['formation_data', 'beauties_data', 'fairies_data', 'matrixs_data'] as const

/** Removes the members of a line-up from the other line-ups of its group, since a mode uses them at the same time. */
function leaveOthers(player: Player, joined: Team): void {
  // A line-up without a group leaves `others` empty, so nothing is removed anywhere.
  const rows = cfg.get('Fight').get('Formation')
  const group = rows.get(joined.formation_id)?.group
  const others = rows.values.filter((row) => group && row.group === group && row.id !== joined.formation_id)
  for (const team of others.map(({ id }) => player.state.formations[id]).filter((one) => one !== undefined)) {
    // Units are compared within the same list and by code, whatever position they have.
    const isHere = (field: Field, { value }: Pair) => joined[field].some((one) => one.value === value)
    const left = FIELDS.map((field) => [field, team[field].filter((unit) => !isHere(field, unit))] as const)
    // Line-ups that lose nobody are neither written nor sent. With 104 holding two partners,
    // saving one of them in 105 shortens 104 to the other.
    if (left.some(([field, units]) => units.length < team[field].length)) {
      Object.assign(team, Object.fromEntries(left))
      // The shortened list is already written when this refuses, so the refusal has to undo it.
      // The test for groups relies on that: the last member still stands in 104 afterwards.
      if (team.formation_data.length === 0) {
        player.refuse(Tip.lastStays)
      }
      pushTeam(player, team)
      saved(player, team.formation_id)
    }
  }
}

/**
 * Other line-ups of the group give up their members first, so a refusal there comes before this
 * one is sent or reported.
 */
function saveTeam(player: Player, team: Team): void {
  leaveOthers(player, team)
  player.state.formations[team.formation_id] = team
  pushTeam(player, team)
  saved(player, team.formation_id)
}

/** Codes by position, lowest first. */
const sorted = (pairs: readonly Pair[]): Pair[] => [...pairs].sort((a, b) => a.key - b.key)

/**
 * The first and last position of a list, both inclusive.
 */
function limitsOf(field: Field): readonly [number, number] {
  return {
    formation_data: cfg.get('Partner').get('Config').embattle_limit,
    beauties_data: cfg.get('Beauty').get('Config').embattle_limit,
    fairies_data: cfg.get('Fairy').get('Config').embattle_limit,
    matrixs_data: cfg.get('Matrix').get('Config').embattle_limit,
  }[field]
}

/**
 * The hero's break level that opens a position. Positions count from 1 and the tables from 0,
 * hence the `- 1`. A position beyond the table gives undefined, which mayStand treats as closed.
 * Places for partners need level 0.
 */
function unlockOf(field: Field, position: number): number | undefined {
  switch (field) {
    case 'beauties_data':
      return cfg.get('Beauty').get('Config').embattle_unlock[position - 1]?.[0]
    case 'fairies_data':
      return cfg.get('Fairy').get('Config').embattle_unlock[position - 1]
    case 'matrixs_data':
      return cfg.get('Matrix').get('Config').embattle_unlock[position - 1]
    default:
      return 0
  }
}

const KIND_OF = {
  beauties_data: SystemType.Beauty,
  fairies_data: SystemType.Fairy,
  matrixs_data: SystemType.Matrix,
} as const

/**
 * Helpers that joined a copy count as owned, but just in the line-up with that copy's id.
 */
function owns({ facts }: Player, team: Draft<Places>, field: Field, code: number): boolean {
  if (field !== 'formation_data') {
    return !!facts.companions[KIND_OF[field]][code]
  }
  return !!facts.partners[code] || !!facts.copies[team.formation_id ?? 0]?.helpers?.includes(code)
}

/** Whether a divine power fits the position: passive ones stand behind active ones. */
function fits(field: Field, position: number, code: number): boolean {
  // The row is looked up for other lists as well, but there the result doesn't matter, since the
  // condition is already true.
  const kind = cfg.get('Beauty').get('Beauty').get(code)?.skill_type
  return field !== 'beauties_data' || isPassiveKind(kind) === isPassiveSlot(position)
}

/** Whether the player can put this unit on the position, also if another unit stands there. */
function mayStand(player: Player, team: Draft<Places>, field: Field, position: number, code: number): boolean {
  const [first, last] = limitsOf(field)
  // Infinity can't be reached by any break level, so a position without an unlock level stays
  // closed.
  const level = unlockOf(field, position) ?? Number.POSITIVE_INFINITY
  const isSlot = position >= first && position <= last && (player.facts.hero.break_level ?? 0) >= level
  // The hero takes up one of the places for partners; companions have positions of their own.
  const isHero = field === 'formation_data' && position === team.role
  return isSlot && !isHero && owns(player, team, field, code) && fits(field, position, code)
}

/**
 * Makes the handler for adding a unit, or for replacing one. With `replaces` false the position
 * must be empty, with true it must be taken. A unit that is already in the list is refused in both
 * cases, so moving it is left to swap.
 */
const join = (field: Field, replaces: boolean) => (player: Player, formationId: number, key: number, value: number) => {
  const team = teamOf(player, formationId)
  const isTaken = team[field].some((one) => one.key === key)
  const isIn = team[field].some((one) => one.value === value)
  if (isIn || isTaken !== replaces || !mayStand(player, team, field, key, value)) {
    player.refuse(Tip.unknownRequest)
  }
  // Builds a new list without the former unit at the position. When a unit is added, the filter
  // removes nothing.
  team[field] = sorted([...team[field].filter((one) => one.key !== key), { key, value }])
  saveTeam(player, team)
}

/**
 * Removes the unit and returns its code, which the request for removing and resetting a partner
 * needs afterwards.
 */
function exit(player: Player, formationId: number, field: Field, position: number): number {
  const team = teamOf(player, formationId)
  const unit = team[field].find(({ key }) => key === position) ?? player.refuse(Tip.unknownRequest)
  // One partner has to remain, while the lists of companions can become empty.
  if (field === 'formation_data' && team[field].length < 2) {
    player.refuse(Tip.lastStays)
  }
  team[field] = team[field].filter((one) => one !== unit)
  saveTeam(player, team)
  return unit.value
}

/** Replaces a member by another partner, which gets the member's growth. If both are members, they also swap places. */
function exchange(player: Player, formationId: number, index: number, code: number): void {
  const team = teamOf(player, formationId)
  const member = team.formation_data.find(({ key }) => key === index)?.value ?? player.refuse(Tip.unknownRequest)
  // Both places are read before anything changes; undefined means that the successor isn't a
  // member yet.
  const place = team.formation_data.find(({ value }) => value === code)?.key
  if (member === code || !mayStand(player, team, 'formation_data', index, code)) {
    player.refuse(Tip.unknownRequest)
  }
  // Growth is swapped before standIn runs, because that compares the levels as they are after the
  // exchange.
  swapGrowth(player, member, code)
  // join refuses units that are already in the list, so two members have to go through swap.
  if (place === undefined) {
    join('formation_data', true)(player, formationId, index, code)
  } else {
    swap(player, formationId, 'formation_data', index, place)
  }
  standIn(player, formationId, member, code)
}

/**
 * Replaces partners in the line-ups of other modes after an exchange of growth, so that the stronger partner fights. The main
 * line-up and that of the wonderland don't change.
 */
function standIn(player: Player, changed: number, partner: number, successor: number): void {
  const { formations, vibes } = player.state
  // The line-up in which the exchange took place is left out, too, since its places are already
  // right.
  const kept = [FormConst.PASS, FormConst.WonderLand, changed]
  const others = Object.values(formations).filter(({ formation_id: id }) => !kept.includes(id))
  const grown = (code: number) => levelsOf(partnerOf(player, code))
  // The first of the pair gives way to the second. If a member of level 40 is replaced by a
  // partner of level 1, the successor has 40 afterwards and takes over. If the partner had 40 and
  // the member 1, the order turns round. With equal levels the successor is preferred.
  const pair = grown(partner) > grown(successor) ? ([successor, partner] as const) : ([partner, successor] as const)
  for (const team of passPlaces(others, ...pair)) {
    pushTeam(player, team)
    saved(player, team.formation_id)
  }
  // Loans get the two partners in the order of the exchange, whichever of them is stronger.
  for (const team of passLoans(Object.values(vibes), partner, successor)) {
    player.push(Tell.vibes, team)
  }
}

/** Swaps two positions; the hero's position can be one of them. */
function swap(player: Player, formationId: number, field: Field, a: number, b: number): void {
  const team = teamOf(player, formationId)
  // Maps a to b and b to a. Other positions stay, so with 5 and 6 swapped, a unit at 3 keeps its
  // place.
  const other = (position: number) => (position === a ? b : position === b ? a : position)
  const [first, last] = limitsOf(field)
  // The hero's position may lie outside the range for partners, so it is accepted separately.
  if ([a, b].some((one) => (one < first || one > last) && !(field === 'formation_data' && one === team.role))) {
    player.refuse(Tip.unknownRequest)
  }
  // One of the positions can be empty: then the unit simply moves. Sorting is needed again because
  // the keys have changed.
  const moved = sorted(team[field].map(({ key, value }) => ({ key: other(key), value })))
  // Units that don't move aren't checked again, just those that arrive at a or b.
  if (!moved.every(({ key, value }) => (key !== a && key !== b) || fits(field, key, value))) {
    player.refuse(Tip.unknownRequest)
  }
  team[field] = moved
  // For companions the role stays, because their positions have nothing to do with the hero's.
  team.role = field === 'formation_data' ? other(team.role) : team.role
  saveTeam(player, team)
}

/** Checks a line-up that the client has sent, and refuses one that isn't possible. */
function placesOf(player: Player, sent: Draft<Places>): Places {
  const listOf = (field: Field): Pair[] => {
    // The client may leave out lists and numbers. A missing list becomes empty, and missing
    // numbers become 0 before the check.
    const list = sorted((sent[field] ?? []).map(({ key = 0, value = 0 }) => ({ key, value })))
    const isDouble = new Set(list.map(({ value }) => value)).size < list.length
    if (isDouble || !list.every(({ key, value }) => mayStand(player, sent, field, key, value))) {
      player.refuse(Tip.unknownRequest)
    }
    return list
  }
  // Needed before the result is built, since a line-up without partners is refused, unlike one
  // without companions.
  const formation_data = listOf('formation_data')
  return {
    formation_id: sent.formation_id ?? 0,
    role: sent.role || rolePosition(),
    formation_data: formation_data.length > 0 ? formation_data : player.refuse(Tip.lastStays),
    beauties_data: listOf('beauties_data'),
    fairies_data: listOf('fairies_data'),
    matrixs_data: listOf('matrixs_data'),
  }
}

/**
 * Keeps a request from writing a line-up of a kind that it isn't meant for, since the id comes
 * from the client.
 */
function checkKind(player: Player, id: number | undefined, kind: number): void {
  if (kindOf(id ?? 0) !== kind) {
    player.refuse(Tip.unknownRequest)
  }
}

function makeCopy(player: Player, sent: Draft<Message<'Req_Formation_Copy'>>): void {
  checkKind(player, sent.formation_id, FormType.Copy)
  const places = placesOf(player, sent)
  // HP are recorded once changeCopy has saved them. Until then the copy can be made anew.
  if (player.state.copies[places.formation_id]?.hps) {
    // the line-up's mode has begun: a new line-up would have full HP
    player.refuse(Tip.unknownRequest)
  }
  const operation = (sent.operation ?? []).map(({ key = 0, value = 0 }) => ({ key, value }))
  // Nothing of an earlier copy is carried over. Without `taken`, withUnits copies the player's
  // present growth.
  saveMembers(player, { ...places, operation })
}

/** Changes the members of a copy. Growth can only be exchanged when the copy is made. */
function changeMembers(player: Player, sent: Draft<Message<'Req_Formation_Copy'>>): void {
  checkKind(player, sent.formation_id, FormType.Copy)
  const places = placesOf(player, sent)
  const known = player.state.copies[places.formation_id] ?? player.refuse(Tip.unknownRequest)
  const isNew = ({ value }: Pair) => !known.formation_data.some((one) => one.value === value)
  // A fallen partner that is already a member may stay. A partner without an HP entry has full HP
  // and can join.
  if (places.formation_data.some((one) => isNew(one) && known.hps?.[one.value] === 0)) {
    // a fallen partner can't join
    player.refuse(Tip.unknownRequest)
  }
  // placesOf has checked what the player owns now. The copy may know less, because units won after
  // it was made aren't in it.
  if (!hasAll(player, known, places)) {
    player.refuse(Tip.unknownRequest)
  }
  // HP, helpers and the growth already taken come from the known copy, the places from the
  // request. An exchange of growth in the request is ignored.
  saveMembers(player, { ...known, ...places, operation: known.operation })
}

/** Saves a copy with the present growth of its members, or with the growth that it has already. */
function keepCopy(player: Player, copy: SavedCopy): void {
  const whole = withUnits(player, copy)
  // Line-ups of a group keep the growth of their members alone; other copies also keep the
  // reserve, from which members can be changed later.
  player.state.copies[copy.formation_id] = kindOf(copy.formation_id) === FormType.Mutex ? withoutReserve(whole) : whole
}

/**
 * The copy has to be stored first, because pushCopy reads it from the state.
 */
function saveMembers(player: Player, copy: SavedCopy): void {
  keepCopy(player, copy)
  pushCopy(player, copy.formation_id)
  saved(player, copy.formation_id)
}

function pushCopy(player: Player, id: number): void {
  // This local name hides the function `saved` inside pushCopy.
  const saved = player.state.copies[id]
  if (saved) {
    player.push(kindOf(id) === FormType.Mutex ? Tell.formationGroup : Tell.formationCopy, copyTeam(player, saved))
  }
}

/** Copies the main line-up. */
export function copyMain(player: Player, formation_id: number): void {
  // The new id has to follow the spread, which brings the main line-up's id along. The lists
  // themselves are shared with the main line-up, so code that changes it must go on replacing
  // them, as join, exit and swap do, rather than editing them in place.
  saveMembers(player, { ...teamOf(player, FormConst.PASS), formation_id, operation: [] })
}

/** Removes a copy. */
export function dropCopy(player: Player, formation_id: number): void {
  // Without a copy nothing is sent, so calling this twice does no more than calling it once.
  if (player.state.copies[formation_id]) {
    delete player.state.copies[formation_id]
    player.push(Tell.formationGone, { formation_id })
  }
}

function saveGroupMember(player: Player, sent: Draft<Message<'Req_Formation_Group'>>): void {
  checkKind(player, sent.formation_id, FormType.Mutex)
  const places = placesOf(player, sent)
  // Partners in the player's other line-ups of this kind. The line-up being saved is left out, so
  // it can be saved again with the same members.
  const elsewhere = Object.values(player.state.copies)
    .filter(({ formation_id }) => kindOf(formation_id) === FormType.Mutex && formation_id !== places.formation_id)
    .flatMap(({ formation_data }) => formation_data.map(({ value }) => value))
  if (places.formation_data.some(({ value }) => elsewhere.includes(value))) {
    player.refuse(Tip.unknownRequest)
  }
  // the messages for groups have no matrices: all line-ups use those of the main one
  saveMembers(player, { ...places, matrixs_data: teamOf(player, FormConst.PASS).matrixs_data, operation: [] })
}

function saveVibes(player: Player, sent: Draft<Message<'Res_Partner_Resonance_Info'>>): void {
  checkKind(player, sent.formation_id, FormType.Vibes)
  const places = placesOf(player, sent)
  // The last digit of the id is the race: 32 gives race 2.
  const race = places.formation_id % 10
  const resonance = (sent.resonance ?? []).map(({ key = 0, value = 0 }) => ({ key, value }))
  // A member must belong to that race or to Creation and must have an entry among the loans. The
  // name hides the function `fits` here.
  const fits = places.formation_data.every(({ value }) => {
    const camp = partnerRow(value)?.camp
    return (camp === race || camp === Race.Creation) && resonance.some(({ key }) => key === value)
  })
  // A partner can be lent to just one member.
  const isDouble = new Set(resonance.map(({ value }) => value)).size < resonance.length
  if (!fits || isDouble || !resonance.every(({ value }) => player.state.partners[value])) {
    player.refuse(Tip.unknownRequest)
  }
  player.state.vibes[places.formation_id] = { ...places, resonance }
  player.push(Tell.vibes, { ...places, resonance })
  saved(player, places.formation_id)
}

/** Messages after which the client updates the badges of companions. */
const TOLD = {
  beauties_data: Tell.powersLinedUp,
  fairies_data: Tell.fairiesLinedUp,
  matrixs_data: Tell.matricesLinedUp,
} as const satisfies {
  [field: string]: MessageId
}

/**
 * Builds the four handlers for one list of companions. The message for the badges comes last, so a
 * refused request doesn't send it.
 */
const companion = (field: keyof typeof TOLD) => {
  const told = (player: Player) => player.push(TOLD[field], { msg: 1 })
  const place =
    (replaces: boolean) =>
    (player: Player, { formation_id, index, code }: Message<'Req_Companion_Join'>) => {
      join(field, replaces)(player, formation_id, index, code)
      told(player)
    }
  return {
    join: place(false),
    replace: place(true),
    exit(player: Player, { formation_id, index }: Message<'Req_Companion_Exit'>) {
      // This calls the module's function, not the method itself, since a method's name isn't in
      // scope in its body. The same goes for swap below.
      exit(player, formation_id, field, index)
      told(player)
    },
    swap(player: Player, formationId: number, a: number, b: number) {
      swap(player, formationId, field, a, b)
      told(player)
    },
  }
}
/** Fills the open slots with these companions, from the first slot on. Former members leave. */
export function lineUpCompanions(player: Player, field: keyof typeof TOLD, codes: readonly number[]): void {
  // Positions are given out before the filter runs, so a code that can't stand on its slot leaves
  // a gap: if the second of three is refused, slots 1 and 3 are filled. Codes must differ, because
  // repeated ones aren't removed here.
  const team = teamOf(player, FormConst.PASS)
  team[field] = codes
    .map((value, at) => ({ key: at + 1, value }))
    .filter(({ key, value }) => mayStand(player, team, field, key, value))
  saveTeam(player, team)
  player.push(TOLD[field], { msg: 1 })
}

const beauty = companion('beauties_data')
const fairy = companion('fairies_data')
const matrix = companion('matrixs_data')

const ENDING: readonly number[] = [FormType.Copy, FormType.Mutex, FormType.Wonder]

/** Sends the end of line-ups whose mode is over: a client that was away may still show them. */
function tellEnded(player: Player): void {
  const { copies, formations } = player.state
  // Goes through the whole table, so line-ups that the player never made are reported as gone,
  // too.
  for (const { id, type } of cfg.get('Fight').get('Formation').values) {
    if (ENDING.includes(type) && !copies[id] && !formations[id]) {
      player.push(Tell.formationGone, { formation_id: id })
    }
  }
}

/** Line-ups of all modes. */
export const formations = part({
  name: 'formations',
  begin(player) {
    const { state } = player
    // The first partner has to be in the state before this runs; otherwise the main line-up starts
    // empty.
    const formation_data = state.partners[FIRST_PARTNER] ? [{ key: 1, value: FIRST_PARTNER }] : []
    state.formations = { [FormConst.PASS]: { ...newTeam(FormConst.PASS), formation_data } }
    state.vibes = {}
    state.copies = {}
  },
  login(player) {
    const { state } = player
    for (const team of Object.values(state.formations)) {
      pushTeam(player, team)
    }
    for (const team of Object.values(state.vibes)) {
      player.push(Tell.vibes, team)
    }
    for (const copy of Object.values(state.copies)) {
      pushCopy(player, copy.formation_id)
    }
    // Comes after the stored line-ups and covers the ids that weren't among them.
    tellEnded(player)
  },
  requests: {
    [Ask.removePartner]: (player, { formation_id, index }) => void exit(player, formation_id, 'formation_data', index),
    [Ask.replacePartner]: (player, { formation_id, index, code }) => exchange(player, formation_id, index, code),
    [Ask.addPartner]: (player, { formation_id, index, code }) =>
      join('formation_data', false)(player, formation_id, index, code),
    // exit runs first as the argument, so the partner has left the line-up before it is reset, and
    // a refused exit prevents the reset.
    [Ask.removeAndResetPartner]: (player, { formation_id, index }) =>
      rebornPartner(player, exit(player, formation_id, 'formation_data', index)),
    [Ask.swapPartners]: (player, { formation_id, first_index, second_index }) =>
      swap(player, formation_id, 'formation_data', first_index, second_index),
    [Ask.saveFormationCopy]: makeCopy,
    [Ask.changeCopyMembers]: changeMembers,
    [Ask.saveVibes]: saveVibes,
    [Ask.saveGroupMember]: saveGroupMember,
    [Ask.saveWonderFormation](player, sent) {
      checkKind(player, sent.formation_id, FormType.Wonder)
      const team = placesOf(player, sent)
      // Unlike a copy, this line-up stores no growth: its members fight as the partners that they
      // are at the time.
      saveTeam(player, team)
    },
    [Ask.addPower]: beauty.join,
    [Ask.removePower]: beauty.exit,
    [Ask.replacePower]: beauty.replace,
    [Ask.swapPowers]: (player, { formation_id, first_pos, second_pos }) =>
      beauty.swap(player, formation_id, first_pos, second_pos),
    [Ask.addFairy]: fairy.join,
    [Ask.removeFairy]: fairy.exit,
    [Ask.replaceFairy]: fairy.replace,
    [Ask.swapFairies]: (player, { formation_id, first_index, second_index }) =>
      fairy.swap(player, formation_id, first_index, second_index),
    [Ask.addMatrix]: matrix.join,
    [Ask.removeMatrix]: matrix.exit,
    [Ask.replaceMatrix]: matrix.replace,
    [Ask.swapMatrices]: (player, { formation_id, first_index, second_index }) =>
      matrix.swap(player, formation_id, first_index, second_index),
  },
})
