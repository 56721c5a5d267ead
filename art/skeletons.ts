// Figures and effects by the paths that the game asks for, such as "partner/61010101/61010101" or "effect/50000121/50000121".
import type { AnimationJson, SkeletonJson, SkinJson } from '../src/engine/skeleton/format'
import { battleEffect } from './battle-effects'
import { celebrations } from './celebrations'
import { drawingBegins } from './chance'
import { honourFor } from './honours'
import { itemPicture } from './items'
import { hash } from './kit/svg'
import { figureFor } from './people'
import { EFFECTS, type EffectName, effectFiles, TONES, type Tones } from './rig/effects'
import { boardLight, cellLit, fieryWings, lineFlash } from './rig/effects/boards'
import { fieryEdge, menace, shock, warning } from './rig/effects/boss'
import { charm } from './rig/effects/charms'
import {
  coveringCloud,
  droppedDie,
  gatheredCard,
  standingHere,
  thrownDie,
  turnedCard,
  waitingTicket,
} from './rig/effects/dice'
import { cardEdge, digFlash, digGlow, prayCard, prizeGlow } from './rig/effects/draws'
import { cellGlow, lanternBurst, poolLight, poolSparks } from './rig/effects/drawTables'
import { cardFlip, drift } from './rig/effects/escort'
import { bombFire, cardLight, eventMark, flip, openDoor, portal, stoneDoor } from './rig/effects/expeditions'
import { array, halo } from './rig/effects/fights'
import { angling } from './rig/effects/fishing'
import { formation } from './rig/effects/formations'
import { goldenEgg, type SHELLS } from './rig/effects/goldenEgg'
import { sealBreaks, sealWaits } from './rig/effects/halls'
import type { Effect } from './rig/effects/kind'
import { marchMark, ownSiege, siege, warShield } from './rig/effects/land'
import { blast, drilling, miner, picking, splinters } from './rig/effects/mining'
import { stormClouds, thunder, wheel } from './rig/effects/realm'
import { reelSpin } from './rig/effects/reels'
import { curtain, finger, gleam, goodsFlag, headline, lookHere, prize, ripple, twinkle } from './rig/effects/signs'
import { lotCup, spiritEgg, waitingSpirit } from './rig/effects/spirits'
import { blaze, burn } from './rig/effects/states'
import { cloudRide } from './rig/effects/travel'
import { treeStruck } from './rig/effects/trees'
import { bronzeChest, chest, lotus, tripod } from './rig/effects/vessels'
import { backDecoration, emblem, honour } from './rig/effects/worn'
import { figureSkin } from './rig/figure'
import type { Sheet } from './rig/sheet'

export interface SkeletonFiles {
  /** figures of one build share its bones and movements, see `buildFile` */
  skeleton: SkeletonJson | { build: string; skins: SkinJson[] }
  sheet: Sheet
}

type Tone = keyof typeof TONES

interface Shown {
  effect: Effect
  tone?: Tone
  /** picture pixels for each logical one */
  detail?: number
}

const of = (name: EffectName, tone?: Tone): Shown => ({ effect: EFFECTS[name], ...(tone && { tone }) })
const won = (words: string): Shown => ({ effect: headline(words, true), tone: 'gold' })
const lost = (words: string): Shown => ({ effect: headline(words, false), tone: 'sky' })
const PRIZE: Shown = { effect: prize, tone: 'gold' }

/** ids of headlines come in two editions, 21 apart */
const HEADLINES: Record<number, () => Shown> = {
  50000094: () => won('渡劫成功'),
  50000096: () => won('突破成功'),
  50000097: () => won('技能解锁'),
  50000098: () => won('升星成功'),
  50000100: () => won('恭喜获得'),
  50000101: () => won('战斗胜利'),
  50000102: () => lost('战斗失败'),
  50000103: () => won('炼体有成'),
  50000104: () => won('缘分激活'),
  50000105: () => won('缘分提升'),
  50000106: () => won('情缘深厚'),
  50000107: () => won('大道可期'),
  50000109: () => won('排名上升'),
  50000110: () => lost('排名下降'),
  50000112: () => won('池中珍藏'),
  50000113: () => won('通关大捷'),
  50000115: () => won('解锁成功'),
  50000118: () => won('突破成功'),
  50000119: () => won('升星成功'),
  50000121: () => won('恭喜获得'),
  50000122: () => won('战斗胜利'),
  50000123: () => lost('战斗失败'),
  50000124: () => won('缘分激活'),
  50000125: () => won('缘分提升'),
  50000126: () => won('情缘深厚'),
  50000127: () => won('大道可期'),
  50000128: () => won('孵化积分'),
  50000129: () => won('排名上升'),
  50000130: () => lost('排名下降'),
  50000132: () => won('池中珍藏'),
  50000133: () => won('通关大捷'),
  50000134: () => won('进阶成功'),
  50000135: () => won('解锁成功'),
  50000136: () => won('封圣成功'),
  50000139: () => won('满载而归'),
  50000140: () => won('收获颇丰'),
  50000141: () => won('切磋落幕'),
  51000201: () => won('新功能开启'),
  51001041: () => won('修为精进'),
}

/** the war for the places of the gods: ours, full of awards, protected */
const WAR: Record<number, Shown> = {
  51001501: { effect: { ...array, names: ['effect'] }, tone: 'gold' },
  51001502: { effect: eventMark('chestGold', 270), tone: 'gold' },
  51001503: of('shield', 'sky'),
}

/** around the home page: torches in both editions, eggs of the lottery, what gathers, what runs in the city */
const HOME: Record<number, Shown> = {
  ...Object.fromEntries(
    [51001009, 51001010, 51001011, 51001076, 51001077, 51001078].map((id) => [id, { effect: burn, tone: 'fire' }]),
  ),
  51001067: { effect: halo, tone: 'sky' },
  51001071: { effect: halo, tone: 'gold' },
  51001075: { effect: twinkle, tone: 'gold' },
  51005104: { effect: twinkle, tone: 'gold' },
  51000301: { effect: halo, tone: 'sky' },
  51000302: of('levelUp', 'sky'),
  51000331: { effect: twinkle, tone: 'gold' },
  51050303: { effect: twinkle, tone: 'gold' },
  // buttons that lead to the first recharge, to later ones, and to the pass of the seven days
  51000332: { effect: twinkle, tone: 'gold' },
  51000333: { effect: twinkle, tone: 'gold' },
  51000358: { effect: twinkle, tone: 'gold' },
  51000354: { effect: twinkle, tone: 'gold' },
  51000361: { effect: twinkle, tone: 'gold' },
  // an axe strikes a tree of wishes or prizes
  51000355: { effect: treeStruck, tone: 'gold' },
  51050401: { effect: twinkle, tone: 'gold' },
  51050402: { effect: twinkle, tone: 'gold' },
  // a letter that waits
  51050502: { effect: halo, tone: 'gold' },
}

/** the fire in the heaven city, who is worshipped there, and what runs today */
const HEAVEN: Record<number, Shown> = {
  51050301: { effect: blaze, tone: 'fire' },
  51050302: of('rays', 'gold'),
  51050403: { effect: twinkle, tone: 'gold' },
}

/** the hero's realm and his way of cultivation */
const REALM: Record<number, Shown> = {
  51001101: { effect: twinkle, tone: 'gold' },
  51001102: { effect: halo, tone: 'gold' },
  51001103: of('rays', 'sky'),
  51001104: of('burst', 'gold'),
  51001105: { effect: thunder, tone: 'violet' },
  51001106: of('burst', 'violet'),
  51001108: { effect: wheel, tone: 'gold' },
  51001109: { effect: stormClouds, tone: 'violet' },
  51001112: of('levelUp', 'gold'),
  51001113: of('burst', 'gold'),
  51001201: of('levelUp', 'sky'),
  51001205: { effect: halo, tone: 'gold' },
  51001206: { effect: halo, tone: 'sky' },
  51001207: { effect: halo, tone: 'violet' },
  51001208: { effect: halo, tone: 'gold' },
  51001212: { effect: emblem('flyingSword'), tone: 'gold' },
  51001213: { effect: emblem('lightning'), tone: 'sky' },
  51001214: { effect: emblem('flameViolet'), tone: 'violet' },
}

/** expeditions: where the player stands on his way */
const EXPEDITIONS: Record<number, Shown> = {
  51001401: { effect: halo, tone: 'gold' },
  // what waits at a lattice of the ruins
  51000804: { effect: eventMark('dagger'), tone: 'sky' },
  51000805: { effect: eventMark('wolfHead'), tone: 'violet' },
  51000806: { effect: eventMark('skull', 330), tone: 'fire' },
  51000807: { effect: eventMark('lotusJade'), tone: 'gold' },
  51000808: { effect: eventMark('shop'), tone: 'gold' },
  51000809: { effect: eventMark('friends'), tone: 'jade' },
  51000812: { effect: eventMark('dew'), tone: 'jade' },
  // the door of a layer, the way on behind it, a chosen card, and the end of it all
  51000810: { effect: stoneDoor, tone: 'gold' },
  51000811: { effect: openDoor, tone: 'sky' },
  51000813: { effect: cardLight },
  51000814: won('遗迹尽览'),
  // covered boards: their exit, bombs, bricks, whoever rises, the way in, marks and boxes
  51007101: { effect: portal(0.42), tone: 'jade' },
  51007102: { effect: bombFire, tone: 'fire' },
  51007103: of('burst', 'fire'),
  51007104: { effect: flip, tone: 'sky' },
  51007105: of('levelUp', 'gold'),
  51007106: { effect: portal(), tone: 'sky' },
  51007107: { effect: eventMark('lineUp', 170), tone: 'fire' },
  51007108: { effect: eventMark('chestGold', 210), tone: 'gold' },
  51007109: { effect: twinkle, tone: 'gold' },
}

/** offers: VIP levels, the first recharge and its boxes */
const OFFERS: Record<number, Shown> = {
  51000310: of('burst', 'gold'),
  // icons of the home page: before and after the first recharge
  51000340: { effect: emblem('firstCharge', 150), tone: 'gold' },
  51000341: { effect: emblem('gift', 150), tone: 'gold' },
  51000343: { effect: halo, tone: 'gold' },
  51000363: { effect: twinkle, tone: 'gold' },
  // behind what the side bar of a host brings
  51070001: of('rays', 'gold'),
}

/** companions: the mark of their quality, one that joins, a law level that is reached */
const COMPANIONS: Record<number, Shown> = {
  51000022: { effect: twinkle, tone: 'gold' },
  51006001: { effect: halo, tone: 'gold' },
  51000917: of('levelUp', 'gold'),
  51000920: { effect: halo, tone: 'gold' },
  51000921: of('burst', 'gold'),
}

/** climbs: lights around the tower and the tree, and their boxes */
const CLIMBS: Record<number, Shown> = {
  51004101: { effect: twinkle, tone: 'gold' },
  51004103: { effect: twinkle, tone: 'sky' },
  51004104: { effect: twinkle, tone: 'gold' },
  51030101: { effect: twinkle, tone: 'gold' },
  51030102: { effect: twinkle, tone: 'gold' },
}

/** eggs: the ones of the home page, one that breaks, the chosen kind, a score that arrives */
const EGG_EFFECTS: Record<number, Shown> = {
  51001002: { effect: emblem('eggJade', 120), tone: 'jade' },
  51001024: of('burst', 'gold'),
  51001033: of('burst', 'jade'),
  51001059: of('burst', 'sky'),
  51009101: { effect: halo, tone: 'gold' },
  51009102: of('burst', 'gold'),
  51009104: { effect: twinkle, tone: 'gold' },
  51009106: of('burst', 'gold'),
  51000333: { effect: twinkle, tone: 'gold' },
  50101003: of('levelUp', 'gold'),
}

/** the shaft: splinters, tools, what lies there, the automatic miner, and its button */
const MINING: Record<number, Shown> = {
  51010101: { effect: splinters, tone: 'gold' },
  51010102: { effect: picking, tone: 'gold' },
  51010103: { effect: drilling, tone: 'gold' },
  51010104: { effect: blast, tone: 'fire' },
  51010106: { effect: twinkle, tone: 'gold' },
  51010107: { effect: miner, tone: 'gold' },
  51010108: { effect: twinkle, tone: 'gold' },
}

/** guilds: clouds over their territories, a card of the treasure house */
const GUILDS: Record<number, Shown> = {
  51000721: { effect: drift, tone: 'sky' },
  51002013: { effect: cardFlip, tone: 'gold' },
}

/** fights between guilds: a rival is found, the way to a match, and where rivals stand */
const GUILD_FIGHTS: Record<number, Shown> = {
  51011101: of('burst', 'fire'),
  51011102: { effect: halo, tone: 'fire' },
  51011103: { effect: halo, tone: 'sky' },
}

/** on the land of the war between guilds */
const LAND: Record<number, Shown> = {
  51000741: { effect: ownSiege, tone: 'gold' },
  51000742: { effect: siege, tone: 'fire' },
  51000743: { effect: marchMark },
  51000744: { effect: warShield },
}

/** draws of events: big prizes, cards that turn, the chest, the digging, and where to tap first */
const DRAWS: Record<number, Shown> = {
  51000023: { effect: prizeGlow, tone: 'gold' },
  51000204: { effect: finger, tone: 'gold' },
  51003010: { effect: lanternBurst, tone: 'gold' },
  51050601: { effect: sealBreaks, tone: 'gold' },
  51050602: { effect: sealWaits, tone: 'gold' },
  51060001: { effect: poolSparks, tone: 'gold' },
  51060002: { effect: poolLight, tone: 'gold' },
  51060111: { effect: digFlash, tone: 'gold' },
  51060112: { effect: digGlow, tone: 'gold' },
  51060401: { effect: prayCard, tone: 'gold' },
  51060604: { effect: cellGlow, tone: 'gold' },
  51060801: { effect: chest.idle, tone: 'gold' },
  51060802: { effect: chest.open, tone: 'gold' },
  // what the treasure hunt opens, its score that has risen, and the light behind its packs
  51003006: { effect: tripod.idle, tone: 'gold' },
  51003007: { effect: tripod.open, tone: 'gold' },
  51003002: { effect: bronzeChest.idle, tone: 'jade' },
  51003003: { effect: bronzeChest.open, tone: 'jade' },
  51003004: { effect: lotus.idle, tone: 'jade' },
  51003005: { effect: lotus.open, tone: 'jade' },
  51003001: of('burst', 'gold'),
  51000320: of('rays', 'gold'),
  51061001: { effect: cellLit, tone: 'fire' },
  51061002: { effect: lineFlash, tone: 'gold' },
  51061003: { effect: fieryWings, tone: 'fire' },
  51061101: { effect: reelSpin, tone: 'fire' },
  51061201: { effect: cardEdge, tone: 'gold' },
  51061301: { effect: boardLight, tone: 'gold' },
}

/** the board of dice: one die and ten, where the token stands, tickets that wait, and cards */
const DICE: Record<number, Shown> = {
  51060503: { effect: thrownDie, tone: 'gold' },
  51060504: { effect: standingHere, tone: 'gold' },
  51060505: { effect: droppedDie, tone: 'gold' },
  51060506: { effect: turnedCard, tone: 'gold' },
  51060507: { effect: gatheredCard, tone: 'gold' },
  51060508: { effect: waitingTicket, tone: 'gold' },
  51060509: { effect: coveringCloud, tone: 'sky' },
}

/** events for money: icons of passes for looks, and a lotus from which a new skin steps */
const MONEY: Record<number, Shown> = {
  51063601: { effect: { ...lotus.open, events: '500 event1, 900 event2' }, tone: 'gold' },
  51062801: { effect: emblem('robe', 150), tone: 'gold' },
  51062802: { effect: emblem('feather', 150), tone: 'fire' },
  51062803: { effect: emblem('kite', 150), tone: 'violet' },
}

/** an egg and a cup that answer those who call, and the spirit that waits for it */
const SPIRITS: Record<number, Shown> = {
  51001004: { effect: spiritEgg, tone: 'jade' },
  51001079: { effect: waitingSpirit, tone: 'jade' },
  51001090: { effect: lotCup, tone: 'gold' },
}

/** effects that screens name by number */
const KNOWN: Record<number, Shown> = {
  ...WAR,
  51060464: { effect: angling },
  ...celebrations,
  ...HOME,
  ...HEAVEN,
  ...REALM,
  ...EXPEDITIONS,
  ...OFFERS,
  ...COMPANIONS,
  ...CLIMBS,
  ...EGG_EFFECTS,
  ...MINING,
  ...GUILDS,
  ...GUILD_FIGHTS,
  ...LAND,
  ...DRAWS,
  ...DICE,
  ...MONEY,
  ...SPIRITS,
  50000001: PRIZE,
  50000003: { effect: ripple, tone: 'gold' },
  50000008: { effect: gleam, tone: 'gold' },
  50000005: PRIZE,
  50000009: PRIZE,
  50000011: PRIZE,
  // goods that are a must, or worth their price; what a VIP level is told to bring
  50000013: { effect: goodsFlag('必买', '#a6242a') },
  50000014: { effect: goodsFlag('超值', '#c9542a') },
  50000015: { effect: twinkle, tone: 'gold' },
  50000016: { effect: twinkle, tone: 'gold' },
  50000017: { effect: twinkle, tone: 'gold' },
  51000020: { effect: twinkle, tone: 'gold' },
  51000018: { effect: curtain, detail: 8 },
  51000202: { effect: finger, tone: 'gold' },
  51000203: { effect: lookHere, tone: 'gold' },
  51000342: of('burst', 'fire'),
  51000344: of('burst', 'gold'),
  51000351: PRIZE,
  // around who keeps a floor of the law trial
  51001801: { effect: menace, tone: 'violet' },
  51001007: of('burst', 'gold'),
  51000907: { effect: twinkle, tone: 'gold' },
  // a spirit that rises, an essence that begins
  51000918: of('levelUp', 'gold'),
  51000919: of('burst', 'gold'),
  51001034: { effect: fieryEdge(true), tone: 'fire' },
  51001035: { effect: fieryEdge(false), tone: 'fire' },
  // around the face of a boss
  51001036: { effect: menace, tone: 'fire' },
  51001038: { effect: warning, tone: 'fire' },
  51001039: { effect: shock, tone: 'fire' },
  51001042: { effect: twinkle, tone: 'gold' },
  51001048: { effect: cloudRide, tone: 'sky' },
  51001026: { effect: twinkle, tone: 'gold' },
  51001043: { effect: halo, tone: 'gold' },
  51001068: { effect: twinkle, tone: 'gold' },
  51001070: { effect: twinkle, tone: 'gold' },
  51001072: { effect: twinkle, tone: 'gold' },
  51001073: { effect: halo, tone: 'gold' },
  // charms of the idle battle
  51009001: { effect: charm('火'), tone: 'fire' },
  51009002: { effect: charm('雷'), tone: 'violet' },
  51009003: { effect: charm('冰'), tone: 'sky' },
  // awakened skills
  51001074: { effect: twinkle, tone: 'gold' },
  51003008: { effect: twinkle, tone: 'gold' },
  51003009: { effect: twinkle, tone: 'gold' },
  // cells of things shine by their quality
  ...Object.fromEntries(
    [1, 2, 3, 4, 5, 6, 7].map((quality) => [51020100 + quality, { effect: twinkle, tone: 'gold' }]),
  ),
  // souls: a wish that is due, washing that goes on, a forge, and a skill that has just come, by quality
  51000016: { effect: twinkle, tone: 'gold' },
  51000360: { effect: halo, tone: 'gold' },
  ...Object.fromEntries(
    [0, 1, 2, 3, 4, 5, 6].flatMap((quality) => [
      [51040200 + quality, of('burst', quality < 3 ? 'sky' : 'fire')],
      [51040300 + quality, { effect: gleam, tone: 'gold' }],
    ]),
  ),
  // handbook entries: one that has risen, and those for which something waits
  51005101: of('burst', 'gold'),
  51005102: { effect: twinkle, tone: 'gold' },
  51005103: { effect: twinkle, tone: 'gold' },
  51005106: PRIZE,
  51005202: of('burst', 'gold'),
  51005204: of('rays', 'gold'),
  51005208: of('burst', 'gold'),
  51005209: of('levelUp', 'gold'),
  51005210: of('levelUp', 'gold'),
  51005214: { effect: twinkle, tone: 'gold' },
  51005211: { effect: gleam, tone: 'gold' },
  // partners of creation, and whoever is presented
  51005218: { effect: halo, tone: 'gold' },
  51005219: { effect: halo, tone: 'violet' },
  51005220: { effect: halo, tone: 'gold' },
  51005221: { effect: halo, tone: 'fire' },
}

const STRIKES: readonly EffectName[] = ['slash', 'burst', 'slash', 'burst', 'heal', 'shield']
const SCREENS: readonly EffectName[] = ['levelUp', 'rays', 'burst', 'heal', 'shield']
const TONE_NAMES = Object.keys(TONES) as Tone[]

/** what nobody named gets something that fits its kind, always the same */
function chosenFor(folder: string, id: number): Shown {
  if (String(id).startsWith('603')) {
    return { effect: honour(honourFor(String(id))), tone: 'gold' }
  }
  // at the corners of a speech bubble
  if (String(id).startsWith('606')) {
    return { effect: twinkle, tone: 'gold' }
  }
  if (folder === 'matrix_model') {
    const tones = ['sky', 'gold', 'violet', 'fire', 'jade'] as const
    return { effect: formation(itemPicture(String(id))), tone: tones[Math.floor(id / 100) % tones.length] ?? 'sky' }
  }
  if (folder === 'backdecoration') {
    return { effect: backDecoration(id), tone: 'gold' }
  }
  const number = hash(`${folder}${id}`)
  const names = folder === 'skill_effect' ? STRIKES : SCREENS
  return of(names[number % names.length] as EffectName, TONE_NAMES[(number >>> 8) % TONE_NAMES.length] as Tone)
}

/** companions that hover behind a figure, and magic circles, have an idle movement instead of a blow */
const STANDING = ['matrix_model', 'backdecoration']
const NUMBERED = ['effect1', 'effect2', 'effect3', 'effect4', 'effect5', 'effect6', 'effect_4', 'effect_5']

/** What screens wait for in the middle of an effect: something is flipped, opened or revealed then. */
function cuesFor(id: number): readonly string[] {
  if (id === 51001112) {
    return ['effect']
  }
  // boxes that open: first the name, then the prize
  return id >= 51000310 && id < 51000320 ? ['event1', 'event2'] : ['attack']
}

function lengthOf(animation: AnimationJson): number {
  const bones = Object.values(animation.bones ?? {}).flatMap((timelines) => Object.values(timelines))
  return Math.max(0, ...bones.map((keys) => keys[keys.length - 1]?.time ?? 0))
}

function withCues(animation: AnimationJson, cues: readonly string[]): AnimationJson {
  const length = lengthOf(animation)
  const events = cues.map((name, i) => ({ name, time: (length * (i + 1)) / (cues.length + 1) }))
  return animation.events?.length ? animation : { ...animation, events }
}

/** Screens ask for movements by many names; what an effect lacks is played as its first one. */
function withNames(files: { skeleton: SkeletonJson; sheet: Sheet }, id: number, standing: boolean): SkeletonFiles {
  const { animations: drawn = {}, ...skeleton } = files.skeleton
  const cues = cuesFor(id)
  const animations = Object.fromEntries(Object.entries(drawn).map(([name, one]) => [name, withCues(one, cues)]))
  const [first] = Object.values(animations)
  const names = standing ? ['stand', 'idle'] : ['award', 'idle', ...NUMBERED]
  const missing = first === undefined ? [] : names.map((name) => [name, first] as const)
  return { ...files, skeleton: { ...skeleton, animations: { ...Object.fromEntries(missing), ...animations } } }
}

/** among the figures, but without one */
const EGGS: { readonly [code: string]: keyof typeof SHELLS | undefined } = {
  61002500: 'jade',
  61002600: 'violet',
  61002700: 'fire',
}

const FIGURES = ['partner', 'dijiang', 'role', 'ride', 'beauty_model', 'fairy_model']

/** path: folder, id and file name, as in the bundle "spine"; detail: picture pixels for each logical one */
export function skeletonFor(path: string, detail = 2): SkeletonFiles {
  drawingBegins(`spine:${path}`)
  const [folder = '', code = ''] = path.split('/')
  const shell = EGGS[code]
  if (shell) {
    return effectFiles(goldenEgg(shell), TONES.gold, 2 * detail)
  }
  if (FIGURES.includes(folder)) {
    const { sheet, ...skeleton } = figureSkin(figureFor(code), detail)
    return { skeleton, sheet }
  }
  const id = Number(code)
  const shown: Shown = battleEffect(code) ?? HEADLINES[id]?.() ?? KNOWN[id] ?? chosenFor(folder, id)
  const tones: Tones = TONES[shown.tone ?? 'gold']
  return withNames(effectFiles(shown.effect, tones, shown.detail ?? detail), id, STANDING.includes(folder))
}
