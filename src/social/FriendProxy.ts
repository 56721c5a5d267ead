import { ServantRequests } from './servants/ServantRequests'

/** All that players have with each other goes through one proxy, as it is kept in one model. */
export class FriendProxy extends ServantRequests {}
