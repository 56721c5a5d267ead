// Guilds' treasure: boxes on their tracks, those who carry them, the treasure house and its cards.
import { composed, type Drawing, type Folders, icon, iconOf, type Pictures, part, skin, stretched } from '../drawing'
import type { Material } from '../kit/icon-table'
import type { IconName } from '../kit/icons'
import { defs, linear, randomFrom, times } from '../kit/svg'
import { drawLesson, type Lessons } from '../lessons'
import { letters } from '../letters'
import { flag, iconOn } from '../signs'
import { column, filled, upTo } from '../values'

/** by kind: wood, jade, violet gold, dragon's gold */
const CHESTS: readonly (readonly [IconName, Material])[] = [
  ['chestWood', 'wood'],
  ['chestJade', 'jade'],
  ['chestWood', 'violet'],
  ['chestGold', 'gold'],
]
const GEM = '<path d="M0 -9L8 0L0 9L-8 0Z" fill="#ff7a5c" stroke="#fff2c8" stroke-width="2.500"/>'

const chestOf = (kind: string | undefined, size: number): Drawing => {
  const [name, material] = CHESTS[(Number(kind) - 1) % CHESTS.length] ?? ['chestWood', 'wood']
  return iconOf(name, size, material)
}

/** a gem for every level */
function chest(kind: string | undefined, level = 0): Drawing {
  const gems = Array.from({ length: level }, (_, at) => 64 + (at - (level - 1) / 2) * 22)
  return composed(128, 128, () => [
    '<ellipse cx="64" cy="112" rx="48" ry="11" fill="#0c1c24" opacity=".35"/>',
    part(chestOf(kind, 112), { x: 8, y: 4 }),
    ...gems.map((x) => `<g transform="translate(${x} 106)">${GEM}</g>`),
  ])
}

/** of men and women */
const TINTS: { readonly [sex: string]: string | undefined } = { 1: '#8fd6ff', 2: '#ff9fb4' }
/** how the day's ways go, from the fastest on */
const WAYS: readonly IconName[] = ['flyingSword', 'horseHead', 'boots', 'turtle']
const wayOf = (sex: string | undefined, number: string | undefined): Drawing =>
  composed(100, 100, () => [
    part(iconOn('medal', WAYS[Number(number) - 1] ?? 'boots', 100), { x: 0, y: 0 }),
    `<circle cx="50" cy="50" r="47" fill="none" stroke="${TINTS[sex ?? ''] ?? TINTS[1]}" stroke-width="4"/>`,
  ])

/** the way to what the player carries himself */
const mine = (sex: string | undefined): Drawing =>
  composed(100, 100, () => [
    part(iconOn('medal', 'chestGold', 84), { x: 8, y: 0 }),
    part(flag('我的宝箱', 100, 34), { x: 0, y: 64 }),
    `<circle cx="50" cy="42" r="40" fill="none" stroke="${TINTS[sex ?? ''] ?? TINTS[1]}" stroke-width="4"/>`,
  ])

function arrow(isOurs: boolean): Drawing {
  const [fill, line] = isOurs ? ['#7be08a', '#0a3d34'] : ['#ff7a62', '#5a1210']
  return composed(40, 36, () => [
    `<path d="M12 3H28V15H38L20 33L2 15H12Z" fill="${fill}" stroke="${line}" stroke-width="3" stroke-linejoin="round"/>`,
  ])
}

const [TRACK, LANE, FAR] = [694, 116, 1000] as const

const grass = (x: number, y: number): string =>
  `<path d="M${x} ${y}q-5 -9 -10 -11M${x} ${y}q0 -11 1 -16M${x} ${y}q5 -9 10 -11" fill="none" stroke="#4c8a55" stroke-width="3.500" stroke-linecap="round"/>`
const flower = (x: number, y: number, colour: string): string =>
  `<g transform="translate(${x} ${y})"><path d="M0 0V9" stroke="#4c8a55" stroke-width="2.500"/><circle cx="-4" r="3.500" fill="${colour}"/><circle cx="4" r="3.500" fill="${colour}"/><circle cy="-4" r="3.500" fill="${colour}"/><circle r="2.500" fill="#fff3b0"/></g>`
const rock = (x: number, y: number, size: number): string =>
  `<g transform="translate(${x} ${y}) scale(${size})"><ellipse cx="2" cy="9" rx="16" ry="5" fill="#2f5a40" opacity=".35"/><path d="M-14 8Q-15 -5 -3 -9Q11 -10 14 8Z" fill="#b9b6a6" stroke="#5f6258" stroke-width="2.500"/><path d="M-8 -1Q-5 -6 2 -6" fill="none" stroke="#eeebdc" stroke-width="3" stroke-linecap="round"/></g>`

/** worn by wheels, never quite straight */
function trail(lane: number): string {
  const random = randomFrom(`trail ${lane}`)
  const x = lane * LANE + LANE / 2 - 1
  const edge = (side: number) =>
    Array.from({ length: 21 }, (_, i) => [x + side * (33 + random() * 8), i * 50 - 2] as const)
  const [left, right] = [edge(-1), edge(1).reverse()]
  const path = `M${[...left, ...right].map(([px, y]) => `${px.toFixed(1)} ${y}`).join('L')}Z`
  const pebbles = times(26, () => {
    const [px, y, r] = [x - 28 + random() * 56, random() * FAR, 1.5 + random() * 2.5]
    return `<ellipse cx="${px.toFixed(1)}" cy="${y.toFixed(1)}" rx="${(r * 1.4).toFixed(1)}" ry="${r.toFixed(1)}" fill="${random() > 0.5 ? '#fff4d4' : '#b08e5c'}" opacity=".7"/>`
  })
  return [
    `<path d="${path}" fill="#c3a06a" stroke="#8f9a58" stroke-width="10" stroke-linejoin="round"/>`,
    `<path d="${path}" fill="url(#earth${lane % 2})"/>`,
    `<path d="M${x - 22} 0V${FAR}M${x + 22} 0V${FAR}" stroke="#a98450" stroke-width="7" opacity=".32"/>`,
    `<path d="M${x - 22} 0V${FAR}M${x + 22} 0V${FAR}" stroke="#8a6638" stroke-width="3" stroke-dasharray="9 7" opacity=".35"/>`,
    pebbles,
  ].join('')
}

/** what grows on a verge */
function verge(lane: number): string {
  const random = randomFrom(`verge ${lane}`)
  return times(19, (i) => {
    const [x, y, what] = [lane * LANE - 7 + random() * 12, 30 + i * 53 + random() * 24, random()]
    const grown = what > 0.82 ? rock(x, y, 0.8) : what > 0.6 ? flower(x, y, what > 0.7 ? '#ff9db8' : '#ffffff') : ''
    return grown || grass(x, y)
  })
}

/** six trails through a meadow, from the wilds to the gate; shorter screens see less of them */
const track = (): Drawing =>
  composed(TRACK, FAR, () => [
    defs(
      linear('meadow', ['#a9cf7c', '#86b766', '#a2c878', '#7fb062']),
      ...[0, 1].map((way) =>
        linear(`earth${way}`, ['#d9ba82', '#f0dcae', '#f0dcae', '#d9ba82'], 'x1="0" y1="0" x2="1" y2="0"'),
      ),
    ),
    `<rect width="${TRACK}" height="${FAR}" fill="url(#meadow)"/>`,
    times(6, trail),
    times(7, verge),
  ])

/** Where boxes come in, or go for good. Buttons stand over its ends. */
function edge(words: string, name: IconName, side: IconName, colour: string): Drawing {
  return composed(700, 92, () => [
    defs(linear('wall', [colour, '#132d3a'])),
    '<rect x="4" y="10" width="692" height="78" rx="20" fill="url(#wall)" stroke="#e8b550" stroke-width="4" opacity=".92"/>',
    part(icon(side, 68), { x: 112, y: 15 }),
    part(icon(side, 68), { x: 520, y: 15 }),
    part(icon(name, 88), { x: 212, y: 2 }),
    letters(words, 412, 49, { size: 42, fill: '#fff6dc', outline: '#3a1c0c' }, 190),
  ])
}

const MARKS: readonly string[] = ['启程', '归宗', '夺宝', '守护']
const POSTS: readonly string[] = ['成员', '副宗主', '宗主']

function card(isOpen: boolean): Drawing {
  return composed(128, 146, () => [
    defs(
      linear('face', isOpen ? ['#fefaf0', '#e4d3ac'] : ['#2f6a78', '#122d3a']),
      linear('gold', ['#ffe9a0', '#b9781e']),
    ),
    '<rect x="3" y="3" width="122" height="140" rx="16" fill="url(#face)" stroke="url(#gold)" stroke-width="5"/>',
    isOpen ? '' : part(icon('yinYang', 76), { x: 26, y: 35, opacity: 0.9 }),
  ])
}

/** a ribbon with its own sign in front */
function news(isGolden: boolean): Drawing {
  return composed(470, 96, () => [
    part(stretched(skin(isGolden ? 'rowFirst' : 'row'), 470, 96), { x: 0, y: 0 }),
    part(icon(isGolden ? 'chestGold' : 'slash', 76), { x: 14, y: 8 }),
  ])
}

// ---------------------------------------------------------------- how it goes

const LESSONS: Lessons = {
  carry1_1: { words: '点选宝箱，护送回宗门', mood: 'dawn', icons: ['chestJade', 'boots', 'tabGuild'] },
  carry1_2: { words: '每日四趟，首趟脚程最快', mood: 'jade', icons: ['flyingSword', 'horseHead', 'boots', 'turtle'] },
  carry2_1: { words: '他宗宝箱，亦可运往外域', mood: 'dusk', icons: ['chestGold', 'speed', 'mountain'] },
  carry2_2: { words: '途中相逢，胜者得宝', mood: 'demon', icons: ['weapon', 'chestGold', 'spear'] },
  carry3_1: { words: '宝箱入库，以钥匙开启', mood: 'night', icons: ['key', 'chestOpen', 'immortalJade'] },
  carry3_2: { words: '个人与宗门，皆有排名奖励', mood: 'dawn', icons: ['ranking', 'gift', 'crown'] },
}

export const escortLesson = (name: string): Drawing | undefined => drawLesson(LESSONS, name)

export const pictures: Pictures = [
  [/guild_trans#box_([1-4])_([1-3])$/, ([, kind, level]) => chest(kind, Number(level))],
  [/guild_trans#box_([1-4])$/, ([, kind]) => chest(kind)],
  [/guild_trans#icon_lv(\d+)/, ([, level]) => chest(level, Number(level))],
  [/guild_trans#icon_(\d)_(\d)/, ([, sex, number]) => wayOf(sex, number)],
  [/guild_trans#arrow_(green|red)/, ([, colour]) => arrow(colour === 'green')],
  [/guild_trans#track/, track],
  [/guild_trans#wilds/, () => edge('外域', 'mountain', 'lineUp', '#7a4a68')],
  [/guild_trans#gate/, () => edge('宗门宝库', 'castle', 'lamp', '#2f6a78')],
  [/guild_trans_zh#icon_mine(\d)/, ([, sex]) => mine(sex)],
  [/guild_trans_zh#icon_chenyuan(\d)/, ([, post]) => flag(POSTS[Number(post) - 1] ?? '成员', 84, 36)],
  [/guild_trans_zh#icon_jiaob(\d)/, ([, mark]) => flag(MARKS[Number(mark) - 1] ?? '启程', 84, 38)],
  [/guild_trans_zh#me/, () => flag('我', 52, 38)],
  [/guild_trans_zh#mate/, () => flag('同门', 70, 38)],
  [/guild_bg#img_kai/, () => icon('chestOpen', 220)],
  [/guild_bg#img_guan/, () => icon('chestGold', 220)],
  [/guild_bg#finish_tips(\d)/, ([, look]) => news(look === '1')],
  [/guild_treasure#box_(\d)/, ([, kind]) => chest(kind)],
  [/guild_treasure#card_box_(\d)/, ([, kind]) => chest(kind)],
  [/guild_treasure#card_(\d)/, ([, side]) => card(side === '2')],
]

export const folders: Folders = {
  explainImage: escortLesson,
}

const BOXES = upTo(4)

export const names = [
  ...filled('guild_trans#box_*', BOXES),
  ...filled('guild_trans#box_*_*', BOXES, upTo(3)),
  ...filled('guild_trans#icon_*_*', upTo(2), upTo(4)),
  ...filled('guild_trans#icon_lv*', BOXES),
  ...filled('guild_trans_zh#icon_chenyuan*', upTo(5)),
  ...filled('guild_trans_zh#icon_jiaob*', column('CarryLog.title')),
  ...filled('guild_trans_zh#icon_mine*', upTo(2)),
  ...filled('guild_treasure#*_*', ['box', 'card_box'], BOXES),
  ...filled('picture@explainImage/carry*_*', upTo(3), upTo(2)),
]
