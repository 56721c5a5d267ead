/*
 * Raises beast souls with food and switches their lock. Both requests first find the soul through
 * `placeOf`, whose `put` writes a changed copy back to the bag or to the partner's hole. For
 * raising, `eat` takes the food away and returns its worth, and `raised` turns that worth into
 * levels and attributes. Costs and food values come from the tables behind `souls()`.
 */
import type { Message } from '../../proto'
import { Ask } from '../../proto'
import { SystemType } from '../../src/app/items/GameEnum'
import { appetiteOf, eatenOf } from '../../src/equipment/beast_souls/rules'
import { afterLevel } from '../beastSouls'
import { cfg } from '../config'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { type Gear, putGear, takeGear } from './gear'
import { type PartnerState, pushPartner } from './partnerRecords'

type Soul = Gear<SystemType.beast>

const souls = () => cfg.get('MonsterSoul')
/**
 * The return type `never` lets it stand after `??` or in a conditional without widening the
 * value's type.
 */
const never = (player: Player): never => player.refuse(Tip.unknownRequest)
const qualityOf = (code: number): number => souls().get('MonsterSoul').get(code)?.quality ?? 0

interface Place {
  readonly soul: Soul
  put(soul: Soul): void
}

function worn(player: Player, partner: PartnerState, pos: number): Place {
  const hole = partner.monster_souls?.find((one) => one.pos === pos)
  const soul = hole?.monster_soul as Soul | undefined
  return {
    soul: soul?.code ? soul : never(player),
    put(next) {
      // The matching hole is built anew and the others stay as they are. `next` replaces the whole
      // soul, so callers must pass a full copy and not only the changed fields.
      const change = (one: typeof hole) => (one?.pos === pos ? { pos, monster_soul: next } : one)
      partner.monster_souls = partner.monster_souls?.map(change) as typeof partner.monster_souls
      pushPartner(player, partner)
    },
  }
}

/** Finds a soul that a partner wears in the hole `pos`, or a soul in the bag if `pos` is 0. */
function placeOf(player: Player, { uid, pos }: { readonly uid: number; readonly pos: number }): Place {
  if (pos > 0) {
    return worn(player, player.state.partners[uid] ?? never(player), pos)
  }
  return {
    soul: player.state.gear[SystemType.beast][uid] ?? never(player),
    put: (soul) => putGear(player, SystemType.beast, soul),
  }
}

/** The experience that a soul gives as food. */
function worthOf({ code, level = 0, exp = 0 }: Soul): number {
  const quality = qualityOf(code)
  // With an `exp_all_` value of 300, `exp` of 20, a base of 50 and an `exp_change` of 0.5, the
  // soul is worth 50 + 320 × 0.5 = 210.
  const grown = (souls().get('MonsterSoulLv').get(level)?.[`exp_all_${quality}`] ?? 0) + Number(exp)
  return (souls().get('Extra').get(quality)?.exp ?? 0) + grown * souls().get('Config').exp_change
}

type Food = Pick<Message<'Req_Beast_Soul_Up'>, 'items' | 'souls'>

/** Removes the food that the soul needs up to its highest level, and returns the experience that it is worth. */
function eat(player: Player, own: Soul, { items, souls: others }: Food): number {
  const { exp_materials } = souls().get('Config')
  // Both lists refuse bad food while they are built, so a refusal comes before `use` has taken
  // anything.
  const fromBag = items.map(({ key, value }) => ({
    worth: exp_materials[key] ?? never(player),
    count: value > 0 ? value : never(player),
    use: (count: number) => player.pay([[key, count]]),
  }))
  const fromSouls = others.map(({ key }) => {
    const soul = player.state.gear[SystemType.beast][key]
    return {
      worth: worthOf(soul && key !== own.uid && soul.is_lock !== 1 ? soul : never(player)),
      count: 1,
      use: () => takeGear(player, SystemType.beast, key),
    }
  })
  const foods = [...fromBag, ...fromSouls]
  const { level = 0, exp = 0 } = own
  const levels = souls().get('MonsterSoulLv').values
  // `eaten` is read by the index of `foods`, so the two must keep the same order.
  const eaten = eatenOf(foods, appetiteOf(levels, { quality: qualityOf(own.code), level, exp: Number(exp) }))
  return foods.reduce((sum, { worth, use }, at) => {
    const count = eaten[at] ?? 0
    if (count > 0) {
      use(count)
    }
    return sum + worth * count
  }, 0)
}

/**
 * Gives 0 if the table has no next level, which `raised` and the request take as the sign of the
 * highest level.
 */
const needed = (soul: Soul): number =>
  souls()
    .get('MonsterSoulLv')
    .get((soul.level ?? 0) + 1)?.[`exp_${qualityOf(soul.code)}`] ?? 0

/** The soul after it got the experience. Experience beyond the highest level is lost. */
function raised(player: Player, soul: Soul, more: number): Soul {
  const next = { ...soul, level: soul.level ?? 0 }
  let exp = Number(soul.exp ?? 0) + more
  // At level 1 with 10 + 100 experience and costs of 50, 40 and 70, two levels are gained: 110 -
  // 50 - 40 leaves 20 at level 3. Attributes are changed once per level gained.
  for (let cost = needed(next); cost > 0 && exp >= cost; cost = needed(next)) {
    exp -= cost
    next.level++
    next.attributes = afterLevel(player.world.random, soul.code, (next.attributes ?? []) as never, next.level) as never
  }
  return { ...next, exp: needed(next) > 0 ? Math.floor(exp) : 0 }
}

/** Raises beast souls with food; a locked soul can't be food. */
export const beastSouls = part({
  name: 'beastSouls',
  requests: {
    [Ask.raiseBeastSoul](player, { uid, pos, items, souls: food }) {
      const { soul, put } = placeOf(player, { uid, pos })
      if (items.length + food.length === 0) {
        player.refuse(Tip.nothingFed)
      }
      if (needed(soul) === 0) {
        never(player)
      }
      put(raised(player, soul, eat(player, soul, { items, souls: food })))
    },
    [Ask.lockBeastSoul](player, where) {
      const { soul, put } = placeOf(player, where)
      put({ ...soul, is_lock: soul.is_lock === 1 ? 0 : 1 })
    },
  },
})
