import { fightModeOf } from '../../app/fightModes'
import type { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { GameEvent, models } from '../../app/registry'
import { zq } from '../../app/zq'
import { goBehindCloud, placeOf } from '../../battle/clouds'
import { FightCache } from '../../battle/FightCache'
import type { FightDataVO } from '../../battle/FightDataVO'
import { BattleCmdType, type FightCommand } from '../../battle/fightCommands'
import { teamsType } from '../../battle/fightTypes'
import { endOwedFor, isEndHeld } from '../../battle/service/endRequest'
import { uiidOf } from '../../ui/names'
import { BaseWinComp } from '../../ui/views/BaseWinComp'
import { FightSence } from '../scene/FightSence'
import { ComVideoPanel } from './ComVideoPanel'
import { openPageOf } from './wayBack'

const REPLAY_AFTER = 0.1

/** The data of a result window. */
export interface ResultData {
  fightType: string
  awards?: readonly unknown[]
  extData?: FightCommand | null
  fightId?: string
  // biome-ignore lint/suspicious/noExplicitAny: each mode hands its own windows what they need
  viewData?: any
  handler?: Handler
  /** replays, written before one is watched */
  videoID?: string | string[]
}

/** Behind every result of a fight: opens, offers the replay, and leads back to where the player came from. */
export abstract class BaseWinOrLoseWin extends BaseWinComp<ResultData> {
  fightType = ''
  /** another fight or a replay follows: the scene stays */
  isGoOn = false
  isNoOpenWin = false
  isCloseThisOpenCloud = true
  _isReturnWin = true
  lastOpenUIID: number | undefined = undefined
  videoPanel: ComVideoPanel | null = null
  /** the cloud is closing over the window: its buttons have had their time */
  protected isLeaving = false
  private handler: Handler | null = null
  /** the fight that follows, and how many seconds later */
  private upNext: readonly [start: () => void, seconds: number] | null = null

  override initView(): void {
    this.isGoOn = false
    this.fightType ||= this._vdata.fightType
    this.handler = this._vdata.handler ?? null
    const end = this.fight && endOwedFor(this.fight)
    if (end) {
      // of a skipped fight the server has yet to speak
      this.onResActionFail(end, this.close)
    }
    zq.gms.dispatchEvent(GameEvent.BattleResultWinOpen, this.fight)
    this.createVideoPanel()
  }

  /** the type's current batch */
  get fight(): FightDataVO | undefined {
    return FightCache.ins.getFightCache(this.fightType)
  }

  // ---------------------------------------------------------------- replay

  createVideoPanel(): void {
    if (this.videoPanel) {
      this.setVideo()
      return
    }
    this.loadPrefabNode('gui/fight/ComVideoPanel', ComVideoPanel, (node, panel) => {
      this.node.addChild(node)
      zq.display.setWidget(node, { isAlignLeft: true, left: 10, isAlignBottom: true, bottom: -250 })
      this.videoPanel = panel
      this.setVideo()
    })
  }

  setVideo(): void {
    const ids = this.replayIds()
    const panel = this.videoPanel
    if (panel) {
      panel.node.active = ids.length > 0
      panel.setData({ uuid: ids, fightType: this.fightType, cheVideo: this.checkVideo, selfObj: this })
    }
  }

  private replayIds(): string | string[] {
    const isAlone = teamsType(this.fightType) === 0
    const fights = isAlone ? [this.fight] : Object.values(FightCache.ins.getFightCaches(this.fightType) ?? {})
    const ids = fights.map((fight) => fight?.uuid).filter((id): id is string => Boolean(id))
    if (ids.length > 0) {
      return isAlone ? (ids[0] as string) : ids
    }
    return this._vdata.videoID ?? FightCache.ins.tempVideoId ?? []
  }

  /** Shows the fight again; the window comes back with it. */
  checkVideo(ids: string | string[]): void {
    if (this.isLeaving) {
      return
    }
    this.isGoOn = true
    FightSence.noOutSence = zq.layerMgr.has(uiidOf('FightSence')) ? this.fightType : null
    this._vdata.videoID = GameUtils.copyData(ids)
    const { handler: _, awards, ...own } = this._vdata
    const data = { ...GameUtils.copyData(own), awards }
    const fights = FightCache.ins.getFightCaches(this.fightType)
    models.CommonModel.resultData = { viewID: this._uiid, data, fights }
    // one of several battles names itself by its foe
    const exName = typeof ids === 'string' ? this.fight?.extName : undefined
    const commands = exName ? { [BattleCmdType.ExtData]: { res: { exName } } } : {}
    this.upNext = [() => zq.battleMgr.checkVideo(ids, commands), REPLAY_AFTER]
    this.close()
  }

  /**
   * Begins the next fight on this scene once this window has closed, which clears the last one. Without a connection the
   * player goes back.
   */
  protected goOnWith(start: () => void, seconds: number, fightType = this.fightType): void {
    if (isEndHeld()) {
      zq.module.toast('common.duanxiancl', true)
      return
    }
    this.isGoOn = true
    FightSence.noOutSence = fightType
    this.upNext = [start, seconds]
  }

  // ---------------------------------------------------------------- closing

  /** The player has chosen another view, which opens once this one has closed. */
  private get leadsOn(): boolean {
    return this.lastOpenUIID !== undefined
  }

  override showCloseAnim(onDone: Handler): void {
    onDone.run()
  }

  override close(): void {
    if (this.isClosing || this.isLeaving) {
      return
    }
    const { fight } = this
    const goBack = () => {
      if (fight && this._isReturnWin) {
        openPageOf(fight, this.leadsOn)
      }
    }
    FightCache.ins.tempVideoId = undefined
    if (this.isGoOn) {
      super.close()
    } else if (this.isCloseThisOpenCloud && fight && !fight.is_jump) {
      this.isLeaving = true
      goBehindCloud(fight.isVideo ? '' : placeOf(fight), () => {
        goBack()
        super.close()
      })
    } else {
      goBack()
      super.close()
    }
  }

  /** Without the cloud, and without the page that the fight has covered. */
  noOpenOtherWinClose(): void {
    super.close()
  }

  /** Where the mode itself wants the player to be. */
  closeBackWin(fightType: string): void {
    if (!this.isGoOn) {
      fightModeOf(fightType).leadBack?.(this.leadsOn)
    }
  }

  override onDispose(): void {
    const { fight, fightType } = this
    if (!this.isNoOpenWin) {
      this.closeBackWin(fightType)
    }
    FightSence.ins?.outFightView(fightType, fight?.batch ?? 0)
    this.handler?.run()
    this.handler = null
    FightCache.ins.clearFightTypeCache(fightType)
    if (this.lastOpenUIID) {
      zq.module.open(this.lastOpenUIID)
    }
    zq.gms.dispatchEvent(GameEvent.BattleResultWinClose, fight)
    if (this.upNext) {
      zq.timer.scheduleOnce(...this.upNext)
    }
  }
}
