/*
 * Shows what automatic hatching has gathered and lets the player take it. drawBag reads the finds
 * from HatchModel, adds up equal codes, and gives the sorted result to listView, whose rows
 * HatchBagBaseItem draws. The button sends the request and closes the window without waiting for
 * an answer.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { type ItemObject, isChip, isPartner, worthOf } from '../../app/items/itemKinds'
import { register } from '../../engine'
import { BaseItem, BaseWinComp, XButton, XListItem } from '../../ui'
import { HatchModel } from './HatchModel'

const TAKE = Ask.takeHatched
/**
 * A longer name is cut to 8 characters and gets an ellipsis, so up to 9 are shown.
 */
const LONGEST = 8

const qualityOf = ({ cfg }: ItemObject): number => cfg?.quality ?? 0

/** Sorts the bag: partners first, then chips, then everything else. */
export function bagOrder(a: ItemObject, b: ItemObject): number {
  // A partner a against a chip b gives 0 - 1 = -1, so a comes first. Chips matter just when the
  // partner test ties at 0.
  const groups = Number(isPartner(b)) - Number(isPartner(a)) || Number(isChip(b)) - Number(isChip(a))
  if (groups !== 0) {
    return groups
  }
  return isPartner(a) ? worthOf(b) - worthOf(a) || b.code - a.code : qualityOf(b) - qualityOf(a)
}

/** Shows the finds of automatic hatching. */
export class HatchAutoBagWin extends BaseWinComp {
  override initEvents(): void {
    this.registerGuide('HatchAutoBagWin.btnGet', 'btnGet')
    this.setOnClickButton('btnGet', () => {
      this.reqModuleAction(TAKE, { msg: 1 })
      this.close()
    })
  }

  override initView(): void {
    this.keepDrawn(this.drawBag)
  }

  private drawBag(): void {
    const counts = new Map<number, number>()
    for (const { code, count } of HatchModel.ins.getAutoAwardList()) {
      // A count of 0 or none stands for one piece: the same code with counts 2 and 0 adds up to 3.
      counts.set(code, (counts.get(code) ?? 0) + (count || 1))
    }
    const entries = [...counts].sort(([a], [b]) => a - b)
    this.updateXList('listView', GameUtils.createProps(entries).sort(bagOrder))
    this.get('btnGet', XButton)?.setGrayScale(entries.length === 0)
    this.setShown('labAuto', HatchModel.ins.isAuto)
  }
}

/** Shows an award with its number. */
export class HatchBagBaseItem extends XListItem<ItemObject> {
  override dataChanged(): void {
    const { data } = this
    const { name, cfg } = data
    this.get('baseitem', BaseItem, { data: (data as unknown as { clone(): ItemObject }).clone() })
    this.updateLabel('labelName', {
      text: name.length > LONGEST ? `${name.slice(0, LONGEST)}…` : name,
      colour: CfgUtils.getQualityColor(qualityOf(data)),
    })
    const job = cfg?.orienta
    this.setShown('imgJob', isPartner(data))
    // The empty name clears the job picture of a row that showed a partner before.
    this.updateImg('imgJob', isPartner(data) ? `common1#zhiye${job}` : '')
  }
}

register('HatchBagBaseItem', HatchBagBaseItem)
