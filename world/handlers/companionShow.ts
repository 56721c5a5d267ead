/*
 * Fills a player's account with companions, treasures and beast souls at many stages of growth, on
 * the text command `companion_show`. `show` is the common path for the companions and treasures:
 * it walks a config table, gives four things out of five, sets their chips and calls a grow
 * function, which changes the record in the player's state and sends it. A thing's growth follows
 * from its place in the table and the config, without chance. The hero is raised before the rest,
 * and line-ups are made from what `show` has just given.
 */
import { SystemType } from '../../src/app/items/GameEnum'
import { CHIP } from '../../src/app/items/things'
import { cfg } from '../config'
import type { Player } from '../Player'
import { part } from '../part'
import { companionOf, tellCompanion } from './companions'
import { lineUpCompanions } from './formations'
import { putGear } from './gear'
import { pushHero } from './role'

/** the hero's break that opens all slots */
const ALL_SLOTS = 8
/** every fifth thing isn't owned yet: the player has nearly or just enough chips for it */
const isAhead = (at: number): boolean => at % 5 === 4

interface Shown {
  readonly id: number
  readonly quality?: number
}

function holdChips(player: Player, code: number, count: number): void {
  // Gives the difference to what is held instead of the full count: with 30 held and 100 wanted,
  // 70 are given. The difference is negative if the player holds more.
  player.give([[code + CHIP, count - player.count(code + CHIP)]])
}

/** Gives the things of one kind, except for every fifth, and grows each by its place in the list. */
function show(player: Player, things: readonly Shown[], price: (quality: number) => number, grow: Grow): Shown[] {
  for (const [at, thing] of things.entries()) {
    const needed = price(thing.quality ?? 0)
    if (isAhead(at)) {
      // Place 4 is even and stays 5 chips short of the price; place 9 is odd and gets exactly the
      // price.
      holdChips(player, thing.id, at % 2 ? needed : needed - 5)
    } else {
      // The gift must come first. `grow` finds the record through `companionOf`, which refuses
      // what isn't owned, and a further copy of an owned thing turns into chips, which `holdChips`
      // has to include in its count.
      player.give([[thing.id, 1]])
      holdChips(player, thing.id, (at * 37) % 160)
      grow(thing, at)
    }
  }
  // Keeps the order of the table, so the thing from place 0, which is grown the furthest, stays at
  // the front for the line-ups.
  return things.filter((_, at) => !isAhead(at))
}
type Grow = (thing: Shown, at: number) => void

function growPower(player: Player, { id, quality = 0 }: Shown, at: number): void {
  const { max_lv, restrict } = cfg.get('Beauty').get('Config')
  const power = companionOf(player, SystemType.Beauty, id)
  const most = max_lv[quality] ?? 1
  // Places 1, 2, 3 and 5 get 4, 8, 2 and 0 stars, and so on in a circle. A 6 would fall only on
  // places that `show` skips.
  const star = at === 0 ? (restrict[0] ?? 0) : (at * 4) % 10
  const laws = cfg
    .get('Beauty')
    .get('LawLv')
    .values.filter(({ restrict: needed = 0 }) => needed <= star)
  // Changes the record in the player's state in place. The rule level counts back from the last
  // law that the stars allow: with 6 such laws, place 2 gets 6 - 1 - 2 = 3. Qualities up to 4 have
  // none.
  Object.assign(power, {
    level_id: at === 0 ? most : (at * 9) % most,
    star,
    rule_level: quality > 4 ? Math.max(0, laws.length - 1 - (at % 3)) : 0,
  })
  tellCompanion(player, SystemType.Beauty, power)
}

/** Gives divine powers of all stages of growth, and fills all slots but one. */
function showPowers(player: Player): void {
  const { unlock } = cfg.get('Beauty').get('Config')
  const own = show(
    player,
    cfg.get('Beauty').get('Beauty').values,
    (quality) => unlock[quality] ?? 0,
    (thing, at) => growPower(player, thing, at),
  )
  const ofKind = (type: number) =>
    own.map(({ id }) => id).filter((id) => cfg.get('Beauty').get('Beauty').get(id)?.skill_type === type)
  // The list holds up to three powers of type 1, then one of type 2, each the earliest of its type
  // in the table.
  lineUpCompanions(player, 'beauties_data', [...ofKind(1).slice(0, 3), ...ofKind(2).slice(0, 1)])
}

function growFairy(player: Player, { id, quality = 0 }: Shown, at: number): void {
  const { max_lv, restrict } = cfg.get('Fairy').get('Config')
  const fairy = companionOf(player, SystemType.Fairy, id)
  // the first one has the highest level; the others are spread over the levels, some just before a step
  const level = at === 0 ? (max_lv[quality] ?? 0) : (at * 10 + (at % 3)) % (max_lv[quality] ?? 1)
  const talents = cfg.get('Fairy').get('Talent').getByMap({ same_id: id })
  // A level that is a multiple of ten still belongs to the lower break level: level 30 gives
  // floor(29 / 10) = 2, level 31 gives 3. Up to four talents get the values 5, 4, 3 and 2; every
  // fourth place, including the first, has no talents.
  Object.assign(fairy, {
    level,
    break_level: Math.floor(Math.max(0, level - 1) / 10),
    star: at === 0 ? (restrict[0] ?? 0) : (at * 3) % 8,
    talents: talents.slice(0, at % 4 === 0 ? 0 : 4).map((row, place) => ({ key: row.id, value: 5 - place })),
  })
  tellCompanion(player, SystemType.Fairy, fairy)
}

function growMatrix(player: Player, { id }: Shown, at: number): void {
  const matrix = companionOf(player, SystemType.Matrix, id)
  // The first matrix gets the id of the last star row; places 1, 2, 3 and 5 get 2, 4, 6 and 3.
  matrix.star = at === 0 ? (cfg.get('Matrix').get('Star').getLast()?.id ?? 0) : (at * 2) % 7
  tellCompanion(player, SystemType.Matrix, matrix)
}

/** Gives fairies and matrices of all stages of growth. */
export function showSupports(player: Player): void {
  const { Fairy, Matrix } = { Fairy: cfg.get('Fairy'), Matrix: cfg.get('Matrix') }
  // Places 0 to 2 are never skipped by `show`, so these are the first three things of the table.
  const ids = (things: readonly Shown[]) => things.slice(0, 3).map(({ id }) => id)
  const fairies = show(
    player,
    Fairy.get('Fairy').values,
    (quality) => Fairy.get('Config').unlock[quality] ?? 0,
    (thing, at) => growFairy(player, thing, at),
  )
  lineUpCompanions(player, 'fairies_data', ids(fairies))
  const matrices = show(
    player,
    Matrix.get('Matrix').values,
    (quality) => Matrix.get('Config').unlock[quality] ?? 0,
    (thing, at) => growMatrix(player, thing, at),
  )
  lineUpCompanions(player, 'matrixs_data', ids(matrices))
}

/** Gives treasures of all stages of growth. */
export function showTreasures(player: Player): void {
  const tables = cfg.get('Precious')
  const [levels, stars] = [tables.get('PreciousUp').values.length, tables.get('PreciousStar').values.length]
  show(
    player,
    tables.get('Precious').values,
    (quality) => tables.get('PreciousStar').get(1)?.[`star_cost_${quality}`] ?? 0,
    ({ id }, at) => {
      const treasure = companionOf(player, SystemType.Precious, id)
      const isFull = at === 0
      // Only the first treasure reaches the last star. With 6 star rows, place 3 gets 1 + 9 % 5 =
      // 5, and the others stay between 1 and 5.
      Object.assign(treasure, {
        level: isFull ? levels - 1 : (at * 7) % levels,
        star: isFull ? stars : 1 + ((at * 3) % (stars - 1)),
        tasks: at * 13,
      })
      tellCompanion(player, SystemType.Precious, treasure)
    },
  )
}

/** Gives beast souls for every hole, of all qualities and levels; one of them is locked. */
function showBeastSouls(player: Player): void {
  const souls = cfg.get('MonsterSoul').get('MonsterSoul').values
  // The offsets run 0, 3, 6, 9, 12, 2 and so on. As 3 and 13 share no factor, thirteen souls in a
  // row get thirteen different offsets.
  player.give(souls.map(({ id }, at) => [id + ((at * 3) % 13), 1] as const))
  const locked = Object.values(player.state.gear[SystemType.beast]).find(({ level = 0 }) => level > 0)
  if (locked) {
    // Puts a changed copy back through `putGear` instead of setting the lock on the found record.
    // Nothing is locked if no soul has a level above 0.
    putGear(player, SystemType.beast, { ...locked, is_lock: 1 })
  }
}

export const companionShow = part({
  name: 'companionShow',
  texts: {
    companion_show(player) {
      const { hero } = player.state
      const { lv = 1 } = cfg.get('Role').get('PracticeBreak').get(ALL_SLOTS) ?? {}
      // Takes the larger value, so a hero who is already further keeps his break and level.
      hero.break_level = Math.max(hero.break_level ?? 0, ALL_SLOTS)
      hero.level = Math.max(hero.level ?? 1, lv)
      pushHero(player)
      showPowers(player)
      showSupports(player)
      showTreasures(player)
      showBeastSouls(player)
    },
  },
})
