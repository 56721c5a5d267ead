import { SpiritTreasureRequests } from './spirit_treasures/SpiritTreasureRequests'

/** All that players have with each other goes through one proxy, as it is kept in one model. */
export class FriendProxy extends SpiritTreasureRequests {}
