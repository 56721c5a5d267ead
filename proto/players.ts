import { schema } from './schema'

/** The data of another player, for the page that shows him. */
export const players = schema(
  {
    /** a servant of the player */
    Servant_Head: {
      /** role id */
      key: [1, 'int64'],
      /** head */
      value: [2, 'string'],
      /** name */
      value_value: [3, 'string'],
    },
    Res_Player: {
      role_id: [1, 'int64'],
      role_name: [2, 'name'],
      sex: [3, 'int32'],
      head: [4, 'int32'],
      head_frame: [5, 'int32'],
      title: [6, 'int32'],
      /** level of the realm */
      refining: [7, 'int32'],
      job: [8, 'int32'],
      calling_card: [9, 'int32'],
      role_skin: [10, 'int32'],
      vip_level: [11, 'int32'],
      /** 1: the player shows it to others */
      show_vip: [12, 'int32'],
      power: [13, 'string'],
      /** stage of the idle battle */
      passage: [14, 'int32'],
      /** days since the role was created */
      login_day: [15, 'int32'],
      /** 0 for a player who is online, else the time of his last visit */
      logout_time: [16, 'int64'],
      guild_id: [17, 'int64'],
      guild_name: [18, 'name'],
      guild_post: [19, 'int32'],
      /** the main line-up, as it fights */
      formation: [20, 'Battle_Report_Team'],
      /** the player's overlord */
      master: [21, 'Servant_Info?'],
      /** the tribute that the player has brought the overlord */
      taxes: [22, 'string'],
      slave_list: [23, 'Servant_Head[]'],
    },
    Req_Friendly_Fight: { target_uid: [1, 'int64'], verify_data: [2, 'Verify_Data'] },
  },
  {
    endFriendlyFight: [10914, 'Req_Friendly_Fight'],
  },
  {
    player: [30004, 'Res_Player'],
  },
)

declare module './schema' {
  interface Parts {
    players: typeof players
  }
}
