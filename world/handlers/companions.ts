/*
 * Keeps the player's records of four kinds of companions: creates them on the first gift, finds
 * them for other handlers and sends them to the client. Tables keyed by kind hold what differs
 * between the kinds: the new record, the message and the price in chips. A gift is refused if its
 * code has no price; otherwise it either creates and sends a record or is turned into chips.
 * Records in the state are shared, so a handler changes what `companionOf` returns and then calls
 * `tellCompanion`.
 */
import type { Message } from '../../proto'
import { Tell } from '../../proto'
import { SystemType } from '../../src/app/items/GameEnum'
import { CHIP } from '../../src/app/items/things'
import { cfg } from '../config'
import type { Player } from '../Player'
import { Tip } from '../Player'
import { part } from '../part'
import { tellPreciousAtlas } from '../preciousAtlas'
import { fettersWith } from './fairyFetters'

interface Records {
  [SystemType.Beauty]: Message<'Couple'>
  [SystemType.Fairy]: Message<'Fairy'>
  [SystemType.Matrix]: Message<'Matrix'>
  [SystemType.Precious]: Message<'Precious'>
}
/**
 * A kind added to `Records` must also be added to `NEW`, `PUSHES`, `PRICES` and the empty state in
 * `begin`, or the types don't match.
 */
type Kind = keyof Records

declare module '../Player' {
  interface State {
    /** kind -> code -> record */
    companions: { [K in Kind]: { [code: number]: Records[K] } }
  }
}

const NEW: { readonly [K in Kind]: (code: number) => Records[K] } = {
  [SystemType.Beauty]: (code) => ({ code, level_id: 0, star: 0, rule_level: 0 }),
  [SystemType.Fairy]: (code) => ({ code, level: 0, break_level: 0, star: 0, talents: [], skills: skillOrder(code) }),
  [SystemType.Matrix]: (code) => ({ code, star: 0 }),
  // Treasures start at star 1, not 0; `PRICES` reads their cost from the star row with that same
  // number.
  [SystemType.Precious]: (code) => ({ code, level: 0, star: 1, tasks: 0, day_tasks: 0 }),
}

/** The order of a new fairy's skills; the player may change it later. */
function skillOrder(code: number): Message<'Fairy'>['skills'] {
  const skills = cfg.get('Fairy').get('Fairy').get(code)?.skills ?? []
  // Keys count from 1, so two skills get the keys 1 and 2. A code without a row gets an empty
  // list.
  return skills.map((value, at) => ({ key: at + 1, value }))
}

const PUSHES: { readonly [K in Kind]: (player: Player, record: Records[K]) => void } = {
  [SystemType.Beauty]: (player, couple) => player.push(Tell.power, { couple }),
  [SystemType.Fairy](player, fairy) {
    player.push(Tell.fairy, { fairy })
    // Runs on every push of a fairy, so the fetters are sent again at login and after each change,
    // but no message goes out when there are none.
    const fetter_ids = fettersWith(player, fairy.code)
    if (fetter_ids.length > 0) {
      player.push(Tell.fairyFetters, { fetter_ids })
    }
  },
  [SystemType.Matrix]: (player, matrix) => player.push(Tell.matrix, { matrix }),
  [SystemType.Precious]: (player, precious) => player.push(Tell.precious, { precious }),
}

/** Sends the changed record of a companion to the client. */
export const tellCompanion = <K extends Kind>(player: Player, kind: K, record: Records[K]): void =>
  PUSHES[kind](player, record)

/** Returns a companion that the player owns, and refuses any other. */
export const companionOf = <K extends Kind>(player: Player, kind: K, code: number): Records[K] =>
  (player.state.companions[kind][code] as Records[K] | undefined) ?? player.refuse(Tip.notOwned)

/** The number of chips that a new companion costs. */
const PRICES: { readonly [K in Kind]: (code: number) => number } = {
  [SystemType.Beauty]: (code) =>
    priceOf(cfg.get('Beauty').get('Beauty').get(code)?.quality, cfg.get('Beauty').get('Config').unlock),
  [SystemType.Fairy]: (code) =>
    priceOf(cfg.get('Fairy').get('Fairy').get(code)?.quality, cfg.get('Fairy').get('Config').unlock),
  [SystemType.Matrix]: (code) =>
    priceOf(cfg.get('Matrix').get('Matrix').get(code)?.quality, cfg.get('Matrix').get('Config').unlock),
  [SystemType.Precious]: (code) => {
    // A code without a row is looked up as quality 0, and is refused by `gives` only if that
    // column has no cost either.
    const { quality = 0 } = cfg.get('Precious').get('Precious').get(code) ?? {}
    return cfg.get('Precious').get('PreciousStar').get(1)?.[`star_cost_${quality}`] ?? Number.POSITIVE_INFINITY
  },
}

/**
 * Infinity marks a code that can't be given. A missing quality counts as 0. `PRICES` can use this
 * function above its definition because its entries call it only later.
 */
const priceOf = (quality = 0, prices: { readonly [quality: string]: number | undefined }): number =>
  prices[quality] ?? Number.POSITIVE_INFINITY

/** Gives a companion. Further ones of the same code turn into chips. */
function give<K extends Kind>(player: Player, kind: K, code: number, count: number): void {
  const own = player.state.companions[kind]
  const isNew = !own[code]
  if (isNew) {
    // The record is in the state before any message is sent, so whatever the pushes read from the
    // player already includes it.
    own[code] = NEW[kind](code)
    PUSHES[kind](player, own[code])
    if (kind === SystemType.Precious) {
      tellPreciousAtlas(player)
    }
  }
  // The first copy of a new companion becomes the record, the rest become chips. At a price of 20,
  // a gift of 3 yields 40 chips if it is new and 60 if it is owned.
  const spare = count - (isNew ? 1 : 0)
  if (spare > 0) {
    player.giveForDouble(code + CHIP, spare * PRICES[kind](code))
  }
}

/**
 * `login` and `gives` walk this list, and the types don't check that it is complete: a kind left
 * out here could neither be given nor be sent at login.
 */
const KINDS: readonly Kind[] = [SystemType.Beauty, SystemType.Fairy, SystemType.Matrix, SystemType.Precious]

/** Divine powers, fairies, matrices and precious treasures. */
export const companions = part({
  name: 'companions',
  begin(player) {
    player.state.companions = {
      [SystemType.Beauty]: {},
      [SystemType.Fairy]: {},
      [SystemType.Matrix]: {},
      [SystemType.Precious]: {},
    }
  },
  login(player) {
    for (const kind of KINDS) {
      for (const record of Object.values(player.state.companions[kind])) {
        // The cast is needed because the compiler can't tell that the record and the push function
        // belong to the same kind inside the loop.
        PUSHES[kind](player, record as never)
      }
    }
  },
  gives: Object.fromEntries(
    KINDS.map((kind) => [
      kind,
      (player: Player, code: number, count: number) => {
        // Checked before `give` touches the state, so a refused code leaves no record, and `give`
        // never multiplies by an infinite price.
        if (!Number.isFinite(PRICES[kind](code))) {
          player.refuse(Tip.unknownRequest)
        }
        give(player, kind, code, count)
      },
    ]),
  ),
  chips: PRICES,
})
