// Draws a picture for any name of a screen: parts of the name give its kind, the feature gives its subject.
import { byChance, chosen } from './chance'
import { composed, type Drawing, icon, skin, stretched } from './drawing'
import type { IconName } from './kit/icons'
import type { Mood } from './kit/land/light'
import type { SkinName } from './kit/skins'
import { figureFor } from './people'
import { banner, button, figure, flag, iconOn, MOODS, stamp, tab, title } from './signs'
import { wordsIn } from './words'

interface Theme {
  icons: readonly IconName[]
  mood?: Mood
}

/** folder under gui -> its subjects */
const THEMES: Record<string, Theme> = {
  bag: { icons: ['bag', 'pillGold', 'chestGold'] },
  equip: { icons: ['weapon', 'helmet', 'robe', 'boots', 'refiningStone'] },
  partner: { icons: ['tabBeast', 'partnerShard', 'lotus', 'power'], mood: 'jade' },
  fairy: { icons: ['spirit', 'lotusJade', 'fan'], mood: 'dawn' },
  matrix: { icons: ['yinYang', 'plaidGold', 'summon'], mood: 'night' },
  guild: { icons: ['tabGuild', 'guildCoin', 'lineUp'], mood: 'dusk' },
  guildWar: { icons: ['castle', 'horn', 'lineUp', 'attack'], mood: 'dusk' },
  friend: { icons: ['friends', 'gift', 'chat'] },
  chat: { icons: ['chat', 'mail', 'scroll'], mood: 'night' },
  shop: { icons: ['shop', 'ingot', 'chestJade'], mood: 'dusk' },
  recharge: { icons: ['ingot', 'immortalJade', 'firstCharge'], mood: 'dusk' },
  welfare: { icons: ['welfare', 'gift', 'signIn', 'chestGold'], mood: 'dawn' },
  firstcharge: { icons: ['firstCharge', 'flyingSword', 'chestOpen'], mood: 'dusk' },
  privilege: { icons: ['ranking', 'skillBook', 'ticket'], mood: 'dusk' },
  hatch: { icons: ['eggFire', 'eggSky', 'eggJade', 'eggViolet'], mood: 'dawn' },
  incubate: { icons: ['eggFire', 'flameRed', 'eggViolet'], mood: 'demon' },
  faze: { icons: ['slip', 'talisman', 'yinYang'], mood: 'night' },
  role: { icons: ['tabPartner', 'robe', 'helmet'] },
  fight: { icons: ['attack', 'arena', 'flameRed'], mood: 'demon' },
  explore: { icons: ['tabAdventure', 'chestGold', 'quest'] },
  ancientgod: { icons: ['soulVessel', 'relic', 'tower'], mood: 'demon' },
  fairyland: { icons: ['worldTree', 'pagoda', 'chestJade'], mood: 'jade' },
  fusangtree: { icons: ['worldTree', 'flameRed', 'ginkgo'], mood: 'dawn' },
  divinity: { icons: ['heavenGate', 'castle', 'dragonPearl', 'horn'], mood: 'night' },
  mining: { icons: ['ironOre', 'crystalOre', 'fireOre', 'refiningStone', 'starSand'], mood: 'night' },
  yunying: { icons: ['moonFeast', 'gift', 'wheel', 'redPacket', 'firework', 'drum', 'paperLantern', 'dragonBoat'] },
  sevengoal: { icons: ['quest', 'ranking', 'chestGold'], mood: 'dawn' },
  findbaby: { icons: ['chestOpen', 'key', 'mirror'], mood: 'dusk' },
  question: { icons: ['brush', 'scroll', 'chess', 'skillBook'] },
  auction: { icons: ['hammer', 'scales', 'ingot'], mood: 'dusk' },
  treasury: { icons: ['chestGold', 'key', 'mirror'] },
  rank: { icons: ['ranking', 'power'], mood: 'dusk' },
  arena: { icons: ['arena', 'arenaCoin', 'ranking'], mood: 'dusk' },
  ziroduvmeet: { icons: ['castle', 'mountain', 'horn', 'map', 'bridge'], mood: 'dusk' },
  heavenscene: { icons: ['heavenGate', 'cloud', 'pagoda'], mood: 'dawn' },
  fishing: { icons: ['fish', 'boat', 'dragonPearl', 'waterDrop'], mood: 'dawn' },
  privilegeCard: { icons: ['crown', 'starMedal'] },
  mail: { icons: ['mail', 'redPacket'] },
  wonderland: { icons: ['lotus', 'gift', 'chestJade', 'summon'], mood: 'dawn' },
}
const ANYTHING: Theme = {
  icons: ['lotus', 'yinYang', 'quest', 'pagoda', 'gourd', 'scroll', 'incense', 'knot', 'bamboo', 'map', 'mapleLeaf'],
}

export type Kind = 'flag' | 'stamp' | 'icon'

interface Asked {
  name: string
  theme: Theme
  words: string | undefined
}
type Draw = (asked: Asked) => Drawing

/** Tells whether a picture shows the chosen state, by the end of its name: 2 stands for chosen. */
function isOn(name: string): boolean {
  return /(2|_h|_on|_xz|_l)(_g\d)?$/.test(name)
}

function wide(name: SkinName, width: number, height: number): Draw {
  return () => ({ ...stretched(skin(name), width, height), insets: skin(name).insets })
}

function background({ name, theme, words }: Asked): Drawing {
  const mood = theme.mood ?? chosen(MOODS, name)
  const whole = /login|battle|map|treetop|treecenter|beauty_bg/.test(name)
  const size = whole ? { width: 720, height: 1280 } : { width: 660, height: 320 }
  return banner(name, { ...size, mood, words, who: whole ? undefined : figureFor(name) })
}

function plainIcon({ name, theme }: Asked): Drawing {
  return icon(byChance(theme.icons, name), 96)
}

function dividingLine(): Drawing {
  const gold =
    '<linearGradient id="gold"><stop offset="0" stop-color="#e8b550" stop-opacity="0"/><stop offset=".5" stop-color="#e8b550"/><stop offset="1" stop-color="#e8b550" stop-opacity="0"/></linearGradient>'
  return composed(400, 8, () => [gold, '<rect y="2" width="400" height="4" fill="url(#gold)"/>'])
}

/** parts of names, the most important first */
const SIGNS: readonly (readonly [RegExp, Draw])[] = [
  [
    /#title|biaoti|_title|mingc|jinjname|#bt_/,
    ({ words }) => (words === undefined ? skin('nameRibbon') : title(words, 44)),
  ],
  [/tab_|yeqian|yeq0|#btn_yq|#tab/, ({ name, words }) => tab(words, isOn(name))],
  [
    /jindu|jdt|#prog|jdan|xuel|_pb|progress/,
    ({ name }) => skin(/(bg|di|1|01)(_g\d)?$/.test(name) ? 'track' : 'fillGold'),
  ],
  [/#line|_line|#img_xian|fengge/, dividingLine],
  [/kuang|frame|selected|_xz$|#select/, () => skin('select')],
  [/qipao|bubble/, () => skin('bubble')],
  [/jiantou|arrow|btn_left|btn_right/, () => skin('back')],
  [/lock|suo$/, () => skin('lock')],
  [/#red/, () => skin('redDot')],
  [/xing_|star/, () => skin('star')],
  [/shadow/, () => skin('shadow')],
  [/light|guang|#glow/, () => skin('glow')],
  [/#box|_box|baoxiang|chest|_bx/, ({ name }) => icon(isOn(name) ? 'chestOpen' : 'chestGold', 96)],
  [/flag|#qi_/, () => icon('lineUp', 96)],
  [/_dian|point/, () => skin('petal')],
  [/lihui|renwu|#role/, ({ name }) => figure(figureFor(name), 480)],
  [/liebiao|#row/, () => skin('row')],
  [/#card|_card/, ({ name }) => skin(`cardGround-${(3 + (name.length % 4)) as 3 | 4 | 5 | 6}`)],
  [/tips/, wide('glass', 160, 80)],
  [/(_di|#di|_db|diban|_dib|di_|#bg_card|item_bg|_bg_|broadcastbg|zhanlidi|nodi)/, () => skin('panelLight')],
  [/_g\d+$/, () => skin('panel')],
  [/_bg[^#]*#|#bg|\/bg/, background],
  [
    /#btn|#ben_/,
    ({ name, words, theme }) =>
      words === undefined ? iconOn('medal', byChance(theme.icons, name)) : button(words, isOn(name) ? 'gold' : 'jade'),
  ],
]

/** `feature`: the folder under gui; the default is taken from the atlas */
export function byKind(name: string, kind?: Kind, feature = /^[a-zA-Z]+/.exec(name)?.[0] ?? ''): Drawing {
  const words = wordsIn(name.slice(name.indexOf('#') + 1))
  const asked: Asked = { name, words, theme: THEMES[feature] ?? ANYTHING }
  if (kind === 'icon') {
    return plainIcon(asked)
  }
  if (words !== undefined && words !== '' && kind !== undefined) {
    return kind === 'flag' ? flag(words) : stamp(words, name.includes('weijiesuo') ? '#74787a' : '#c02a20')
  }
  const sign = SIGNS.find(([pattern]) => pattern.test(name))
  if (sign !== undefined) {
    return sign[1](asked)
  }
  return words !== undefined && words !== '' ? flag(words) : plainIcon(asked)
}
