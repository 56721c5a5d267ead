import { schema } from './schema'

/** Players among each other. */
export const social = schema(
  {
    /** a player as another one's servant or overlord */
    Servant_Info: {
      role_id: [1, 'int64'],
      name: [2, 'string'],
      head: [3, 'int32'],
      head_frame: [4, 'int32'],
      refining_id: [5, 'int32'],
      guild_id: [6, 'int64'],
      power: [7, 'string'],
      /** stage of the idle battle */
      passage: [8, 'int32'],
      /** 0: online */
      online_time: [9, 'int64'],
      title: [10, 'int32'],
      /** tribute that the servant has brought */
      slave_award: [11, 'string'],
      /** and what of it waits for the overlord */
      get_slave_award: [12, 'string'],
      train_cd_time: [13, 'int64'],
    },
    /** a kind of news that the player has seen */
    Req_Read_News: { type: [1, 'int32'] },
    Res_Servants: { role_info: [1, 'Servant_Info[]'], ba_info: [2, 'Servant_Info?'] },
  },
  { 12003: 'Msg', 17001: 'Req_Read_News', 32002: 'Res_Servants' },
)

declare module './schema' {
  interface Schema extends Of<typeof social> {}
}
