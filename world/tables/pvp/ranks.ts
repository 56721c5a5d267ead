/*
 * Sets rank_vacancy and lets two tabs of the leaderboard page open at 18 on the road; a tab's id
 * joins the page's id and the rank type.
 */
import { RankEnum } from '../../../src/ranks/RankEnum'
import { table } from '../../table'
import { uiidOf } from '../../views'

const { Type } = RankEnum

const tab = (type: number): string => `${uiidOf('RankPage')}#${type}`

/** The leaderboards that all players see, and their openings. */
export const rankTables = [
  table('Basics', 'Basics', { rank_vacancy: 10 }),
  table('Systemopen', 'SystemOpen', [
    { id: tab(Type.Cuilian), open_explore: 18 },
    { id: tab(Type.GuildCombat), open_explore: 18 },
  ]),
]
