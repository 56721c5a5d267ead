// What a thing is called decides its picture. The first line that fits a name counts, so what is special stands first.
import { ICONS, type Icon, type IconName, type Material } from './kit/icon-table'

type Meanings<Picture> = readonly (readonly [RegExp, Picture])[]

function fitting<Picture>(meanings: Meanings<Picture>, name: string): Picture | undefined {
  return meanings.find(([words]) => words.test(name))?.[1]
}

const THINGS: Meanings<IconName> = [
  [/蛋/, 'eggJade'],
  [/钥/, 'key'],
  [/礼包|好礼/, 'gift'],
  [/宝箱|宝匣|匣|箱/, 'chestGold'],
  [/锦囊|福袋|乾坤袋|袋|囊/, 'bag'],
  [/折扣券|代金券|券|票/, 'ticket'],
  [/招募|令牌|令$/, 'recruitToken'],
  [/符$|符箓|符纸/, 'talisman'],
  [/丹药|丹$|丸/, 'pillGold'],
  [/元宝|金锭/, 'ingot'],
  [/铜钱|金币|币$|功勋|贡献/, 'coin'],
  [/灵玉|仙玉/, 'immortalJade'],
  [/灵石|灵气|灵晶/, 'spiritStone'],
  [/经验|修为/, 'experience'],
  [/体力/, 'stamina'],
  // what is worn
  [/剑/, 'weapon'],
  [/枪|戟|矛/, 'spear'],
  [/弓|箭/, 'bow'],
  [/斧/, 'axe'],
  [/锤/, 'hammer'],
  [/匕|刀|刃|尺$/, 'dagger'],
  [/冠|盔|头饰|帽/, 'helmet'],
  [/履|靴|鞋/, 'boots'],
  [/腰带|带$/, 'belt'],
  [/护腕|护臂|镯/, 'bracer'],
  [/戒/, 'ring'],
  [/项链|珞|佩$|坠$/, 'necklace'],
  [/甲$|袍|衣$|裳|衫|羽衣|铠/, 'robe'],
  [/盾/, 'defence'],
  // treasures
  [/镜/, 'mirror'],
  [/钟|铃/, 'bell'],
  [/鼓/, 'drum'],
  [/鼎|炉/, 'cauldron'],
  [/塔/, 'pagoda'],
  [/印$|玺/, 'seal'],
  [/灯/, 'lamp'],
  [/扇/, 'fan'],
  [/笛|箫|琴|笙/, 'flute'],
  [/幡|旗/, 'lineUp'],
  [/棋/, 'chess'],
  [/砚|墨|笔/, 'brush'],
  [/图|卷轴|地图/, 'map'],
  [/秘籍|功法|心法|经$|书|典$|谱$/, 'skillBook'],
  [/卷|诏/, 'scroll'],
  [/简$/, 'slip'],
  [/葫芦/, 'gourd'],
  [/壶|瓶/, 'elixir'],
  [/露|泉|酒|水$/, 'dew'],
  [/珏|环$/, 'yinYang'],
  [/珠/, 'dragonPearl'],
  [/帕|绢|绫/, 'plaidJade'],
  [/香$/, 'incense'],
  [/风筝|纸鸢/, 'kite'],
  [/沙漏|宝漏|时辰/, 'limited'],
  // what it is made of
  [/玄铁|精铁|矿|铁/, 'ironOre'],
  [/砂|尘|粉/, 'starSand'],
  [/洗炼|精炼|强化石|石$/, 'refiningStone'],
  [/木$|柴/, 'woodPile'],
  [/薪|火种|火$|焰|炎/, 'flameRed'],
  [/莲/, 'lotusJade'],
  [/菇|芝$/, 'mushroom'],
  [/桃|果$/, 'stamina'],
  [/叶/, 'ginkgo'],
  [/竹/, 'bamboo'],
  [/草|花$|药|参$/, 'herb'],
  [/米|饭|糕|粽/, 'rice'],
  [/蜜/, 'honey'],
  // of beasts
  [/缰|鞍/, 'horseHead'],
  [/龙/, 'dragonHead'],
  [/羽|翎/, 'feather'],
  [/骨/, 'bone'],
  [/齿|牙/, 'dagger'],
  [/鳞/, 'defence'],
  [/瞳|眼/, 'heavenEye'],
  [/魂|魄/, 'soul'],
  [/鱼/, 'fish'],
  [/碎片|残片/, 'partnerShard'],
]

const SKILLS: Meanings<IconName> = [
  // the hero's own
  [/万剑/, 'runeSword'],
  [/剑骨/, 'bone'],
  [/剑心/, 'yinYang'],
  [/五雷/, 'heavyLightning'],
  [/灵体/, 'spirit'],
  [/天人/, 'heavenGate'],
  [/血月/, 'moonFeast'],
  [/魔躯/, 'skull'],
  [/养战/, 'axe'],
  [/不动/, 'mountain'],
  [/定身/, 'web'],
  [/归墟/, 'soulVessel'],
  [/九曜/, 'starMedal'],
  [/爪|撕/, 'slash'],
  [/雷|霆|闪电/, 'lightning'],
  [/流星|陨|天火/, 'heavyLightning'],
  [/冰|霜|雪|寒/, 'ice'],
  [/蛊|毒|瘴/, 'poison'],
  [/婴啼|音|歌|鸣|吟|琴|曲/, 'flute'],
  [/雨|露/, 'dew'],
  [/水|浪|潮|江|海|流$|波|珠|泉|沧/, 'waterDrop'],
  [/狐火|鬼火|磷/, 'flameBlue'],
  [/昼|日|阳|晨/, 'sun'],
  [/月|夜|梦|醒/, 'moonFeast'],
  [/火|焚|烬|炎|烈|燎|灼/, 'flameRed'],
  [/魂|魄|幽/, 'soul'],
  [/龙/, 'dragonHead'],
  [/蛇/, 'snake'],
  [/虎/, 'tigerHead'],
  [/狼/, 'wolfHead'],
  [/剑/, 'flyingSword'],
  [/盾|甲|鳞|守|御|护|金身|皮$/, 'defence'],
  [/山|岳|石|土|地|碑/, 'mountain'],
  [/血|伤/, 'bleeding'],
  [/牙|噬|咬|刺|影|杀|暗/, 'dagger'],
  [/拳|撞|击|掌|压/, 'gauntlet'],
  [/角/, 'horn'],
  [/喙|羽|翼|翅|鸿|凤|鸾/, 'wing'],
  [/目|眼|瞳|妄|洞察|视/, 'heavenEye'],
  [/魅|惑|迷|情/, 'butterfly'],
  [/春|愈|回|花|英|桐|生/, 'lotus'],
  [/云|雾|烟/, 'cloud'],
  [/风|追|乘|疾|速|踏|步/, 'speed'],
  [/吼|怒|啸/, 'horn'],
  [/战|斗|猛|凶|狂|横行/, 'axe'],
  [/心|悟/, 'yinYang'],
  [/辟邪|净|清/, 'talisman'],
]

/** features, as the icons of the home page call them */
const FEATURES: Meanings<IconName> = [
  [/榜|排行|冲榜/, 'ranking'],
  [/境界/, 'lotus'],
  [/炼器/, 'forge'],
  [/邮件|公告|信/, 'mail'],
  [/好友|仙友/, 'friends'],
  [/战录|回放/, 'mirror'],
  [/客服|聊天|问答/, 'chat'],
  [/设置/, 'settings'],
  [/省电|息屏/, 'moonFeast'],
  [/首充/, 'firstCharge'],
  [/充值|基金|累充/, 'ingot'],
  [/评分/, 'starMedal'],
  [/签到/, 'signIn'],
  [/福利/, 'welfare'],
  [/任务|问卷|预告|目标/, 'quest'],
  [/通关/, 'chestGold'],
  [/限时|溯源|时光/, 'limited'],
  [/礼包|好礼|礼/, 'gift'],
  [/商|坊|店/, 'shop'],
  [/合服/, 'bridge'],
  [/斗法|演武|竞技|擂/, 'arena'],
  [/寻宝|矿/, 'ironOre'],
  [/月华|望月|明月/, 'moonFeast'],
  [/活动|盛会|庆/, 'firework'],
  // events
  [/丹/, 'pillGold'],
  [/签灯|花灯/, 'paperLantern'],
  [/三宝|宝/, 'chestGold'],
  [/枫|秋/, 'lotus'],
  [/云市|市/, 'ingot'],
  [/日历|天阙/, 'heavenGate'],
  [/角色|主角/, 'tabPartner'],
  [/法宝/, 'pagoda'],
  [/图鉴/, 'skillBook'],
  [/更新/, 'scroll'],
  [/火把|异火/, 'flameRed'],
  [/魂火/, 'flameViolet'],
  [/仙石/, 'plaidJade'],
  [/装备/, 'robe'],
  [/副本/, 'dungeon'],
  [/仙府/, 'tabHome'],
  [/宗门/, 'tabGuild'],
  [/神力/, 'heavenEye'],
]

/** "Crimson Sky Sword" is red, "Green Bamboo Sword" green */
const MADE_OF: Meanings<Material> = [
  [/神兽/, 'gold'],
  [/青竹|青玉|碧|翠|青梧/, 'jade'],
  [/流云|玄水|沧|寒|冰|清/, 'sky'],
  [/玄铁|银/, 'steel'],
  [/金乌|金/, 'gold'],
  [/赤|离火|朱|破境/, 'fire'],
  [/太虚|紫|惊雷/, 'violet'],
  [/夜|墨|龙纹/, 'night'],
  [/檀|木|浊/, 'wood'],
  [/素|霜|白|残月/, 'cream'],
  [/玉|聚灵/, 'jade'],
]

/** by what a thing is called; nothing for a name without a meaning known here */
export const thingIcon = (name: string): IconName | undefined => fitting(THINGS, name)

/** the same in the colour that its name speaks of */
export function thingPicture(name: string): Icon | undefined {
  const icon = thingIcon(name)
  return icon && { shape: ICONS[icon].shape, material: fitting(MADE_OF, name) ?? ICONS[icon].material }
}

export const featureIcon = (name: string): IconName | undefined => fitting(FEATURES, name)
export const skillIcon = (name: string): IconName | undefined => fitting(SKILLS, name)

const ATTRIBUTES: Meanings<readonly [shape: string, material: Material]> = [
  // against whom, or with what
  [/首领/, ['horned-skull', 'cream']],
  [/斗法/, ['drama-masks', 'violet']],
  [/神兽/, ['dragon-head', 'fire']],
  [/天阙/, ['heaven-gate', 'gold']],
  [/沧海/, ['water-drop', 'sky']],
  [/八荒/, ['mountains', 'bronze']],
  [/幽冥/, ['ghost', 'violet']],
  [/混元/, ['yin-yang', 'steel']],
  [/物理/, ['battle-axe', 'steel']],
  [/法术|法强|法抗/, ['magic-portal', 'violet']],
  [/技能/, ['spell-book', 'sky']],
  [/持续/, ['hourglass', 'gold']],
  [/控/, ['spider-web', 'cream']],
  // what a unit has
  [/气血|生命/, ['hearts', 'red']],
  [/攻击/, ['broadsword', 'fire']],
  [/防御/, ['round-shield', 'sky']],
  [/速度/, ['wingfoot', 'jade']],
  [/命中/, ['bow-arrow', 'wood']],
  [/闪避/, ['feather', 'jade']],
  [/破甲/, ['broken-shield', 'steel']],
  [/护甲/, ['bracers', 'bronze']],
  [/暴击/, ['claw-slashes', 'red']],
  [/抗暴/, ['turtle', 'jade']],
  [/暴伤/, ['flame-claws', 'fire']],
  [/韧性/, ['bamboo', 'jade']],
  [/增伤/, ['thor-hammer', 'gold']],
  [/减伤/, ['rune-stone', 'jade']],
  [/格挡/, ['gauntlet', 'bronze']],
  [/精准/, ['burning-eye', 'gold']],
  [/减疗/, ['bleeding-heart', 'red']],
  [/抑疗/, ['poison-cloud', 'jade']],
  [/受疗/, ['herbs-bundle', 'jade']],
  [/治疗/, ['lotus', 'pink']],
]

/** what resists has the picture of what it resists, in cold blue */
export function attributeIcon(name: string): Icon | undefined {
  const found = fitting(ATTRIBUTES, name)
  const isResistance = /.(减伤|抗|抗性)$|^御|^免控/.test(name)
  return found && { shape: found[0], material: isResistance && name !== '抗暴' ? 'sky' : found[1] }
}
