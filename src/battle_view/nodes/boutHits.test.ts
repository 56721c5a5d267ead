/*
 * Checks that mendCovers finds the HP a covering unit had before the blow. Each row lists changes
 * of one unit with 1000 HP at first and at most, and the preHp expected for each change.
 */
import { expect, test } from 'vitest'
import { IHurtSign } from '../../battle/BattleUtils'
import type { FightBoutVO } from '../../battle/report/FightBoutVO'
import { mendCovers } from './boutHits'

const [COVER, HIT, HEAL] = [IHurtSign.Intervene, IHurtSign.Damage, IHurtSign.Heal]
type Change = readonly [sign: number, hurt: number, preHp: number, curHp: number]

// In the last row the first cover starts from 1000. The second could have started from 900 at most
// (600 + 300), and the earlier record has left 800, so 800 it is.
test.each<[what: string, changes: readonly Change[], before: readonly number[]]>([
  ['loses what the blow takes', [[COVER, 300, 700, 700]], [1000]],
  ['loses less behind a shield', [[COVER, 400, 700, 700]], [1000]],
  ['loses nothing behind a strong one', [[COVER, 400, 1000, 1000]], [1000]],
  [
    'is struck and healed beside that',
    [
      [HIT, 200, 1000, 800],
      [COVER, 500, 600, 600],
      [HEAL, 50, 600, 650],
    ],
    [1000, 800, 600],
  ],
  [
    'covers twice',
    [
      [COVER, 300, 800, 800],
      [COVER, 300, 600, 600],
    ],
    [1000, 800],
  ],
])('who covers another %s', (_, changes, before) => {
  const hurt = changes.map(([hurtSign, amount, preHp, curHp]) => ({
    hurtSign,
    hurt: amount,
    hpData: { preHp, curHp, maxHp: 1000 },
  }))
  mendCovers({ actData: { datas: [{ idx: 2, hurt }] } } as unknown as FightBoutVO, () => 1000)
  // mendCovers writes into the records it is given, so the input itself is compared.
  expect(hurt.map(({ hpData }) => hpData.preHp)).toEqual(before)
})
