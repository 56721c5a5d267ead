// Pictures of mails, announcements, and links out of the game.
import { composed, type Drawing, type Pictures, skin } from '../drawing'
import { flag, iconOn } from '../signs'
import { column, filled, upTo } from '../values'

/** Draws a dark silk band that fades at both ends. */
function band(middle: string): Drawing {
  const [width, height] = [720, 50]
  return composed(width, height, () => [
    `<linearGradient id="fade"><stop offset="0" stop-color="${middle}" stop-opacity=".35"/><stop offset=".12" stop-color="${middle}" stop-opacity=".92"/><stop offset=".88" stop-color="${middle}" stop-opacity=".92"/><stop offset="1" stop-color="${middle}" stop-opacity=".35"/></linearGradient>`,
    `<rect width="${width}" height="${height}" fill="url(#fade)"/>`,
    `<path d="M0 1.500H${width}M0 ${height - 1.5}H${width}" stroke="#e8b550" stroke-width="2" stroke-opacity=".8"/>`,
  ])
}

const STATES = ['gift', 'mail', 'scroll'] as const
const PLACES = ['goldMedal', 'silverMedal', 'bronzeMedal'] as const
const MARKS: { readonly [mark: string]: string } = {
  img_zhongjidajiang: '终极大奖',
  img_dajiang: '大奖',
  img_dj1: '头奖',
  img_dj2: '大奖',
  img_duanweisai: '论剑',
  img_dajiangmiao: '庙会',
  img_dajiangwang: '福王',
}

const MARKED = ['explore1', 'yunying34_1', 'yunying14_2', 'tierMatch', 'yunying55_0']

export const pictures: Pictures = [
  [/^mail1#icon_(\d)/, ([, state]) => iconOn('medal', STATES[Number(state) - 1] ?? 'mail')],
  [
    /^mail1#youjian_img_(\d)/,
    ([, place]) => {
      const medal = PLACES[Number(place) - 1]
      return medal ? skin(medal) : iconOn('medal', 'ranking')
    },
  ],
  [/^mail1_zh#btn_(fz|ym)/, ([, state]) => flag(state === 'fz' ? '复制' : '已满', 104, 46)],
  [/main_broadcastbg/, () => band('#0c2630')],
  [/^(explore1|yunying34_1|partner10|yunying55_0)#img_tips|^yunying14_2#img_dj3/, () => band('#6a2118')],
  [
    new RegExp(`^(?:${MARKED.join('|')})#(${Object.keys(MARKS).join('|')})$`),
    ([, mark = '']) => flag(MARKS[mark] ?? '', 120, 44),
  ],
]

export const names = [
  ...filled('mail1#youjian_img_*', upTo(4)),
  // announcements of merged servers
  ...filled('picture@chat/yugao_*', column('MergeForetell.cid')),
]
