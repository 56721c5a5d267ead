// The names of the game's places and qualities. All tables take these names from here.

export const modes = {
  road: '冒险闯关',
  hatchery: '灵蛋孵化',
  bloodEggs: '血蛋孵化',
  spirits: '唤灵',
  lots: '求签',
  hunt: '寻宝',
  powerHunt: '藏宝',
  /** activities there, as their buttons name them */
  powerDraws: '寻访神通',
  fairyHunt: '寻仙',
  torches: '火把',
  quiz: '福利答题',
  trace: '时光溯源',
  spring: '聚灵泉',
  trialTower: '试炼塔',
  arena: '斗法台',
  ladder: '问仙梯',
  tierMatch: '论剑',
  peakDuel: '巅峰对决',
  topDuel: '问鼎',
  resources: '镇魔殿',
  worldTree: '扶桑神树',
  camps: '阵营之塔',
  beastSouls: '魂域',
  kunlun: '昆仑禁地',
  fairyland: '仙途',
  trials: '九重试炼',
  mine: '寻山挖宝',
  ruins: '太古遗迹',
  wonderland: '洞天',
  law: '法则试炼',
  gods: '太古神魔',
  seasonGod: '异界神魔',
  realms: '诸界争锋',
  divinity: '神域',
  ziroduv: '天道大会',
  guildBoss: '宗门首领',
  guildWar: '宗门战',
  escort: '宗门护宝',
  immortals: '群仙蟠桃会',
  goldenEgg: '金蛋',
  fishing: '云泽垂钓',
  laurel: '月宫伐桂',
} as const

/** tabs of the hall of resources */
export const resourceTabs = { 1: '灵气', 2: '玄铁', 3: '丹药', 4: '淬炼', 5: '灵宝', 6: '神通' } as const

const COLOURS: { readonly [quality: number]: string | undefined } = { 3: '紫', 4: '橙', 5: '红', 6: '金' }
/** the colour of a quality */
export const colourOf = (quality: number): string => COLOURS[quality] ?? ''
