import { Handler } from '../app/Handler'
import { GameEvent, models } from '../app/registry'
import { MathUtls } from '../app/utils/MathUtls'
import { zq } from '../app/zq'
import type { Node, TouchEvent, Vec2 } from '../engine'
import { log } from '../framework'
import { battleDebug } from './battleLog'
import { BlackBoardEnum } from './blackboard'
import { ACT_TYPE, HURT_TYPE } from './FightConst'
import type { FightDataVO } from './FightDataVO'
import { FightEnd } from './FightEnd'
import { SCENE, totalTime } from './FightHost'
import { isRivalSlot, roleIdxs } from './slots'
import { type IdleStage, presentation, type SceneUnit, stages } from './stage'

const SECOND = 1000
const DEFAULT_TAP_GAP = 0.7
/** taps in a row that may go to the last target when there is no other one */
const MOST_FALLBACKS = 5
const DEATH_EFFECT = 2
const WAITS_FOR_GUIDE = 2
/** slots that are still to act, with how often */
type Actions = { [slot: string]: number }

/** The player's own attacks in the idle battle: a torch strikes by itself, and without one every tap does. */
export class IdleAttacks extends FightEnd {
  /** torch and tap attacks are held back */
  isStopFire = false
  /** taps in a row that went to the last target */
  AfterDieNum = 0
  /** killing the last enemy has ended the current idle fight */
  isGuaJISend = false

  protected _noTeamGuaJi = false
  protected _gClickTime = DEFAULT_TAP_GAP * SECOND
  protected _fireTime = 0
  protected _fireId = 0
  protected _lastTime = totalTime()

  get fireId(): number {
    return this._fireId
  }

  get fireTime(): number {
    return this._fireTime
  }

  /** @public */
  get gClickTime(): number {
    return this._gClickTime
  }

  private get scale(): number {
    return this._gTimeScale || 1
  }

  setFireId(torch = 0, resetPool = false): void {
    const row = torch ? zq.cfg.get('Explore')?.get('Torch')?.get(torch) : undefined
    // the next attack may come at once
    this._lastTime = Number.NEGATIVE_INFINITY
    this._fireId = torch
    this._fireTime = torch ? Math.floor(SECOND / (row?.damage ?? 1)) : 0
    this._gTimeScale = this.combatSpeed(torch ? (row?.speed ?? 0) : 1)
    presentation.effects?.setFireNum(resetPool)
    stages.idle?.setPlayerStandName(torch)
  }

  onChangeFireId(): void {
    this.setFireId(models.ExploreModel.torchID)
  }

  // ---------------------------------------------------------------- taps

  /** True when a touch has become an attack. */
  isClickGuaJi(event: TouchEvent, position: Vec2): boolean {
    const scene = stages.idle
    if (!scene) {
      return false
    }
    const isOn = (node: Node) => event.target === node || event.currentTarget === node
    const hits = (this._fireId === 0 && isOn(scene.node)) || stages.home?.attackNodes.some(isOn)
    return hits ? this.onClickGJSence(position) : false
  }

  onClickGJSence({ x, y }: Vec2): boolean {
    const mayAttack = zq.battleMgr.isOpenFire && this.guaJiBattleTree && this._fireId === 0 && this.isGoClick(true)
    if (!mayAttack || this.readIdle(BlackBoardEnum.IsPushed)) {
      return false
    }
    this._collectHandNum.push([x, y])
    zq.gms.dispatchEvent(GameEvent.ClickFightGJ)
    zq.guide.logic.checkEggGuide()
    return true
  }

  isGoClick(tap: boolean): boolean {
    return Boolean(this.readIdle(tap ? BlackBoardEnum.IshandClick : BlackBoardEnum.AutoIsClick))
  }

  /** At most one attack a frame. */
  protected runAttackClock(now: number): void {
    const isHeld = this.readIdle(BlackBoardEnum.IsPushed) && !battleDebug.fireGoTo
    // a touch makes this clock, and may come before there are battles
    if (!zq.battleMgr?.isOpenFire || battleDebug.stopFire || isHeld) {
      return
    }
    const byTorch = this._fireId !== 0 && this.isGoClick(false)
    const byTap = !byTorch && this._collectHandNum.length > 0 && this.isGoClick(true)
    if ((byTorch || byTap) && now - this._lastTime >= (byTorch ? this._fireTime : this._gClickTime)) {
      this._lastTime = now
      this.addFireAct(byTap)
    }
  }

  // ---------------------------------------------------------------- one attack

  private torchRow(tap: boolean) {
    const tables = zq.cfg.get('Explore')
    return tables.get('Torch').get(tap ? tables.get('Config').tap_default : this._fireId)
  }

  addFireAct(tap = false): void {
    const scene = stages.idle
    const fightType = this.readIdle<string>(BlackBoardEnum.FightType)
    if (!scene || !fightType || this.isStopFire || !this.fightOf(fightType) || !this.isGoClick(tap)) {
      return
    }
    const target = this.randomEmyUnit(fightType, tap)
    if (!target || !scene.getUnitByIdx(target)?.vo) {
      return
    }
    if (tap) {
      this._collectHandNum.shift()
    }
    if (this.guaJiIsOver) {
      zq.timer.scheduleOnce(() => this.fireActAfter(tap, fightType, target), 0.05 / this.scale)
      return
    }
    const hero = scene.getUnitByIdx(roleIdxs[0] as number)
    const torch = this.torchRow(tap)
    if (hero?.bodyMc && torch) {
      const given = [torch.effect2, target, tap, scene.isHasTeam]
      const stands = hero.getSand() === ACT_TYPE.STAND || hero.getSand() === ACT_TYPE.Dan
      hero.bodyMc.frameEventCall = Handler.create(this, this.playFiredEffect, given, true)
      hero.onDateAction(torch.action?.[stands ? 0 : 1] ?? ACT_TYPE.ATTACK, false, true)
    }
  }

  /** The hero's missile flies to the target. */
  playFiredEffect(effect: number, target: number, tap: boolean, hasTeam: boolean): void {
    const scene = stages.idle
    if (scene) {
      const { positions, effects } = presentation
      effects.playFiredEffect(scene, effect, {
        aimIdx: target,
        timeScale: this.scale,
        firePos: hasTeam ? positions.getIdxPos(roleIdxs[0] as number, true) : positions.getIdxsMiddle(true),
        isBattleTop: true,
        isFollow: false,
        isPlay: tap,
        callBack: () => this.fireActAfter(tap, this.readIdle<string>(BlackBoardEnum.FightType) ?? '', target),
        callThis: this,
      })
    }
  }

  fireActAfter(tap: boolean, fightType: string, target: number): void {
    const scene = stages.idle
    const fight = this.fightOf(fightType)
    const unit = scene?.getUnitByIdx(target)
    if (!scene || !fight || !unit?.vo || this.isStopFire || !this.isGoClick(tap)) {
      return
    }
    const effect = this.torchRow(tap)?.effect3
    if (effect && !(this.guaJiIsOver && unit.isDie)) {
      const options = { aimIdx: target, timeScale: this.scale, isGuaji: true, bunt: 'effect', isPlay: tap }
      presentation.effects?.playEffect(scene, effect, { ...options, isNoJingMode: true })
    }
    if (unit.vo.hp > 0) {
      this.hurtUnit(scene, fight, unit, target)
    }
    if (!this.isGuaJISend && !fight.getAliveTeam(false)) {
      this.endByKills(fight)
    }
  }

  private hurtUnit(scene: IdleStage, fight: FightDataVO, unit: SceneUnit, slot: number): void {
    const damage = this.clickHurt
    if (!this.guaJiIsOver) {
      const hit = { hurt: damage, hurt_type: HURT_TYPE.FIRE }
      presentation.numbers?.showHurtLabel(SCENE.IDLE, unit, hit, this.scale)
    }
    const shown = this.readIdle<{ [slot: string]: number }>(BlackBoardEnum.ActFireHurtData)
    if (shown) {
      shown[slot] = (shown[slot] ?? 0) + damage
    }
    unit.updateHp({ hurt: -damage, hurt_type: HURT_TYPE.FIRE })
    const isDead = this.checkDeathByFire(unit)
    fight.upDateMaxHps()
    const total = fight.playerHps[1]
    if (total) {
      scene.updatePlayerHp(total, false, slot, true)
    }
    if (!isDead && !unit.isActAction && !this.guaJiIsOver) {
      unit.onDateAction(ACT_TYPE.HURT, false, true)
    }
    fight.updateMaxHurt(0, damage)
    zq.battleMgr.fire_change_hp(slot, damage)
    this.fireActNum++
  }

  /** Ends a fight when the player's own hits have killed all foes. Only fights without a real team of his own end so. */
  private endByKills(fight: FightDataVO): void {
    const cfg = this.fightCfg(fight.fightId)
    if (!this._noTeamGuaJi && cfg?.empty_combat !== 1) {
      return
    }
    this.isGuaJISend = true
    this.writeIdle(BlackBoardEnum.Isclick, false)
    this.writeIdle(BlackBoardEnum.IsResesence, true)
    fight.result = true
    const guide = cfg?.postwar_guide
    if (!guide || !zq.guide.triggerGuide(guide, false)) {
      zq.timer.scheduleOnce(() => {
        // a wave may have begun anew since, as after a reconnect
        if (this.fightOf(fight.fightType) === fight) {
          this.onEndBefore(fight.fightType)
        }
      }, 1 / this.scale)
      return
    }
    if (cfg.appear !== WAITS_FOR_GUIDE) {
      this.onEndBefore(fight.fightType)
      return
    }
    log.custom.warn(`战斗后引导完才能继续：${guide}`)
    this.guideTime = totalTime()
    this.showGuidTime = 0
    this.showType = 1
    this.guaJiBattleTree?.eventDispatcher.on('BattlePoltCom', this.poltComEvent, this)
  }

  // ---------------------------------------------------------------- the target

  randomEmyUnit(fightType: string, tap: boolean): number | undefined {
    const fight = this.fightOf(fightType)
    if (!fight) {
      return undefined
    }
    const target = this.drawTarget(fight) ?? this.unitInAction(fight)
    if (target !== undefined) {
      this.AfterDieNum = 0
      this.writeIdle(BlackBoardEnum.AfterIdx, target)
      return target
    }
    if (!tap || ++this.AfterDieNum > MOST_FALLBACKS) {
      return undefined
    }
    return this.readIdle<number>(BlackBoardEnum.AfterIdx)
  }

  /** Enemies that have nothing to do first, then those being hit, then those that are still to act. */
  private drawTarget(fight: FightDataVO): number | undefined {
    const actions = this.readIdle<Actions>(BlackBoardEnum.ActIdxs) ?? {}
    const hurt = this.readIdle<number[]>(BlackBoardEnum.HurtIdxs) ?? []
    const spared = [
      this.readIdle<number>(BlackBoardEnum.ActIdx),
      this.readIdle<number>(BlackBoardEnum.TimeSelMoveIdx),
      ...(this.readIdle<number[]>(BlackBoardEnum.FireDieEmyIdxs) ?? []),
    ]
    const groups: [number[], number[], number[]] = [[], [], []]
    for (const unit of Object.values(fight.unitsInfo)) {
      const { idx, hp } = unit
      const mustLive = fight.delFireHurtDieIdxs?.includes(idx) && hp <= this.clickHurt
      const isSwallowed = 'isBack' in unit && unit.isBack
      if (isRivalSlot(idx) && hp > 0 && !isSwallowed && !mustLive && !spared.includes(idx)) {
        groups[actions[idx] ? 2 : hurt.includes(idx) ? 1 : 0].push(idx)
      }
    }
    const group = groups.find(({ length }) => length > 0)
    return group && MathUtls.randomArray(group)
  }

  private unitInAction(fight: FightDataVO): number | undefined {
    const moving = this.readIdle<number>(BlackBoardEnum.TimeSelMoveIdx) ?? 0
    const acting = this.readIdle<number>(BlackBoardEnum.ActIdx) ?? 0
    if (isRivalSlot(moving)) {
      return moving
    }
    return isRivalSlot(acting) && (fight.unitsInfo[acting]?.hp ?? 0) > 0 ? acting : undefined
  }

  // ---------------------------------------------------------------- deaths

  /** True when the unit is dead, now or already. */
  checkDeathByFire(unit: SceneUnit): boolean | undefined {
    const { vo } = unit
    if (!vo) {
      return undefined
    }
    if (!unit.isDie && vo.hp > 0) {
      return false
    }
    const actions = this.readIdle<Actions>(BlackBoardEnum.ActIdxs)
    if (actions) {
      delete actions[vo.idx]
    }
    if (!unit.isDie) {
      this.killUnit(unit, vo.idx)
    }
    return true
  }

  private killUnit(unit: SceneUnit, slot: number): void {
    const { vo } = unit
    if (vo) {
      vo.isDead = true
    }
    unit.isDie = true
    unit.removeAllBuffEffect()
    if (isRivalSlot(slot)) {
      const { x, y } = unit.node
      const parent = stages.idle?.get('UnBottomLayer') ?? unit.node.parent
      if (parent) {
        const drop = { parent, pos: { x, y }, is_boss: vo?.isBoss ?? false }
        zq.gms.dispatchEvent(GameEvent.ShowExploreDrop, drop)
      }
      this.readIdle<number[]>(BlackBoardEnum.FireDieEmyIdxs)?.push(slot)
      this.readIdle<number[]>(BlackBoardEnum.CurBoundDieIdxs)?.push(slot)
    }
    this.showDeath(unit, slot)
  }

  private showDeath(unit: SceneUnit, slot: number): void {
    const fade = () => presentation.deadHide?.(unit, this.scale)
    const fall = () => {
      presentation.effects?.playEffect(stages.idle as IdleStage, DEATH_EFFECT, {
        aimIdx: slot,
        timeScale: this.scale,
        isGuaji: true,
      })
    }
    if (this.guaJiIsOver || !stages.idle) {
      fade()
      return
    }
    if (this.readIdle(BlackBoardEnum.ActIdx) === slot) {
      this.later(unit, 0.5, () => {
        fall()
        unit.onDateAction(ACT_TYPE.DIE, false, true)
        this.later(unit, 0.3, fade)
      })
      return
    }
    fall()
    if (unit.isActAction) {
      fade()
      return
    }
    unit.onDateAction(ACT_TYPE.DIE, false, true)
    presentation.moves?.deadSlide(unit, this.scale)
    this.later(unit, 0.3, fade)
  }

  /** The scene may have given the unit back in the meantime. */
  private later(unit: SceneUnit, seconds: number, then: () => void): void {
    zq.timer.scheduleOnce(() => {
      if (unit.node.isValid && unit.isDie) {
        then()
      }
    }, seconds / this.scale)
  }
}
