import { Ask } from '../../proto'
import type { ItemPair } from '../../src/app/cfg/rows'
import { cfg } from '../config'
import { achieve } from '../measures'
import { ModuleId } from '../modules'
import { type Player, Tip, wholeCount } from '../Player'
import { part } from '../part'
import { pushHero } from './role'

const role = () => cfg.get('Role')

/** module with the claimed awards of realms */
const REALM = ModuleId.RoleRealmModel

/** Fields of the hero that developers can set, each with its table and the field for its breaks. */
const LADDERS: { readonly [field: string]: { table: 'Practice' | 'Refining'; breaks: string } | undefined } = {
  level: { table: 'Practice', breaks: 'break_level' },
  refining_level: { table: 'Refining', breaks: 'refining_break_level' },
}

/** The row after the present one; refuses at the top. */
function nextOf<Row>(player: Player, rows: { get(key: number, offset: number): Row | null }, now = 0): Row {
  return rows.get(now, 1) ?? player.refuse(Tip.unknownRequest)
}

function gainLevel(player: Player): void {
  const { hero } = player.state
  const next = nextOf(player, role().get('Practice'), hero.level)
  if ((next.breakthrough ?? 0) > (hero.break_level ?? 0)) {
    player.refuse(Tip.unknownRequest)
  }
  player.pay(next.deplete ?? [])
  hero.level = next.id
  achieve(player, 'heroLevels')
}

/** Breaks the hero through; refuses while the hero can still gain a level. */
function breakThrough(player: Player): ItemPair[] {
  const { hero } = player.state
  const level = role()
    .get('Practice')
    .get(hero.level ?? 0, 1)
  const next = nextOf(player, role().get('PracticeBreak'), hero.break_level)
  if (level && (level.breakthrough ?? 0) < next.id) {
    player.refuse(Tip.unknownRequest)
  }
  hero.break_level = next.id
  return [...(next.break_cost ?? [])]
}

function realmStep(player: Player): void {
  const { hero } = player.state
  const next = nextOf(player, role().get('Refining'), hero.refining_level)
  player.pay(next.deplete ?? player.refuse(Tip.unknownRequest))
  hero.refining_level = next.id
}

/**
 * Takes the hero to the next realm; the row for this has no price. The server doesn't check whether the player has passed the
 * lightning, which only the client shows.
 */
function realmBreak(player: Player): void {
  const { hero } = player.state
  const next = nextOf(player, role().get('Refining'), hero.refining_level)
  if (next.deplete) {
    player.refuse(Tip.unknownRequest)
  }
  const stage = next.breakthrough ?? 0
  player.pay(role().get('RefiningBreak').get(stage)?.break_cost ?? [])
  hero.refining_level = next.id
  hero.refining_break_level = stage
}

/** The hero's growth: levels, breaks, realms, profession and job. */
export const heroGrowth = part({
  name: 'heroGrowth',
  requests: {
    [Ask.levelHero](player, { count }) {
      const most = Math.max(...role().get('Config').upgrade_number)
      for (let left = Math.min(wholeCount(player, count), most); left > 0; left--) {
        gainLevel(player)
      }
      pushHero(player)
    },
    [Ask.breakHero](player) {
      player.pay(breakThrough(player))
      pushHero(player)
    },
    [Ask.refineRealm](player, { count }) {
      for (let left = Math.min(wholeCount(player, count), 100); left > 0; left--) {
        realmStep(player)
      }
      pushHero(player)
    },
    [Ask.breakRealm](player) {
      realmBreak(player)
      pushHero(player)
    },
    [Ask.changeOccupation](player, { id }) {
      const { hero } = player.state
      const { unlock = 0 } = role().get('Occupation').get(id) ?? player.refuse(Tip.unknownRequest)
      const { breakthrough = 0 } =
        role()
          .get('Practice')
          .get(hero.level ?? 1) ?? {}
      // one of the two windows with this offer counts breaks, the other one refining levels
      if (unlock > Math.max(breakthrough, hero.refining_level ?? 0) || id === hero.code) {
        player.refuse(Tip.unknownRequest)
      }
      hero.code = id
      pushHero(player)
    },
    /** claims the award of a realm that the hero has entered */
    [Ask.claimRealmAward](player, { id }) {
      const { realm_id, rewards = [] } = role().get('Rewards').get(id) ?? player.refuse(Tip.unknownRequest)
      const stage = player.state.hero.refining_break_level ?? 0
      if (rewards.length === 0 || stage < realm_id || player.get(REALM, id) > 0) {
        player.refuse(Tip.unknownRequest)
      }
      player.set(REALM, { [id]: 1 })
      player.award(0, rewards)
    },
    [Ask.raiseOffice](player) {
      const { hero } = player.state
      const next = nextOf(player, role().get('Job'), hero.job)
      player.pay(next.cost ?? [])
      hero.job = next.id
      pushHero(player)
    },
  },
  texts: {
    /** "userlead level 60", or refining_level; also sets the breaks that the level needs */
    userlead(player, [field = '', value]) {
      const { table, breaks } = LADDERS[field] ?? player.refuse(Tip.unknownRequest)
      const rows = role().get(table)
      const row = rows.get(Math.min(Number(value), rows.getLast()?.id ?? 0)) ?? player.refuse(Tip.unknownRequest)
      Object.assign(player.state.hero, { [field]: row.id, [breaks]: row.breakthrough ?? 0 })
      pushHero(player)
    },
  },
})
