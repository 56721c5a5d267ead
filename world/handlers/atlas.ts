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

const NOT_ACTIVATED = -1
const AWARD = 0

const atlas = () => cfg.get('Atlas')

/** Everything that the player holds now, with its star: as far as its entry can rise. */
function collected(player: Player): Map<number, number> {
  const { partners, companions, gear } = player.state
  const stars = new Map<number, number>()
  const see = ({ code = 0, star = 0 }: { code?: number; star?: number }) =>
    stars.set(code, Math.max(star, stars.get(code) ?? 0))
  for (const partner of Object.values(partners)) {
    see(partner)
    see(partner.artifact ?? {})
    see(partner.relic ?? {})
  }
  for (const things of [companions[121], companions[122], companions[123], gear[320], gear[360]]) {
    Object.values(things).forEach(see)
  }
  return stars
}

function push(player: Player, code: number): void {
  const { lv, count, entries } = player.state.atlas
  player.push(31402, { lv, count, entry: { code, ...(entries[code] as Entry) } })
}

/** Entries for what has come or grown since the last look. */
function follow(player: Player): void {
  const { entries } = player.state.atlas
  for (const [code, star] of collected(player)) {
    const known = entries[code]
    if (atlas().get('Atlas').has(code) && (known?.max_lv ?? NOT_ACTIVATED) < star) {
      entries[code] = { lv: known?.lv ?? NOT_ACTIVATED, max_lv: star }
      push(player, code)
    }
  }
}

/** Activates an entry, or raises it by a level; tells whether that was possible. */
function raise(player: Player, code: number): boolean {
  const entry = player.state.atlas.entries[code]
  const row = atlas().get('Atlas').get(code)
  if (!entry || !row || entry.lv >= entry.max_lv) {
    return false
  }
  entry.lv++
  player.state.atlas.count += row.dot ?? 1
  return true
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
    player.push(31401, { lv, count, list })
  },
  second: follow,
  requests: {
    11401(player: Player) {
      const own = player.state.atlas
      const next = atlas()
        .get('AtlasAward')
        .get(own.lv + 1)
      const points = own.count + thresholdOf(own.lv)
      if (!next || points < next.dot) {
        player.refuse(900309)
      }
      own.lv = next.id
      own.count = points - next.dot
      player.award(AWARD, next.award ?? [])
      handbook.login?.(player)
    },
    11402(player, { code }) {
      if (!raise(player, code)) {
        player.refuse(Tip.unknownRequest)
      }
      push(player, code)
    },
    11404(player) {
      const raised = Object.keys(player.state.atlas.entries)
        .map(Number)
        .filter((code) => {
          let isRaised = false
          while (raise(player, code)) {
            isRaised = true
          }
          return isRaised
        })
      if (raised.length === 0) {
        player.refuse(900438)
      }
      for (const code of raised) {
        push(player, code)
      }
    },
  },
})
