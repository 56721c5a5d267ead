/*
 * Shows who has won a floor and replays their battles. The window requests the records when it
 * opens and fills its list when the answer arrives, so the list has no data from the start. Each
 * row then draws one record and starts its replay. FloorRecordItem leaves the way back open, and
 * ClimbRecordItem fills it with the views of a climb.
 */
import type { Message } from '../../../proto'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { noResWin } from '../../battle/FightConst'
import { BattleCmdType } from '../../battle/fightCommands'
import { showPlace } from '../../ranks/marks'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseWinComp, XListItem } from '../../ui'
import { type Climb, floorAfter } from './climbs'

export type FloorRecord = Message<'Climb_Record'>
/**
 * Ranks up to this one have a row picture of their own.
 */
const MEDALS = 3

/** views that open again after a replay, with their data */
type Way = readonly (readonly [uiid: number, data?: unknown])[]

/** A player who has won the floor, with a button to watch the battle. */
export abstract class FloorRecordItem extends XListItem<FloorRecord> {
  override initEvents(): void {
    this.setOnClickButton('btnRecord', this.watch)
    this.get('iconRole', RoleIcon)?.setClickHandler(
      Handler.create(this, () => GameUtils.checkPlayerInfo(this.data.role_id)),
    )
  }

  override dataChanged(): void {
    const { name, power, rank } = this.data
    this.updateLabel('labName', name)
    this.updateLabel('labCombat', this.localized('common.zhanli1', MathUtls.toOneSimple(power)))
    this.get('iconRole', RoleIcon)?.setHead(this.data)
    showPlace(this, rank)
    // Rank 2 gives `img_liebiao2_g9`; rank 7 leaves the number out and gives `img_liebiao_g9`.
    this.updateImg('imgBg', `rank1#img_liebiao${rank <= MEDALS ? rank : ''}_g9`)
  }

  /**
   * Read at the moment when the replay starts, so it reflects the player's level at that time.
   */
  protected abstract get wayBack(): Way

  /**
   * A replay ends without a result window, whoever wins, and then leads back to the views in
   * `wayBack`.
   */
  private watch(): void {
    zq.battleMgr.checkVideo(this.data.uid, {
      [BattleCmdType.SettPage]: { res: { winUIID: noResWin, loseUIID: noResWin } },
      [BattleCmdType.PerSetPage]: { res: { backUIID: this.wayBack } },
    })
  }
}

export abstract class ClimbRecordItem extends FloorRecordItem {
  protected abstract readonly climb: Climb

  protected override get wayBack(): Way {
    const { climb } = this
    // The views are listed from the bottom up: page, floor window, records. The records are those
    // of the floor after the current level, so level 4 reopens floor 5. At the top no floor
    // follows, and the level itself is used.
    const currLevel = climb.model().getLevel()
    return [
      [UIID[`${climb.name}Page`]],
      [UIID[`${climb.name}LevelInfoWin`], { currLevel }],
      [UIID[`${climb.name}RecordWin`], { level: floorAfter(climb, currLevel)?.id ?? currLevel }],
    ]
  }
}

export interface RecordData {
  /** a floor */
  readonly level: number
}

/** Lists players who have won a floor. */
export abstract class ClimbRecordWin extends BaseWinComp<RecordData> {
  protected abstract readonly climb: Climb

  override initEvents(): void {
    this.onProxyMsg(this.climb.records, (_, { report }) => this.showRecords(report))
  }

  override initView(): void {
    this.climb.proxy().reqTowerReport(this._vdata.level)
  }

  private showRecords(records: readonly FloorRecord[]): void {
    this.updateXList('listView', records)
    // The list and the empty mark exclude each other; both are set each time because the window
    // may have shown another answer before.
    this.setShown('listView', records.length > 0)
    this.setShown('imgNull', records.length === 0)
  }
}
