import type { ItemPair } from '../../src/app/cfg/rows'
import { cfg } from '../config'
import { type Player, Tip, wholeCount } from '../Player'
import { part } from '../part'
import { pushHero } from './role'

const role = () => cfg.get('Role')
const TRIBULATION = 1

/** What developers raise: field of the hero -> its table, and the field for the breakthroughs on the way. */
const LADDERS: { readonly [field: string]: { table: 'Practice' | 'Refining'; breaks: string } | undefined } = {
  level: { table: 'Practice', breaks: 'break_level' },
  refining_level: { table: 'Refining', breaks: 'refining_break_level' },
}

/** The row after the one that the hero stands on; there is none at the top. */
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
}

/** Only a hero who can't gain a level any more breaks through. */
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

/** A row without a price begins a new stage; after one of its kind a tribulation guards it. */
function realmBreak(player: Player, type: number): void {
  const { hero } = player.state
  const rows = role().get('Refining')
  const next = nextOf(player, rows, hero.refining_level)
  const needsTribulation = !rows.get(hero.refining_level ?? 0)?.deplete
  if (next.deplete || (needsTribulation && type !== TRIBULATION)) {
    player.refuse(Tip.unknownRequest)
  }
  const stage = nextOf(player, role().get('RefiningBreak'), hero.refining_break_level)
  player.pay(stage.break_cost ?? [])
  hero.refining_level = next.id
  hero.refining_break_level = stage.id
}

/** How the hero rises: levels, breaks, the realm, occupation and office. */
export const heroGrowth = part({
  name: 'heroGrowth',
  requests: {
    11701(player, { count }) {
      const most = Math.max(...role().get('Config').upgrade_number)
      for (let left = Math.min(wholeCount(player, count), most); left > 0; left--) {
        gainLevel(player)
      }
      pushHero(player)
    },
    11702(player) {
      player.pay(breakThrough(player))
      pushHero(player)
    },
    11708(player, { count }) {
      for (let left = Math.min(wholeCount(player, count), 100); left > 0; left--) {
        realmStep(player)
      }
      pushHero(player)
    },
    11709(player, { type }) {
      realmBreak(player, type)
      pushHero(player)
    },
    11710(player, { id }) {
      const { hero } = player.state
      const { unlock = 0 } = role().get('Occupation').get(id) ?? player.refuse(Tip.unknownRequest)
      if (unlock > (hero.refining_level ?? 0)) {
        player.refuse(Tip.unknownRequest)
      }
      hero.code = id
      pushHero(player)
    },
    11720(player) {
      const { hero } = player.state
      const next = nextOf(player, role().get('Job'), hero.job)
      player.pay(next.cost ?? [])
      hero.job = next.id
      pushHero(player)
    },
  },
  texts: {
    /** "userlead level 60", or refining_level; what he has to break through for it is done */
    userlead(player, [field = '', value]) {
      const { table, breaks } = LADDERS[field] ?? player.refuse(Tip.unknownRequest)
      const rows = role().get(table)
      const row = rows.get(Math.min(Number(value), rows.getLast()?.id ?? 0)) ?? player.refuse(Tip.unknownRequest)
      Object.assign(player.state.hero, { [field]: row.id, [breaks]: row.breakthrough ?? 0 })
      pushHero(player)
    },
  },
})
