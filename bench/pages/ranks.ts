/*
 * Fills one ranking with 200 entries, handed to the model one by one in the order of their places.
 */
import { RankEnum } from '../../src/ranks/RankEnum'
import { RankModel } from '../../src/ranks/RankModel'
import type { Plenty } from '.'

const { Type, Tag } = RankEnum
const ROWS = 200

export const plenty: Plenty = {
  own() {
    // Places start at 1; the value falls from 399 to 200 and the level from 299 to 100.
    for (let index = 1; index <= ROWS; index++) {
      const who = {
        role_id: 80_000_000 + index,
        name: `第${index}人`,
        level: 300 - index,
        head: 60010001,
        power: '9000',
      }
      RankModel.ins.updateRank(Tag.Rank, { type: Type.Explore, index, value: String(400 - index), ...who })
    }
  },
  pages: [{ name: 'rank.page', view: 'RankPage' }],
}
