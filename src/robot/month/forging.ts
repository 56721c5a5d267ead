// Raises worn gear with the items in the bag, as far as one tap does so.
import { Ask } from '../../../proto'
import { cfg } from '../../../world/config'
import type { Player } from '../../../world/Player'
import { asAnybody } from '../../../world/standIn'
import { DEW } from '../../../world/tables/welfare/things'
import { rowOf, starRow, type Treasure, type TreasureKind, treasureOf, uidOf } from '../../../world/treasures'
import { SystemType } from '../../app/items/GameEnum'
import { BeastSoulVO } from '../../equipment/BeastSoulVO'
import { type Asking, membersOf } from './gathering'

/** pieces that one request may use up */
const MEAL = 40

/**
 * Returns a beast soul's power, which depends on its rolled values. Some souls come before the first fight, when no client
 * runs yet.
 */
export const worthOfSoul = (soul: object): number => asAnybody(() => new BeastSoulVO(soul as never).power)

/** Feeds dew and spare beast souls to the worn ones, the lowest first. */
function feed(player: Player, ask: Asking): void {
  const { facts } = player
  const places = membersOf(player).flatMap((uid) =>
    (facts.partners[uid]?.monster_souls ?? []).flatMap(({ pos = 0, monster_soul }) =>
      monster_soul?.code ? { uid, pos, level: monster_soul.level ?? 0 } : [],
    ),
  )
  const food = Object.entries(facts.gear[SystemType.beast])
    .filter(([, soul]) => soul.is_lock !== 1)
    .sort(([, a], [, b]) => worthOfSoul(a) - worthOfSoul(b))
    .map(([uid]) => ({ key: Number(uid), value: 1 }))
  const size = Math.min(MEAL, Math.ceil(food.length / Math.max(1, places.length)))
  const drops = Math.floor(player.count(DEW) / Math.max(1, places.length))
  for (const { uid, pos } of places.sort((a, b) => a.level - b.level)) {
    const souls = food.splice(0, size)
    const items = drops > 0 ? [{ key: DEW, value: drops }] : []
    if (souls.length + drops > 0 && !ask(Ask.raiseBeastSoul, { uid, pos, items, souls })) {
      food.unshift(...souls)
    }
  }
}

/** any piece of the quality will do, as long as it has not grown */
const ANY = -1
const ARTIFACTS = 320 satisfies TreasureKind

/** Returns the spare pieces for another star of a partner's treasure; nothing if there are too few. */
function piecesFor(player: Player, uid: number): number[][] {
  const { treasure } = treasureOf(player, ARTIFACTS, uid)
  const slots = (starRow(ARTIFACTS, (treasure.star ?? 0) + 1)?.star_cost ?? []).filter(([kind]) => kind === ANY)
  const loose = Object.values(player.facts.gear[ARTIFACTS]) as Treasure[]
  const pieces = slots.map(([, quality, star, count]) =>
    loose
      .filter((one) => !one.is_lock && one.star === star && rowOf(ARTIFACTS, one)?.quality === quality)
      .slice(0, count)
      .map(uidOf),
  )
  return slots.every(([, , , count], at) => pieces[at]?.length === count) ? pieces : []
}

/** Raises worn pieces before those in the bag, which need the same materials. */
function raiseWorn(player: Player, ask: Asking): void {
  for (const uid of membersOf(player).filter((code) => player.facts.partners[code]?.artifact?.code)) {
    const [first, second = [], third = []] = piecesFor(player, uid)
    const laid = (uids: readonly number[]) => uids.map((value, at) => ({ key: at + 1, value }))
    if (first) {
      ask(Ask.starArtifact, { uid, cost_first: laid(first), cost_second: laid(second), cost_third: laid(third) })
    }
  }
}

const PIECES = [1, 2, 3, 4] as const
/** tempers in one request when all lines are there */
const AT_ONCE = 10

/** Tempers a piece until all lines are there; after that only the lasting bonus is worth the stones. */
function temper(player: Player, ask: Asking): void {
  const lines = cfg.get('Equip').get('Config').quench_limit ?? []
  for (const uid of membersOf(player)) {
    for (const index of PIECES) {
      ask(Ask.unlockTemper, { uid, index })
      for (const [at, until] of lines.slice(1).entries()) {
        ask(Ask.temper, { uid, index, count: until - (lines[at] ?? 0) })
      }
      ask(Ask.temperQuickly, { uid, index, count: AT_ONCE })
    }
  }
}

/** the requests that open, choose, raise and break through the essence of a worn piece */
const ESSENCES = {
  artifact: [Ask.unlockArtifactEssence, Ask.chooseArtifactSkill, Ask.raiseArtifactEssence, Ask.breakArtifactEssence],
  relic: [Ask.unlockRelicEssence, Ask.chooseRelicSkill, Ask.raiseRelicEssence, Ask.breakRelicEssence],
} as const
type Requests = (typeof ESSENCES)[keyof typeof ESSENCES]
const SKILLS = [1, 2, 3] as const

function specialise(ask: Asking, worn: Treasure, [unlock, choose, raise, breakOn]: Requests): void {
  const { essence } = worn
  const uid = uidOf(worn)
  if (!essence?.essence_id && !ask(unlock, { uid, essence_id: 1 })) {
    return
  }
  const chosen = essence?.skills?.flatMap(({ key, value }) => (value ? key : [])) ?? []
  for (const pos of SKILLS.filter((one) => !chosen.includes(one))) {
    ask(choose, { uid, pos, index: 1 })
  }
  while (ask(raise, { uid, count: 1 }) || ask(breakOn, { uid })) {
    // until it needs more stars or copies than the player has
  }
}

export function forge(player: Player, ask: Asking): void {
  ask(Ask.composePlaids, { msg: 1 })
  ask(Ask.composeSpirits, { msg: 1 })
  raiseWorn(player, ask)
  ask(Ask.starAllArtifacts, { msg: 1 })
  ask(Ask.saveSoulKinds, { list: cfg.get('Equip').get('EquipSoul').keys.map(Number) })
  ask(Ask.forgeSouls, {})
  feed(player, ask)
  temper(player, ask)
  for (const { artifact, relic } of membersOf(player).flatMap((code) => player.facts.partners[code] ?? [])) {
    for (const [worn, requests] of [
      [artifact, ESSENCES.artifact],
      [relic, ESSENCES.relic],
    ] as const) {
      if (worn?.code) {
        specialise(ask, worn as Treasure, requests)
      }
    }
  }
}
