/*
 * Describes the fights, awards and shop of a path whose nodes are addressed by `hard` and `level`;
 * `openFairylandShop` sends the same shape as an award request would.
 */
import { schema } from './schema'

/** The path of the day. */
export const fairyland = schema(
  {
    /** the team at a node */
    Res_Fairyland_Formation: { level: [1, 'int32'], team: [2, 'Battle_Report_Team'] },
    Req_Fairyland_Fight: { hand: [1, 'int32'], verify_data: [2, 'Verify_Data'] },
    Req_Fairyland_Award: { hard: [1, 'int32'], level: [2, 'int32'] },
    Req_Fairyland_Shop_Buy: { goods_id_key: [1, 'int32'], num: [2, 'int32'] },
    Req_Fairyland_Hard: { hard: [1, 'int32'] },
  },
  {
    endFairylandFight: [18101, 'Req_Fairyland_Fight'],
    openFairylandShop: [18102, 'Req_Fairyland_Award'],
    buyInFairyland: [18103, 'Req_Fairyland_Shop_Buy'],
    fairyland: [18104, 'Req_Fairyland_Hard'],
  },
  {
    fairylandGuards: [38101, 'Res_Fairyland_Formation'],
  },
)

declare module './schema' {
  interface Parts {
    /**
     * The compiler knows this part only while the file belongs to the compiled program.
     */
    fairyland: typeof fairyland
  }
}
