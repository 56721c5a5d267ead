import { StorageKey } from '../../app/StorageKey'
import { host, storage } from '../../framework'
import { MAKERS } from '../host/sharing'

/** stands for "no account stored" */
const NO_ACCOUNT = 'velmora'

/** The host's account, except where it lets the player choose one. */
export function accountId(hostId: string | null): string {
  const sdk = host()
  const stored = storage.get(StorageKey.LoginAccount, NO_ACCOUNT)
  const mayChoose = !!sdk?.customAccount && sdk.plat !== MAKERS && stored !== NO_ACCOUNT
  return hostId && !mayChoose ? String(hostId) : stored
}
