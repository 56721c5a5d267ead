import { Handler } from '../../app/Handler'
import { MathUtls } from '../../app/utils/MathUtls'
import type { FightDataVO } from '../../battle/FightDataVO'
import type { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import type { SideStatistics } from '../../battle/report/BattleRecord'
import { isRivalSlot } from '../../battle/slots'
import { type Node, RichText } from '../../engine'
import type { BaseViewComp } from '../../ui/views/BaseViewComp'
import { BaseButton } from '../../ui/widgets/BaseButton'
import { PartnerSucLoseItem } from './PartnerSucLoseItem'

export const BattleTongJiType = { Partner: 1, ShenQi: 2, XianLv: 3 } as const
export type BattleTongJiType = (typeof BattleTongJiType)[keyof typeof BattleTongJiType]

const LABELS = { 1: 'fight.partners', 2: 'fight.powers', 3: 'fight.fairies' } as const

/** Colours of the window that holds the panel. */
export interface Palette {
  selected: string
  other: string
  /** the winner is written in gold, the loser in blue */
  isWon: boolean
  /** name of the box that holds the rows */
  rows: string
}

const GOLD = '#98784A'
const GOLD_VALUE = '#D3B16E'
const BLUE = '#5B81A2'

const isOn = (side: number) => (slot: number | string) => isRivalSlot(Number(slot)) === (side === 1)

/** The damage dealt and taken and the healing of all units: a tab for each kind of unit, a row for each unit. */
export class StatisticsPanel {
  _checkIndex = 0
  selTypeIndex = 0
  typeList: BattleTongJiType[] = []
  private setTagStr: string | null = null
  private readonly tabs: Node[] = []
  private readonly tabTemplate: Node | null
  private readonly rowTemplate: Node | null

  constructor(
    private readonly view: BaseViewComp,
    private readonly palette: Palette,
    private readonly fightOf: () => FightDataVO | undefined,
  ) {
    this.tabTemplate = view.get('itemType')
    this.rowTemplate = view.get('PartnerSucLoseItem')
    this.tabTemplate?.removeFromParent()
    this.rowTemplate?.removeFromParent()
  }

  /** They belong to no parent any more. */
  dispose(): void {
    this.tabTemplate?.destroy()
    this.rowTemplate?.destroy()
  }

  switchSide(): void {
    this._checkIndex = 1 - this._checkIndex
    this.createTypeList()
  }

  createTypeList(): void {
    const fight = this.fightOf()
    if (!fight) {
      return
    }
    const here = isOn(this._checkIndex)
    this.typeList = [BattleTongJiType.Partner]
    if (Object.keys(fight.shengTongMap).some(here)) {
      this.typeList.push(BattleTongJiType.ShenQi)
    }
    if (Object.keys(fight.xianLv).some(here)) {
      this.typeList.push(BattleTongJiType.XianLv)
    }
    for (const tab of this.tabs.splice(0)) {
      tab.destroy()
    }
    const box = this.view.get('typeBox')
    this.typeList.forEach((type, index) => {
      const tab = this.tabTemplate?.clone()
      if (tab && box) {
        tab.active = true
        box.addChild(tab)
        this.tabs.push(tab)
        this.view.updateLabel(tab.find('typeLabel'), this.view.localized(LABELS[type]))
        const button = tab.getComponent(BaseButton) ?? tab.addComponent(BaseButton)
        button.setOnClickHandler(Handler.create(this, () => this.changeTypeIndex(index)))
      }
    })
    this.setTagStr = null
    this.changeTypeIndex(0)
  }

  changeTypeIndex(index: number): void {
    this.selTypeIndex = index
    const tag = `${this.fightOf()?.batch}_${this._checkIndex}_${index}`
    if (tag === this.setTagStr) {
      return
    }
    this.setTagStr = tag
    this.tabs.forEach((tab, at) => {
      const isSelected = at === index
      this.view.updateLabel(tab.find('typeLabel'), {
        colour: isSelected ? this.palette.selected : this.palette.other,
      })
      const ground = tab.find('bgSprite')
      if (ground) {
        ground.active = isSelected
      }
    })
    this.checkUnitInfo()
  }

  private checkUnitInfo(): void {
    const fight = this.fightOf()
    const box = this.view.get(this.palette.rows)
    if (!fight || !box) {
      return
    }
    const type = this.typeList[this.selTypeIndex]
    const [units, both] =
      type === BattleTongJiType.ShenQi
        ? [fight.shengTongMap, fight.hurtSqData]
        : type === BattleTongJiType.XianLv
          ? [fight.xianLv, fight.hurtXianLvData]
          : [fight.unitsInfo, fight.hurtData]
    const statistics = both?.[this._checkIndex]
    const shown = Object.values(units)
      .filter(({ idx }) => isOn(this._checkIndex)(idx))
      .sort((a, b) => a.idx - b.idx) as PartnerUnitVO[]
    box.destroyAllChildren()
    shown.forEach((unit, index) => {
      const row = this.rowTemplate?.clone()
      if (row) {
        row.active = true
        box.addChild(row)
        const isDead = (fight.preUnitVo?.[unit.idx]?.hp ?? unit.hp) <= 0
        row.getComponent(PartnerSucLoseItem)?.setViewData({ unit, hurtDatas: statistics, index, isDead })
      }
    })
    this.showTotal(statistics)
  }

  private showTotal(statistics: SideStatistics | undefined): void {
    const total = MathUtls.toOneSimple(statistics?.maxHurtAll ?? 0)
    const isWinner = (this._checkIndex === 0) === this.palette.isWon
    const words = this.view.localized('common.zonghurt', ['']).trim()
    const colour = isWinner ? GOLD : BLUE
    if (this.view.get('hurtLabel', RichText)) {
      const value = isWinner ? GOLD_VALUE : BLUE
      this.view.updateRichText('hurtLabel', `<color=${colour}>${words}</color> <color=${value}>${total}</color>`)
    } else {
      this.view.updateLabel('hurtLabel', { text: `${words} ${total}`, colour })
    }
  }
}
