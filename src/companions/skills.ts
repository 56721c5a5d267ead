// Skills of fairies and matrices: four main ones, and one for helping from behind.
import { SkillIcon } from '../items/widgets/SkillIcon'
import type { BaseViewComp } from '../ui'
import type { SupportVO } from './SupportVO'
import { type StarSkill, skillFace } from './screens'

export type Support = SupportVO & {
  getCommonSkills(): readonly (readonly [skill: number, level: number, ...more: unknown[]])[]
  getAssitSkills(): readonly (readonly [skill: number, level: number])[]
}

const MAIN = [0, 1, 2, 3] as const
const HELP = 4

/** Fills the icons `sk0` to `sk4`. The skills of a companion that the player lacks have level 0. */
export function drawSupportSkills(view: BaseViewComp, vo: Support, isOwned = true, showName = false): void {
  const main = vo.getCommonSkills()
  const [help] = vo.getAssitSkills()
  const draw = (place: number, skill: readonly [number, number, ...unknown[]] | undefined) => {
    const [code = 0, level = 0] = skill ?? []
    const face: StarSkill = [code, isOwned ? level : 0]
    view.setShown(`sk${place}`, code > 0)
    view.get(`sk${place}`, SkillIcon)?.setData(code > 0 ? skillFace(vo, face, { showType: true, showName }) : null)
  }
  for (const place of MAIN) {
    draw(place, main[place])
  }
  draw(HELP, help)
}
