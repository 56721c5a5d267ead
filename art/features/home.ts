// Pictures around the idle battle.
import { icon, type Pictures, skin } from '../drawing'
import { button } from '../signs'

export const pictures: Pictures = [
  // where the player may get stronger
  [/^clear2(?:_zh)?#btn_yishou/, () => button('异兽', 'gold', 104, 74)],
  [/^clear2(?:_zh)?#btn_zhuangbei/, () => button('装备', 'gold', 104, 74)],
  [/^clear2(?:_zh)?#btn_(?:schl|czhl)/, () => button('好礼', 'red', 104, 74)],
  // levels of the idle income: the one reached, and the others
  [/^explore2#level_(big|small)/, ([, look]) => skin(look === 'big' ? 'tabOn' : 'tabOff')],
  [/^explore1#img_guajisy_(\d)/, ([, look]) => icon(look === '2' ? 'chestGold' : 'chestWood', 96)],
]
