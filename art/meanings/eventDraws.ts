// Events in which one draws.
import type { Meanings } from '../meant'

export const meanings: Meanings = {
  doors: [
    [/神树/, 'bonsai'],
    [/翻牌/, 'secretBook'],
    [/天轮/, 'wheel'],
    [/夺宝豪礼/, 'gift'],
    [/夺宝/, 'chestGold'],
    [/探宝/, 'pickaxe'],
    [/天机宝会/, 'heavenEye'],
    [/灵盘/, 'compass'],
    [/伐桂/, 'axe'],
    [/桂宴/, 'ginkgo'],
    [/灵树/, 'ginkgo'],
    [/许愿/, 'starMedal'],
    [/异宝/, 'relic'],
    [/灯市/, 'paperLantern'],
    [/灯会/, 'paperLantern'],
    [/求签/, 'lotCup'],
    [/灵签/, 'slip'],
  ],
}
