// What the two events asked for before their themes counted from the morning of their day on. Players who took part then
// are paid for what they had reached.

import { type Goals, goalsOf, NV_WA, type OrderDesign, PAN_GU } from '.'

const usual = (day: number): Goals => ({ stage: [6 * day], hero: [6 * day], many: [2 + day] })

const nvWa: OrderDesign = {
  ...NV_WA,
  usual,
  blessings: [
    { income: [1, 3, 6], waves: [10, 40, 80] },
    { income: [8, 12], jade: [100, 300] },
    { amass: [2, 5], torch: [1, 3] },
    { income: [16, 20], waves: [120, 200] },
    { jade: [500, 900], amass: [10, 15] },
    { torch: [5, 8], waves: [300, 400] },
    { income: [30, 40], jade: [1500, 2500] },
  ],
  themes: [
    ['异兽', { partner: [10, 20], many: [5, 8] }],
    ['破关', { stage: [10, 20, 30] }],
    ['装备', { gear: [10, 20, 30] }],
    ['副本', { dungeons: [3, 8, 15] }],
    ['孵蛋', { eggs: [10, 30, 60] }],
    ['主角', { hero: [20, 30, 40] }],
    ['宗门', { bosses: [1, 3], partner: [30, 40] }],
  ],
}

const panGu: OrderDesign = {
  ...PAN_GU,
  usual,
  blessings: [
    { waves: [20, 60], income: [2, 5] },
    { amass: [3, 6], jade: [150, 400] },
    { torch: [2, 4], income: [8, 12] },
    { waves: [120, 240], amass: [10, 15] },
    { jade: [700, 1200], torch: [6, 8] },
    { income: [18, 25], waves: [350, 500] },
    { jade: [2000, 3000], amass: [20, 30] },
  ],
  themes: [
    ['斗法', { duels: [1, 3, 5] }],
    ['升星', { stars: [2, 4, 6] }],
    ['副本', { dungeons: [5, 12, 20] }],
    ['破关', { stage: [15, 30, 45] }],
    ['装备', { gear: [15, 25, 35] }],
    ['孵蛋', { eggs: [20, 50, 90] }],
    ['异兽', { partner: [25, 35, 45], many: [8, 12] }],
  ],
}

/** by the module of the goals */
export const FORMER_GOALS = Object.fromEntries([nvWa, panGu].map((event) => [event.modules[0], goalsOf(event)]))
