/*
 * Picks sample view data for FriendDetailsView: the first friend and the first banned player, or
 * id 0 from an empty list.
 */
import type { Samples } from '../../samples'
import { FriendModel } from '../FriendModel'

const idAt = (list: 'friendList' | 'blackList') => FriendModel.ins.getData(list)[0]?.getMeta('uid') ?? 0

export const samples: Samples = {
  FriendDetailsView: () => (['friendList', 'blackList'] as const).map((list) => ({ role_id: idAt(list) })),
}
