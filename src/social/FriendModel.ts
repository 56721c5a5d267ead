import { SpiritTreasureStore } from './spirit_treasures/SpiritTreasureStore'

/** Players among each other, as the server knows them under one module: friends, who serves whom, and treasures. */
export class FriendModel extends SpiritTreasureStore {
  declare static readonly ins: FriendModel
}
