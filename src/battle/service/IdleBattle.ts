import { GameEvent, models } from '../../app/registry'
import { zq } from '../../app/zq'
import { log } from '../../framework/log'
import { BattleLog } from '../battleLog'
import { EGuaJiSign } from '../FightConst'
import { FightCtr } from '../FightCtr'
import type { FightRecord, IdleStep } from '../fightRecords'
import { type BattleStep, type LiveBattle, openBattle } from '../runBattle'
import { presentation } from '../stage'
import { fightTables } from './fightTables'

declare module '../../app/registry' {
  interface GameEvents {
    /** a status that a torch or tap hit has burnt away; it is in no report */
    FireDelStatus: { id: number; unique_id: number; idx: number }
  }
}

/** key under which the preloader keeps the idle fight's files */
const RESOURCES = 'GuaJiBattleView'

/** The battle of the home page: it lives on between the steps that playback asks for. */
export class IdleBattle {
  private live: LiveBattle | null = null
  private record: FightRecord | null = null

  start(record: FightRecord): void {
    presentation.resources?.newCleaClsRes(RESOURCES)
    this.close()
    record.torch_skill = models.ExploreModel.getTorchSkill()
    this.record = record
    zq.gms.on(GameEvent.UseTorchIDChange, this.changeTorch, this)
    this.goOn(true, () => {
      this.live = openBattle(record, fightTables(), {
        onBurnt: (status) => zq.gms.dispatchEvent(GameEvent.FireDelStatus, status),
      })
      return this.live.step()
    })
  }

  next(): void {
    const { live } = this
    if (live) {
      this.goOn(false, () => live.step())
    }
  }

  hit(slot: number, damage: number): void {
    this.live?.hit(slot, damage)
  }

  private changeTorch(): void {
    this.live?.setTorch(models.ExploreModel.getTorchSkill())
  }

  /** A battle that breaks off is dropped: nothing more of it is shown or sent. */
  private goOn(isFirst: boolean, fight: () => BattleStep): void {
    const record = this.record as FightRecord
    let done: BattleStep
    try {
      done = fight()
    } catch (error) {
      log.business.error(`idle fight ${record.id} broke off, seed ${record.seed}`, error)
      this.close()
      return
    }
    this.handOver(record, isFirst, done)
  }

  private handOver(record: FightRecord, isFirst: boolean, done: BattleStep): void {
    const { ended, waves, result, seed, round, stats } = done
    BattleLog(1, '当前挂机是否结束:%$', ended)
    const whole = ended ? EGuaJiSign.BoundAction : EGuaJiSign.StartAction
    const later = ended ? EGuaJiSign.EndAction : EGuaJiSign.MiddleAction
    const step: IdleStep = {
      ...(isFirst && { playerinfos: record }),
      ...(ended && { result, hurtData: stats?.hurtData, preUnitVo: stats?.preUnitVo, preRound: round }),
      wave_info: waves,
      sign: isFirst ? whole : later,
      fightId: record.id,
      batch: record.batch,
      curSeed: seed,
    }
    if (ended) {
      this.close()
    }
    FightCtr.ins.onStepData(step)
  }

  private close(): void {
    zq.gms.off(GameEvent.UseTorchIDChange, this.changeTorch, this)
    this.live?.close()
    this.live = null
    this.record = null
  }
}
