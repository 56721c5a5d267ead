import { ServantStore } from './servants/ServantStore'

/** Players among each other, as the server knows them under one module: friends, and who serves whom. */
export class FriendModel extends ServantStore {
  declare static readonly ins: FriendModel
}
