import { BaseModel } from '../app/BaseModel'
import { GlobalVar } from '../app/GlobalVar'
import { log } from '../framework/log'

export interface ServerEntry {
  id: number
  number: number
  exchange_gcid: number | string
  /** node that the player logs in on */
  getLoginServerNid(): number
}

export interface ForceUpdate {
  force: boolean
  update_for?: unknown
}

export class ServerModel extends BaseModel {
  declare static readonly ins: ServerModel

  server: ServerEntry = { id: 0, number: 0, exchange_gcid: '', getLoginServerNid: () => this.server.id }
  pathInfo = { battleServiceUrl: '' }
  /** chosen from the servers played before */
  is_history = false
  serverList: number[] = []
  /** how many times the server was merged */
  flyCnt = 0
  open_days = 0
  dlc = 0
  next_dlc = 0
  private forceUpdate: ForceUpdate | null = null

  get isFly(): boolean {
    return this.flyCnt > 0
  }

  setServerInfo(info: { open_days?: number; is_combine?: number }): void {
    this.open_days = info.open_days ?? 0
    this.flyCnt = info.is_combine ?? 0
  }

  showServerVersion(versions: unknown): void {
    log.net.info('versions', GlobalVar.clientVersion, GlobalVar.cfgVersion, versions)
  }

  /** Whether this client is too old; without a record there is nobody to ask yet. */
  async checkClientForceUpdate(record?: unknown): Promise<ForceUpdate | null> {
    const latest = record as { version?: number } | undefined
    return latest ? { force: (latest.version ?? 0) > GlobalVar.forceVersion } : null
  }

  setForceUpdateData(result: ForceUpdate | null): void {
    this.forceUpdate = result
  }

  getForceUpdateData(): ForceUpdate | null {
    return this.forceUpdate
  }
}
