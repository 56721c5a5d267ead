/*
 * Handles a player's requests about souls and the flames inside them. A soul lies either in the
 * bag or in a partner's slot, so handlers look it up as a place and write an altered copy back
 * through that place's put, without caring where it is. Washing and recasting take two steps: new
 * skills or a new flame code wait beside the old ones until a further request adopts them. Wash
 * counts and ticked kinds live in the player's state and are sent at login.
 */
import type { Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import type { EquipSoulRow } from '../../src/app/cfg/rows'
import { SystemType } from '../../src/app/items/GameEnum'
import { otherFlames } from '../../src/equipment/souls/flames/otherFlames'
import { ResAwardType } from '../../src/items/gain/award'
import { cfg } from '../config'
import { isOpen } from '../openings'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { canChoose, rollSkills } from '../soulSkills'
import { uiidOf } from '../views'
import { type Gear, putGear, takeGear } from './gear'
import { partnerOf, pushPartner } from './partnerRecords'

type Soul = Gear<SystemType.Soul>
type Flame = Gear<SystemType.Flame>

declare module '../Player' {
  interface State {
    souls: {
      /** kinds that the player has ticked for forging all at once */
      ticked: number[]
      /** kind -> number of washes */
      washes: { [code: number]: number }
    }
  }
}

const equip = () => cfg.get('Equip')
const never = (player: Player): never => player.refuse(Tip.unknownRequest)
/**
 * A missing star counts as 0. A kind or star without a row is refused, so callers either get a row
 * or don't go on.
 */
const rowOf = (player: Player, { code, star = 0 }: { code: number; star?: number }): EquipSoulRow =>
  equip().get('EquipSoul').get(code)?.get(star) ?? never(player)
/**
 * Splits an id into kind and star by its last two digits: 40103 gives code 40100 and star 3, and
 * an id ending in 00 has star 0.
 */
const apart = (id: number) => ({ code: id - (id % 100), star: id % 100 })

/** A soul in the bag or in a partner's slot, with the function that replaces it. */
interface Place {
  readonly soul: Soul
  put(soul: Soul): void
}

function inBag(player: Player, uid: number): Place | undefined {
  const soul = player.state.gear[SystemType.Soul][uid]
  return soul && { soul, put: (next) => putGear(player, SystemType.Soul, next) }
}

function worn(player: Player, isIt: (soul: Soul, partner: number, index?: number) => boolean): Place | undefined {
  for (const partner of Object.values(player.state.partners)) {
    const slot = partner.souls?.find(({ soul, index }) => soul?.soul_id && isIt(soul as Soul, partner.code, index))
    if (slot) {
      const put = (soul: Soul) => {
        slot.soul = soul
        pushPartner(player, partner)
      }
      return { soul: slot.soul as Soul, put }
    }
  }
  return undefined
}

/** Finds a soul by its wearer and slot, or without `index` by its own id. */
function named(player: Player, { uid, index }: { uid: number; index?: number }): Place {
  // An index of 0 counts as absent, so slots are addressed from 1 on. With an index, uid is the
  // partner's code and not a soul id.
  if (!index) {
    return inBag(player, uid) ?? never(player)
  }
  partnerOf(player, uid)
  return worn(player, (_, partner, slot) => partner === uid && slot === index) ?? never(player)
}

const withId = (player: Player, uid: number): Place =>
  inBag(player, uid) ?? worn(player, ({ soul_id }) => soul_id === uid) ?? never(player)

function checkOpen(player: Player, view: 'SoulWin' | 'SoulFlamePlane'): void {
  if (!isOpen(player, uiidOf(view))) {
    player.refuse(Tip.notOpen)
  }
}

// forging

/** Removes a soul from the bag; its flame goes into the bag. */
function burn(player: Player, uid: number): Soul {
  const soul = takeGear(player, SystemType.Soul, uid)
  if (soul.soul_fire) {
    putGear(player, SystemType.Flame, soul.soul_fire as Flame)
  }
  return soul
}

/** The soul after forging. A further star keeps its skills; a new kind gets new skills. */
function forged(player: Player, soul: Soul, result: number): Soul {
  const next = { ...soul, ...apart(result) }
  // A star of 0 means another kind, so skills are rolled from its own row. Washed skills still
  // waiting are dropped, or the player could swap in skills rolled for the former kind.
  return next.star > 0
    ? next
    : { ...next, skills: rollSkills(player.world.random, rowOf(player, next)), skills_wash: [] }
}

function forge(player: Player, { uid, index, cost_list }: Message<'Req_Soul_Forge'>): void {
  const { soul, put } = named(player, { uid, index })
  const { compose = 0, compose_num = 0 } = rowOf(player, soul)
  const used = new Set(cost_list.map(({ value }) => value))
  // compose_num includes the soul being forged: with 3, exactly 2 other ids are needed. The set
  // merges repeated ids, so one soul can't fill two places, and the base soul can't be its own
  // material.
  if (!compose || used.size !== compose_num - 1 || used.has(soul.soul_id ?? 0)) {
    never(player)
  }
  for (const one of used) {
    const { code, star = 0 } = burn(player, one)
    if (code !== soul.code || star > 0) {
      never(player)
    }
  }
  put(forged(player, soul, compose))
}

/** Forges all ticked kinds from the lowest on, since the results are material for the next kind. */
function forgeAll(player: Player): void {
  // Kind to number of souls forged in this run and not yet used. They are only counted here and
  // awarded at the end, so results that the next kind uses up never enter the bag.
  const made = new Map<number, number>()
  for (const kind of [...player.state.souls.ticked].sort((a, b) => a - b)) {
    const { compose = 0, compose_num = 0 } = rowOf(player, { code: kind })
    const own = Object.values(player.state.gear[SystemType.Soul]).filter(
      ({ code, star = 0 }) => code === kind && star === 0,
    )
    const fresh = made.get(kind) ?? 0
    // With 4 souls in the bag, 3 fresh ones and compose_num 3, times is floor(7 / 3) = 2. Six are
    // needed: the slice yields the 4 old ones, 2 fresh ones cover the rest, and 3 - (6 - 4) = 1
    // stays in made.
    const times = Math.floor((own.length + fresh) / compose_num)
    const oldOnes = own.slice(0, times * compose_num)
    for (const { soul_id = 0 } of oldOnes) {
      burn(player, soul_id)
    }
    made.set(kind, fresh - (times * compose_num - oldOnes.length))
    made.set(compose, (made.get(compose) ?? 0) + times)
  }
  const gains = [...made].filter(([, count]) => count > 0)
  if (gains.length === 0) {
    player.refuse(Tip.lacksItem, '异火')
  }
  player.award(ResAwardType.CommonWin, gains as Reward[])
}

function tick(player: Player, list: readonly number[]): void {
  const canTick = (kind: number) => !!equip().get('EquipSoul').get(kind)?.get(0)?.is_one_key
  if (!list.every(canTick)) {
    never(player)
  }
  player.state.souls.ticked = [...new Set(list)]
  player.push(Tell.soulKinds, { list: player.state.souls.ticked })
}

// washing

const tellWashes = (player: Player): void =>
  player.push(Tell.soulWashes, {
    list: Object.entries(player.state.souls.washes).map(([key, value]) => ({ key: Number(key), value })),
  })

/** Washes a soul. After a number of washes of a kind the player chooses one of the skills. */
function wash(player: Player, { uid, index, wish }: Message<'Req_Soul_Wash'>): void {
  const { soul, put } = named(player, { uid, index })
  const { washes } = player.state.souls
  const row = rowOf(player, soul)
  const { quality = 0, wash_max = 0, wash_cost = [] } = row
  const times = washes[soul.code] ?? 0
  // With wash_max 10 the choice falls due when times is 9 or 19, thus at the 10th and 20th wash. A
  // wash_max of 0 makes the remainder NaN, so it never falls due. A wish sent at another time is
  // refused, just like a missing one.
  const isWishDue = times > 0 && times % wash_max === wash_max - 1
  const isWishGood = wish ? canChoose(quality, wish) : true
  if (quality < equip().get('Config').soul_wash_min || isWishDue !== wish > 0 || !isWishGood) {
    never(player)
  }
  player.pay(wash_cost)
  // Counted by kind, so washing one soul brings the choice nearer for the player's other souls of
  // that kind.
  washes[soul.code] = times + 1
  tellWashes(player)
  // Only skills_wash changes; skills stays until takeWashed moves the result over. Another wash
  // before that overwrites the waiting result.
  put({ ...soul, skills_wash: rollSkills(player.world.random, row, wish) })
}

function takeWashed(player: Player, place: Message<'Req_Soul_Replace'>): void {
  const { soul, put } = named(player, place)
  const { skills_wash = [] } = soul
  if (skills_wash.length === 0) {
    never(player)
  }
  put({ ...soul, skills: skills_wash, skills_wash: [] })
}

/** Turns an item into a soul with skills that the player has chosen. */
function define(player: Player, { code, skills }: Message<'Req_Soul_Define'>): void {
  const row = rowOf(player, apart(code))
  const chosen = new Set(skills.map(({ value }) => value))
  // Both sizes are needed: for 3 skills, a list of 4 with one repeated would pass by the set
  // alone, and a list of 3 with one repeated by the length alone.
  const isWhole = chosen.size === row.skills && skills.length === row.skills
  if (!row.custom || !isWhole || ![...chosen].every((skill) => canChoose(row.quality ?? 0, skill))) {
    never(player)
  }
  player.pay([[row.custom as number, 1]])
  player.award(ResAwardType.CommonWin, [[code, 1]])
  // lastGear is read as the id of the soul that the award has just added, so nothing that adds
  // gear may come between these two lines.
  const soul = player.state.gear[SystemType.Soul][player.state.lastGear] as Soul
  putGear(player, SystemType.Soul, { ...soul, skills: [...chosen].map((key) => ({ key, value: 1 })) })
}

// flames

/** Finds a flame, in the bag or in a soul. */
function findFlame(player: Player, uid: number): { readonly flame: Flame; readonly holder?: Place } {
  const loose = player.state.gear[SystemType.Flame][uid]
  if (loose) {
    return { flame: loose }
  }
  const burns = ({ soul_fire }: Soul) => soul_fire?.uid === uid
  const stored = Object.values(player.state.gear[SystemType.Soul]).find(burns)
  const holder = stored ? inBag(player, stored.soul_id ?? 0) : worn(player, burns)
  return holder ? { flame: holder.soul.soul_fire as Flame, holder } : never(player)
}

/**
 * Writes the changed flame back to where it was found. The change is worked out before anything is
 * written, so a refusal inside it leaves the flame as it was.
 */
function changeFlame(player: Player, uid: number, change: (flame: Flame) => Flame): void {
  const { flame, holder } = findFlame(player, uid)
  const next = change(flame)
  if (holder) {
    holder.put({ ...holder.soul, soul_fire: next })
  } else {
    putGear(player, SystemType.Flame, next)
  }
}

/** Recasts a flame into another one of the same quality. All others have the same chance, also those for a single partner. */
function recast(player: Player, flame: Flame): Flame {
  const others = otherFlames(equip().get('EquipFlame'), flame)
  // An empty list gives index 0 and thus undefined, which is refused before the cost is paid.
  const next = others[Math.floor(player.world.random() * others.length)] ?? never(player)
  player.pay(equip().get('Config').flame_wash_cost ?? [])
  return { ...flame, new_code: next.id }
}

/** Puts a flame into a soul; the flame that was there goes into the bag. */
function setFlame(player: Player, { uid, soul_id }: Message<'Req_Flame_Wear'>): void {
  checkOpen(player, 'SoulFlamePlane')
  const { flame, holder } = findFlame(player, uid)
  if (holder?.soul.soul_id === soul_id) {
    never(player)
  }
  // The flame leaves its old place before it enters the target, so it doesn't end up in two souls,
  // or in a soul and the bag.
  if (holder) {
    holder.put({ ...holder.soul, soul_fire: undefined })
  } else {
    takeGear(player, SystemType.Flame, uid)
  }
  const target = withId(player, soul_id)
  if ((rowOf(player, target.soul).quality ?? 0) < equip().get('Config').flame_limit) {
    never(player)
  }
  const { soul_fire } = target.soul
  if (soul_fire) {
    putGear(player, SystemType.Flame, soul_fire as Flame)
  }
  target.put({ ...target.soul, soul_fire: flame })
}

function takeFlame(player: Player, soul_id: number): void {
  const { soul, put } = withId(player, soul_id)
  const flame = soul.soul_fire ?? never(player)
  put({ ...soul, soul_fire: undefined })
  putGear(player, SystemType.Flame, flame as Flame)
}

/** Souls: forging, washing and flames. */
export const souls = part({
  name: 'souls',
  begin({ state }) {
    state.souls = { ticked: [], washes: {} }
  },
  login(player) {
    tellWashes(player)
    player.push(Tell.soulKinds, { list: player.state.souls.ticked })
  },
  requests: {
    [Ask.forgeSoul]: forge,
    [Ask.washSoul]: wash,
    [Ask.keepWashedSoul]: takeWashed,
    [Ask.saveSoulKinds]: (player, { list }) => tick(player, list),
    [Ask.forgeSouls]: forgeAll,
    [Ask.defineSoul]: define,
    [Ask.recastFlame]: (player, { uid }) => changeFlame(player, uid, (flame) => recast(player, flame)),
    // A new_code of 0 or none means that no recast is waiting, and the request is refused. Setting
    // it back to 0 lets each recast be kept only once.
    [Ask.keepRecastFlame]: (player, { uid }) =>
      changeFlame(player, uid, (flame) => ({ ...flame, code: flame.new_code || never(player), new_code: 0 })),
    [Ask.wearFlame]: setFlame,
    [Ask.takeOffFlame]: (player, { soul_id }) => takeFlame(player, soul_id),
  },
})
