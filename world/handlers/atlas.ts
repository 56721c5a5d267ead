import { Ask, Tell } from '../../proto'
import { SystemType } from '../../src/app/items/GameEnum'
import { ResAwardType } from '../../src/items/gain/award'
import { cfg } from '../config'
import { type Player, Tip } from '../Player'
import { part } from '../part'

interface Entry {
  lv: number
  max_lv: number
}

declare module '../Player' {
  interface State {
    atlas: { lv: number; count: number; entries: { [code: number]: Entry } }
  }
}

/** types of artifacts and relics: the level of their entries begins at 1, with the first star */
const TREASURES: readonly number[] = [7, 9, 12, 13]

const atlas = () => cfg.get('Atlas')
const rowOf = (code: number) => atlas().get('Atlas').get(code)
const isTreasure = (code: number): boolean => TREASURES.includes(rowOf(code)?.type ?? 0)
/** the level of an entry that isn't activated yet */
const floorOf = (code: number): number => (isTreasure(code) ? 0 : -1)

/** Returns the star of each thing that the player holds now. An entry can rise to this star. */
function collected(player: Player): Map<number, number> {
  const { hero, partners, companions, gear } = player.facts
  const stars = new Map<number, number>()
  const see = ({ code = 0, star = 0 }: { code?: number; star?: number }) =>
    stars.set(code, Math.max(star, stars.get(code) ?? 0))
  for (const partner of Object.values(partners)) {
    see(partner)
    see(partner.artifact ?? {})
    see(partner.relic ?? {})
  }
  see(hero.artifact ?? {})
  for (const things of [
    companions[SystemType.Beauty],
    companions[SystemType.Fairy],
    companions[SystemType.Matrix],
    gear[SystemType.Treasured],
    gear[SystemType.Relic],
  ]) {
    Object.values(things).forEach(see)
  }
  return stars
}

function push(player: Player, code: number): void {
  const { lv, count, entries } = player.state.atlas
  player.push(Tell.atlasEntry, { lv, count, entry: { code, ...(entries[code] as Entry) } })
}

/** Adds or raises entries for things that the player got or improved since the last call. */
function follow(player: Player): void {
  for (const [code, star] of collected(player)) {
    const known = player.facts.atlas.entries[code]
    const row = rowOf(code)
    const most = isTreasure(code) ? Math.max(star, 1) : star
    // the entry of an awakened form begins when the entry of the original form has its highest level
    const isListed = row && (known || !row.original)
    if (isListed && (known?.max_lv ?? floorOf(code)) < most) {
      player.state.atlas.entries[code] = { lv: known?.lv ?? floorOf(code), max_lv: most }
      push(player, code)
    }
  }
}

/** Activates an entry, or raises it by a level; tells whether that was possible. */
function raise(player: Player, code: number): boolean {
  const entry = player.state.atlas.entries[code]
  const row = rowOf(code)
  if (!entry || !row || entry.lv >= entry.max_lv) {
    return false
  }
  entry.lv = Math.max(entry.lv, floorOf(code)) + 1
  player.state.atlas.count += row.dot ?? 1
  return true
}

/** Returns the highest level of a form's entry, also when the player now holds a later form. */
function highest(held: ReadonlyMap<number, number>, code: number, limits: readonly number[]): number | undefined {
  const next = atlas().get('Atlas').getByMap({ original: code })[0]
  const [limit, ...later] = limits
  return held.get(code) ?? (next && highest(held, next.id, later) !== undefined ? (limit ?? 0) - 1 : undefined)
}

/** Replaces the entry of a form by that of the next form, if the player holds the next form; tells whether it did. */
function awaken(player: Player, first: number): boolean {
  const { atlas: own } = player.state
  const rows = atlas().get('Atlas')
  const { awake_limit, relic_awake_limit } = cfg.get('Equip').get('Config')
  const limits: readonly number[] =
    rowOf(first)?.type === 7 || rowOf(first)?.type === 9 ? awake_limit : relic_awake_limit
  let [code, form] = [first, 0]
  let next = rows.getByMap({ original: code })[0]
  for (; next && own.entries[next.id]; next = rows.getByMap({ original: code })[0]) {
    code = next.id
    form++
  }
  const limit = limits[form]
  const star = next && highest(collected(player), next.id, limits.slice(form + 1))
  if (!next || star === undefined || limit === undefined || (own.entries[code]?.lv ?? 0) < limit - 1) {
    return false
  }
  own.entries[next.id] = { lv: limit, max_lv: Math.max(star, limit) }
  own.count += rowOf(code)?.dot ?? 1
  push(player, next.id)
  return true
}

/** Raises all entries by a level, or to their next form; gives the codes of those that changed. */
function raiseAll(player: Player): number[] {
  const codes = Object.keys(player.state.atlas.entries).map(Number)
  return codes.filter((code) => raise(player, code) || (!rowOf(code)?.original && awaken(player, code)))
}

const thresholdOf = (level: number): number => atlas().get('AtlasAward').get(level)?.dot ?? 0

/** The handbook. */
export const handbook = part({
  name: 'atlas',
  begin(player) {
    player.state.atlas = { lv: 0, count: 0, entries: {} }
    follow(player)
  },
  login(player) {
    const { lv, count, entries } = player.state.atlas
    const list = Object.entries(entries).map(([code, entry]) => ({ code: Number(code), ...entry }))
    player.push(Tell.atlas, { lv, count, list })
  },
  changed: follow,
  requests: {
    [Ask.levelAtlas](player: Player) {
      const own = player.state.atlas
      const next = atlas()
        .get('AtlasAward')
        .get(own.lv + 1)
      const points = own.count + thresholdOf(own.lv)
      if (!next || points < next.dot) {
        player.refuse(Tip.fewAtlasPoints)
      }
      own.lv = next.id
      own.count = points - next.dot
      player.award(ResAwardType.CommonTips, next.award ?? [])
      handbook.login?.(player)
    },
    [Ask.claimAtlasEntry](player, { code }) {
      if (!raise(player, code)) {
        player.refuse(Tip.unknownRequest)
      }
      push(player, code)
    },
    [Ask.raiseAtlasQuality](player, { code }) {
      if (!awaken(player, code)) {
        player.refuse(Tip.unknownRequest)
      }
    },
    [Ask.claimAtlas](player) {
      const raised = new Set<number>()
      for (let some = raiseAll(player); some.length > 0; some = raiseAll(player)) {
        for (const code of some) {
          raised.add(code)
        }
      }
      if (raised.size === 0) {
        player.refuse(Tip.atlasIsDone)
      }
      for (const code of raised) {
        push(player, code)
      }
    },
  },
})
