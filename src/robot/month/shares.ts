// Measures a player's progress as shares of the whole game.
import { cfg } from '../../../world/config'
import { isOpen } from '../../../world/openings'
import type { Player } from '../../../world/Player'
import { climbedOf } from '../../../world/veteran'
import { UIConfigData } from '../../app/registry'
import { membersOf } from './gathering'
import { isThere, type Ladder, ladders } from './ladders'

export type Shares = { readonly [name: string]: number }

/** The ladders of one mode count as one. */
const modeOf = (ladder: string): string => ladder.split(' ')[0] ?? ''
export const WONDERLAND = 'wonderland'
export const modes = [...new Set(Object.keys(ladders).map(modeOf)), WONDERLAND]

function shareOf(player: Player, mode: string): number {
  const own = Object.entries(ladders).flatMap(([name, ladder]) => (modeOf(name) === mode ? ladder : []))
  const sum = (count: (ladder: Ladder) => number) => own.reduce((all, one) => all + count(one), 0)
  return sum(({ won }) => won(player)) / sum(({ floors }) => floors())
}

/** The player has won the floor above the one that he has entered. */
const depthOf = ({ facts }: Player): number =>
  Math.max(0, (facts.wonderlandBest ?? 0) - 1) / (cfg.get('Demon').get('Maze').keys.length - 1)

/** Returns the share of floors won in each mode that is open to the player. */
export function floorsOf(player: Player): Shares {
  const open = new Set(
    Object.entries(ladders).flatMap(([name, { view }]) => (isThere(player, view) ? modeOf(name) : [])),
  )
  return Object.fromEntries([
    ...[...open].map((mode) => [mode, shareOf(player, mode)]),
    ...(isThere(player, 'WonderLandPage') ? [[WONDERLAND, depthOf(player)]] : []),
  ])
}

/** Numbers of things that fight with a line-up; all other things count for ever. */
const PLACES: { readonly [kind: string]: () => number } = {
  hero: () => 1,
  partner: () => 5,
  piece: () => 20,
  artifact: () => 5,
  relic: () => 5,
  power: () => 5,
  fairy: () => 3,
  matrix: () => 3,
  precious: () => cfg.get('Precious').get('Precious').values.length,
}
/** values that follow from levels, and values that can't be raised any more */
const FOLLOWS = /break_level|essence|job|artifact level/

/** Returns the share of each ladder of growth that is done: for the line-up, and for the best of its companions. */
export function growthOf(player: Player): Shares {
  const { hero, partners, companions } = player.copyState()
  const members = Object.fromEntries(
    membersOf(player).flatMap((code) => (partners[code] ? [[code, partners[code]]] : [])),
  )
  const shares = new Map<string, number[]>()
  for (const { ladder, at, top } of climbedOf({ hero, partners: members, companions })) {
    shares.set(ladder, [...(shares.get(ladder) ?? []), at / top])
  }
  const wanted = [...shares].filter(([ladder]) => !FOLLOWS.test(ladder))
  return Object.fromEntries(
    wanted.map(([ladder, all]) => {
      const places = PLACES[modeOf(ladder)]?.() ?? all.length
      const best = all.sort((a, b) => b - a).slice(0, places)
      return [ladder, best.reduce((sum, share) => sum + share, 0) / places]
    }),
  )
}

const nameOf = (id: string): string => {
  const [uiid, tab] = id.split('#')
  const { name = uiid } = Object.values(UIConfigData).find((row) => String(row.uiid) === uiid) ?? {}
  return tab ? `${name}#${tab}` : `${name}`
}

/** Returns the open pages and tabs, and the number of all. */
export function pagesOf(player: Player): { readonly open: readonly string[]; readonly of: number } {
  const rows = cfg.get('Systemopen').get('SystemOpen').values
  return { open: rows.flatMap(({ id }) => (isOpen(player, id) ? nameOf(String(id)) : [])), of: rows.length }
}
