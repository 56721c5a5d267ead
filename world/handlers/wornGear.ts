/*
 * Moves gear between the bag and its wearers. A `Holder` hides where a wearer keeps one kind of
 * gear, and the handler makers such as `wearing` and `takingOff` turn a holder into a request
 * handler. They all go through `wear` or `takeOff`, which change the wearer and the bag, and then
 * push the changed wearer to the client. A piece is either in the bag or on a wearer, so `wear`
 * first fetches it from where it is and then clears the slot.
 */
import type { Message } from '../../proto'
import { Ask } from '../../proto'
import { SystemType } from '../../src/app/items/GameEnum'
import type { ViewName } from '../../src/app/registry'
import { cfg } from '../config'
import { isOpen } from '../openings'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { uiidOf } from '../views'
import { checkPlace, pushWearer, type Wearer, wearerOf, wearersOf } from '../wearers'
import { type Gear, type GearKind, putGear, takeGear } from './gear'

const equip = () => cfg.get('Equip')

interface Holder {
  readonly kind: GearKind
  /** the view that must be open to wear this kind */
  readonly view?: ViewName
  /**
   * Name of the field in a piece that holds its uid; it differs by kind, so `uidOf` reads it
   * through the holder.
   */
  readonly id: string
  get(wearer: Wearer, pos: number): Gear | undefined
  /**
   * `undefined` empties the slot.
   */
  set(wearer: Wearer, pos: number, gear: Gear | undefined): void
}

const single = (kind: GearKind, id: string, field: 'artifact' | 'relic', view: ViewName): Holder => ({
  kind,
  view,
  id,
  // There is one place, so the position is ignored. An object without a code, or with code 0,
  // counts as empty.
  get: (wearer) => (wearer[field]?.code ? (wearer[field] as Gear) : undefined),
  set: (wearer, _, gear) => {
    wearer[field] = gear
  },
})

/** Makes a holder for gear in a list of slots. `at`: the field with the slot; `of`: the field with the gear. */
const listed = (
  kind: GearKind,
  id: string,
  field: 'plaid' | 'souls' | 'monster_souls',
  at: string,
  of: string,
): Holder => {
  type Entries = { [name: string]: unknown }[]
  // The three lists name their fields differently; the cast lets `at` and `of` pick them by name.
  const entries = (wearer: Wearer) => (wearer[field] ?? []) as unknown as Entries
  return {
    kind,
    id,
    get: (wearer, pos) => entries(wearer).find((entry) => entry[at] === pos)?.[of] as Gear | undefined,
    set: (wearer, pos, gear) => {
      // Dropping the old entry first keeps one entry per slot. The new one goes to the end: with
      // slots 0 and 1 filled, setting 0 gives the order 1, 0, so look entries up by slot and not
      // by index.
      const others = entries(wearer).filter((entry) => entry[at] !== pos)
      wearer[field] = gear ? [...others, { [at]: pos, [of]: gear }] : others
    },
  }
}

/**
 * Only artifacts and relics name a view; the kinds kept in lists skip that check in `wear`.
 */
const ARTIFACT = single(SystemType.Treasured, 'equipment_id', 'artifact', 'PartnerFbSelectedWin')
const RELIC = single(SystemType.Relic, 'relic_id', 'relic', 'EquipRelicSelectedWin')
const PLAID = listed(SystemType.Plaid, 'plaid_id', 'plaid', 'pos', 'plaid')
const SOUL = listed(SystemType.Soul, 'soul_id', 'souls', 'index', 'soul')
const BEAST_SOUL = listed(SystemType.beast, 'uid', 'monster_souls', 'pos', 'monster_soul')
/**
 * Slots that `fetch` and `takingOffAll` go through. A slot outside this list is seen by neither.
 */
const PLACES = [0, 1, 2, 3, 4]

const uidOf = ({ id }: Holder, gear: Gear | undefined): number =>
  (gear as { [field: string]: number } | undefined)?.[id] ?? 0

/** Takes a piece off its wearer, or out of the bag. */
function fetch(player: Player, holder: Holder, uid: number): Gear {
  // Wearers are searched before the bag, because a worn piece isn't in the bag.
  for (const wearer of wearersOf(player)) {
    const pos = PLACES.find((place) => uidOf(holder, holder.get(wearer, place)) === uid)
    const worn = pos === undefined ? undefined : holder.get(wearer, pos)
    // An empty slot has uid 0, so a request for uid 0 can match one; the check of `worn` lets the
    // search go on.
    if (worn && pos !== undefined) {
      holder.set(wearer, pos, undefined)
      // Pushed here, since the callers of `wear` push only the new wearer.
      pushWearer(player, wearer)
      return worn
    }
  }
  return takeGear(player, holder.kind, uid)
}

/** Whether the piece fits the slot; some slots take only one type. */
function fits({ kind }: Holder, { code, ...gear }: Gear, pos: number): boolean {
  const { level = 0 } = gear as { level?: number }
  switch (kind) {
    case SystemType.Treasured:
      return !equip().get('Config').dog_food.includes(code)
    case SystemType.Plaid:
      // The type depends on code and level. A missing row gives `undefined`, which equals no slot,
      // so the piece doesn't fit.
      return equip().get('EquipPlaid').get(code)?.get(level)?.type === pos
    case SystemType.Soul:
      // Soul slots count from 1: with `soul_slot` 4, slots 1 to 4 fit and 0 doesn't.
      return pos >= 1 && pos <= equip().get('Config').soul_slot
    case SystemType.beast:
      return cfg.get('MonsterSoul').get('MonsterSoul').get(code)?.hole === pos
    default:
      return true
  }
}

/**
 * Puts what is worn in the slot back into the bag. The result tells whether there was anything,
 * which callers use to refuse an empty request.
 */
function takeOff(player: Player, holder: Holder, wearer: Wearer, pos: number): boolean {
  const worn = holder.get(wearer, pos)
  if (worn) {
    holder.set(wearer, pos, undefined)
    putGear(player, holder.kind, worn)
  }
  return !!worn
}

function wear(player: Player, holder: Holder, code: number, uid: number, pos: number): void {
  const wearer = wearerOf(player, code)
  if (holder.view && !isOpen(player, uiidOf(holder.view))) {
    player.refuse(Tip.notOpen)
  }
  checkPlace(player, wearer, holder.kind)
  // Fetched before the check of the slot, which needs the piece's code and level.
  const gear = fetch(player, holder, uid)
  if (!fits(holder, gear, pos)) {
    player.refuse(Tip.unknownRequest)
  }
  // Must come before `set`, which would overwrite the piece worn so far and lose it instead of
  // returning it to the bag.
  takeOff(player, holder, wearer, pos)
  holder.set(wearer, pos, gear)
}

const wearing =
  (holder: Holder) =>
  (player: Player, { code, cid, pos }: Message<'Req_Wear'>) => {
    wear(player, holder, code, cid, pos)
    pushWearer(player, wearerOf(player, code))
  }

const takingOff =
  (holder: Holder) =>
  (player: Player, { code, pos }: Message<'Req_Take_Off'>) => {
    const wearer = wearerOf(player, code)
    if (!takeOff(player, holder, wearer, pos)) {
      player.refuse(Tip.unknownRequest)
    }
    pushWearer(player, wearer)
  }

const wearingAll =
  (holder: Holder) =>
  (player: Player, { code, list }: Message<'Req_Wear_List'>) => {
    // The key is the slot and the value the uid. The wearer is pushed once, after the whole list.
    for (const { key, value } of list) {
      wear(player, holder, code, value, key)
    }
    pushWearer(player, wearerOf(player, code))
  }

const takingOffAll =
  (holder: Holder) =>
  (player: Player, { code }: Message<'Req_Take_Off'>) => {
    const wearer = wearerOf(player, code)
    // `filter` is used for its effect too: it calls `takeOff` for each place, where `some` would
    // stop at the first piece.
    if (PLACES.filter((pos) => takeOff(player, holder, wearer, pos)).length === 0) {
      player.refuse(Tip.unknownRequest)
    }
    pushWearer(player, wearer)
  }

/** Moves a piece from one wearer to another. */
const moving =
  (holder: Holder) =>
  (player: Player, { old_code, code }: Message<'Req_Move_Gear'>) => {
    const uid = uidOf(holder, holder.get(wearerOf(player, old_code), 0))
    // `||` and not `??`, because `uidOf` gives 0 for an empty place. `wear` then takes the piece
    // off the old wearer, since `fetch` finds it there.
    wear(player, holder, code, uid || player.refuse(Tip.unknownRequest), 0)
    pushWearer(player, wearerOf(player, code))
  }

function wearHeroArtifact(player: Player, { cid }: Message<'Req_Role_Cid'>): void {
  const { hero } = player.state
  wear(player, ARTIFACT, hero.code ?? 0, cid, 0)
  pushWearer(player, hero)
}

function takeOffHeroArtifact(player: Player, { cid }: Message<'Req_Role_Cid'>): void {
  const { hero } = player.state
  // The uid is compared first, so a request that names another artifact is refused before anything
  // is taken off.
  if (hero.artifact?.equipment_id !== cid || !takeOff(player, ARTIFACT, hero, 0)) {
    player.refuse(Tip.unknownRequest)
  }
  pushWearer(player, hero)
}

/** Gear that partners and the hero wear: artifacts, relics, plaids, souls and beast souls. */
export const wornGear = part({
  name: 'wornGear',
  requests: {
    [Ask.wearArtifact]: wearing(ARTIFACT),
    [Ask.takeOffArtifact]: takingOff(ARTIFACT),
    [Ask.moveArtifact]: moving(ARTIFACT),
    [Ask.wearHeroArtifact]: wearHeroArtifact,
    [Ask.takeOffHeroArtifact]: takeOffHeroArtifact,
    [Ask.wearRelic]: wearing(RELIC),
    [Ask.takeOffRelic]: takingOff(RELIC),
    [Ask.moveRelic]: moving(RELIC),
    [Ask.wearPlaid]: wearing(PLAID),
    [Ask.takeOffPlaid]: takingOff(PLAID),
    [Ask.wearPlaids]: wearingAll(PLAID),
    [Ask.takeOffPlaids]: takingOffAll(PLAID),
    [Ask.wearSoul]: wearing(SOUL),
    [Ask.takeOffSoul]: takingOff(SOUL),
    [Ask.wearBeastSoul]: wearing(BEAST_SOUL),
    [Ask.takeOffBeastSoul]: takingOff(BEAST_SOUL),
    [Ask.wearBeastSouls]: wearingAll(BEAST_SOUL),
    [Ask.takeOffBeastSouls]: takingOffAll(BEAST_SOUL),
  },
})
