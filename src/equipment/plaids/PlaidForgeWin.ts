import { getAttr } from '../../app/attributes/attrLine'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, XListItem } from '../../ui'
import type { PlaidVO } from '../PlaidVO'
import { drawPlaid, drawPlaidName } from './drawPlaid'

const FORGED = [11622, 11623] as const
/** more attributes scroll */
const MOST = 220

interface Comparison {
  readonly name: string
  readonly now: string
  readonly next: string
  /** every other row lies on a strip */
  readonly isEven: boolean
}

/** A stone gains a level by its like. */
export class PlaidForgeWin extends BaseWinComp<PlaidVO> {
  private material: PlaidVO | null = null

  override initEvents(): void {
    this.setOnClickButton('btnMaterial', () =>
      zq.module.open(UIID.PlaidSelectedWin, { cur: this.plaid, selected: this.material }),
    )
    this.setOnClickButton('btnForge', this.onForge)
    this.setOnClickButton('btnPreview', this.openPreview)
    this.addEvent('PlaidSelected', (_, material) => this.choose(material))
    for (const request of FORGED) {
      this.onResActionSuc(request, this.onForged)
    }
  }

  override initView(): void {
    this.drawForge()
  }

  private get plaid(): PlaidVO {
    return this._vdata
  }

  /** one level on; null at the end */
  private get next(): PlaidVO | null {
    return this.plaid.getTempByLevel(1).getValid()
  }

  private drawForge(): void {
    const { plaid } = this
    const isTop = this.next === null
    this.material = null
    drawPlaid(this, plaid)
    drawPlaidName(this, plaid)
    this.updateLabel('labLevel', this.localized('common.jie', plaid.level))
    this.updateLabel('labNext', this.localized('common.jie', plaid.level + 1))
    for (const name of ['nextNode', 'materialNode', 'btnForge']) {
      this.get(name, !isTop)
    }
    this.get('imgTop', isTop)
    this.updateXList('listAttr', this.comparison()).setScrollMaxSize(MOST)
    this.drawMaterial()
  }

  private comparison(): Comparison[] {
    const now = this.plaid.getAttributes()
    const next = (this.next ?? this.plaid).getAttributes()
    const before = new Map(now.toDescriptions().map((line) => [line.key, line]))
    return next.toDescriptions().map(({ key, name, showValue }, at) => {
      const own = before.get(key) ?? getAttr(key, 0)
      return { name, now: own.showValue, next: showValue, isEven: at % 2 === 1 }
    })
  }

  private choose(material: PlaidVO): void {
    this.material = material
    this.drawMaterial()
  }

  private drawMaterial(): void {
    const { material, plaid } = this
    drawPlaid(this, material, 'itemMaterial', 'imgAddMaterial')
    drawPlaidName(this, material, 'labMaterial')
    const result = material ? this.next : null
    drawPlaid(this, result, 'itemResult', 'imgAddResult')
    this.get('imgAddResult', false)
    drawPlaidName(this, result, 'labResult')
    const canForge = models.BagModel.checkPlaidCanUp(plaid)
    this.showRed(material !== null && canForge, undefined, 'btnForge')
    this.showRed(material === null && canForge, undefined, 'btnMaterial')
  }

  private onForge(): void {
    const { plaid, material } = this
    if (!material) {
      zq.module.toast('equip.cailiaobuzu', true)
      return
    }
    const costs = [{ key: material.slot, value: material.plaid_id }]
    if (plaid.owner) {
      GameUtils.reqPlaidUpgrade(plaid.owner, costs, plaid.slot)
    } else {
      GameUtils.reqPlaidUpgrade(plaid, costs)
    }
  }

  private onForged(): void {
    zq.module.toast('equip.hechengchenggong', true, [this.plaid.name])
    this.drawForge()
  }

  /** As good as it can become; nobody has it, so nothing can be done with it. */
  private openPreview(): void {
    const { plaid } = this
    const last = zq.cfg.get('Equip').get('EquipPlaid').get(plaid.code)?.getLast()
    zq.display.openTips(plaid.clone(null).update({ level: last?.cid ?? plaid.level, plaid_id: 0 }, true))
  }
}

/** What an attribute is and becomes. */
export class PlaidForgeAttrItem extends XListItem<Comparison> {
  override dataChanged(): void {
    const { name, now, next, isEven } = this.data
    const isSame = now === next
    this.updateLabel('labAttr', name)
    this.updateLabel('labNow', isSame ? '' : now)
    this.get('imgArrow', !isSame)
    this.updateLabel('labNext', next)
    this.get('imgStrip', isEven)
  }
}

register('PlaidForgeAttrItem', PlaidForgeAttrItem)
