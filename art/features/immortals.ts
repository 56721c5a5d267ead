// The immortals' feast and the golden egg: their banners, wheels and tabs.
import { told } from '../chance'
import { composed, type Drawing, icon, type Pictures, part, skin, stretched } from '../drawing'
import { eventTab, scene } from '../events'
import { defs, radial } from '../kit/svg'
import { letters } from '../letters'
import { title } from '../signs'

const TABS: { readonly [name: string]: readonly [words: string, sign: string] | undefined } = {
  chuangshixianzun: ['仙会', '蟠桃'],
  leichonjiangli: ['累充', '铜钱串'],
  xianzunlibao: ['礼包', '七珍盒'],
}
const BANNERS: { readonly [name: string]: string | undefined } = { recharge: '仙会累充', gift: '仙会贺礼' }
const WHEELS = ['初', '中', '终'] as const

function wheel(number: number, isOn: boolean): Drawing {
  return composed(104, 58, () => [
    part(stretched(skin(isOn ? 'tabOn' : 'tabOff'), 104, 58), { x: 0, y: 0 }),
    letters(`${WHEELS[number - 1] ?? number}章`, 52, 30, { size: 26, fill: '#fff3c0', outline: '#3a1c08' }, 88),
  ])
}

/** Draws the contents of the pack with the hammer. */
function pack(): Drawing {
  const ground = stretched(skin('panel'), 536, 200)
  return composed(536, 200, () => [
    part(ground, { x: 0, y: 0 }),
    defs(radial('shine', ['#ffe28acc', '#ffe28a00'], 'cx="50%" cy="50%" r="50%"')),
    '<ellipse cx="268" cy="104" rx="220" ry="92" fill="url(#shine)"/>',
    part(icon('hammer', 150), { x: 193, y: 22 }),
  ])
}

export const pictures: Pictures = [
  [
    /^lmmortals4#icon_([a-z]+)_([12])$/,
    ([, name = '', look]) => {
      const [words, sign] = TABS[name] ?? [name, 'gift' as const]
      return eventTab(words, sign, look === '1')
    },
    Object.keys(TABS),
  ],
  [
    /^lmmortals4#bg_(\w+)$/,
    ([, name = '']) => scene(told(BANNERS, name, '群仙蟠桃会')),
    ['01', '02', '03', ...Object.keys(BANNERS)],
  ],
  [/^xianzun#btn_(\d)(_on)?$/, ([, number, isOn]) => wheel(Number(number), !!isOn)],
  [/^common1#img_now$/, () => title('当前', 24)],
  [/^jindan1#btn_shenmi0([12])$/, ([, look]) => eventTab('金蛋', '蛋中存玉', look === '2')],
  [/^jindan1#title$/, () => title('砸金蛋', 84)],
  [/^jindan1#pack$/, pack],
]
