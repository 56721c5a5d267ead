// Pictures of the war's scene: frames of heads, the actions of teams, and the names of phases.

import { warHours } from '../../world/tables/ziroduv/config'
import { composed, type Drawing, type Folders, icon, iconOf, type Pictures, part, skin } from '../drawing'
import type { Material } from '../kit/icon-table'
import type { IconName } from '../kit/icons'
import { defs, INK, linear } from '../kit/svg'
import { drawLesson, type Lessons } from '../lessons'
import { flag, title } from '../signs'
import { filled, upTo } from '../values'

/** Draws a ring around a head, in the colour of friend or enemy. */
function frame(colours: readonly [string, string, string]): Drawing {
  const size = 104
  return composed(size, size, () => [
    defs(linear('ring', colours)),
    `<rect x="6" y="6" width="92" height="92" rx="16" fill="none" stroke="${INK}" stroke-width="11"/>`,
    '<rect x="6" y="6" width="92" height="92" rx="16" fill="none" stroke="url(#ring)" stroke-width="7"/>',
    ...[
      [6, 6],
      [98, 6],
      [6, 98],
      [98, 98],
    ].map(([x, y]) => `<circle cx="${x}" cy="${y}" r="5" fill="${colours[0]}" stroke="${INK}" stroke-width="1.500"/>`),
  ])
}

/** Draws an icon on a small dark disc, which is visible on any ground. */
function badge(name: IconName, material?: Material): Drawing {
  const size = 64
  return composed(size, size, () => [
    defs(linear('disc', ['#2f6a78', '#122d3a'])),
    `<circle cx="32" cy="32" r="29" fill="url(#disc)" stroke="#e8b550" stroke-width="3.500"/>`,
    part(iconOf(name, 46, material), { x: 9, y: 9 }),
  ])
}

/** Draws the sign for the effect of a tap: arrows, or a place on the map. */
function sign(path: string): Drawing {
  return composed(48, 48, () => [
    defs(linear('gold', ['#fffbe0', '#ffc93c', '#d8841c'])),
    `<path d="${path}" fill="url(#gold)" stroke="${INK}" stroke-width="2.500" stroke-linejoin="round"/>`,
  ])
}

/** Draws a strip of lacquer for a piece of news; the red one is urgent. */
function strip(colours: readonly [string, string], edge: string): Drawing {
  return {
    ...composed(96, 60, () => [
      defs(linear('strip', colours)),
      `<rect x="2" y="2" width="92" height="56" rx="12" fill="url(#strip)" opacity=".88"/>`,
      `<rect x="2" y="2" width="92" height="56" rx="12" fill="none" stroke="${edge}" stroke-width="2.500"/>`,
    ]),
    insets: [18, 18, 18, 18],
  }
}

/** the visible part of the land, on the small map */
const view = (): Drawing => ({
  ...composed(24, 24, () => [
    `<rect x="2" y="2" width="20" height="20" rx="2" fill="#fff8e4" fill-opacity=".22" stroke="${INK}" stroke-width="4"/>`,
    '<rect x="2" y="2" width="20" height="20" rx="2" fill="none" stroke="#fff0a0" stroke-width="2"/>',
  ]),
  insets: [6, 6, 6, 6],
})

const line = (colour: string): Drawing =>
  composed(150, 6, () => [
    defs(
      `<linearGradient id="line"><stop stop-color="${colour}" stop-opacity="0"/><stop offset=".5" stop-color="${colour}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></linearGradient>`,
    ),
    '<rect width="150" height="6" rx="3" fill="url(#line)"/>',
  ])

/** silk across the scene, dark enough for every colour of names */
const band = (): Drawing =>
  composed(680, 210, () => [
    defs(
      '<linearGradient id="silk"><stop stop-color="#122d3a" stop-opacity="0"/><stop offset=".2" stop-color="#16323e" stop-opacity=".94"/><stop offset=".8" stop-color="#16323e" stop-opacity=".94"/><stop offset="1" stop-color="#122d3a" stop-opacity="0"/></linearGradient>',
      '<linearGradient id="thread"><stop stop-color="#ffe27a" stop-opacity="0"/><stop offset=".5" stop-color="#ffe27a"/><stop offset="1" stop-color="#ffe27a" stop-opacity="0"/></linearGradient>',
    ),
    '<rect width="680" height="210" fill="url(#silk)"/>',
    '<path d="M0 4H680V7H0ZM0 203H680V206H0Z" fill="url(#thread)"/>',
  ])

function phase(words: string, name: IconName): Drawing {
  return composed(330, 96, () => [part(icon(name, 92), { x: 4, y: 2 }), part(title(words, 50), { x: 98, y: 14 })])
}

const LESSONS: Lessons = {
  vazoziz1_1: {
    words: `宗主报名：${warHours.signUpBegins}至${warHours.signUpEnds}`,
    mood: 'dawn',
    icons: ['tabGuild', 'horn', 'map'],
  },
  vazoziz1_2: { words: '先布阵，方可出征', mood: 'jade', icons: ['lineUp', 'weapon', 'boots'] },
  vazoziz2_1: { words: '点选建筑，沿路行军', mood: 'jade', icons: ['map', 'boots', 'castle'] },
  vazoziz2_2: { words: '道路相连，方能抵达', mood: 'dawn', icons: ['castle', 'bridge', 'castle'] },
  vazoziz3_1: { words: '击败守卫，占领建筑', mood: 'dusk', icons: ['weapon', 'defence', 'castle'] },
  vazoziz3_2: { words: '攻打守卫与玩家，都耗活力', mood: 'demon', icons: ['attack', 'stamina', 'weapon'] },
  vazoziz4_1: { words: '驻守己方建筑，抵御来敌', mood: 'night', icons: ['defence', 'castle', 'lamp'] },
  vazoziz4_2: { words: '占地越多，积分越高', mood: 'dawn', icons: ['castle', 'starMedal', 'ranking'] },
  vazoziz5_1: { words: '安全模式，不可进攻大本营', mood: 'jade', icons: ['defence', 'tabGuild', 'defence'] },
  vazoziz5_2: { words: '混战模式，处处皆是战场', mood: 'demon', icons: ['flameRed', 'weapon', 'flameRed'] },
  vazoziz6_1: { words: '战败之后，静待复活', mood: 'night', icons: ['skull', 'lotus', 'health'] },
  vazoziz6_2: { words: '复活丹，即刻再战', mood: 'dusk', icons: ['pillRed', 'health', 'weapon'] },
  vazoziz7_1: { words: '宗门与个人，皆有排名', mood: 'dawn', icons: ['ranking', 'tabGuild', 'crown'] },
  vazoziz7_2: { words: `${warHours.ends}终了，奖励入邮`, mood: 'dusk', icons: ['gift', 'mail', 'chestGold'] },
}

export const guildWarLesson = (name: string): Drawing | undefined => drawLesson(LESSONS, name)

export const names = [
  ...filled('picture@explainImage/vazoziz*_*', upTo(7), upTo(2)),
  'picture@map/vazoziz_map/ziroduvminmap',
]

export const pictures: Pictures = [
  [/ziroduvmain#my_kuang2/, () => frame(['#d8ffb8', '#4fb85a', '#1c6a3c'])],
  [/ziroduvmain#emy_kuang3/, () => frame(['#ffc8b0', '#d8443a', '#741a1c'])],
  // actions of teams
  [/ziroduvmain#icon_zhandou/, () => badge('arena')],
  [/ziroduvmain#icon_zhuzha/, () => badge('defence')],
  [/ziroduvmain#icon_xinjun/, () => badge('boots')],
  [/ziroduvmain#icon_fuhuo/, () => badge('lotus')],
  [/ziroduvmain#icon_guansai/, () => badge('lineUp')],
  [/ziroduvmain#icon_jian/, () => badge('weapon')],
  [/ziroduvmain#icon_vit/, () => badge('stamina')],
  [/ziroduvmain#icon_me/, () => flag('我', 52, 44)],
  [/ziroduvmeetmain2#img_xj/, () => badge('boots')],
  [/ziroduvmeetmain2#img_zz/, () => badge('castle')],
  [/ziroduvmeetmain2#img_zs/, () => badge('defence')],
  // effects of a tap
  [/ziroduvmain#icon_zhixian/, () => sign('M14 6L34 24L14 42V30L6 30V18L14 18Z')],
  [/ziroduvmain#icon_kuaijin/, () => sign('M6 8L24 24L6 40ZM24 8L42 24L24 40Z')],
  [
    /ziroduvmain#icon_dinwei/,
    () =>
      sign(
        'M24 3C14 3 8 10 8 18C8 29 24 45 24 45S40 29 40 18C40 10 34 3 24 3ZM24 12A6.500 6.500 0 1 1 24 25A6.500 6.500 0 1 1 24 12Z',
      ),
  ],
  [/ziroduvmain#icon_suod01/, () => skin('checkOff')],
  [/ziroduvmain#icon_suod02/, () => skin('checkOn')],
  // strips and bars
  [/ziroduvmain#img_andi_g9/, () => strip(['#24525f', '#12303c'], '#7fb0a8')],
  [/ziroduvmain#img_hongdi_g9/, () => strip(['#8a2a24', '#4a1214'], '#ff9a6a')],
  [/ziroduvmain#prog_xueliang2_g3/, () => skin('fillGreen')],
  [/ziroduvmain#prog_xueliang3_g3/, () => skin('fillRed')],
  [/ziroduvmain#img_view_g9/, view],
  // home bases
  [/ziroduvmain#line_lvxian/, () => line('#9df589')],
  [/ziroduvmain#line_hongxian/, () => line('#fe5858')],
  [/ziroduvmain#icon_jia2/, () => iconOf('tabGuild', 48, 'red')],
  [/ziroduvmain#icon_jia/, () => iconOf('tabGuild', 48, 'jade')],
  // banners
  [/ziroduvmain#img_ziroduv_aq/, () => phase('安全模式', 'defence')],
  [/ziroduvmain#img_ziroduv_hz/, () => phase('混战模式', 'arena')],
  [/ziroduvmain#img_band/, band],
  [/ziroduvmain#img_jibai/, () => title('击败', 50)],
  [/ziroduvmain#img_duijue/, () => icon('arena', 96)],
]

export const folders: Folders = {
  explainImage: guildWarLesson,
}
