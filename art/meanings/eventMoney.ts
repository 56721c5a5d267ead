// Events for money, and passes.
import type { Meanings } from '../meant'

export const meanings: Meanings = {
  doors: [
    [/同购/, 'redPacket'],
    [/福星/, 'starMedal'],
    [/千金/, 'ingot'],
    [/金玉满堂/, 'ingot'],
    [/累充/, 'coin'],
    [/福泽/, 'starMedal'],
    [/战令/, 'ticket'],
    [/宝令/, 'seal'],
    [/补天/, 'refiningStone'],
    [/创世/, 'yinYang'],
  ],
}
