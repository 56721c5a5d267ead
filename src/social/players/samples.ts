import { RoleModel } from '../../role/RoleModel'
import type { Samples } from '../../samples'

/** the samples' world also answers for other players, whose ids follow the player's */
export const samples: Samples = {
  PlayerInfoWin: () => [1, 9].map((after) => ({ role_id: Number(RoleModel.ins.role_id) + after })),
}
