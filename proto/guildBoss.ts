import { schema } from './schema'

/** The bosses that a guild fights together. */
export const guildBoss = schema(
  {
    Req_Guild_Boss_Fight: { begin_seed: [1, 'int32'] },
    Guild_Boss: {
      id: [1, 'int32'],
      /** the present boss */
      now_boss_id: [2, 'int32'],
      max_hp: [3, 'string'],
      hp: [4, 'string'],
    },
    /** a member's damage to a boss */
    Guild_Boss_Rank: {
      boss_id: [1, 'int32'],
      role_id: [2, 'int64'],
      value: [3, 'string'],
      /** the time of the member's last challenge */
      time: [4, 'int64'],
      name: [5, 'name'],
      head: [6, 'int32'],
      head_frame: [7, 'int32'],
      power: [8, 'string'],
      level: [9, 'int32'],
      sex: [10, 'int32'],
      role_skin: [11, 'int32'],
      refining_id: [12, 'int32'],
      title: [13, 'int32'],
      /** the hero's */
      code: [14, 'int32'],
      server_id: [15, 'int32'],
    },
    /** `hp`: the boss's HP at the beginning */
    Res_Guild_Boss_Fight: { hp: [1, 'string'], begin_seed: [2, 'int32'], awards: [3, 'Int_Int[]'] },
  },
  {
    guildBoss: [10720, 'Msg'],
    fightGuildBoss: [10721, 'Req_Guild_Boss_Fight'],
  },
  {
    guildBoss: [30720, 'Guild_Boss'],
    guildBossRank: [30721, 'Guild_Boss_Rank'],
    guildBossFight: [30722, 'Res_Guild_Boss_Fight'],
  },
)

declare module './schema' {
  interface Parts {
    guildBoss: typeof guildBoss
  }
}
