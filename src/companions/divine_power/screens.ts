import { Ask } from '../../../proto'
import { SystemType } from '../../app/items/GameEnum'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { BeautyModel, BeautyVal } from '../BeautyModel'
import type { BeautyVO } from '../BeautyVO'
import { isPowerGrown } from '../rules'
import type { CompanionScreens, LevelRules, News } from '../screens'
import { newLessons } from './law/lessons'

const LEVEL_UP = Ask.levelPower
const ACTIVE = 1

/** A realm is greater news than a star. */
function grownNews(before: BeautyVO, now: BeautyVO): readonly News[] {
  if (now.break_level > before.break_level) {
    return [['PartnerBreakLvWin', now]]
  }
  return now.star > before.star ? [['BeautyStarBreakWin', now]] : []
}

export const LEVEL: LevelRules<BeautyVO> = {
  requests: [LEVEL_UP],
  plan: (code) => BeautyModel.ins.getCanUpLvByCode(code),
  ask: ({ code }, { upLevel }) => zq.proxy.beauty.Req_Couple_Upgrade(code, upLevel),
}

/** Describes the screens of divine powers. */
export const POWER: CompanionScreens<BeautyVO> = {
  type: SystemType.Beauty,
  model: () => BeautyModel.ins,
  views: {
    page: 'GodtonInfoPage',
    lineUp: 'BeautyBattleWin',
    attributes: 'BeautyAttrWin',
    upStar: 'GodtonUpStarWin',
    unlockNews: 'GodtonUnLockSucWin',
  },
  help: '2202',
  notOwned: Tip.notOwned,
  vacancy: BeautyVal.Red.vacancy,
  starRequest: Ask.starPower,
  askStar: ({ code }) => zq.proxy.beauty.Req_Couple_Up_Star(code),
  mark: ({ cfg }) => `godton01#img_${cfg?.skill_type === ACTIVE ? 'z' : 'b'}`,
  starSkills: (vo) => [[vo.cfg?.skill ?? 0, vo.getSkillLevel()]],
  news: (before, now) => [
    ...grownNews(before, now),
    ...newLessons(before, now).map((skillId): News => ['RuleUnLockSucWin', { vo: now, skillId }]),
  ],
  level: LEVEL,
  second: {
    view: 'RulePanel',
    panel: 'RulePanel',
    // no badge while the option is on that raises many law levels with one tap
    canUp: (code) => !BeautyModel.ins.oneyKeyCheck && BeautyModel.ins.getRuleUpByCode(code).canUp,
  },
  reset: {
    view: 'BeautyResetWin',
    can: isPowerGrown,
    nothing: Tip.notGrown,
  },
}
