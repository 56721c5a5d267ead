/*
 * Fills a tips window from one skill row: name, icon and cooldown, then, for two types of skill, a
 * list of all the rows of its family with those already reached in another colour. The scroll view
 * is fitted last, between 0 and 640 high.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { SystemType } from '../../app/items/GameEnum'
import { zq } from '../../app/zq'
import { fitScroll } from '../../items/ways/fitScroll'
import { getSkillCfgForTips, type SkillData, SkillIcon } from '../../items/widgets/SkillIcon'
import { BaseWinComp, TipsColor } from '../../ui'
import { SkillStarItem } from './SkillLvDesc'
import { cooldownWords } from './skillLevels'

const STARRED: readonly number[] = [SystemType.SkillBeauty, SystemType.SkillTreasure]
const BOND = 'cards.threeLives'

/** Tips of a skill that grows with the stars of a divine power or an artifact. */
export class SkillInfoSpecWin extends BaseWinComp<SkillData> {
  override initView(): void {
    // Without a row there is nothing to show, so the window closes before it touches a label.
    const row = getSkillCfgForTips(this._vdata)
    if (!row) {
      this.close()
      return
    }
    this.updateLabel('labelName', row.name ?? '')
    this.get('SkillIcon', SkillIcon)?.setData(this._vdata)
    this.setShown('labelCd', CfgUtils.getCodeType(row.id) !== SystemType.SkillPassive)
    this.updateLabel('labelCd', cooldownWords(row.id))
    if (STARRED.includes(CfgUtils.getCodeType(row.id, false))) {
      this.listStars(row.id)
    }
    fitScroll(this, 'ScrollView', 0, 640)
  }

  private listStars(skill: number): void {
    const rows = zq.cfg.get('Skill').get('SkillConfig')
    const family = rows.get(skill)?.common_id
    // A skill without a common_id lists nothing; without the first test it would match every other
    // row that lacks one.
    for (const { id, dec } of rows.values.filter(({ common_id }) => common_id !== undefined && common_id === family)) {
      // The last two digits of an id are its star, and ids are compared to tell what is reached:
      // for skill 1203, row 1202 is star 2 in the active colour, and row 1204 is star 4 in the
      // inactive one.
      this.loadPrefabNode('gui/common/SkillStarItem', SkillStarItem, (node, item) => {
        this.get('skillStarList')?.addChild(node)
        item.setData({
          star: id % 100,
          desc: [
            {
              text: CfgUtils.transferCfgDesc(dec),
              textColor: skill >= id ? TipsColor.skillAct : TipsColor.skillUnAct,
            },
            { text: `\n${this.localized(BOND)}`, textColor: TipsColor.skillCond },
          ],
        })
      })
    }
  }
}
