// Pictures of mails, announcements, and links out of the game.
import { composed, type Draw, type Drawing, type Pictures, skin } from '../drawing'
import { flag, iconOn } from '../signs'
import { column, filled } from '../values'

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

const marked: Draw = ([, mark = '']) => flag(MARKS[mark] ?? '', 120, 44)

export const pictures: Pictures = [
  [/^serverMerger2#img_(qxnr|hfhd)$/, ([, news]) => flag(news === 'qxnr' ? '全新内容' : '合服专享')],
  [/^mail1#icon_(\d)/, ([, state]) => iconOn('medal', STATES[Number(state) - 1] ?? 'mail')],
  [
    /^mail1#youjian_img_(\d)/,
    ([, place]) => {
      const medal = PLACES[Number(place) - 1]
      return medal ? skin(medal) : iconOn('medal', 'ranking')
    },
  ],
  [/^mail1_zh#btn_(fz|ym)/, ([, state]) => flag(state === 'fz' ? '复制' : '已满', 104, 46)],
  [/^main1#main_broadcastbg$/, () => band('#0c2630')],
  [
    /^(?:explore1#img_tips|yunying34_1#img_tips|partner10#img_tips|yunying55_0#img_tips|yunying14_2#img_dj3)$/,
    () => band('#6a2118'),
  ],
  [/^explore1#(img_zhongjidajiang|img_dajiang)$/, marked],
  [/^yunying34_1#(img_zhongjidajiang|img_dajiang)$/, marked],
  [/^yunying14_2#(img_dj1|img_dj2)$/, marked],
  [/^tierMatch#(img_duanweisai)$/, marked],
  [/^yunying55_0#(img_dajiangmiao|img_dajiangwang)$/, marked],
]

export const names = [
  // announcements of merged servers
  ...filled('picture@chat/yugao_*', column('MergeForetell.cid')),
]
