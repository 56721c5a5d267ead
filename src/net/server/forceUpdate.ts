import { GlobalVar } from '../../app/GlobalVar'

/** The versions that the update service, or a push, names. */
export interface VersionRecord {
  version?: number
  /** 1 offers the new client, 2 forces it */
  client_force?: number
  /** the same for the game tables */
  config_force?: number
}

export const UpdateFor = { client: 1, config: 2 } as const

export interface ForceUpdate {
  /** the player can't go on without the update */
  force: boolean
  update_for: number
}

const OFFER = 1
const FORCE = 2

export function mustUpdateClient({ version, client_force }: VersionRecord): boolean {
  return client_force === FORCE && GlobalVar.forceVersion < Number(version)
}

/** The verdict for a record that doesn't force a new client; `configVersion` is the chosen server's, when known. */
export function judgeVersions(record: VersionRecord, configVersion?: string): ForceUpdate | null {
  let level = 0
  let force = false
  if (record.client_force === OFFER && GlobalVar.forceVersion < Number(record.version)) {
    level = UpdateFor.client
  }
  if (configVersion && String(configVersion) !== String(GlobalVar.cfgVersion)) {
    if (level === 0 && record.config_force === OFFER) {
      level = UpdateFor.config
    }
    if (record.config_force === FORCE) {
      force = true
      level = UpdateFor.config
    }
  }
  return level ? { force, update_for: level } : null
}
