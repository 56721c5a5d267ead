import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { BaseViewComp, type ClickRecord, XList } from '../../../ui'
import type { SoulVO } from '../../SoulVO'
import type { SoulEntry } from '../cells'
import type { Choice } from './choice'

/** Base of the page's tabs. Each shows a list of souls, and actions for the chosen one. */
export abstract class SoulTab extends BaseViewComp {
  protected choice!: Choice
  /** the page was opened with this tab */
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

  /** Opens the tab, with the choice that the player has made on the other tabs. */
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
    // the list is only rebuilt for other souls, since each cell redraws itself when its soul changes
    if (now.length !== next.length || !next.every(isSame)) {
      this.updateXList('listSouls', next)
    }
  }

  /** Hook: tells whether the soul has a mark on this tab. */
  protected readonly isWaiting: (soul: SoulVO) => boolean = () => false

  /** Opens the ways to get souls. All kinds have the same ones, so the first kind is used. */
  private openWays(): void {
    const kind = zq.cfg.get('Equip').get('EquipSoul').getFirst()?.getFirst()
    zq.module.open(UIID.ItemGetWayWin, GameUtils.createOneProp([kind?.id ?? 0, 0]))
  }
}
