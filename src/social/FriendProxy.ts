import { SpiritTreasureRequests } from './spirit_treasures/SpiritTreasureRequests'

/** One proxy for friends, servants and treasures, as there is one model for them. */
export class FriendProxy extends SpiritTreasureRequests {}
