// Which picture stands for which thing. To add one: write a line here, then run `node scripts/pick-silhouettes.mjs`.
// `shape` is a name from game-icons.net (CC BY 3.0), or, with a star, one of our own drawings in icons.ts.

export type Material =
  'gold' | 'steel' | 'jade' | 'red' | 'wood' | 'violet' | 'sky' | 'pink' | 'bronze' | 'night' | 'cream' | 'fire'

/**
 * Outline and colour are kept apart so that one drawing can serve several things. `*pill`, for
 * example, appears in red, gold, jade, violet and sky, which gives five different icons without a
 * second path.
 */
export interface Icon {
  /**
   * The star decides where `silhouette` in icons.ts looks: `*coin` loses its star and is found
   * under `coin` in DRAWINGS, while `peach` is looked up unchanged in SILHOUETTES. The type is a
   * plain string, so the compiler doesn't check the name, and an unknown one gives a picture
   * without a silhouette, not an error.
   */
  shape: string
  /**
   * Used as a key into MATERIALS, which must have an entry for each member of the union. A new
   * material therefore needs its three colours there before the code compiles.
   */
  material: Material
}

/**
 * Keeps the table to one short line per entry. The parameter types check the material of each
 * entry where it is written, and the declared result makes each value a plain Icon, whatever
 * literals were passed in.
 */
function icon(shape: string, material: Material): Icon {
  return { shape, material }
}

/**
 * `satisfies` checks the values and still keeps the exact keys. An annotation of `Record<string,
 * Icon>` would lose them, and IconName would become any string. The keys name uses, not pictures,
 * so two keys may give the same image: `ingot` and `firstCharge` are both the gold ingot, and
 * `bag` and `tabBag` the same wooden bag. They stay separate so that one can change without the
 * other. Order has no effect on the lookup; the groups are for readers.
 */
export const ICONS = {
  // currencies
  coin: icon('*coin', 'gold'),
  ingot: icon('*ingot', 'gold'),
  spiritStone: icon('*crystal', 'sky'),
  immortalJade: icon('*crystal', 'violet'),
  guildCoin: icon('*coin', 'jade'),
  arenaCoin: icon('*coin', 'red'),
  experience: icon('*pill', 'sky'),
  stamina: icon('peach', 'pink'),
  // potions and pills
  pillRed: icon('*pill', 'red'),
  pillGold: icon('*pill', 'gold'),
  pillJade: icon('*pill', 'jade'),
  pillViolet: icon('*pill', 'violet'),
  gourd: icon('*gourd', 'wood'),
  gourdJade: icon('*gourd', 'jade'),
  dew: icon('round-potion', 'sky'),
  elixir: icon('standing-potion', 'violet'),
  // books, scrolls, slips
  skillBook: icon('spell-book', 'sky'),
  secretBook: icon('secret-book', 'violet'),
  scroll: icon('tied-scroll', 'cream'),
  slip: icon('*slip', 'jade'),
  talisman: icon('*talisman', 'gold'),
  // eggs
  eggJade: icon('*egg', 'jade'),
  eggSky: icon('*egg', 'sky'),
  eggFire: icon('*egg', 'fire'),
  eggViolet: icon('*egg', 'violet'),
  // pieces of partners, beasts and artifacts
  partnerShard: icon('*shard', 'violet'),
  beastShard: icon('*shard', 'fire'),
  artifactShard: icon('*shard', 'sky'),
  // ores and wood
  ironOre: icon('ore', 'steel'),
  crystalOre: icon('crystal-cluster', 'sky'),
  fireOre: icon('crystal-growth', 'fire'),
  refiningStone: icon('rune-stone', 'jade'),
  starSand: icon('powder-bag', 'night'),
  // gear by part
  weapon: icon('broadsword', 'steel'),
  spear: icon('barbed-spear', 'fire'),
  helmet: icon('jewel-crown', 'gold'),
  robe: icon('robe', 'sky'),
  belt: icon('belt', 'bronze'),
  boots: icon('boots', 'wood'),
  bracer: icon('bracers', 'bronze'),
  ring: icon('power-ring', 'gold'),
  necklace: icon('emerald-necklace', 'jade'),
  // artifacts
  bell: icon('ringing-bell', 'bronze'),
  cauldron: icon('cauldron', 'bronze'),
  pagoda: icon('pagoda', 'gold'),
  mirror: icon('shinto-shrine-mirror', 'steel'),
  seal: icon('*seal', 'jade'),
  fan: icon('handheld-fan', 'red'),
  flute: icon('flute', 'jade'),
  flyingSword: icon('winged-sword', 'sky'),
  runeSword: icon('rune-sword', 'violet'),
  lamp: icon('asian-lantern', 'fire'),
  yinYang: icon('yin-yang', 'steel'),
  // relics and souls
  relic: icon('dragon-orb', 'gold'),
  dragonPearl: icon('crystal-ball', 'violet'),
  bone: icon('crossed-bones', 'cream'),
  soul: icon('soul', 'sky'),
  soulVessel: icon('ghost', 'violet'),
  // flames
  flameRed: icon('*flame', 'fire'),
  flameBlue: icon('*flame', 'sky'),
  flameJade: icon('*flame', 'jade'),
  flameViolet: icon('*flame', 'violet'),
  // plaids: woven charms
  plaidRed: icon('*plaid', 'red'),
  plaidJade: icon('*plaid', 'jade'),
  plaidGold: icon('*plaid', 'gold'),
  plaidNight: icon('*plaid', 'night'),
  // spirits and plants
  spirit: icon('fairy', 'jade'),
  lotus: icon('lotus', 'pink'),
  lotusJade: icon('lotus', 'jade'),
  ginkgo: icon('ginkgo-leaf', 'gold'),
  herb: icon('herbs-bundle', 'jade'),
  mushroom: icon('mushrooms-cluster', 'red'),
  // tickets and tokens
  recruitToken: icon('*token', 'jade'),
  highRecruitToken: icon('*token', 'gold'),
  challengeToken: icon('*token', 'red'),
  ticket: icon('ticket', 'cream'),
  // chests and keys
  chestWood: icon('locked-chest', 'wood'),
  chestGold: icon('locked-chest', 'gold'),
  chestJade: icon('locked-chest', 'jade'),
  chestOpen: icon('open-treasure-chest', 'gold'),
  key: icon('key', 'gold'),
  bag: icon('swap-bag', 'wood'),
  gift: icon('present', 'red'),
  // bottom tabs
  tabHome: icon('pagoda', 'red'),
  tabPartner: icon('meditation', 'sky'),
  tabBeast: icon('fox', 'fire'),
  tabAdventure: icon('crossed-swords', 'steel'),
  tabGuild: icon('yin-yang', 'jade'),
  tabBag: icon('swap-bag', 'wood'),
  // features
  shop: icon('shop', 'red'),
  mail: icon('envelope', 'cream'),
  ranking: icon('trophy', 'gold'),
  friends: icon('shaking-hands', 'cream'),
  settings: icon('big-gear', 'steel'),
  firstCharge: icon('*ingot', 'gold'),
  welfare: icon('present', 'red'),
  signIn: icon('calendar', 'sky'),
  wheel: icon('ship-wheel', 'gold'),
  arena: icon('crossed-swords', 'fire'),
  tower: icon('pagoda', 'violet'),
  dungeon: icon('cave-entrance', 'night'),
  alchemy: icon('cauldron', 'jade'),
  forge: icon('anvil-impact', 'steel'),
  worldTree: icon('fruit-tree', 'jade'),
  garden: icon('lotus', 'pink'),
  quest: icon('scroll-unfurled', 'cream'),
  chat: icon('chat-bubble', 'sky'),
  lineUp: icon('vertical-banner', 'red'),
  dragonBoat: icon('drakkar-dragon', 'fire'),
  moonFeast: icon('moon', 'gold'),
  limited: icon('hourglass', 'gold'),
  summon: icon('magic-portal', 'violet'),
  // attributes
  attack: icon('broadsword', 'fire'),
  defence: icon('round-shield', 'sky'),
  health: icon('hearts', 'red'),
  speed: icon('wingfoot', 'jade'),
  power: icon('crossed-swords', 'gold'),
} as const satisfies Record<string, Icon>
/**
 * Derived from the table, so a new line there is enough to make its name valid. Renaming or
 * removing a key turns each typed use of the old name into a compile error, and `iconPicture` can
 * look up a name without a fallback.
 */
export type IconName = keyof typeof ICONS
