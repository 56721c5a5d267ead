import { localized } from '../../app/items/texts'
import { ServerInfo, type ServerRecord, type ServerUser } from './ServerInfo'

export interface ServerListAnswer {
  exchange_gcid?: number | string
  server_id?: number | string
  list?: ServerRecord[]
}

/** Values for entries of a list whose answer lacks them. */
export interface ListDefaults {
  exchange_gcid?: number | string
  server_code: number | string
}

/** A list of servers, with the account's role on each. */
export class ServerListData {
  exchange_gcid?: number | string
  server_code: number | string = ''
  list: ServerInfo[] = []
  private users = new Map<number, ServerUser>()

  setData(answer: ServerListAnswer, defaults: ListDefaults): this {
    this.exchange_gcid = answer.exchange_gcid ?? defaults.exchange_gcid
    this.server_code = answer.server_id ?? defaults.server_code
    const shared = { server_id: answer.server_id, exchange_gcid: answer.exchange_gcid }
    this.list = (answer.list ?? []).map((record) => new ServerInfo({ ...record, ...shared }))
    this.users = new Map(this.list.flatMap(({ id, user }) => (user ? [[id, user] as const] : [])))
    return this
  }

  /** The account's role on this server. */
  getUser(id: number): ServerUser | undefined {
    return this.users.get(id)
  }

  /** Newest servers first. */
  listSort(): ServerInfo[] {
    return this.list.sort((one, other) => other.id - one.id)
  }
}

export interface ServerGroup {
  group_name: string
  listData: ServerListData
  /** the list may reuse its cells; false where they change their height */
  useVirtual: boolean
}

const named = (group_name: string, listData: ServerListData, useVirtual: boolean): ServerGroup => ({
  group_name,
  listData,
  useVirtual,
})

/** The tabs of the server choice: servers with roles, recommended ones, then the groups by name. */
export function groupServers(
  histories: ServerListData,
  servers: ServerListData,
  defaults: ListDefaults,
): ServerGroup[] {
  const emptyList = (): ServerListData => new ServerListData().setData({}, defaults)
  const recommended = emptyList()
  recommended.list = servers.list.filter((server) => server.is_recommend === 1)

  const groups = new Map<string, { flyNum: number; listData: ServerListData }>()
  for (const server of [...histories.list.filter(({ fly_num }) => fly_num), ...servers.list]) {
    const name = server.g_name ?? ''
    const group = groups.get(name) ?? { flyNum: server.fly_num ?? 0, listData: emptyList() }
    groups.set(name, group)
    group.listData.list.push(server)
  }
  const ordered = [...groups].sort(([, one], [, other]) => other.flyNum - one.flyNum)
  for (const [, { listData }] of ordered) {
    listData.listSort()
  }
  return [
    named(localized('login.ownRoles'), histories, false),
    named(localized('login.recommended'), recommended, true),
    ...ordered.map(([name, { flyNum, listData }]) => named(name, listData, flyNum === 0)),
  ]
}
