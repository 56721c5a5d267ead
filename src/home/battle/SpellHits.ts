/*
 * Answers the charms' search for targets and applies their damage to the enemies. A search returns
 * living rivals in order of preference under the uuid it came with. Each reported hit then goes
 * through strike, which plays the effect or waits briefly, and ends in hurt, where hit points
 * change. Searching and striking both depend on the IshandClick entry.
 */
import { zq } from '../../app/zq'
import { BlackBoardEnum } from '../../battle/blackboard'
import { ACT_TYPE, HURT_TYPE } from '../../battle/FightConst'
import { FightCtr } from '../../battle/FightCtr'
import { isRivalSlot } from '../../battle/slots'
import { presentation } from '../../battle/stage'
import { FightSpCtr } from '../../battle_view/scene/FightSpCtr'
import { FightUtil } from '../../battle_view/scene/FightUtil'
import { getIdxPos, type Place } from '../../battle_view/scene/positions'
import type { GuaJiBattleView } from './GuaJiBattleView'

const UNSEEN_DELAY = 0.1

export interface SpellTarget {
  idx: number
  pos: Place
}
interface Damage {
  readonly idx: number
  readonly dmg: number
}

/** Applies the hits of the player's charms to the enemies of the idle battle. */
export class SpellHits {
  constructor(private readonly view: GuaJiBattleView) {}

  listen(): void {
    this.view.addEvent('SpellSearchTarget', (_, { uuid }) => {
      zq.gms.dispatchEvent('SpellSearchTargetResult', { uuid, targets: this.randomEmyUnit() })
    })
    this.view.addEvent('SpellDmgEvent', (_, { targets, effect }) => {
      for (const target of targets) {
        this.strike(target, effect)
      }
    })
  }

  /**
   * Enemies that have nothing more to do in this step come first, the acting unit comes last. There is no target while a wave
   * comes in: the shot would be wasted.
   */
  randomEmyUnit(): SpellTarget[] {
    if (!FightCtr.ins.readIdle(BlackBoardEnum.IshandClick)) {
      return []
    }
    const actor = FightCtr.ins.readIdle<number>(BlackBoardEnum.ActIdx)
    const actions = FightCtr.ins.readIdle<{ [slot: string]: number }>(BlackBoardEnum.ActIdxs) ?? {}
    const living = [...this.view.units.pUnitMap]
      .filter(([slot, unit]) => isRivalSlot(slot) && !unit.isDie && (unit.vo?.hp ?? 0) > 0)
      .map(([slot]) => slot)
    const others = living.filter((slot) => slot !== actor)
    // With A, B and C alive, B acting and an action noted for C, the order is A, C, B. Shuffling
    // varies the order only within a group.
    const idle = FightUtil.Shuffle(others.filter((slot) => !actions[slot]))
    const busy = FightUtil.Shuffle(others.filter((slot) => actions[slot]))
    const last = living.filter((slot) => slot === actor)
    return [...idle, ...busy, ...last].map((idx) => ({ idx, pos: getIdxPos(idx, true) }))
  }

  private strike(target: Damage, effect: number | undefined): void {
    const { view } = this
    if (!view.getUnitByIdx(target.idx) || !FightCtr.ins.readIdle(BlackBoardEnum.IshandClick)) {
      return
    }
    // On a covered view no effect is played, so a short delay takes the place of its callback.
    if (view.isCovered) {
      view.scheduleOnce(() => this.hurt(target), UNSEEN_DELAY)
      return
    }
    FightSpCtr.ins.playEffect(view, effect, {
      atkIdx: view.striker?.vo?.idx,
      aimIdx: target.idx,
      timeScale: FightCtr.ins.getTimeScale(view.senceType),
      isGuaji: true,
      callBack: () => this.hurt(target),
      callThis: this,
    })
  }

  private hurt({ idx, dmg }: Damage): void {
    const { view } = this
    const unit = view.getUnitByIdx(idx)
    const { fight } = view
    // Checked again because time has passed since strike: an earlier hit may have killed the
    // enemy, or the fight may be gone.
    if (!unit?.vo || unit.vo.hp <= 0 || !fight) {
      return
    }
    const scale = FightCtr.ins.getTimeScale(view.senceType)
    if (!view.isCovered) {
      presentation.numbers?.showHurtLabel(view.senceType, unit, { hurt: dmg, hurt_type: HURT_TYPE.FIRE }, scale)
    }
    // The label takes the damage as a positive number, the unit as a negative one: dmg 30 is
    // passed as -30.
    unit.updateHp({ hurt: -dmg, hurt_type: HURT_TYPE.FIRE })
    fight.upDateMaxHps()
    const total = fight.playerHps[1]
    if (total) {
      view.updatePlayerHp(total, false, idx, true)
    }
    // The death check stands first so that it also runs on a covered view; the hurt action follows
    // only for a visible survivor that is not busy.
    if (!FightCtr.ins.checkDeathByFire(unit) && !unit.isActAction && !view.isCovered) {
      unit.onDateAction(ACT_TYPE.HURT, false, true)
    }
    zq.battleMgr.fire_change_hp(idx, dmg)
  }
}
