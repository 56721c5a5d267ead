import type { SystemOpenRow } from '../src/app/cfg/rows'
import { Foretold, isBehind, isPast, placesOf } from '../src/app/items/behind'
import { ExploreVal } from '../src/home/ExploreVal'
import { isOfCast } from './cast/people'
import { cfg } from './config'
import { ModuleId } from './modules'
import type { Player } from './Player'
import type { World } from './World'

const EXPLORE = ModuleId.ExploreModel
const FORETELL = ModuleId.ForetellModel
const ROLE = ModuleId.RoleModel
const VIP = 101
const TOWER = ModuleId.TrialTowerModel

export const vipOf = (player: Player): number => player.get(ROLE, VIP)
/** The value of a privilege of the hero's office. */
export const privilegeOf = ({ facts }: Player, privilege: number): number =>
  cfg
    .get('Role')
    .get('Job')
    .get(facts.hero.job ?? 0)?.privilege?.[privilege] ?? 0
/** The stage that the player fights on; he has won the one before it. */
export const stageOf = (player: Player): number => player.get(EXPLORE, ExploreVal.Keys.guanka)

const serverOf = ({ world, facts }: Player) => world.servers.find(({ id }) => id === facts.nid)

/** Days for which the player's server has been open, today included. */
export function openDaysOf(player: Player): number {
  const server = serverOf(player)
  return server ? player.world.openDays(server) : 1
}

/** The day on which the player's server is merged with others; infinite if no merger is announced. */
export function mergeDayOf(player: Player): number {
  const { merges_in = Number.POSITIVE_INFINITY } = serverOf(player) ?? {}
  return player.world.today() - player.world.age() + merges_in
}

/** How many times the player's server has been merged; his client is told the same. */
export const mergesOf = (player: Player): number => Number(mergeDayOf(player) <= player.world.today())

/** Whether the player has had an icon, a system or chips of a companion since before its opening was postponed. */
export const keeps = (player: Player, id: number | string): boolean =>
  player.get(FORETELL, Foretold.kept + Number.parseInt(String(id), 10)) === 1
const isVisiting = (player: Player): boolean => player.get(EXPLORE, ExploreVal.Keys.isVisit) === 1
/** Whether something that opens at a stage is open to the player. */
export const hasCome = (player: Player, stage: number | undefined, id: number): boolean =>
  isPast(stage, stageOf(player), isVisiting(player)) || keeps(player, id)

const partnersOf = ({ facts }: Player) => Object.values(facts.partners)
/** The stars of the partner who is closest to becoming a sage. */
function sageStarOf(player: Player): number {
  const [quality] = cfg.get('Partner').get('Config').sage_quality
  const rows = cfg.get('Partner').get('Partner')
  const able = partnersOf(player).filter(({ code }) => (rows.get(code)?.quality ?? 0) >= quality)
  return Math.max(0, ...able.map(({ star }) => star))
}

type Level = 'open_vip' | 'open_lv' | 'open_realm' | 'open_tower' | 'open_star' | 'open_sage'

/** condition for a system -> the player's progress */
const LEVELS: { readonly [Field in Level]: (player: Player) => number } = {
  open_vip: vipOf,
  open_lv: ({ facts }) => facts.hero.level ?? 1,
  open_realm: ({ facts }) => facts.hero.refining_level ?? 0,
  open_tower: (player) => player.get(TOWER, 1),
  open_star: sageStarOf,
  open_sage: (player) => Math.max(0, ...partnersOf(player).map(({ refining }) => refining)),
}
const FIELDS = Object.keys(LEVELS) as Level[]

function isInTime(player: Player, { open_day }: SystemOpenRow): boolean {
  const [from = 0, to = 0] = open_day ?? []
  const days = openDaysOf(player)
  return from <= days && (!to || days <= to)
}

/** Whether a system is open to the player, as his client shows it. */
export function isOpen(player: Player, system: number | string): boolean {
  const row = cfg.get('Systemopen').get('SystemOpen').get(String(system))
  return (
    !row ||
    (isInTime(player, row) &&
      (isBehind(row, stageOf(player), isVisiting(player)) || keeps(player, system)) &&
      FIELDS.every((field) => !row[field] || LEVELS[field](player) >= row[field]))
  )
}

/** Whether the system that needs a thing is open to the player: until then the thing isn't for sale. */
export function isOfUse(player: Player, code: number): boolean {
  const { system, jump_link = '' } = cfg.get('Prop').get('Prop').get(code) ?? {}
  const places = placesOf(system ?? jump_link)
  // eggs and chips can bring a partner before his stage does
  const hasPartner = player.facts.partners[Number.parseInt(places[0] ?? '', 10)] !== undefined
  return hasPartner || keeps(player, code) || places.every((place) => isOpen(player, place))
}

/** Whether the home page shows the player an icon for one of these pages; an event may stand under its hub's icon. */
export function hasIcon(player: Player, ...pages: readonly number[]): boolean {
  const icons = cfg.get('Systemopen').get('Icon').values
  const icon = pages.map((page) => icons.find(({ open }) => open === page)).find(Boolean)
  return !icon || (hasCome(player, icon.after_stage, icon.id) && isOpen(player, icon.open))
}

/** Whether any player of these servers, online or not, has opened this system: only then does a contest begin there. */
export function isOpenOn(world: World, servers: readonly number[], system: number | string): boolean {
  return [...world.players.values()].some(
    (role) => servers.includes(role.facts.nid) && !isOfCast(role) && isOpen(role, system),
  )
}
