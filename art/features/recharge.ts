// Pictures of the recharge page and of the pages beside it.
import { composed, type Drawing, icon, landscape, type Pictures, part, skin } from '../drawing'
import type { IconName } from '../kit/icons'
import { letters } from '../letters'
import { figureFor } from '../people'
import { banner, figure, flag, GOLDEN } from '../signs'

const TABS: readonly (readonly [words: string, sign: IconName])[] = [
  ['充值', 'immortalJade'],
  ['VIP', 'crown'],
  ['观影', 'ticket'],
]
/** figures on the banners: of jade, of vouchers, of packs for VIP levels, of the pack of the day */
const HOSTS = { jade: '12025100', vouchers: '12055300', vip: '12000200', day: '12000700' } as const

/** draws the sign on a tab */
const sign = (words: string, name: IconName): Drawing =>
  composed(104, 98, () => [
    part(icon(name, 54), { x: 25, y: 6 }),
    letters(words, 52, 76, { size: 22, fill: '#fffdf0', outline: '#3a2208' }, 92),
  ])

const wide = (words: string, who: string, height: number): Drawing =>
  banner(words, { width: 720, height, mood: 'dusk', who: figureFor(who), words })

/** Draws the jade of a pack: the higher the price, the more of it. */
function heap(size: number): Drawing {
  const stone = Math.max(54, 104 - 16 * size)
  const stones = Array.from({ length: size }, (_, at) => {
    const row = at < 4 ? 0 : 1
    const inRow = row === 0 ? Math.min(size, 4) : size - 4
    const place = at - 4 * row - (inRow - 1) / 2
    return { x: 66 + place * stone * 0.5 - stone / 2, y: 104 - stone - row * stone * 0.68 }
  })
  return composed(132, 108, () => [
    part(skin('rays'), { x: 6, y: -6, width: 120, height: 120, opacity: 0.7 }),
    ...stones.reverse().map(({ x, y }) => part(icon('immortalJade', stone), { x, y })),
  ])
}

function voucher(): Drawing {
  return composed(132, 108, () => [
    part(skin('rays'), { x: 6, y: -6, width: 120, height: 120, opacity: 0.7 }),
    part(icon('ticket', 96), { x: 18, y: 6 }),
  ])
}

/** Draws the ground of a rebate, for which operators may send their own picture. */
function rebate(): Drawing {
  const [width, height] = [552, 640]
  const style = { fill: 'url(#golden)', outline: '#7a1c10', rim: '#ffe9a8' }
  const who = figure(figureFor(HOSTS.vouchers), 360)
  return composed(width, height, () => [
    GOLDEN,
    `<clipPath id="cut"><rect width="${width}" height="${height}" rx="18"/></clipPath><g clip-path="url(#cut)">`,
    part(landscape('rebate', width, height, { mood: 'dusk', ground: 'clouds', horizon: 0.7 }), { x: 0, y: 0 }),
    part(who, { x: (width - who.width) / 2, y: height - 376 }),
    '</g>',
    letters('充值有礼', width / 2, 96, { size: 88, ...style }, 500),
    letters('灵玉首购，所得双倍', width / 2, 186, { size: 40, ...style }, 500),
    letters('充值一元，VIP经验十点', width / 2, 240, { size: 34, fill: '#fff6dc', outline: '#4a1a08' }, 500),
  ])
}

/** icons of gifts, by the kind of progress */
const PROGRESS: { readonly [name: string]: IconName | undefined } = {
  zhuxian: 'tabAdventure',
  jingjie: 'tower',
  lianti: 'pillRed',
  fuhua: 'eggFire',
}
const PROGRESS_WORDS = ['踏破新关', '登塔贺礼', '境界有成', '血蛋有礼'] as const

export const pictures: Pictures = [
  [/^welfare_zh#icon_(zhuxian|jingjie|lianti|fuhua)$/, ([, name = '']) => icon(PROGRESS[name] ?? 'gift', 96)],
  [/^recharge1_zh#icon_([123])$/, ([, place]) => sign(...(TABS[Number(place) - 1] ?? ['充值', 'ingot']))],
  [
    /^recharge1#img_velmora0([13])$/,
    ([, kind]) => (kind === '1' ? wide('灵玉宝库', HOSTS.jade, 206) : wide('代金宝券', HOSTS.vouchers, 206)),
  ],
  [/^recharge1_img#([1-7])gear$/, ([, size]) => heap(Number(size))],
  [/^recharge1#img_djq$/, voucher],
  [/^recharge1#img_fanli$/, rebate],
  [/^recharge1_zh#text_[13]$/, () => wide('尊享礼阁', HOSTS.vip, 230)],
  [/^common1_zh#img_double$/, () => flag('双倍', 84, 38)],
  [/^common1_zh#img_(bimai|chaozhi)$/, ([, tag]) => flag(tag === 'bimai' ? '必买' : '超值', 64, 34)],
  [
    /^sixGift#title_(\d+)jq$/,
    // has no price, because the price on its button depends on the edition
    () => banner('sixGift', { width: 576, height: 190, mood: 'dawn', who: figureFor(HOSTS.day), words: '六珍锦盒' }),
    ['1', '6'],
  ],
  [
    /^welfare8_bg#bg_tuisong(\d)$/,
    ([, kind]) =>
      banner(`pushed${kind}`, {
        width: 576,
        height: 230,
        mood: 'night',
        who: figureFor(HOSTS.day),
        words: PROGRESS_WORDS[Number(kind) - 1] ?? '进境贺礼',
      }),
  ],
]
