/*
 * Carries fights on without a scene, by changing the data of their units directly. The nodes share
 * the list of fight types on the blackboard: one waits for the length of a bout, one applies a
 * bout to each fight, and one settles what is over and has the tree run again while types are
 * left. Idle fights differ from the rest: they have no next batch here, the torch can strike their
 * enemies, and their result is judged anew from who is alive.
 */
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { BattleLog } from '../../battle/battleLog'
import { BlackBoardEnum } from '../../battle/blackboard'
import { HURT_TYPE } from '../../battle/FightConst'
import { FightCtr } from '../../battle/FightCtr'
import type { FightDataVO } from '../../battle/FightDataVO'
import { gJBattleType } from '../../battle/fightTypes'
import { PartnerUnitVO, type ShownStatus } from '../../battle/PartnerUnitVO'
import type { SkillEntry, StatusEntry } from '../../battle/report/BattleRecord'
import type { FightBoutVO } from '../../battle/report/FightBoutVO'
import { isRivalSlot } from '../../battle/slots'
import { log } from '../../framework/log'
import { Behavior } from '../bt/Behavior'
import { TaskStatus, totalTime } from '../bt/constants'

/**
 * Milliseconds between two bouts.
 */
const WAIT = 1400

/** Base of the nodes that play fights without showing them. */
abstract class InvenBehavior extends Behavior {
  protected get types(): readonly string[] {
    return this.blackboard.read<string[]>(BlackBoardEnum.TnvenTypes) ?? []
  }

  protected fightOf(type: string): FightDataVO | undefined {
    return zq.fightCache.getFightCache(type)
  }

  /** Ends the fights that have come to their last bout, or goes on to their next batch; answers the others. */
  protected settle(who: string, judge?: (fight: FightDataVO) => void): string[] {
    // The filter also does the work: a type stays in the list when its callback answers true. A
    // type without a fight in the cache is dropped.
    const going = this.types.filter((type) => {
      const fight = this.fightOf(type)
      if (!fight?.isLastBount()) {
        return fight !== undefined
      }
      const batch = zq.fightCache.getFightsCurIndex(type)
      // With batch 0 at its last bout and a batch 1 in the cache, the index becomes 1 and the type
      // stays. Idle types skip this and are ended.
      if (!gJBattleType.includes(type) && zq.fightCache.getFightCache(type, batch + 1)) {
        zq.fightCache.setFightsCurIndex(type, batch + 1)
        BattleLog(0, `cls:${who} => 下一批: fightType => %$ => %$`, type, batch + 1)
        return true
      }
      // The judge has to set the result before onEndBefore closes the fight.
      if (gJBattleType.includes(type)) {
        judge?.(fight)
      } else {
        BattleLog(0, `cls:${who} => 没出手数据了， 该结算了`)
      }
      FightCtr.ins.onEndBefore(type, false, batch)
      return false
    })
    // Written back at once, so the nodes that run later no longer see the types that have ended.
    this.blackboard.write(BlackBoardEnum.TnvenTypes, going)
    return going
  }

  override onUpdate(): TaskStatus {
    return TaskStatus.Success
  }
}

/** Waits as long as a bout takes; the torch strikes meanwhile. */
export class InventStartBehavior extends InvenBehavior {
  private startTime = 0
  private lastHit = 0
  private fireTime = 0
  private idleType: string | undefined = undefined

  override onStart(): boolean {
    // Only the first idle type is struck by the torch.
    this.idleType = this.types.find((type) => gJBattleType.includes(type))
    this.startTime = totalTime()
    // Counting from the start puts the first strike one whole fireTime later: with 500 ms, strikes
    // fall at about 500 and 1000 within the 1400 of a wait.
    this.lastHit = this.startTime
    this.fireTime = FightCtr.ins.fireTime
    return this.types.length > 0
  }

  override onUpdate(): TaskStatus {
    const now = totalTime()
    // Checked before the torch, so the update that ends the wait brings no strike.
    if (now - this.startTime >= WAIT) {
      return TaskStatus.Success
    }
    if (zq.battleMgr.isOpenFire && this.fireTime > 0 && now - this.lastHit >= this.fireTime) {
      this.lastHit = now
      this.fireHurt()
    }
    return TaskStatus.Running
  }

  fireHurt(): void {
    const fight = this.idleType ? this.fightOf(this.idleType) : undefined
    // Slots with a number other than zero in this map are still to act.
    const acting = FightCtr.ins.readIdle<{ [slot: string]: number }>(BlackBoardEnum.ActIdxs) ?? {}
    const enemies = Object.values(fight?.unitsInfo ?? {}).filter(({ idx, hp }) => isRivalSlot(idx) && hp > 0)
    const free = enemies.filter(({ idx }) => !acting[idx])
    // When all living enemies are still to act, only those with more HP than this are struck: at a
    // damage of 30, one with 30 HP is spared and one with 31 may be hit.
    const damage = FightCtr.ins.clickHurt
    // those that are still to act must live until then
    const targets = free.length > 0 ? free : enemies.filter(({ hp }) => hp > damage)
    if (fight && targets.length > 0) {
      const target = MathUtls.randomArray([...targets]) as (typeof targets)[number]
      // updateHp changes the unit, and its answer is passed on so that the fight's totals follow.
      fight.onHpChange(target.updateHp({ hurt: -damage, hurt_type: HURT_TYPE.FIRE }), target.idx)
      zq.battleMgr.fire_change_hp(target.idx, damage)
    }
  }

  override onEnd(): void {
    this.idleType = undefined
    // the torch may have struck since the simulation judged the fight
    const judge = (fight: FightDataVO) => {
      fight.result = fight.getAliveTeam()
    }
    // Settling comes first, so the loop only sees fights that go on.
    for (const type of this.settle('InventStartBehavior(onEnd)', judge)) {
      const fight = this.fightOf(type)
      // The bout after the current one isn't in the report, so an idle fight asks for its next
      // step here.
      const isUsedUp = fight && !fight.getBoutInfoByBout(fight.currentBout + 1)
      if (isUsedUp && gJBattleType.includes(type) && zq.battleMgr.isOpenFire) {
        zq.battleMgr.dispatchStepGj()
      }
    }
  }
}

/** Units are in step with the current bout when that has been applied. */
const isApplied = ({ unitsInfo }: FightDataVO): boolean =>
  Object.values(unitsInfo).some((unit) => unit instanceof PartnerUnitVO && unit.isSync)

type Units = FightDataVO['unitsInfo']

/** Applies one bout of every fight to its units. */
export class InvenHurtBehavior extends InvenBehavior {
  override onStart(): boolean {
    for (const type of this.types) {
      this.doBattleHurt(type)
    }
    return this.types.length > 0
  }

  doBattleHurt(type: string): void {
    const fight = this.fightOf(type)
    if (!fight) {
      return
    }
    // A fresh fight at bout 0 doesn't step, or its first bout would be skipped. Once a unit is in
    // step with bout 0, or the count is above 0, the count moves on before the bout is read.
    if (fight.currentBout > 0 || isApplied(fight)) {
      fight.currentBout++
    }
    const bout = fight.getCurBoutInfo()
    if (!bout) {
      return
    }
    const idle = gJBattleType.includes(type)
    // Slots that fall in this bout; updateUnitData fills the list and tellIdle reads it.
    const dead: number[] = []
    // The order matters: statuses of the round's start, then the entries, then those of its end,
    // and removals last, so that a status both synced and removed in this bout is gone afterwards.
    this.sync(fight.unitsInfo, bout.startRoundsyncStatus)
    for (const entry of entriesOf(bout)) {
      const unit = fight.unitsInfo[entry.idx]
      if (unit instanceof PartnerUnitVO) {
        this.updateUnitData(fight, unit, entry, idle, dead)
      }
    }
    this.sync(fight.unitsInfo, bout.endRoundsyncStatus)
    for (const { idx, unique_id } of [...(bout.startRoundRemoveStatus ?? []), ...(bout.endRoundRemoveStatus ?? [])]) {
      removeBuff(fight.unitsInfo[idx], unique_id)
    }
    // Has to follow all changes of the bout, as it takes over the state they lead to.
    fight.syncToCurData()
    if (idle) {
      this.tellIdle(fight, bout, dead)
    }
  }

  private tellIdle({ round: maxRound, playerHps }: FightDataVO, { bout: round }: FightBoutVO, dead: number[]): void {
    // The dead are deleted from the map itself, so fireHurt no longer counts them as still to act.
    const acting = FightCtr.ins.readIdle<{ [slot: string]: number }>(BlackBoardEnum.ActIdxs)
    for (const slot of dead) {
      delete acting?.[slot]
    }
    // Without totals for side 1 the event reports 0 of 0.
    const { cHp: hp = 0, aHp: hp_max = 0 } = playerHps[1] ?? {}
    zq.gms.dispatchEvent('ExpGkHpUpdate', { maxRound, round, hp, hp_max, isTorch: false })
  }

  private sync(units: Units, statuses: readonly StatusEntry[] = []): void {
    for (const status of statuses) {
      // An idx of 0 counts as no unit, just as a missing one does.
      const unit = status.idx ? units[status.idx] : undefined
      if (unit instanceof PartnerUnitVO) {
        unit.updateBuff(status as unknown as ShownStatus)
      }
    }
  }

  updateUnitData(fight: FightDataVO, unit: PartnerUnitVO, entry: SkillEntry, idle: boolean, dead: number[]): void {
    for (const { hpData, hurtSign } of entry.hurt ?? []) {
      if (!hpData) {
        if (hurtSign !== undefined && entry.hurt?.length === 1) {
          log.business.error('没有血量变化打印，找翻译')
        }
        continue
      }
      // Both values are kept from before newUpdateHp, which may change them.
      const { maxHp } = unit
      const before = unit.hp
      unit.newUpdateHp(hpData, idle)
      // A new maximum has the totals of the unit's side worked out again; otherwise only the
      // difference is passed on: from 1000 to 700 HP that is -300.
      if (maxHp !== unit.maxHp) {
        fight.upDateMaxHps(!isRivalSlot(unit.idx))
      } else {
        fight.onHpChange(unit.hp - before, unit.idx)
      }
    }
    unit.updatebuffValue(entry.clearHurts)
    if (idle && unit.hp <= 0) {
      dead.push(unit.idx)
    }
    // Added before removed, so a status that one entry both adds and removes doesn't stay.
    for (const status of entry.addStatus ?? []) {
      unit.addBuff(status as unknown as ShownStatus)
    }
    for (const { unique_id } of entry.removeStatus ?? []) {
      removeBuff(unit, unique_id)
    }
  }
}

function removeBuff(unit: Units[string] | undefined, unique_id: number): void {
  if (unit instanceof PartnerUnitVO) {
    unit.removeBuff({ unique_id })
  }
}

/** The bout's entries about units, in the order of playback. */
function entriesOf(bout: FightBoutVO): SkillEntry[] {
  const action = bout.actData
  // Each entry is followed directly by its own passives, so entries A and B give A, passives of A,
  // B, passives of B.
  const direct = (action?.datas ?? []).flatMap((entry) => [entry, ...(entry.actIngPassives ?? [])])
  return [
    ...(bout.startRoundPassiveSkills ?? []),
    ...(action?.startActPassiveSkill ?? []),
    ...direct,
    ...(action?.endActPassiveSkill ?? []),
    ...(bout.endRoundPassiveSkills ?? []),
  ]
}

/** Closes fights that are over, and starts the tree again as long as a fight goes on. */
export class InvenEndBehavior extends InvenBehavior {
  override onStart(): boolean {
    const { tree } = this
    // The settling is the first operand, so fights are closed even if there is no tree to restart.
    if (this.settle('InvenEndBehavior(onStart)').length > 0 && tree) {
      // The restart waits until the tree is complete; the callback then clears itself, so it
      // serves one run and has to be set again by the next.
      tree.onBehaviorComplete = () => {
        tree.behaviorRese()
        tree.restartInNextUpdate = true
        tree.onBehaviorComplete = null
      }
    }
    return false
  }
}
