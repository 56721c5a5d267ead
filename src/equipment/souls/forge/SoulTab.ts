import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { BaseViewComp, type ClickRecord, XList } from '../../../ui'
import type { SoulVO } from '../../SoulVO'
import type { SoulEntry } from '../cells'
import type { Choice } from './choice'

/** Base of the page's tabs: each shows a list of souls, and what can be done with the chosen one. */
export abstract class SoulTab extends BaseViewComp {
  protected choice!: Choice
  /** the page has just opened on this tab */
  private isFirst = false

  protected abstract takeOver(isFirst: boolean): void
  protected abstract drawAll(): void
  protected abstract tapSoul(soul: SoulVO): void

  override initEvents(): void {
    this.get('listSouls', XList)?.setClickListener(({ itemData }: ClickRecord<SoulEntry>) =>
      itemData.soul ? this.tapSoul(itemData.soul) : this.openWays(),
    )
  }

  override initShow(): void {
    this.enter(this.choice, this.isFirst)
  }

  /** The player has come to this tab, with what he had chosen on another one. */
  enter(choice: Choice, isFirst = false): void {
    this.choice = choice
    this.isFirst = isFirst
    if (this.isShow) {
      this.takeOver(isFirst)
      this.keepDrawn(this.drawAll)
    }
  }

  protected showSouls(souls: readonly SoulVO[], isChosen: (soul: SoulVO) => boolean, endsWithWays: boolean): void {
    const entries: SoulEntry[] = souls.map((soul) => ({
      soul,
      isChosen: isChosen(soul),
      isWaiting: this.isWaiting,
    }))
    const next = endsWithWays ? [...entries, { soul: null }] : entries
    const now = (this.get('listSouls', XList)?.data ?? []) as readonly SoulEntry[]
    const isSame = ({ soul, isChosen }: SoulEntry, at: number) =>
      now[at]?.soul === soul && now[at]?.isChosen === isChosen
    // each cell follows its soul, and many of them change often
    if (now.length !== next.length || !next.every(isSame)) {
      this.updateXList('listSouls', next)
    }
  }

  /** Hook: whether something waits in a soul on this tab. */
  protected readonly isWaiting: (soul: SoulVO) => boolean = () => false

  /** The first kind stands for all: they come from the same places. */
  private openWays(): void {
    const kind = zq.cfg.get('Equip').get('EquipSoul').getFirst()?.getFirst()
    zq.module.open(UIID.ItemGetWayWin, GameUtils.createOneProp([kind?.id ?? 0, 0]))
  }
}
