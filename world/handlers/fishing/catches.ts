// Fish that bite at the player's boats, also while the player is away.
import { Tell } from '../../../proto'
import { FishingVar, SLOTS, SUPREME } from '../../../src/life/fishing/FishingVar'
import { baitInUse, partnerLevels } from '../../../src/life/fishing/rules'
import type { BaitRow, FishLevelRow, FishRow, ProbRow } from '../../../src/life/fishing/tables'
import { Yunying54Val } from '../../../src/life/fishing/Yunying54Model'
import { roundOf } from '../../eventRounds'
import { eventTable } from '../../events'
import type { Player } from '../../Player'
import { FISHING, PASS } from '../../tables/fishing'
import type { World } from '../../World'
import { partnerRow } from '../partnerRecords'
import { basketOf, config, keep, PLAN, progress, wakesAt } from './contest'
import { allFish, caught, countPoints } from './records'

const { Keys } = FishingVar
/** seconds until the first bite of a new boat, and between two bites */
const [SOON, LATER] = [10, 180]
const RARE = 3
const PERFECT = 10_000
const CLUMSY = 3000

interface Bite {
  readonly slot: number
  readonly fish: FishRow
  readonly perfect: number
}

/** Sets the time of a boat's first bite. A boat that was called back and sent out again keeps its old time. */
export function castLine(player: Player, slot: number): void {
  const { next } = basketOf(player)
  next[slot] = Math.max(next[slot] ?? 0, wakesAt(player.world.now() + SOON))
}

const levelFor = (exp: number): number => {
  const rows: readonly FishLevelRow[] = eventTable(FISHING, 'Level').values
  return rows.filter((row) => row.exp <= exp).at(-1)?.id ?? 1
}

/** Draws a fish by the weights of the level. */
function draw(world: World, isSupreme: boolean, level: number): FishRow | undefined {
  const rows: readonly ProbRow[] = eventTable(FISHING, 'Prob').get(isSupreme ? 1 + SUPREME : 1).values
  const weight = (row: ProbRow) => row[`lv_${level}`] ?? 0
  let left = world.random() * rows.reduce((sum, row) => sum + weight(row), 0)
  const row = rows.find((one) => {
    left -= weight(one)
    return left < 0
  })
  return allFish().find(({ id }) => id === row?.cid)
}

/** The perfection of a fish: mostly in the middle, rarely near the top. */
const measure = ({ random }: World): number =>
  CLUMSY + Math.floor((PERFECT - CLUMSY + 1) * Math.min(0.9999, (random() + random() + random() ** 3) / 2.8))

/** The bites since the last haul, with the bait and the experience that they bring. */
class Haul {
  readonly bites: Bite[] = []
  private readonly spent = new Map<number, number>()
  private exp: number
  private readonly baits: readonly BaitRow[] = eventTable(FISHING, 'Bait').values

  constructor(private readonly player: Player) {
    this.exp = player.get(FISHING, Keys.Exp)
  }

  private bonusOf(slot: number): number {
    const code = this.player.get(FISHING, Keys.GroundPartner + slot)
    return partnerLevels(config(), partnerRow(code)?.quality ?? 0, this.player.state.partners[code]?.star ?? 0)
  }

  bite(slot: number): void {
    const { player } = this
    const left = (item: number) => player.count(item) - (this.spent.get(item) ?? 0)
    const bait = baitInUse(this.baits, player.get(FISHING, Keys.GroundBait + slot), left)
    const level = levelFor(this.exp) + this.bonusOf(slot) + (bait?.lv ?? 0)
    const fish = draw(player.world, player.get(FISHING, Keys.GroundArea + slot) === SUPREME, level)
    if (bait && fish) {
      this.exp += 2 * fish.quality + bait.exp
      this.bites.push({ slot, fish, perfect: measure(player.world) })
      if (bait !== this.baits[0]) {
        this.spent.set(bait.item, (this.spent.get(bait.item) ?? 0) + 1)
      }
    }
  }

  /** Saves the haul, and gives the kinds of fish of which the player now has a better one. */
  store(): number[] {
    const { player, bites, exp } = this
    const { best } = basketOf(player)
    const better = new Set<number>()
    for (const { fish, perfect } of bites) {
      if (perfect > (best[fish.id] ?? 0)) {
        best[fish.id] = perfect
        better.add(fish.id)
      }
    }
    countPoints(player)
    player.give([...this.spent].map(([item, count]) => [item, -count]))
    const level = levelFor(exp)
    keep(player, {
      [Keys.Exp]: exp,
      [Keys.Level]: level,
      ...progress(player, 'catch', bites.length),
      ...progress(player, 'rare', bites.filter(({ fish }) => fish.quality >= RARE).length),
      ...progress(player, 'level', level, true),
    })
    player.set(PASS, { [Yunying54Val.Keys.lv]: exp })
    return [...better]
  }
}

/** Hauls in all fish that have bitten until now, or until the contest ended. */
export function haulIn(player: Player, isWatching: boolean): void {
  const { world, state } = player
  const { cycle, next, unseen } = basketOf(player)
  const round = roundOf(world, state.nid, PLAN)
  const now = round.cycle === cycle ? Math.min(world.now(), round.end) : world.now()
  const isDue = (slot: number) => (next[slot] ?? now + 1) <= now && player.get(FISHING, Keys.Ground + slot) > 0
  if (!SLOTS.some(isDue)) {
    return
  }
  const haul = new Haul(player)
  for (const slot of SLOTS) {
    while (isDue(slot)) {
      haul.bite(slot)
      next[slot] = wakesAt((next[slot] ?? now) + LATER)
    }
  }
  const better = haul.store()
  for (const id of better) {
    player.push(Tell.fishingCreel, { id: FISHING, role_id: player.state.role_id, fish: caught(player, id) })
  }
  if (isWatching) {
    for (const { slot, fish } of haul.bites) {
      player.push(Tell.fishingCatch, { id: FISHING, key: player.get(FISHING, Keys.Ground + slot), value: fish.id })
    }
    return
  }
  unseen.better = [...new Set([...unseen.better, ...better])]
  for (const { fish } of haul.bites) {
    unseen.counts[fish.id] = (unseen.counts[fish.id] ?? 0) + 1
  }
}

/** Sends the catches that the player hasn't seen. */
export function tellUnseen(player: Player): void {
  const basket = basketOf(player)
  const { better, counts } = basket.unseen
  if (Object.keys(counts).length > 0) {
    player.push(Tell.fishingAway, {
      id: FISHING,
      record: better.map((key) => ({ key, value: basket.best[key] ?? 0 })),
      count: Object.entries(counts).flatMap(([fish, count]) =>
        Array.from({ length: count }, () => ({ key: Number(fish), value: 1 })),
      ),
    })
    basket.unseen = { better: [], counts: {} }
  }
}
