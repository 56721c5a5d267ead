// Events about things: to trade, to spend, to find.
import type { Meanings } from '../meant'

export const meanings: Meanings = {
  doors: [
    [/龙舟/, 'dragonBoat'],
    [/锦书/, 'mail'],
    [/龙宫/, 'pagoda'],
    [/礼匣/, 'chestJade'],
    [/兑宝/, 'scales'],
    [/周卡/, 'ticket'],
    [/红包/, 'redPacket'],
  ],
}
