/*
 * Describes to the shared companion windows what is special about fairies: view names, requests,
 * tips, and rules for skills, levels and news. The windows call these functions with a fairy or
 * its code, and the answers come from the model or the fairy itself. Changes go out through the
 * fairy proxy, except that a break first opens its question.
 */
import { Ask } from '../../../proto'
import { SystemType } from '../../app/items/GameEnum'
import { UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { FairyModel, FairyVal } from '../FairyModel'
import type { FairyVO } from '../FairyVO'
import type { CompanionScreens, StarSkill } from '../screens'

/** Gives the skill levels at the fairy's star. Skills that need a break stay locked until then. */
function starSkills(fairy: FairyVO): StarSkill[] {
  // Slots count from 1, so slot 1 reads levels[0]; a slot without an entry gives level 0. The
  // third value marks a skill as locked while its current level is 0.
  const levels = fairy.getSkillLevelCfg()
  // Only the first support skill is used. A fairy without one gets skill 0 at level 0, which
  // counts as locked.
  const [[help, helpLevel] = [0, 0]] = fairy.getAssitSkills()
  return [
    ...fairy.getCommonSkills().map(([skill, level, , slot]): StarSkill => [skill, levels[slot - 1] ?? 0, level === 0]),
    [help, fairy.getAssSkillLevelCfg(), helpLevel === 0],
  ]
}

/** Describes the screens of fairies. */
export const FAIRY: CompanionScreens<FairyVO> = {
  type: SystemType.Fairy,
  // A function, so the model is fetched on use and not while this module loads.
  model: () => FairyModel.ins,
  views: {
    page: 'FairyInfoPage',
    lineUp: 'FairyBattleWin',
    attributes: 'FairyAttrWin',
    upStar: 'FairyUpStarWin',
    unlockNews: 'FairyUnLockSucWin',
  },
  help: '1100#5',
  notOwned: Tip.fairyNotOwned,
  vacancy: FairyVal.Red.vacancy,
  starRequest: Ask.starFairy,
  askStar: (fairy) => zq.proxy.fairy.reqUpStar(fairy),
  mark: ({ quality }) => `fairy1#img_${quality}`,
  starSkills,
  mostRisen: 1,
  // A break takes precedence: if stage and star have both risen, only the break is announced. If
  // neither has, the list is empty.
  news(before, now) {
    if (before.break_level < now.break_level) {
      return [['FairyBreakLvWin', now]]
    }
    return before.star < now.star ? [['FairyStarBreakWin', now]] : []
  },
  level: {
    requests: [Ask.levelFairy, Ask.breakFairy],
    plan: (code) => FairyModel.ins.getCanUpLvByCode(code),
    // The planned count matters only for ordinary levels. For a break the question opens with a
    // clone of the fairy, and its button sends the request.
    ask(fairy, { upLevel, isBreak }) {
      if (isBreak) {
        zq.module.open(UIID.FairyBreakUpLvWin, fairy.clone())
      } else {
        zq.proxy.fairy.reqUpgrade(fairy, false, upLevel)
      }
    },
    tellsShortage: true,
  },
  second: {
    view: 'FairyTalenPanel',
    panel: 'FairyTalentPanel',
    canUp: (code) => FairyModel.ins.getTalentUpByCode(code).canUp,
  },
  reset: {
    view: 'FairyResetWin',
    // Talents alone are enough: a fairy at level 0 can still be reset if its talents can.
    can: (fairy) => fairy.level > 0 || fairy.canResetTalent(),
    nothing: Tip.fairyNotGrown,
  },
}
