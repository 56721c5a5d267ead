import { StorageKey } from '../../app/StorageKey'
import { host, storage, tabStorage } from '../../framework'
import { MAKERS } from '../host/sharing'

/** stands for "no account stored" */
const NO_ACCOUNT = 'velmora'

/** Two tabs may play with two accounts: each goes on with its own, and a new one with the last. */
export function rememberAccount(uid: string): void {
  storage.set(StorageKey.LoginAccount, uid)
  tabStorage.set(StorageKey.LoginAccount, uid)
}

/** The host's account, except where it lets the player choose one. */
export function accountId(hostId: string | null): string {
  const sdk = host()
  const stored = tabStorage.get(StorageKey.LoginAccount, storage.get(StorageKey.LoginAccount, NO_ACCOUNT))
  const mayChoose = !!sdk?.customAccount && sdk.plat !== MAKERS && stored !== NO_ACCOUNT
  return hostId && !mayChoose ? String(hostId) : stored
}
