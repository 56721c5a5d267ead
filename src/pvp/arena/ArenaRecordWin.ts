/*
 * Shows the player's past fights in either arena and lets them be watched again. The window asks
 * the server for the records, then draws whatever ArenaModel holds for the type in its data. Each
 * record travels to its row together with that type, since the type decides how a row reads the
 * record's numbers: as a change of score in the local arena, as ranks before and after in the
 * other. The type also decides which windows come back after a replay.
 */
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { noResWin } from '../../battle/FightConst'
import { BattleCmdType } from '../../battle/fightCommands'
import { register } from '../../engine'
import { RoleModel } from '../../role/RoleModel'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseWinComp, XListItem } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { AreanType } from './AreanType'
import type { ArenaKind } from './ArenaAwardWin'
import { ArenaModel, type ArenaRecord, rankWords } from './ArenaModel'
import { isFall } from './arenaFight'

/**
 * The record itself doesn't say which arena it belongs to, so the type goes along with it.
 */
interface RecordData {
  readonly record: ArenaRecord
  readonly type: AreanType
}

const { arena: LOCAL } = AreanType

/** Lists the player's attacks and defences. */
export class ArenaRecordWin extends BaseWinComp<ArenaKind> {
  override initView(): void {
    zq.proxy.arena.reqArenaReport(this._vdata.type)
    this.keepDrawn(this.drawRecords)
  }

  private drawRecords(): void {
    const { type } = this._vdata
    const entries = ArenaModel.ins.getRecordList(type).map((record): RecordData => ({ record, type }))
    this.updateXList('listView', entries)
    // Until records are there, the empty list shows this picture.
    this.setShown('imgNull', entries.length === 0)
  }
}

/** The records of the arena of several servers. */
export class ArenaCrossRecordWin extends ArenaRecordWin {}

/**
 * The look of a rank that got better; showRanks picks between this and FALL, so both need the same
 * fields.
 */
const RISE = { image: 'common1#img_shengjiang01', angle: -90, colour: COLOUR.good }
const FALL = { image: 'common1#img_shengjiang02', angle: 90, colour: COLOUR.bad }

/** A fight of either arena: in one of them fights change scores, in the other ranks. */
export class ArenaRecordItem extends XListItem<RecordData> {
  override initEvents(): void {
    this.setOnClickButton('btnRecord', this.watch)
    // The id is read at the tap, not when the handler is made, so it belongs to the record the row
    // holds at that moment.
    this.get('iconRole', RoleIcon)?.setClickHandler(
      Handler.create(this, () => GameUtils.checkPlayerInfo(this.data.record.rival_info.role_id)),
    )
  }

  override dataChanged(): void {
    const { record, type } = this.data
    const { is_attack, result, rival_info: rival, dt } = record
    this.updateImg('imgType', `arena1#${is_attack === 1 ? 'img_jinggong' : 'img_fangshou'}`)
    // Results other than 1 take the second picture.
    this.updateImg('imgBg', `arena1#img_shengf_0${result === 1 ? 1 : 2}`)
    this.updateLabel('labName', rival.name)
    // Both powers are turned into numbers, since comparing strings would put '9' above '10'. An
    // equal power counts as weaker and gets the good colour.
    const isWeaker = Number(RoleModel.ins.power) >= Number(rival.power)
    this.updateLabel('labCombat', {
      text: MathUtls.toOneSimple(rival.power),
      colour: isWeaker ? COLOUR.good : COLOUR.bad,
    })
    // Without a head above 0 the icon is left as it was.
    if (rival.head > 0) {
      this.get('iconRole', RoleIcon)?.setHead(rival)
    }
    this.updateLabel('lbTime', dt)
    const isLocal = type === LOCAL
    this.setShown('labScore', isLocal)
    // In the arena of several servers these two fields hold ranks, not scores: rival_change_score
    // is the player's rank before the fight and change_score the rank after it. Equal values mean
    // that the rank stayed, so lbRankNone is shown in place of the two ranks. Exactly one of the
    // three nodes is visible for a record.
    this.setShown('nodeRank', !isLocal && record.change_score !== record.rival_change_score)
    this.setShown('lbRankNone', !isLocal && record.change_score === record.rival_change_score)
    if (isLocal) {
      this.showScore(record.change_score)
    } else {
      this.showRanks(record.rival_change_score, record.change_score)
    }
  }

  private showScore(change: number): void {
    this.updateLabel('labScore', {
      text: change > 0 ? `+${change}` : `${change}`,
      colour: change >= 0 ? COLOUR.good : COLOUR.bad,
    })
  }

  private showRanks(before: number, now: number): void {
    // isFall decides the direction, so the arrow and the colour agree. An unchanged rank is drawn
    // too, but nodeRank is hidden then.
    const { image, angle, colour } = isFall(before, now) ? FALL : RISE
    this.updateLabel('lbRankLast', rankWords(before))
    this.updateLabel('lbRankNow', { text: rankWords(now), colour })
    this.updateImg('imgRankArrow', image)
    this.get('imgRankArrow', { angle })
  }

  /** Plays the fight; afterwards the list is open again. */
  private watch(): void {
    const { record, type } = this.data
    // The page comes first and its record window second; that window needs the type again, because
    // it reads it from its data.
    const back =
      type === LOCAL ? (['ArenaWin', 'ArenaRecordWin'] as const) : (['MagicartsWin', 'ArenaCrossRecordWin'] as const)
    zq.battleMgr.checkVideo(record.uuid, {
      [BattleCmdType.SettPage]: { res: { winUIID: noResWin, loseUIID: noResWin } },
      [BattleCmdType.PerSetPage]: { res: { backUIID: [[UIID[back[0]]], [UIID[back[1]], { type }]] } },
    })
  }
}

register('ArenaRecordItem', ArenaRecordItem)
