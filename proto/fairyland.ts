import { schema } from './schema'

/** The path of the day. */
export const fairyland = schema(
  {
    /** who waits at a node */
    Res_Fairyland_Formation: { level: [1, 'int32'], team: [2, 'Battle_Report_Team'] },
    Req_Fairyland_Fight: { hand: [1, 'int32'], verify_data: [2, 'Verify_Data'] },
    Req_Fairyland_Award: { hard: [1, 'int32'], level: [2, 'int32'] },
    Req_Fairyland_Shop_Buy: { goods_id_key: [1, 'int32'], num: [2, 'int32'] },
    Req_Fairyland_Hard: { hard: [1, 'int32'] },
  },
  {
    18101: 'Req_Fairyland_Fight',
    18102: 'Req_Fairyland_Award',
    18103: 'Req_Fairyland_Shop_Buy',
    18104: 'Req_Fairyland_Hard',
    38101: 'Res_Fairyland_Formation',
  },
)

declare module './schema' {
  interface Schema extends Of<typeof fairyland> {}
}
