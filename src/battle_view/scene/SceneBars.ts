/*
 * Runs the bars of a fight scene by passing fight data on to the components on its named nodes.
 * showHead picks one of two head styles by the fight's mode, and the later HP and round calls go
 * to that head, so it has to come first in a batch. Bars at the sides are kept in pairs, own side
 * at index 0 and rival at 1. Components are looked up anew at each use, and a missing one is
 * passed over.
 */
import { fightModeOf } from '../../app/fightModes'
import { FightCtr } from '../../battle/FightCtr'
import type { FightDataVO } from '../../battle/FightDataVO'
import type { SideHp } from '../../battle/stage'
import type { Node } from '../../engine'
import type { BattleShenTongComp } from '../hud/BattleShenTongComp'
import type { BattleStyle1TopHead } from '../hud/BattleStyle1TopHead'
import type { BattleStyle2TopHead } from '../hud/BattleStyle2TopHead'
import type { BattleXianLvComp } from '../hud/BattleXianLvComp'
import '../hud'
import { isRivalSlot } from '../../battle/slots'
import type { PartnerUnit } from './PartnerUnit'

/** The bars at the top, of both sides and of a boss, and where the divine powers stand below them. */
const HEADS = { BattleStyle1TopHead: -221, BattleStyle2TopHead: -226 } as const
type HeadName = keyof typeof HEADS

/**
 * The part of a scene that the bars rely on; get may return null, which the callers here allow
 * for.
 */
interface BarScene {
  readonly fightType: string
  readonly pUnitMap: ReadonlyMap<number, PartnerUnit>
  get(name: string, isShown?: boolean): Node | null
}

/** The bars of a fight scene: both sides' HP and the round above, divine powers and fairies at the sides. */
export class SceneBars {
  /**
   * Decides which component head looks for and which kind of HP update is sent, so both must
   * follow the same value.
   */
  private style: HeadName = 'BattleStyle1TopHead'

  constructor(private readonly scene: BarScene) {}

  private get head(): BattleStyle1TopHead | BattleStyle2TopHead | null {
    return this.scene.get(this.style)?.getComponent<BattleStyle1TopHead | BattleStyle2TopHead>(this.style) ?? null
  }

  /**
   * The order left, right matters: callers choose the bar with index 0 for the own side and 1 for
   * rivals.
   */
  private get divinePowers(): (BattleShenTongComp | null)[] {
    return ['leftShenTong', 'rightShenTong'].map(
      (name) => this.scene.get(name)?.getComponent<BattleShenTongComp>('BattleShenTongComp') ?? null,
    )
  }

  private get fairies(): (BattleXianLvComp | null)[] {
    return ['LxuanLv', 'RxuanLv'].map(
      (name) => this.scene.get(name)?.getComponent<BattleXianLvComp>('BattleXianLvComp') ?? null,
    )
  }

  // ---------------------------------------------------------------- a batch begins

  showHead(): void {
    const { fightType } = this.scene
    this.style = fightModeOf(fightType).isAgainstBoss ? 'BattleStyle2TopHead' : 'BattleStyle1TopHead'
    // Both heads are visited, so the one used by an earlier batch is switched off.
    for (const name of Object.keys(HEADS)) {
      this.scene.get(name, name === this.style)
    }
    this.head?.setViewData({ fightType })
    for (const name of ['leftShenTong', 'rightShenTong']) {
      const bar = this.scene.get(name)
      if (bar) {
        // The two heads need different heights for the bars below: -221 for the first style, -226
        // for the second.
        bar.y = HEADS[this.style]
      }
    }
  }

  showSkills(fight: FightDataVO): void {
    // Object keys are strings, hence the conversion to a number. One slot of the side is enough;
    // an empty object gives false for both sides.
    const has = (slots: object, side: number) =>
      Object.keys(slots).some((slot) => isRivalSlot(Number(slot)) === (side === 1))
    this.divinePowers.forEach((bar, side) => {
      // Divine powers need a hero on that side as well as a power in the fight or one opened in
      // the player's info. Fairies need only an entry of their own.
      const hasHero = fight.roleSkins.some((hero) => hero && isRivalSlot(hero.idx) === (side === 1))
      const isOpen = has(fight.shenTong, side) || Boolean(fight.playerInfos[side]?.isOpenShenTong)
      this.begin(bar, side, hasHero && isOpen)
    })
    this.fairies.forEach((bar, side) => {
      this.begin(bar, side, has(fight.xianLv, side))
    })
  }

  private begin(bar: BattleShenTongComp | BattleXianLvComp | null, side: number, isShown: boolean): void {
    if (bar) {
      bar.node.active = isShown
      // Hidden bars get their side and fight type too.
      bar.setViewData({ index: side, fightType: this.scene.fightType })
    }
  }

  // ---------------------------------------------------------------- while it is played

  updateRound(round: number, maxRound: number): void {
    for (const bar of [...this.divinePowers, ...this.fairies]) {
      bar?.updateView(1)
    }
    this.head?.updateRound(round, maxRound)
  }

  /**
   * The first style draws both sides and is told which one is meant. The second draws rivals only,
   * by slot, so a change on the own side is dropped there.
   */
  updatePlayerHp(total: SideHp, own: boolean, slot: number): void {
    const { timeScale } = FightCtr.ins
    if (this.style === 'BattleStyle1TopHead') {
      ;(this.head as BattleStyle1TopHead | null)?.updatePlayerHp(total, own, timeScale)
    } else if (!own) {
      ;(this.head as BattleStyle2TopHead | null)?.updatePlayerHp(total, slot, timeScale)
    }
  }

  /** The sides' last totals, after a skip; true when the top bar ends the fight by itself. */
  showLastTotals(fight: FightDataVO): boolean {
    const [own, rival] = fight.playerHps
    const { timeScale } = FightCtr.ins
    // The boss head wants a slot besides the total, and livingRival supplies it.
    if (this.style === 'BattleStyle2TopHead' && rival) {
      ;(this.head as BattleStyle2TopHead | null)?.updatePlayerHp(rival, this.livingRival(), timeScale, true)
      return true
    }
    // In the boss style this point is reached only without a rival total, so the condition fails
    // and the casts below are not applied to the wrong head.
    if (own && rival) {
      ;(this.head as BattleStyle1TopHead | null)?.updatePlayerHp(own, true, timeScale, true)
      ;(this.head as BattleStyle1TopHead | null)?.updatePlayerHp(rival, false, timeScale, true)
    }
    return false
  }

  /** A living rival's slot; without one the first. */
  private livingRival(): number {
    // A unit without a vo counts as having 0 HP. If rivals 101 and 102 have 0 and 50 HP, the
    // result is 102; if both have 0 it is the first in the map, and with no rivals at all 101.
    const rivals = [...this.scene.pUnitMap].filter(([slot]) => isRivalSlot(slot))
    return (rivals.find(([, { vo }]) => (vo?.hp ?? 0) > 0) ?? rivals[0])?.[0] ?? 101
  }

  updateShenTongSkill(state: number, slot?: number): void {
    // Without a slot both sides are updated. The test is against undefined, so slot 0 would still
    // pick a single side.
    const bars = slot === undefined ? this.divinePowers : [this.divinePowers[isRivalSlot(slot) ? 1 : 0]]
    for (const bar of bars) {
      bar?.updateView(state, slot)
    }
  }

  updateXianLvSkill(state: number, slot: number, skill?: number): void {
    // Unlike the divine powers, a fairy update always names a slot and reaches one side only.
    this.fairies[isRivalSlot(slot) ? 1 : 0]?.updateView(state, slot, skill)
  }
}
