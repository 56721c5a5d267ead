import { CfgUtils } from '../../app/cfg/CfgUtils'
import { zq } from '../../app/zq'
import { rich } from '../../ui'
import type { SkillData, SkillRecord } from '../widgets/SkillIcon'
import { conditionWords, SkillInfoWin, skillWords } from './SkillInfoWin'
import { awakeningOf, levelRows, placeOf } from './skillLevels'

const GLOW = 51001074

/** Tips of a skill that a sage stage awakens. */
export class SkillJXInfoWin extends SkillInfoWin {
  protected override readonly heights = [90, 900] as const

  override initView(): void {
    super.initView()
    const isAwake = this._vdata.isJX === true
    this.updateImg('imgSkillBg', `common1_bg#skilltips${isAwake ? 2 : ''}_g3`, false)
    if (this.get('imgKunag', isAwake)?.active) {
      zq.display.addSkeleton(GLOW, this.get('imgKunag'), { isAutoPlay: true, loop: true })
    }
  }

  protected override drawLevels(data: SkillData, row: SkillRecord): void {
    const [first, ...further] = levelRows(row.id)
    this.updateRichText('richLv1', [skillWords(CfgUtils.transferCfgDesc(first?.dec ?? row.dec), !data.isGray)])
    const isInForce = data.isJX === true
    const stage = awakeningOf(placeOf({ ...data, index: undefined }, row.id))
    const missing = this.localized('tips.jinengjingjiejiesuo', stage?.state_name ?? '')
    const stages = further.map(({ cid, dec }) => ({
      level: Math.floor(cid / 100),
      words: rich(`${this.localized('huasheng.jxxg')}${CfgUtils.transferCfgDesc(dec)}`),
      isInForce,
      missing,
    }))
    this.drawFurther(stages, ({ words }) => ({
      level: [],
      about: [skillWords(words, isInForce), ...(isInForce ? [] : conditionWords(missing))],
    }))
  }
}
