// The web services: server list, notices, switches, version check, payments.

import { configVersion } from './config'
import { midnightOf } from './days'
import { faceOf } from './faces'
import { serverOfGuild } from './handlers/guild/records'
import type { Player } from './Player'
import type { WebRequest, WebService } from './part'
import { newest, type ServerEntry } from './servers'
import type { World } from './World'

const OPEN = 2

/** date and time in this machine's time zone, as in 2026-01-31 08:00:00 */
const dateText = (seconds: number): string => new Date(seconds * 1000).toLocaleString('sv-SE')

function roleText(role: Player): object {
  const { role_name, power, head, head_frame } = faceOf(role)
  return { role_name, power, head, head_frame }
}

/** A server has maintenance only in the hours that its notice names. */
function statusOf(world: World, { status, notice }: ServerEntry): number {
  const [, time = ''] = dateText(world.now()).split(' ')
  return notice && !(notice.start_at <= time && time < notice.end_at) ? OPEN : status
}

/** Returns a server's row for the lists. */
function entry(world: World, server: ServerEntry, uid: string): object {
  const { open_days: _, ...shown } = server
  const own = world.roleOf(uid, server.id)
  return {
    ...shown,
    status: statusOf(world, server),
    server_id: 1,
    create_time: dateText(midnightOf(world.today() - world.openDays(server) + 1)),
    config_v: configVersion,
    is_history: own ? 1 : 0,
    ...(own && { user: roleText(own) }),
  }
}

/** Adds the address of the game server: the host under which the client has reached the world. */
function fullEntry(world: World, server: ServerEntry, uid: string, host: string): object {
  const { hostname, port } = new URL(`http://${host}`)
  return { ...entry(world, server, uid), domain: hostname, game_ip: hostname, game_port: Number(port || 80) }
}

function lastServer(world: World, uid: string): ServerEntry {
  const played = [...world.players.values()]
    .filter(({ state }) => state.uid === uid)
    .sort((a, b) => b.state.seen - a.state.seen)[0]?.state.nid
  const id = world.chosen.get(uid) ?? played
  return world.servers.find((server) => server.id === id) ?? newest
}

const list = (world: World, uid: string, servers: readonly ServerEntry[]): object => ({
  server_id: 1,
  list: servers.map((server) => entry(world, server, uid)),
})

const uidOf = ({ query }: WebRequest): string => query.get('uid') ?? ''
const numberOf = ({ query }: WebRequest, name: string): number => Number(query.get(name))

const history: WebService = (world, request) => entry(world, lastServer(world, uidOf(request)), uidOf(request))
const index: WebService = (world, request) => list(world, uidOf(request), world.servers)

const NOTICES = [
  {
    sort: 1,
    auto_open: 1,
    title: '灵兽仙途 开山公告',
    content: '诸位道友，昆仑山门已开。<br/>入门即赠<color=#be503f>灵玉五百</color>，愿诸君早证大道。',
  },
  { sort: 2, auto_open: 0, title: '健康游戏', content: '适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。' },
]

export const services: { readonly [path: string]: WebService } = {
  'sd/his': history,
  'sd/his_t': history,
  'sd/index': index,
  'sd/index_t': index,
  'sd/histories': (world, request) => {
    const uid = uidOf(request)
    return list(
      world,
      uid,
      world.servers.filter((server) => world.roleOf(uid, server.id)),
    )
  },
  'sd/info': (world, request) => {
    const asked = world.servers.find(({ id }) => id === numberOf(request, 'id'))
    // a request with `nid` asks for the newest server
    const server = request.query.has('nid') ? newest : asked
    return server && fullEntry(world, server, uidOf(request), request.host)
  },
  'sd/setHis': (world, request) => {
    world.chosen.set(uidOf(request), numberOf(request, 'nid'))
    return {}
  },
  'sd/extend': () => ({
    is_open_privacy: 1,
    is_force_open_privacy: 1,
    is_open_directly: 0,
    is_open_health: 1,
    is_open_info: 0,
    jinquan_show: 0,
    is_jump_djq: 3,
  }),
  'sd/infogn': (world, request) => {
    const server = world.servers.find((one) => one.number === numberOf(request, 'number'))
    return { name: server?.name }
  },
  'player/info': (world, request) => {
    const id = numberOf(request, 'player_id')
    // ids of guilds have the same form
    const nid = world.players.get(id)?.state.nid ?? serverOfGuild(id)
    return { name: world.servers.find((one) => one.id === nid)?.name }
  },
  'notice/index': () => NOTICES,
  'help/switch': () => ({ kf: 1, ysl: 1 }),
  // a page that was open during an update would fight by the old tables, and its fights would be refused
  'fv/get': () => ({ version: 2, client_force: 0, config_force: 2 }),
  'api/v1/log': () => ({}),
  'sta/ad/upload': () => ({}),
}

/** undefined if there is no such service */
export function answerService(world: World, request: WebRequest): unknown {
  const tables = [services, ...world.parts.map((part) => part.services ?? {})]
  const own = tables.find((table) => Object.hasOwn(table, request.path))?.[request.path]
  if (own) {
    return own(world, request)
  }
  const folder = `${request.path.split('/')[0]}/`
  return tables.find((table) => Object.hasOwn(table, folder))?.[folder]?.(world, request)
}
