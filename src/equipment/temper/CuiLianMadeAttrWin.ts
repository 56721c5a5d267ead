/*
 * Replaces one line of a piece with an attribute that the player picks. Selecting a line in
 * lstAttr draws the attributes in lst, and selecting one of those sets choice; onSure then checks
 * the choice and the materials, asks for agreement and sends the request. The selected line is
 * read from the list itself, while choice is cleared whenever the attributes are drawn again.
 * After a PartnerLvUpdate the piece is fetched anew, and the lines are redrawn only if they
 * differ.
 */
import { getAttr } from '../../app/attributes/attrLine'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { type Node, register } from '../../engine'
import { headOf } from '../../items/headOf'
import { BaseItem, BaseWinComp, ComBuyButton, XList, XListItem } from '../../ui'
import type { EquipVO } from '../EquipVO'
import { linesOf, lineWords, type TemperLine } from '../gear/lines'
import { ownerOf, partOf } from '../gear/plan'
import { ask, mostOf, temperConfig } from './tempering'

const BEST = 5
const Words = { plain: '4B3734', size: 26 } as const

/** An attribute that can replace a line. */
interface Choice {
  readonly key: number
  /**
   * The highest value at the quality quench_max_limit, as text.
   */
  readonly value: string
  readonly isBanned: boolean
}

/** Replaces a line with an attribute that the player chooses. */
export class CuiLianMadeAttrWin extends BaseWinComp<EquipVO> {
  private piece!: EquipVO
  private choice: Choice | undefined
  /** JSON of the lines that are drawn */
  private shown = ''

  override initEvents(): void {
    this.setOnClickButton('btnSure', this.onSure)
    this.setOnClickButton('btnReturn', this.onReturn)
    this.addEvent('PartnerLvUpdate', this.onPartner)
  }

  override initView(): void {
    this.piece = this._vdata
    const item = this.get('BaseItem', BaseItem, { data: this.piece })
    item?.setRoleIcon(headOf(ownerOf(this.piece)))
    item?.setClick(() => this.onReturn(), this)
    const { name, cfg } = this.piece
    this.updateLabel('lbName', { text: name, colour: CfgUtils.getQualityColor(cfg?.quality ?? 0) })
    this.get('lstAttr', XList)?.setSelectHandler(() => this.drawChoices())
    this.get('lst', XList)?.setSelectHandler((_: Node, _id: number, choice: Choice | undefined) => this.choose(choice))
    this.drawLines()
  }

  /** Draws the lines. The player's choice is kept until the lines change. */
  private drawLines(): void {
    const rows = linesOf(this.piece)
    // PartnerLvUpdate is handled here for any partner, so many calls bring the same lines.
    // Redrawing them would run drawChoices and lose the player's choice.
    const shown = JSON.stringify(rows)
    if (shown === this.shown) {
      return
    }
    this.shown = shown
    // Read before the list is updated, so that the same line stays selected. At the first draw
    // nothing is selected, and -1 becomes 0, the first line.
    const place = Math.max(0, this.place)
    const lines = this.updateXList('lstAttr', rows)
    // Going through -1 makes the selection change even if the place is the same, so that the
    // attributes are drawn for the new lines.
    lines.selectedId = -1
    lines.selectedId = place
    this.get('btnSure', ComBuyButton)
      ?.setCost(temperConfig().custom_quench_cost)
      .setActionText(this.localized('equip.dz'))
  }

  private onPartner(): void {
    const owner = models.CardModel.getCard(ownerOf(this.piece).code)
    // Keeps the piece at hand if the owner no longer has one at this part.
    this.piece = owner?.getEquip(partOf(this.piece)) ?? this.piece
    this.drawLines()
  }

  private onReturn(): void {
    zq.module.open(UIID.CuiLianMadeWin)
    this.close()
  }

  // ---------------------------------------------------------------- choices

  private get place(): number {
    return this.get('lstAttr', XList)?.selectedId ?? -1
  }

  private get line(): TemperLine | undefined {
    return linesOf(this.piece)[this.place]
  }

  /** Draws the attributes. Those of other lines are locked, and so is the line's own one at its highest value. */
  private drawChoices(): void {
    const { line } = this
    // Nothing is selected for a moment while drawLines sets -1; the attributes stay as they are
    // then.
    if (!line) {
      return
    }
    const { quench_max_limit: quality = 0 } = temperConfig()
    const best = mostOf(line.key, quality)
    const banned = new Set(
      linesOf(this.piece).flatMap(({ key, value }) => (key !== line.key || Number(value) === best ? key : [])),
    )
    const choices = zq.cfg
      .get('Equip')
      .get('EquipQuench')
      .values.map(({ id }): Choice => {
        return { key: id, value: String(mostOf(id, quality)), isBanned: banned.has(id) }
      })
    const list = this.updateXList('lst', choices)
    // An attribute picked for the previous line may be banned for this one, so both the mark in
    // the list and the choice are dropped.
    list.selectedId = -1
    this.choice = undefined
  }

  private choose(choice: Choice | undefined): void {
    this.choice = choice
  }

  private onSure(): void {
    // The callback below uses these values, so the request matches the words of the question even
    // if the window is redrawn before the player agrees.
    const { piece, line, place, choice } = this
    if (!choice || !line) {
      zq.module.toast('equip.chooseAttr', true)
      return
    }
    // Missing materials end the attempt before the player is asked.
    if (!GameUtils.isEnoughItem(temperConfig().custom_quench_cost ?? [], true, undefined, true)) {
      return
    }
    const say = (text: string, textColor: string) => ({ text, textColor, props: { size: Words.size } })
    const content = [
      say(this.localized('equip.clMadeTip'), Words.plain),
      say(`【${lineWords(line)}】`, CfgUtils.getQualityColor2(line.quality)),
      say(this.localized('equip.replacedBy'), Words.plain),
      say(`【${lineWords(choice)}】`, CfgUtils.getQualityColor2(BEST)),
    ]
    ask(content, () => {
      // Places count from 0 in the list but from 1 in the request: the second line has place 1 and
      // is sent as key 2, with the id of the new attribute as value.
      const wish = [{ key: place + 1, value: choice.key }]
      zq.proxy.partner.Req_Define_Equipment(ownerOf(piece).code, partOf(piece), wish)
      zq.module.toast(Tip.lineSent)
    })
  }
}

/** Shows a line that can be replaced. */
export class CuiLianMadeAttrItem extends XListItem<TemperLine> {
  override dataChanged(): void {
    const { key, value, quality } = this.data
    const { name, showValue } = getAttr(key, value)
    const colour = CfgUtils.getQualityColor(quality)
    this.updateLabel('lbAttrName', { text: name, colour })
    this.updateLabel('lbAttrVal', { text: `+${showValue}`, colour })
    this.updateImg('imgStone', `equip4#icon_${quality}`, false)
  }

  override onSelected(isSelected: boolean, byTouch?: boolean): void {
    super.onSelected(isSelected, byTouch)
    this.setShown('imgSelect', isSelected)
  }
}

/** Shows an attribute that can be chosen. */
export class CuiLianMadeCheckItem extends XListItem<Choice> {
  override initEvents(): void {
    // dataChanged shows nodeBan only for banned attributes, so this toast tells why one of them
    // can't be taken.
    this.makeButton('nodeBan', () => zq.module.toast(Tip.lineTaken))
  }

  override dataChanged(): void {
    const { isBanned } = this.data
    // A choice has no quality of its own. The icon and the colour use the same setting from which
    // drawChoices took the value, so the two agree.
    const { quench_max_limit: quality = 0 } = temperConfig()
    this.setShown('nodeBan', isBanned)
    this.updateImg('imgStone', `equip4#icon_${quality}`, false)
    this.updateLabel('lbAttrVal', { text: lineWords(this.data), colour: CfgUtils.getQualityColor(quality) })
  }

  override onSelected(isSelected: boolean, byTouch?: boolean): void {
    super.onSelected(isSelected, byTouch)
    this.updateImg('checkBox', isSelected ? 'skin#checkOn' : 'skin#checkOff', false)
  }
}

register('CuiLianMadeAttrItem', CuiLianMadeAttrItem)
register('CuiLianMadeCheckItem', CuiLianMadeCheckItem)
