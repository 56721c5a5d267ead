import type { RoleId } from '../friends/FriendData'

/** Leads back to the windows from which the player went to fight. */
export class WayBack {
  /** whose window was shown last */
  viewed: RoleId = 0

  leave(): void {}

  comeBack(): void {}
}
