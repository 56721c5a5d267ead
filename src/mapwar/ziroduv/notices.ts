// Whether the host tells the player of sign-up and battle while he is away.
import { shared } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { storage } from '../../framework'
import { WxSubscribeType } from '../../social/notices/WxClubModel'

const ON = '1'

export const canHearOfWar = (): boolean => !!shared.SdkUtils?.subscribeEnable()

export const hearsOfWar = (): boolean => String(storage.get(StorageKey.TdhwBat)) === ON

export function hearOfWar(isOn: boolean): void {
  storage.set(StorageKey.TdhwBat, Number(isOn))
  shared.SdkUtils?.reqSubscribe([WxSubscribeType.TdhwBat, WxSubscribeType.TdhwBaoMing], isOn)
}

/** The first time that he goes there, he is told from then on. */
export function hearOfWarOnce(): void {
  if (!storage.get(StorageKey.TdhwBaoMing)) {
    storage.set(StorageKey.TdhwBaoMing, 1)
    hearOfWar(true)
  }
}
