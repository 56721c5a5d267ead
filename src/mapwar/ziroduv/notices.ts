// The setting for the host's messages about sign-up and battle to an absent player.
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

/** Switches the messages on when the player opens the war for the first time. */
export function hearOfWarOnce(): void {
  if (!storage.get(StorageKey.TdhwBaoMing)) {
    storage.set(StorageKey.TdhwBaoMing, 1)
    hearOfWar(true)
  }
}
