import { SpiritTreasureStore } from './spirit_treasures/SpiritTreasureStore'

/** Relations between players, which the server keeps in one module: friends, servants and treasures. */
export class FriendModel extends SpiritTreasureStore {
  declare static readonly ins: FriendModel
}
