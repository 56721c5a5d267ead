/*
 * Maps names of windows to lists of the data they open with; several entries also put sample teams
 * into the model first.
 */
import type { Samples } from '../../../samples'
import { TdhwTeamState } from '../state'
import { HELP_PAGES } from './hud/buttons'
import { TdhwTipZheType } from './hurry'
import { ownTeam, sampleBuilding, whenItStands } from './sampleTeams'

export const samples: Samples = {
  CustomHelpWin: () => [HELP_PAGES],
  ZiroDuvMeetWin() {
    // Only starts the waiting; the scene is filled later, once it was entered.
    whenItStands(TdhwTeamState.Revive)
    return [undefined]
  },
  ZiroDuvTeamToDoView() {
    const buildId = sampleBuilding()
    // One window for each tab.
    return [0, 1, 2].map((index) => ({ index, buildId }))
  },
  ZiroDuvJiaSuXingJunFuHeView() {
    ownTeam(TdhwTeamState.XingJun, 17, 48)
    return [{ type: TdhwTipZheType.XingJun }, { type: TdhwTipZheType.FuHe }]
  },
  ZiroDuvRoleInfoWin() {
    // the guards of a building
    return ['17']
  },
}
