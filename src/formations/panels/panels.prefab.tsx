/*
 * Exports the nine prefabs of the team panels, each under gui/partner with the name of its panel
 * class, which is how the tests find them.
 */
import { prefab } from '../../engine/jsx/prefab'
import { FacingTeams, StandingTeam, TeamCells } from './blocks'

export default [
  prefab('gui/partner/TeamInfoPanel', () => <StandingTeam />),
  ...(['TeamInfoPanel2', 'TeamInfoPanel3', 'TeamInfoPanel4', 'TeamInfoPanel6'] as const).map((is) =>
    prefab(`gui/partner/${is}`, () => <TeamCells is={is} width={528} />),
  ),
  ...(['TeamInfoPanel5', 'TeamInfoPanel7', 'TeamInfoPanel8', 'TeamInfoPanel9'] as const).map((is) =>
    prefab(`gui/partner/${is}`, () => <FacingTeams is={is} width={528} />),
  ),
]
