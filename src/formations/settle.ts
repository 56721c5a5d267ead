import { FormationNativeVO, type NativeRecord } from './FormationNativeVO'
import type { FormationVO } from './FormationVO'

/** A line-up that takes partners at once. */
export type OpenFormation = FormationVO & { joinMember(code: number, position: number): boolean }

/** Places everybody as in the template; who may not join is left out. */
export function settle<Team extends OpenFormation>(team: Team, template?: NativeRecord | null): Team {
  if (!template) {
    return team
  }
  const source = FormationNativeVO.getTemp<FormationNativeVO>().update(template)
  team.switchMembersOrRole(team.getRoleIndex(), source.getRoleIndex())
  for (const [position, { code }] of source.getMembers()) {
    team.joinMember(code, position)
  }
  for (const [position, { code }] of source.getBeauties()) {
    team.joinBeauty(code, position)
  }
  for (const [position, { code }] of source.getFairies()) {
    team.joinFairy(code, position)
  }
  for (const [position, { code }] of source.getMatrixes()) {
    team.joinMatrix(code, position)
  }
  return team
}
