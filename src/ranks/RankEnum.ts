/** Numbers of the rankings. Other rankings have the id of their event, or the code of their partner or hero. */
const Type = {
  Explore: 1,
  AncientGod: 3,
  TrialTower: 4,
  Combat: 5,
  TransPlayer: 6,
  TransPlayerKuafu: 7,
  Kunlun: 8,
  GuildBoss: 9,
  Magicarts: 11,
  ArenaCross: 12,
  ArenaCrossTop: 13,
  ArenaCross_ZQ1: 14,
  AncientGodYJPerson: 15,
  ArenaCross_ZQ3: 16,
  AncientGodYJGuild: 17,
  ArenaCross_ZQ5: 18,
  FusangTree: 19,
  SawingLogs: 20,
  TowerLogs: 21,
  PowerLogs: 23,
  VelmoraLogs: 25,
  XuedanLogs: 26,
  XuedanLoopLogs: 27,
  XianlingLoopLogs: 28,
  VelmoraLoopLogs: 29,
  TreeLogs: 30,
  NineStarRank: 32,
  XuedanLogs2: 33,
  hatchLogs: 34,
  XianlingLogs: 35,
  TreeLoopLogs: 36,
  /** all camps together; the rankings of the four camps follow */
  TowerCamp_All: 40,
  TowerCamp_Heaven: 41,
  TowerCamp_Ocean: 42,
  TowerCamp_Hakkou: 43,
  TowerCamp_Hell: 44,
  PeakDuel: 50,
  RealmsMine: 51,
  BaoCangLogs: 53,
  WonderLand: 55,
  XunXianLogs: 56,
  Divinity: 59,
  NewVelmoraLogs: 61,
  TopDuel: 63,
  Arena: 65,
  TopDuelHistory: 67,
  GuildFreeGuild: 68,
  GuildFreePerson: 69,
  Cuilian: 70,
  BossFightAct: 71,
  TierMatch: 72,
  TrialRule: 73,
  GuildCombat: 1001,
  GuildCombatKuafu: 1002,
  TransGuild: 1003,
  TransGuildKuafu: 1004,
  GuildWar: 1007,
  GuildRealms: 1008,
} as const

type Name = keyof typeof Type

/** picture on a tab -> rankings with this picture */
const ICONS: { readonly [icon: string]: readonly Name[] } = {
  ph2: ['ArenaCross', 'ArenaCross_ZQ1', 'ArenaCross_ZQ3', 'ArenaCross_ZQ5', 'Arena'],
  ph3: ['TrialTower'],
  ph5: ['Explore'],
  ph6: [
    ...(['AncientGodYJGuild', 'GuildFreeGuild', 'GuildCombat', 'GuildCombatKuafu'] as const),
    ...(['TransGuild', 'TransGuildKuafu', 'GuildRealms'] as const),
  ],
  ph7: ['Kunlun'],
  grph: ['Combat', 'GuildBoss', 'TowerCamp_Heaven', 'TowerCamp_Ocean', 'TowerCamp_Hakkou', 'TowerCamp_Hell'],
  grph1: [
    ...(['TransPlayer', 'TransPlayerKuafu', 'AncientGodYJPerson', 'PeakDuel'] as const),
    ...(['RealmsMine', 'Divinity', 'GuildFreePerson', 'BossFightAct'] as const),
  ],
  zmph: ['AncientGod'],
  wbph: ['ArenaCrossTop'],
  ssph: ['FusangTree'],
  jcph: ['NineStarRank'],
  clph: ['Cuilian'],
}
const iconOf = new Map<number, string>(
  Object.entries(ICONS).flatMap(([icon, names]) => names.map((name) => [Type[name], icon])),
)

/** rankings of guilds with a number below 1000 */
const GuildRankArr: readonly number[] = [Type.AncientGodYJGuild, Type.GuildFreeGuild]
const FIRST_GUILD = 1000
const FIRST_EVENT = 100_000

/** rankings that show awards beside the player's own place */
const AWARDED: readonly number[] = [
  Type.TransPlayer,
  Type.TransPlayerKuafu,
  Type.TransGuild,
  Type.TransGuildKuafu,
  Type.AncientGod,
  Type.AncientGodYJPerson,
  Type.AncientGodYJGuild,
  Type.GuildBoss,
  Type.ArenaCross,
  Type.RealmsMine,
  Type.GuildRealms,
  Type.Divinity,
]

/** rankings with a separate window for awards; their rows show the ranked value instead */
const UNAWARDED: readonly number[] = [Type.GuildFreePerson, Type.GuildFreeGuild]

export const RankEnum = {
  Type,
  GuildRankArr,
  /** kinds of rows: all places, the player's own place, a place in the ranking of an event */
  Tag: { Rank: 0, RankMine: 1, RankYunYing: 2 },
  getTabIcon: (type: number): string => iconOf.get(type) ?? '',
  isEvent: (type: number): boolean => type > FIRST_EVENT,
  ranksGuilds: (type: number): boolean => (type > FIRST_GUILD && type < FIRST_EVENT) || GuildRankArr.includes(type),
  showsAwards: (type: number): boolean => AWARDED.includes(type),
  /** whether each row shows the awards for its place */
  rowsShowAwards: (type: number): boolean => !UNAWARDED.includes(type),
} as const
