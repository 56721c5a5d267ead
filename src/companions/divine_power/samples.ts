import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { Samples } from '../../samples'
import { BeautyModel } from '../BeautyModel'
import type { BeautyVO } from '../BeautyVO'
import { asOwner } from '../screens'

const all = (): BeautyVO[] => BeautyModel.ins.getAllBeauty()
/** a divine power with a law, one without, and one whose skill rises with the next star */
const some = (): BeautyVO[] => {
  const rises = (vo: BeautyVO) => vo.getTempByStar(1).getSkillLevel() > vo.getSkillLevel()
  const found = [
    all().find(({ rule_level }) => rule_level > 0),
    all().find(({ quality }) => quality < 5),
    all().find(rises),
  ]
  return found.flatMap((vo) => vo ?? [])
}
const canRise = (): BeautyVO[] => some().filter((vo) => BeautyModel.ins.hasNextStar(vo))
const starred = (): BeautyVO[] =>
  [4, 3].flatMap((star) =>
    all()
      .slice(0, 1)
      .map((vo) => vo.clone().update({ star }, true)),
  )
const lesson = (vo: BeautyVO): number => vo.cfg?.skill_law?.[1] ?? 0

export const samples: Samples = {
  GodtonUpStarWin: canRise,
  BeautyStarBreakWin: starred,
  GodtonUnLockSucWin: () => some().slice(0, 2),
  BeautyResetWin: () => some().slice(0, 2),
  BeautyTipsWin: () => [
    ...some()
      .slice(0, 2)
      .map((vo) => ({ vo: vo.clone() })),
    { vo: (some()[0] as BeautyVO).clone(), args: { showTab: true } },
  ],
  BeautySkillTipsWin: () =>
    some().flatMap((vo) => [
      { cfg: vo.getSkillEffCfg(), owner: asOwner(vo), level: vo.getSkillLevel() },
      { cfg: CfgUtils.getSkillEffByCode(lesson(vo), 1), owner: asOwner(vo) },
    ]),
  RuleTipsWin: () => some().slice(0, 1),
  RuleUnLockSucWin: () => [{ vo: some()[0] as BeautyVO, skillId: lesson(some()[0] as BeautyVO) }],
  BeautyFetterWin: () =>
    all()
      .slice(0, 2)
      .map(({ code }) => ({ id: code })),
  BeautyLiHuiPage: () => [{ data: all()[1], list: all() }],
  BeautyBreakUpLvWin: () => some().slice(0, 1),
}
