import { FormationNativeVO, type NativeRecord } from './FormationNativeVO'
import type { FormationVO } from './FormationVO'

/** A line-up whose partners join at once, without a request. */
export type OpenFormation = FormationVO & { joinMember(code: number, position: number): boolean }

/** Places all units of a template. Those that can't join are left out. */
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
