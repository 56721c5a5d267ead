interface CastGuild {
  /** names on the server where players begin, and on its neighbour */
  readonly names: readonly [own: string, nextDoor: string]
  readonly bulletin: string
  readonly check: number
  readonly need_power: string
  readonly flag: number
  readonly flag_sign: number
  /** its experience when the world begins */
  readonly exp: number
}

/** The guilds of a server's cast, in the order in which its roles belong to them. */
export const castGuilds: readonly CastGuild[] = [
  {
    names: ['青云阁', '碧海楼'],
    bulletin: '剑指青云，同修大道。每日签到，勤练不辍。',
    check: 1,
    need_power: '20000',
    flag: 101,
    flag_sign: 201,
    exp: 900,
  },
  {
    names: ['北斗盟', '南山社'],
    bulletin: '北斗照路，四海为家。来者皆是客，留下便是兄弟。',
    check: 0,
    need_power: '0',
    flag: 102,
    flag_sign: 202,
    exp: 400,
  },
  {
    names: ['沧浪宗', '一苇堂'],
    bulletin: '沧浪之水清兮，可以濯我缨。',
    check: 1,
    need_power: '0',
    flag: 103,
    flag_sign: 203,
    exp: 250,
  },
  {
    names: ['听雨楼', '长庚会'],
    bulletin: '闲来听雨，忙时斩妖。新人多多，一起慢慢来。',
    check: 0,
    need_power: '0',
    flag: 104,
    flag_sign: 204,
    exp: 60,
  },
]
