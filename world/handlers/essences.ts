/*
 * Handles the essences of artifacts and relics with one set of functions. Each outer function
 * takes the kind of treasure and returns the handler for a request, and `RULES` supplies the
 * tables and limits of that kind. Unlocking creates the essence; the other requests go through
 * `grown`, which refuses without one and returns a `put` that merges changes into it. Levels and
 * breaks take turns: a level can't pass the next break, and a break needs exactly its level.
 */
import type { Message } from '../../proto'
import { Ask } from '../../proto'
import { SystemType } from '../../src/app/items/GameEnum'
import { ResAwardType } from '../../src/items/gain/award'
import { SLOTS } from '../../src/treasures/rules'
import { cfg } from '../config'
import { type Player, Tip, wholeCount } from '../Player'
import { part } from '../part'
import { together } from '../rewards'
import { burnCopies, rowOf, type TreasureKind, type TreasurePlace, treasureWithId } from '../treasures'

interface Body {
  readonly uid: number
}

const equip = () => cfg.get('Equip')
/**
 * Its type tells the compiler that nothing after a call runs, so checks need no `return` and it
 * can stand behind `??`.
 */
const never = (player: Player): never => player.refuse(Tip.unknownRequest)

/** Tables and limits for the essences of artifacts and of relics. */
const RULES = {
  [SystemType.Treasured]: {
    // The entries are functions, so tables are read when a request comes and not when the module
    // loads.
    kinds: () => equip().get('EquipEssence'),
    levels: () => equip().get('EquipEssenceUp'),
    breaks: () => equip().get('EquipEssenceBreak'),
    quality: () => equip().get('Config').open_essence,
    // Entry 0 is the star that unlocks the essence; the entries from 1 on are the stars that open
    // the skill slots.
    stars: () => equip().get('Config').unlock_essence,
    price: () => equip().get('Config').essence_unlock_cost,
  },
  [SystemType.Relic]: {
    kinds: () => equip().get('EquipRelicEssence'),
    levels: () => equip().get('EquipRelicEssenceUp'),
    breaks: () => equip().get('EquipRelicEssenceBreak'),
    quality: () => equip().get('Config').relic_open_essence,
    stars: () => equip().get('Config').relic_unlock_essence,
    price: () => equip().get('Config').relic_essence_unlock_cost,
  },
} as const

/** Uses copies up, and refunds their growth. */
function useCopies(player: Player, place: TreasurePlace, count: number): void {
  // Growth of the copies that were used, merged into one list; plain copies may leave it empty,
  // and then no award is sent.
  const refund = together(burnCopies(player, place, count))
  if (refund.length > 0) {
    player.award(ResAwardType.TreasureUpStar, refund)
  }
}

/** Returns a treasure with its essence; refuses if it has none. */
function grown(player: Player, kind: TreasureKind, uid: number) {
  const place = treasureWithId(player, kind, uid)
  const { essence } = place.treasure
  if (!essence?.essence_id) {
    return never(player)
  }
  const { level = 0, break_level = 0 } = essence
  // Merges into the essence as it was read above, so a second call in the same request would drop
  // the changes of the first.
  const put = (changes: typeof essence) => place.put({ ...place.treasure, essence: { ...essence, ...changes } })
  // The row of the break that comes next; undefined after the last one.
  return { place, put, essence, level, nextBreak: RULES[kind].breaks().get(break_level + 1) }
}

const unlocking =
  (kind: TreasureKind) =>
  (player: Player, { uid, essence_id }: Body & { essence_id: number }) => {
    const place = treasureWithId(player, kind, uid)
    const { treasure, put } = place
    const { quality, stars, price, kinds } = RULES[kind]
    // A treasure without a row or a star counts as 0.
    const isOpen = (rowOf(kind, treasure)?.quality ?? 0) >= quality() && (treasure.star ?? 0) >= (stars()[0] ?? 0)
    if (!isOpen || treasure.essence?.essence_id || !kinds().has(essence_id)) {
      never(player)
    }
    // The first entry of the price isn't used here. The item may be absent, and then the unlock
    // costs just copies.
    const [, copies, item] = price()
    player.pay(item ? [item] : [])
    useCopies(player, place, copies)
    // A value of 0 means that no skill is chosen in the slot.
    const skills = SLOTS.map((key) => ({ key, value: 0 }))
    put({ ...treasure, essence: { essence_id, level: 0, break_level: 0, skills } })
  }

/** Replaces the kind of an essence. Its level, breaks and chosen skills stay. */
const replacing =
  (kind: TreasureKind) =>
  (player: Player, { uid, essence_id }: Body & { essence_id: number }) => {
    const { essence, put } = grown(player, kind, uid)
    if (essence.essence_id === essence_id || !RULES[kind].kinds().has(essence_id)) {
      never(player)
    }
    player.pay(equip().get('Config').essence_replace_cost)
    // The chosen skills are stored as places in a list, so they now point to the skills of the new
    // kind at the same places.
    put({ essence_id })
  }

const levelling =
  (kind: TreasureKind) =>
  (player: Player, { uid, count }: Message<'Req_Essence_Up'>) => {
    const { put, level, nextBreak } = grown(player, kind, uid)
    const goal = level + wholeCount(player, count)
    // The level of the break itself can be reached: with a break at 10, level 4 may rise by 6 but
    // not by 7. After the last break the end of the table is the limit.
    if (nextBreak?.lv !== undefined && goal > nextBreak.lv) {
      never(player)
    }
    // Pays level by level, as each has its own row: from level 4 to 6 the rows 5 and 6 are paid.
    for (let next = level + 1; next <= goal; next++) {
      const row = RULES[kind].levels().get(next) ?? never(player)
      player.pay(row.upgrade_cost ?? [])
    }
    put({ level: goal })
  }

const breaking =
  (kind: TreasureKind) =>
  (player: Player, { uid }: Body) => {
    const { place, put, level, nextBreak } = grown(player, kind, uid)
    // Equality is enough, because `levelling` stops at this level.
    if (!nextBreak || nextBreak.lv !== level || (place.treasure.star ?? 0) < (nextBreak.star_limit ?? 0)) {
      return never(player)
    }
    player.pay(nextBreak.break_cost_2 ?? [])
    useCopies(player, place, nextBreak.break_cost_1 ?? 0)
    // The id of the row is the number of the break, which `grown` uses to find the next one.
    put({ break_level: nextBreak.id })
  }

const choosing =
  (kind: TreasureKind) =>
  (player: Player, { uid, pos, index }: Message<'Req_Essence_Skill'>) => {
    const { place, essence, put } = grown(player, kind, uid)
    // The slot is checked first, since position 0 would read the star for unlocking.
    const least = SLOTS.some((slot) => slot === pos) ? RULES[kind].stars()[pos] : undefined
    const candidates = RULES[kind].kinds().get(essence.essence_id ?? 0)?.[`skill_id_${pos}`]
    // `index` starts at 1, so 0 finds no skill and a slot can't be emptied this way.
    if (least === undefined || (place.treasure.star ?? 0) < least || !candidates?.[index - 1]) {
      never(player)
    }
    const chosen = new Map(essence.skills?.map(({ key, value }) => [key, value]))
    // Writes all slots in their order, and fills those without a choice with 0.
    put({ skills: SLOTS.map((key) => ({ key, value: key === pos ? index : (chosen.get(key) ?? 0) })) })
  }

/** Essences, which specialise artifacts and relics. */
export const essences = part({
  name: 'essences',
  requests: {
    [Ask.unlockArtifactEssence]: unlocking(SystemType.Treasured),
    [Ask.replaceArtifactEssence]: replacing(SystemType.Treasured),
    [Ask.raiseArtifactEssence]: levelling(SystemType.Treasured),
    [Ask.breakArtifactEssence]: breaking(SystemType.Treasured),
    [Ask.chooseArtifactSkill]: choosing(SystemType.Treasured),
    [Ask.unlockRelicEssence]: unlocking(SystemType.Relic),
    [Ask.replaceRelicEssence]: replacing(SystemType.Relic),
    [Ask.raiseRelicEssence]: levelling(SystemType.Relic),
    [Ask.breakRelicEssence]: breaking(SystemType.Relic),
    [Ask.chooseRelicSkill]: choosing(SystemType.Relic),
  },
})
