// The hero's own skills.
import type { Meanings } from '../meant'

export const meanings: Meanings = {
  skills: [
    [/万剑/, 'runeSword'],
    [/剑骨/, 'bone'],
    [/剑心/, 'yinYang'],
    [/五雷/, 'heavyLightning'],
    [/灵体/, 'spirit'],
    [/天人/, 'heavenGate'],
    [/血月/, 'moonFeast'],
    [/魔躯/, 'skull'],
    [/养战/, 'axe'],
    [/不动/, 'mountain'],
    [/定身/, 'web'],
    [/归墟/, 'soulVessel'],
    [/九曜/, 'starMedal'],
    [/玄火盾/, 'turtle'],
    [/余焰/, 'incense'],
    [/^燎原/, 'dragonBreath'],
  ],
}
