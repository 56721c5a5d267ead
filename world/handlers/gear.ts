/*
 * Keeps each player's bag of gear in `state.gear` and tells the client of every piece that is
 * added, changed or removed. An item code comes in through `give`, which checks it against the
 * tables; `makeGear` then builds a record under the next id from `lastGear`, and `putGear` stores
 * and announces it. `takeGear` goes the other way and leaves a note of the removal, which the next
 * login reads. `begin` has to run first, because the other functions index the bag and raise the
 * counter without checking that they exist.
 */
import type { Draft, Message } from '../../proto'
import { Tell } from '../../proto'
import { kindOf } from '../../src/app/cfg/kinds'
import { SystemType } from '../../src/app/items/GameEnum'
import { MsgAction } from '../../src/app/items/GlobalConst'
import { MOST_PIECES } from '../../src/items/gear/kinds'
import { newSoul } from '../beastSouls'
import { cfg } from '../config'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { rollSkills } from '../soulSkills'

/** For each kind of gear its message, the fields for its id and for the last digits of its code, and their lowest value. */
const KINDS = {
  [SystemType.Treasured]: { push: Tell.artifact, id: 'equipment_id', digits: 'star', least: 1 },
  [SystemType.Plaid]: { push: Tell.plaid, id: 'plaid_id', digits: 'level', least: 1 },
  [SystemType.Soul]: { push: Tell.soul, id: 'soul_id', digits: 'star', least: 0 },
  [SystemType.Flame]: { push: Tell.soulFlame, id: 'uid', digits: null, least: 0 },
  [SystemType.Relic]: { push: Tell.relic, id: 'relic_id', digits: 'star', least: 1 },
  [SystemType.Spirit]: { push: Tell.spirit, id: 'spirit_id', digits: 'level', least: 1 },
  [SystemType.beast]: { push: Tell.beastSoul, id: 'uid', digits: 'level', least: 0 },
} as const

interface Records {
  [SystemType.Treasured]: Message<'Artifact'>
  [SystemType.Plaid]: Message<'Plaid'>
  [SystemType.Soul]: Message<'Soul'>
  [SystemType.Flame]: Message<'Soul_Fire'>
  [SystemType.Relic]: Message<'Relic'>
  [SystemType.Spirit]: Message<'Spirit'>
  [SystemType.beast]: Message<'Monster_Soul'>
}
export type GearKind = keyof typeof KINDS
/**
 * The intersection gives each record a numeric code, whatever its message type says about that
 * field.
 */
export type Gear<Kind extends GearKind = GearKind> = Draft<Records[Kind]> & { code: number }

declare module '../Player' {
  interface State {
    /** gear in the bag: kind -> own id -> record */
    gear: { [Kind in GearKind]: { [uid: string]: Gear<Kind> } }
    /**
     * last id handed out, one counter for all kinds; `gearShow` draws from it too
     */
    lastGear: number
  }
}

/**
 * Object keys are strings, so they are turned back into numbers.
 */
const GEAR_KINDS = Object.keys(KINDS).map(Number) as GearKind[]
const uidOf = (kind: GearKind, gear: object): number => (gear as { [field: string]: number })[KINDS[kind].id] ?? 0

/**
 * Sends a copy with the action added, so that the action doesn't end up in the stored record.
 */
function push(player: Player, kind: GearKind, gear: object, action: number): void {
  player.push(KINDS[kind].push, { ...gear, action })
}

/** Puts a piece into the bag, or replaces a changed one. */
export function putGear<Kind extends GearKind>(player: Player, kind: Kind, gear: Gear<Kind>): void {
  const own = player.state.gear[kind] as { [uid: string]: Gear<Kind> }
  const uid = uidOf(kind, gear)
  // Must be decided before the piece is stored; afterwards the id would be found every time and a
  // new piece would go out as an update.
  const action = own[uid] ? MsgAction.Update : MsgAction.Add
  own[uid] = gear
  push(player, kind, gear, action)
}

/** Takes a piece out of the bag; refuses if it isn't there. */
export function takeGear<Kind extends GearKind>(player: Player, kind: Kind, uid: number): Gear<Kind> {
  const own = player.state.gear[kind]
  // The refusal comes before the deletion, so an unknown id changes nothing.
  const gear = own[uid] ?? player.refuse(Tip.unknownRequest)
  delete own[uid]
  // `login` splits this text at the colon, so both places have to keep the same format.
  player.lose('gear', `${kind}:${uid}`)
  push(player, kind, gear, MsgAction.Del)
  return gear
}

/** Additional fields of new pieces, by kind. */
const BORN: { readonly [kind: number]: ((player: Player, code: number, digits: number) => object) | undefined } = {
  [SystemType.Treasured]: () => ({ level: 1 }),
  [SystemType.Soul]: (player, code, star) => {
    // Without a row for this code and star the soul starts with no skills.
    const row = equip().get('EquipSoul').get(code)?.get(star)
    return { skills: row ? rollSkills(player.world.random, row) : [] }
  },
  // `makeGear` passes the code without its last two digits, so the sum restores the full code.
  [SystemType.beast]: (player, code, level) => newSoul(player.world.random, code + level),
}

/** Makes a piece from an item code; the last two digits are its star or level. */
function makeGear(player: Player, code: number): Gear {
  const kind = kindOf(code) as GearKind
  const { id, digits, least } = KINDS[kind]
  player.state.lastGear++
  // A code that ends in 00 still gets the lowest value of its kind: 34000100 yields 1 if `least`
  // is 1, and 34000104 yields 4 with the code cut to 34000100. Kinds without a digits field keep
  // their whole code.
  const grown = Math.max(code % 100, least)
  const rest = digits ? { code: code - (code % 100), [digits]: grown } : { code }
  // The id is written last, so no field from `BORN` can replace it. The counter was raised before,
  // so the first piece has id 1.
  return { ...rest, ...BORN[kind]?.(player, rest.code, grown), [id]: player.state.lastGear }
}

/**
 * Looked up at each call, not once when the module loads.
 */
const equip = () => cfg.get('Equip')
const inGroup = (group: { has(key: number): boolean } | null, key: number): boolean => group?.has(key) ?? false

/** Whether the tables have a piece with this code and star or level. */
const KNOWN: { readonly [Kind in GearKind]: (code: number, digits: number) => boolean } = {
  [SystemType.Treasured]: (code) => equip().get('EquipTreasure').has(code),
  [SystemType.Plaid]: (code, level) => inGroup(equip().get('EquipPlaid').get(code), level),
  [SystemType.Soul]: (code, star) => inGroup(equip().get('EquipSoul').get(code), star),
  // Flames keep the last digits in their code, so the table is asked for the full code.
  [SystemType.Flame]: (code, digits) =>
    equip()
      .get('EquipFlame')
      .has(code + digits),
  [SystemType.Relic]: (code) => equip().get('EquipRelic').has(code),
  [SystemType.Spirit]: (code, level) => inGroup(equip().get('EquipSpirit').get(code), level),
  [SystemType.beast]: (code) => cfg.get('MonsterSoul').get('MonsterSoul').has(code),
}

/**
 * Checks everything before the first piece is made, so a refused gift leaves the bag untouched.
 * Pieces don't stack: a count of 3 makes three records with three ids and sends three messages.
 */
const give = (player: Player, code: number, count: number): void => {
  const kind = kindOf(code) as GearKind
  const digits = Math.max(code % 100, KINDS[kind].least)
  if (!KNOWN[kind](code - (code % 100), digits) || count > MOST_PIECES) {
    player.refuse(Tip.unknownRequest)
  }
  for (let one = 0; one < count; one++) {
    putGear(player, kind, makeGear(player, code))
  }
}

/** Artifacts, relics, spirits, plaids, souls, flames and beast souls in the bag. */
export const gear = part({
  name: 'gear',
  isOnlyShown: true,
  begin(player) {
    // Each kind needs its own empty object, since `putGear` writes into it directly.
    player.state.gear = {
      [SystemType.Treasured]: {},
      [SystemType.Plaid]: {},
      [SystemType.Soul]: {},
      [SystemType.Flame]: {},
      [SystemType.Relic]: {},
      [SystemType.Spirit]: {},
      [SystemType.beast]: {},
    }
    player.state.lastGear = 0
  },
  login(player) {
    // Removals go out before the bag itself. A piece whose id is in the bag again, because it was
    // taken out and put back, isn't reported as removed.
    for (const lost of player.lost('gear')) {
      const [kind = 0, uid = 0] = String(lost).split(':').map(Number)
      if (!player.state.gear[kind as GearKind]?.[uid]) {
        push(player, kind as GearKind, { [KINDS[kind as GearKind].id]: uid }, MsgAction.Del)
      }
    }
    for (const kind of GEAR_KINDS) {
      for (const piece of Object.values(player.state.gear[kind])) {
        push(player, kind, piece, MsgAction.Add)
      }
    }
  },
  gives: Object.fromEntries(GEAR_KINDS.map((kind) => [kind, give])),
})
