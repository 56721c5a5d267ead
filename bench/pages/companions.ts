/*
 * Fills the companions up to 60 and gives the player all of them, so that the page has a long
 * list.
 */
import { models } from '../../src/app/registry'
import { table } from '../../world/table'
import { beauties } from '../../world/tables/companions/beauties'
import type { Plenty } from '.'

const ALL = 60
const FIRST = 12_105_000

const [power] = beauties
/**
 * The added ones are copies of the first existing companion with their own id, name and quality,
 * and their number shrinks as the table grows.
 */
const powers = Array.from({ length: ALL - beauties.length }, (_, at) => ({
  ...power,
  id: FIRST + 100 * at,
  name: `神女${at}`,
  quality: 3 + (at % 4),
}))

export const plenty: Plenty = {
  tables: [table('Beauty', 'Beauty', powers)],
  own() {
    for (const [at, { id }] of [...beauties, ...powers].entries()) {
      models.BeautyModel.setBeautyData({
        couple: { code: id, level_id: at % 30, star: at % 10, rule_level: at % 20 },
      })
    }
  },
  pages: [{ name: 'companion.page', view: 'GodtonInfoPage', hasPanels: true }],
}
