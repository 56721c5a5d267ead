/*
 * Replaces the rows of one ranking with 200 fixed ones, the last of which is the player's own, and
 * sets one loop event for the page.
 */
import { models, rankRules } from '../../src/app/registry'
import { RankEnum } from '../../src/ranks/RankEnum'
import type { Plenty } from '.'

const { hatchLogs } = RankEnum.Type
const ROWS = 200

/**
 * Values fall by 40 a place, from 9000 to 1040.
 */
const rows = Array.from({ length: ROWS }, (_, at) => ({
  type: hatchLogs,
  index: at + 1,
  value: String(9000 - 40 * at),
  role_id: 81_000_000 + at,
  name: `第${at + 1}人`,
  head: 60010001,
  sex: 1,
  like: at,
}))

export const plenty: Plenty = {
  own() {
    rankRules[hatchLogs] = { rows: () => rows, own: () => rows.at(-1) }
    models.ActLoopModel.setAct([{ key: 1, value: 1e10 }], 1, 0)
  },
  pages: [{ name: 'ranking.page', view: 'RakingActPage', hasPanels: true }],
}
