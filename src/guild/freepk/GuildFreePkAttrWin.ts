/*
 * Takes the members of the match's formation once on opening and shows one of them at a time.
 * Every tab carries a callback that leads back to the selection, which rebuilds the tabs and draws
 * the chosen member. The attributes are split into basic ones, the first few with the boost beside
 * them, and the rest.
 */
import { AttrEnum } from '../../app/attributes/AttrEnum'
import type { AttrLine } from '../../app/attributes/attrLine'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { replaceText } from '../../app/items/texts'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import type { CardVO } from '../../partners/CardVO'
import { BaseItem, BaseWinComp, XListItem } from '../../ui'

/**
 * Counts positions, not kinds: the first three basic lines after sorting show the boost.
 */
const BOOSTED = 3

/** Shows each partner's attributes in this match, with the effects of the boost and of lost vigor. */
export class GuildFreePkAttrWin extends BaseWinComp<undefined> {
  private members: readonly CardVO[] = []
  private chosen = 0

  override initView(): void {
    const { GuildFreepk2Model, FormModel } = models
    // Without a formation the list is empty; then there are no tabs, and drawMember returns early.
    this.members = FormModel.getOneCopy(FormConst.GuildFreePk)?.getMembers(true) ?? []
    const words = zq.cfg.get('Melee').get('Config').text_1
    this.updateLabel('htxt', replaceText(words, [GuildFreepk2Model.weakness]))
    this.select(0)
  }

  private select(chosen: number): void {
    this.chosen = chosen
    // The tabs are built anew on each choice because `isChosen` is fixed in their data.
    this.updateXList(
      'tabList',
      this.members.map((unit, at) => ({ unit, isChosen: at === chosen, choose: () => this.select(at) })),
    )
    this.keepDrawn(this.drawMember)
  }

  private drawMember(): void {
    const member = this.members[this.chosen]
    if (!member) {
      return
    }
    const lines = member.getAttributes().toDescriptions(AttrEnum.DescType.Filt, true).sort(CfgUtils.sortAttrs)
    const basic = lines.filter(({ key }) => AttrEnum.checkIsBasic(key))
    // A boost of 20 reads '+20%'. It is only placed beside the value, which is not recalculated
    // here.
    const boost = `+${models.GuildFreepk2Model.boost}%`
    this.updateXList(
      'listAttr1',
      basic.map((line, at) => ({ line, more: at < BOOSTED ? boost : '' })),
    )
    this.updateXList(
      'contentAttr',
      lines.filter((line) => !basic.includes(line)).map((line) => ({ line })),
    )
  }
}

interface MemberTab {
  readonly unit: CardVO
  readonly isChosen: boolean
  choose(): void
}

export class GuildFreePkAttrTab extends XListItem<MemberTab> {
  override dataChanged(): void {
    const { unit, isChosen, choose } = this.data
    this.setShown('imgSel', isChosen)
    this.get('BaseItem', BaseItem, { data: unit })?.setClick(choose, this)
  }
}

export class GuildFreePkAttrItem extends XListItem<{ readonly line: AttrLine; readonly more?: string }> {
  override dataChanged(): void {
    const { line, more } = this.data
    this.updateLabel('lbName', line.name)
    this.updateLabel('lbVal', line.showValue)
    // Basic lines beyond the third carry '' and so clear the label, while lines of the other list
    // have no `more` and leave it untouched.
    if (more !== undefined) {
      this.updateLabel('lbMore', more)
    }
  }
}

register('GuildFreePkAttrTab', GuildFreePkAttrTab)
register('GuildFreePkAttrItem', GuildFreePkAttrItem)
