// Events of luck.
import type { Meanings } from '../meant'

export const meanings: Meanings = {
  doors: [
    [/星君成长/, 'experience'],
    [/星君/, 'heavenGate'],
    [/临凡/, 'flameBlue'],
    [/锦鲤/, 'fish'],
    [/镇魔战令/, 'ticket'],
    [/镇魔榜/, 'crown'],
    [/镇魔/, 'skull'],
    [/招财/, 'ingot'],
    [/灵池/, 'lotus'],
  ],
}
