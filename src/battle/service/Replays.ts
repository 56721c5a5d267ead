import type { Draft, Message } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { localized } from '../../app/items/texts'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { game } from '../../engine'
import { log } from '../../framework/log'
import { type HttpError, HttpRequest } from '../../net/http/HttpManager'
import { BattleLog } from '../battleLog'
import { behindCloud } from '../clouds'
import { battleTypeOf } from '../FightConst'
import { FightCtr } from '../FightCtr'
import { totalTime } from '../FightHost'
import type { CommandTable } from '../fightCommands'
import type { FightRecord, FightReport } from '../fightRecords'
import { ROUNDS, WON } from '../rules'
import type { NetTeam } from './netTeam'
import { finish, SeveralFights } from './SeveralFights'

/** A fight as the battle-log service keeps it. */
export interface StoredFight {
  readonly fight_id: number
  readonly round_max?: number
  readonly condition?: number
  readonly challenge_team: NetTeam
  readonly rival_team: NetTeam
  /** 1: the challenger has won */
  readonly result: number
  readonly begin_seed: number
  readonly power?: number | string
  readonly skill_cfg?: unknown
  readonly skill_effect_cfg?: unknown
  readonly status_cfg?: unknown
  readonly status_effect_cfg?: unknown
}
type SharedPartner = Draft<Message<'Battle_Report_Unit'>>

const NEW_EVERY = 1000
/** Ids come from other players' messages too: nothing else may get into an address. */
const LOG_ID = /^[\w-]+$/
const NO_DATA = 'common.nohasbattledata'

/** Stored fights, and shared line-ups and partners: all of them lie on the battle-log service. */
export abstract class Replays extends SeveralFights {
  private logs: HttpRequest | null = null
  /** logs that are on their way */
  private awaited = 0

  get battleHttpUrl(): string {
    return this.logs?.server ?? ''
  }

  get battleHttp(): string {
    return this.battleHttpUrl
  }

  /** Base address of the service. */
  set battleHttp(address: string) {
    if (!address) {
      log.business.error('no has battle http url')
    }
    this.logs ??= new HttpRequest((url, init) => globalThis.fetch(url, init))
    this.logs.server = address
  }

  /** Loads a record. Sends no request while the service is unknown, nor for a text that can't be an id. */
  private fetchLog<T>(
    id: string,
    isFresh: boolean,
    onAnswer: (answer: T) => void,
    onError: (error: HttpError) => void,
  ) {
    if (!id || !this.logs) {
      return
    }
    if (!LOG_ID.test(id)) {
      log.business.error(`"${id.slice(0, 50)}" is no id of a battle log`)
      onError({ event: 'id' })
      return
    }
    const query = isFresh ? { rt: Math.ceil(NEW_EVERY * game.chance()) || 1 } : {}
    const comes =
      <Body>(hear: (body: Body) => void) =>
      (body: Body) => {
        this.awaited--
        hear(body)
      }
    this.awaited++
    this.logs.getWithParams(`log/${id}`, query, comes(onAnswer), comes(onError))
  }

  // replays

  /** One id, several, or the text of a list of ids. */
  checkVideo(id: string | readonly string[], commands?: CommandTable): void {
    const ids = typeof id === 'string' && id.includes(',') ? listOf(id) : id
    if (!ids || ids.length === 0 || !this.logs) {
      FightCtr.ins.onNoReplay()
      return
    }
    const play = () => {
      if (typeof ids === 'string') {
        this.playVideo(ids, commands)
      } else {
        this.playVideoList(ids, commands)
      }
    }
    behindCloud(play, () => this.awaited > 0)
  }

  playVideo(id: string, commands: CommandTable = {}): void {
    this.fetchLog<StoredFight | null>(
      id,
      false,
      (stored) => {
        if (stored) {
          // a fight with the same id may have commands of its own, which a replay must not send
          FightCtr.ins.setPbCmd(stored.fight_id, commands)
        }
        if (!this.reportBattle(id, stored)) {
          tellNoReplay()
        }
      },
      tellNoReplay,
    )
  }

  /** Fights a stored battle again, as a video with the stored result. False when it can't be shown. */
  reportBattle(id: string, stored: StoredFight | null): boolean {
    const record = this.recordOf(id, stored)
    return record !== null && this.executeBattle(record, false, false, true)
  }

  private recordOf(id: string, stored: StoredFight | null): FightRecord | null {
    if (!stored?.challenge_team || !stored.rival_team) {
      BattleLog(2, 'cls: BattleCtr(reportBattle) => no has report: %$', id)
      return null
    }
    const { fight_id, round_max, condition, challenge_team, rival_team, result, begin_seed } = stored
    const { skill_cfg, skill_effect_cfg, status_cfg, status_effect_cfg } = stored
    return {
      id: fight_id,
      round_max: round_max ?? ROUNDS,
      condition,
      challenge_team: this.makeNetTeam(challenge_team, fight_id),
      rival_team: this.makeNetTeam(rival_team, fight_id),
      batch: 0,
      result: result === WON ? WON : 0,
      seed: Number(begin_seed),
      is_video: 1,
      skill_cfg,
      skill_effect_cfg,
      status_cfg,
      status_effect_cfg,
      start_time: totalTime(),
    }
  }

  /** One log after the other; those that can't be had are left out. Everything is shown together. */
  playVideoList(ids: readonly string[], commands: CommandTable = {}): void {
    const res: FightReport[] = []
    const fight = (id: string, stored: StoredFight | null): void => {
      const record = this.recordOf(id, stored)
      const place = { batch: res.length, maxBatch: ids.length }
      const report = record && this.computexecuteBattle({ ...record, ...place }, false, true)
      if (report) {
        res.push(report)
      }
    }
    const next = (at: number): void => {
      const id = ids[at]
      if (id === undefined) {
        const [first] = res
        if (first) {
          finish({ type: battleTypeOf(first.playerinfos.id), isSkip: false, commands, res })
        } else {
          tellNoReplay()
        }
        return
      }
      this.fetchLog<StoredFight | null>(
        id,
        false,
        (stored) => {
          fight(id, stored)
          next(at + 1)
        },
        () => {
          log.business.warn(localized(NO_DATA), id)
          next(at + 1)
        },
      )
    }
    next(0)
  }

  // shared records in the chat and the gallery

  /** Loads a line-up that a player has shared in the chat. */
  checkZhenRong(id: string, handler: (team: NetTeam) => void): void {
    this.fetchLog<NetTeam>(
      id,
      true,
      (team) => {
        models.ChatModel.setRecord(id, team)
        handler(team)
      },
      () => log.business.error(`zhenRongId: ${id} no has Report`),
    )
  }

  checkFormat(id: string, handler: (found: { id: string; data: StoredFight }) => void): void {
    this.fetchLog<StoredFight>(id, false, (data) => handler({ id, data }), noVideo(id))
  }

  checkFormat2(id: string, handler: (stored: StoredFight) => void): void {
    this.fetchLog<StoredFight>(id, true, handler, noVideo(id))
  }

  /** Loads a partner that a player has shared; the service may send it with a failure. */
  checkParnter(id: string, handler: (partner: object) => void): void {
    this.fetchLog<object>(id, true, handler, ({ body }) => {
      const shared = body as SharedPartner | null | undefined
      if (
        !shared ||
        !zq.cfg
          .get('Partner')
          .get('Partner')
          .has(shared.code ?? 0)
      ) {
        log.business.error(`partner: ${id} no has Report`)
        return
      }
      const { partner } = GameUtils.transferBattlePartner(shared as object)
      models.ChatModel.setRecord(id, partner)
      handler(partner)
    })
  }
}

function tellNoReplay(): void {
  zq.module.toast(localized(NO_DATA))
  FightCtr.ins.onNoReplay()
}

const noVideo = (id: string) => () => log.business.error(`Video Id: ${id} no has Report`)

/** null for a text that is no list of ids */
function listOf(text: string): string[] | null {
  try {
    const list: unknown = JSON.parse(text)
    if (Array.isArray(list) && list.every((one) => typeof one === 'string')) {
      return list
    }
  } catch {
    // told below
  }
  log.business.error('this is no list of battle logs', text.slice(0, 50))
  return null
}
