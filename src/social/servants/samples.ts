/*
 * Supplies example data for opening the servant windows without a real fight or server answer. The
 * records are made from the friends in `FriendModel`, so their content depends on that list.
 */
import { fought } from '../../battle_view/samples'
import { RoleInfoVO } from '../../role/RoleInfoVO'
import type { Samples } from '../../samples'
import { FriendModel } from '../FriendModel'
import type { FriendInfo } from '../friends/FriendInfoVO'
import { Success } from './servantFights'

/** Friends, as records of servants. */
function recordOf(at: number) {
  // Without a friend at this position the record still has `role_id` 0 and `passage` 0. The cast
  // to `never` switches off type checks, so renamed fields must be followed by hand.
  const { uid = 0, explore = 0, ...info } = (FriendModel.ins.getData('friendList')[at]?.getMeta() ?? {}) as FriendInfo
  return { ...info, role_id: Number(uid), passage: explore, slave_award: '38600', get_slave_award: '0' } as never
}

/** Gives the player an overlord. */
function serve(): undefined[] {
  // Empty slots are dropped, while the present servants are kept. This changes the shared model,
  // so the overlord remains after the sample.
  const servants = FriendModel.ins.getData('SlaveList').flatMap((one) => (one ? [one.getMeta()] : []))
  FriendModel.ins.setSlaveAndBZ({ role_info: servants, ba_info: recordOf(0) })
  return [undefined]
}

const FIGHT = '108'
function caught(type: number, awards: readonly { key: number; value: number }[]) {
  fought(1, FIGHT)
  return { fightType: FIGHT, awards, extData: { res: { type, name: '沧海一粟' } } }
}

/** The server's answer about a player, who serves a friend. */
function told(at: number) {
  const { name = '', passage = 0, refining_id = 0, ...info } = recordOf(at) as { [field: string]: never }
  const formation = { lead: undefined, stance: [], couple_stance: [], beauty_stance: [], matrix_stance: [] }
  return { ...info, role_name: name, passage, refining: refining_id, master: recordOf(0), formation } as never
}

/**
 * Each function returns a list with one entry per example; `FriendCatchWin` gets both forms of
 * data that it accepts.
 */
export const samples: Samples = {
  FriendInteractWin: () =>
    FriendModel.ins
      .getData('SlaveList')
      .flatMap((one) => one ?? [])
      .slice(0, 1),
  FriendCatchWin: () => [new RoleInfoVO(recordOf(1)), told(2)],
  FriendHelpWin: () => [told(3)],
  FriendResistWin: serve,
  FriendRevengeWin: () => [{ id: 1, info: new RoleInfoVO(recordOf(3)) }],
  FriendCatchSuccWin: () => [
    caught(Success.caught, []),
    caught(Success.rescued, [
      { key: 20001003, value: 3000 },
      { key: 20110001, value: 10 },
    ]),
  ],
}
