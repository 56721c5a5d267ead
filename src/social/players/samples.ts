import { RoleModel } from '../../role/RoleModel'
import type { Samples } from '../../samples'

/** the world answers for the cast, too: ids follow that of the player */
export const samples: Samples = {
  PlayerInfoWin: () => [1, 9].map((after) => ({ role_id: Number(RoleModel.ins.role_id) + after })),
}
