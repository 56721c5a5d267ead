import { log } from '../../framework/log'

export const eServerState = { NotOpen: 1, Full: 2, Godd: 3, Close: 4, Maintenance: 5 } as const

export const ServerStateConst: { readonly [state: number]: { readonly name: string; readonly color: string } } = {
  [eServerState.NotOpen]: { name: '未开服', color: '#ababab' },
  [eServerState.Full]: { name: '爆满', color: '#ff3e3e' },
  [eServerState.Godd]: { name: '通畅', color: '#9bf888' },
  [eServerState.Close]: { name: '关服', color: '#ff3e3e' },
  [eServerState.Maintenance]: { name: '维护', color: '#ababab' },
}

const NUMBERS = ['id', 'number', 'status', 'is_full', 'is_recommend', 'is_history', 'type', 'fly_num'] as const

/** Many services tell numbers as texts. */
export function withNumbers<Of extends object>(record: Of, names: readonly (keyof Of)[]): Of {
  const told = names.filter((name) => typeof record[name] === 'string' && record[name] !== '')
  return { ...record, ...Object.fromEntries(told.map((name) => [name, Number(record[name])])) }
}

/** `type` of a server into which others were merged */
const FLY_SERVER = 2

export interface ServerUser {
  role_name: string
  power: number | string
  head: number
  head_frame: number
}

/** A role on a merged server; its user name tells from which server it came. */
export interface FlyRole extends ServerUser {
  username: string
}

export interface ServerRecord {
  server_id?: number | string
  id?: number
  number?: number
  name?: string
  status?: number
  g_name?: string
  is_full?: number
  is_recommend?: number
  create_time?: string
  exchange_gcid?: number | string
  domain?: string
  game_ip?: string
  game_port?: number | string
  config_v?: string
  user?: ServerUser
  is_history?: number
  notice?: { start_at?: string; end_at?: string }
  type?: number
  fly_num?: number
  fly_user?: FlyRole[]
  fly_user_default?: string
}

/** A game server as the lists show it; its address is there once it was asked for. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: an entry has all fields of its record
export class ServerInfo {
  id = 0
  number = 0
  name = ''
  selectedFlyRole: FlyRole | null = null

  constructor(record: ServerRecord = {}) {
    this.setData(record)
    if (this.fly_user_default && !this.getFlyRoleByUserName(this.fly_user_default)) {
      this.fly_user_default = ''
    }
  }

  setData(record: ServerRecord): this {
    return Object.assign(this, withNumbers(record, NUMBERS))
  }

  isFlyServer(): boolean {
    return this.type === FLY_SERVER
  }

  /** Chooses a role of a merged server; without a name the one to preselect. */
  setSelectedFlyRole(username?: string): void {
    if (!this.isFlyServer()) {
      return
    }
    const [first] = this.fly_user ?? []
    if (!first) {
      log.business.error('无飞升角色信息')
      return
    }
    const role = this.getFlyRoleByUserName(username || this.fly_user_default || first.username)
    this.selectedFlyRole = role ?? this.selectedFlyRole
  }

  getLastFlyRole(): FlyRole | undefined {
    return this.selectedFlyRole ?? this.getFlyRoleByUserName(this.fly_user_default) ?? this.fly_user?.[0]
  }

  getFlyRoleByUserName(username?: string): FlyRole | undefined {
    return this.fly_user?.find((role) => role.username === username)
  }

  /** Node on which the player logs in: for a merged server that of the role's old server. */
  getLoginServerNid(): number {
    if (!this.isFlyServer()) {
      return this.id
    }
    if (!this.selectedFlyRole) {
      log.business.error('无飞升角色信息,nid异常!')
      return 0
    }
    return Number.parseInt(this.selectedFlyRole.username.split('_')[1] ?? '', 10) || 0
  }

  /** whether players may enter */
  get isOpen(): boolean {
    return this.status === eServerState.Full || this.status === eServerState.Godd
  }

  /** the picture that stands for the server's state */
  get stateImage(): string {
    if (!this.isOpen) {
      return 'server_state5'
    }
    if (this.is_recommend === 1) {
      return 'server_new'
    }
    return this.is_full === 1 ? 'server_state2' : 'server_state3'
  }
}

export interface ServerInfo extends ServerRecord {}
