/** Ids of the fights of people against people, for client and world alike. */
export const Duel = {
  arena: 10_500_001,
  crossArena: 10_600_001,
  /** for a servant, and against a master */
  servant: 10_800_001,
  master: 11_800_001,
  escort: 11_000_000,
  guildWar: 12_200_102,
  melee: 12_200_103,
  ziroduv: 12_200_104,
  contest: 19_100_001,
  realms: 19_200_001,
  divinity: 19_400_001,
  friend: 43_300_001,
  fishing: 43_300_053,
} as const
