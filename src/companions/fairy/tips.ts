// Tips about fairies.
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { BAG_TYPE } from '../../items/BagEnum'
import type { SkillData } from '../../items/widgets/SkillIcon'
import type { FairyVO } from '../FairyVO'
import { drawSupportSkills } from '../skills'
import { CompanionAttributes } from '../tips/CompanionAttributes'
import { CompanionTips } from '../tips/CompanionTips'
import { SupportSkillTips } from '../tips/SupportSkillTips'
import { FAIRY } from './screens'

/**
 * Looks the tables up on each call, so importing this module does not need them to be loaded.
 */
const fairy = () => zq.cfg.get('Fairy')
/** highest star and level, if the tables have none */
const GROWN = { star: 10, level: 100 } as const

export class FairyTipsWin extends CompanionTips<FairyVO> {
  protected override readonly screens = FAIRY
  protected override readonly drawer = BAG_TYPE.FAIRY

  protected override drawSkills(vo: FairyVO): void {
    drawSupportSkills(this, vo)
  }

  /**
   * Gives the values for a preview, either fresh, with all at 0, or fully grown within the limits
   * of the tables.
   */
  protected override recordAt({ quality }: FairyVO, isGrown: boolean): object {
    if (!isGrown) {
      return { star: 0, level: 0, break_level: 0 }
    }
    const { restrict, max_lv } = fairy().get('Config')
    // The highest level depends on the quality; a quality without an entry gets 100.
    const level = max_lv[quality] ?? GROWN.level
    // Keeps the breaks reached by that level and takes the last one below, which relies on rows in
    // rising order. With breaks at 40, 80 and 120 and level 100, the one at 80 counts. A row
    // without a level counts as 0 and is kept.
    const breaks = fairy()
      .get('BreakLv')
      .values.filter(({ lv = 0 }) => lv <= level)
    // The star limit is looked up by the flyCnt of the server. Here || also replaces a 0 by 10,
    // while the level keeps a 0 from its table. Without any break reached, the stage is 0.
    return { star: restrict[models.ServerModel.flyCnt] || GROWN.star, level, break_level: breaks.at(-1)?.id ?? 0 }
  }
}

/** Shows the attributes that the fairies add to the main line-up. */
export class FairyAttrWin extends CompanionAttributes<FairyVO> {
  protected override readonly screens = FAIRY
}

export class FairySkillInfoWin extends SupportSkillTips<FairyVO> {
  protected override stars() {
    return fairy().get('Star').values
  }

  /** Gives the break stage that unlocks the skill. The first skill needs none. */
  protected override condition({ level = 1 }: SkillData, owner: FairyVO, skill: number): string {
    // A missing level counts as 1, so the skill is taken as learnt and gets no condition. Only at
    // level 0 is the stage asked for, and a stage of 0 gives an empty text as well.
    const stage = level > 0 ? 0 : owner.getSkillUnlockBreak(skill)
    return stage > 0 ? GameUtils.localized('fairy.jinengjiesuo', [stage]) : ''
  }
}
