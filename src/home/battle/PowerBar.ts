/*
 * Decides at the start of a fight whether the own side has divine powers, and shows, hides and
 * updates their bar accordingly. The other methods rely on the answer that begin stores.
 */
import type { FightDataVO } from '../../battle/FightDataVO'
import { isRivalSlot, leftShenTongIdx } from '../../battle/slots'
import type { BattleShenTongComp } from '../../battle_view/hud/BattleShenTongComp'
import type { GuaJiBattleView } from './GuaJiBattleView'

/** The own side's divine powers beside the idle battle. */
export class PowerBar {
  private hasPowers = false

  constructor(private readonly view: GuaJiBattleView) {}

  private get bar(): BattleShenTongComp | null {
    return this.view.get('leftShenTong')?.getComponent<BattleShenTongComp>('BattleShenTongComp') ?? null
  }

  /** Only a hero has divine powers. */
  begin({ roleSkins, shenTong, playerInfos }: FightDataVO): void {
    const hasHero = roleSkins.some((hero) => hero && !isRivalSlot(hero.idx))
    const hasAny = Object.keys(shenTong).some((slot) => leftShenTongIdx.includes(Number(slot)))
    // An own hero is required in either case; then a power in a left slot or the first player's
    // open flag is enough.
    this.hasPowers = hasHero && (hasAny || Boolean(playerInfos[0]?.isOpenShenTong))
    this.show()
  }

  show(): void {
    const { bar, view } = this
    // Registered even without powers, because draw also has to hide the bar.
    view.keepDrawn(this.draw)
    if (this.hasPowers) {
      bar?.setViewData({ index: 0, fightType: view.fightType })
    }
  }

  private readonly draw = (): void => {
    const { bar, view } = this
    if (bar) {
      bar.node.active = !view.isSimple && !view.isCovered && this.hasPowers
    }
  }

  update(state: number, slot?: number): void {
    // A call without a slot passes; one for a rival slot is dropped.
    if (this.hasPowers && !(slot !== undefined && isRivalSlot(slot))) {
      this.bar?.updateView(state, slot)
    }
  }
}
