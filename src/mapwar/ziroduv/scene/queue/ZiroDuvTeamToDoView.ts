/*
 * Runs the window with the queues at one building: tabs for attackers, defenders and fights share
 * one scroll list with reused cells. A click on a tab empties the stored queue and requests it
 * anew; an event for the same building then leads to a redraw from the model. Teams and fights
 * have different cells, so the list may change its kind of cell with the tab. The chosen tab is
 * also kept statically, because askAnew works without an instance.
 */
import { zq } from '../../../../app/zq'
import { type Node, ScrollView } from '../../../../engine'
import { perClient } from '../../../../framework/client'
import { BaseWinComp } from '../../../../ui'
import { Spares } from '../../map/LandLayer'
import { TdhwBuildTeamType, TdhwInfoUpdataType } from '../../state'
import { ZiroDuvMeetModel } from '../../ZiroDuvMeetModel'
import { type CellKind, CellWindow, column, columnHeight, MOST_SPARES, takeTemplate } from '../CellWindow'
import { buildingRow, warConfig } from '../look'
import { queueOf } from '../panel/Queues'
import { ZiroDuvTeamBattleItem } from './ZiroDuvTeamBattleItem'
import { ZiroDuvTeamPlayerItem } from './ZiroDuvTeamPlayerItem'

const { Attack, Defend, Battle } = TdhwBuildTeamType
/**
 * The position here is also the tab's index in QueueData, in selectIdx and in the node names
 * nodeItem0 to nodeItem2.
 */
const TABS = [Attack, Defend, Battle] as const
const FIGHTS = 2
const GAP = 5
const [CHOSEN, OTHER] = ['#441b0a', '#ffeecd']

interface QueueData {
  /** 0: attackers, 1: defenders, 2: fights */
  readonly index?: number
  readonly buildId: number
}

/** Lists all teams at a building, with buttons to attack them. */
export class ZiroDuvTeamToDoView extends BaseWinComp<QueueData> {
  /** true while the window is open: the building's panel then requests only the list that is shown here */
  static isVis = false
  static selectIdx = 0

  private selectIndex = 0
  private templates: readonly Node[] = []
  /**
   * The first kind serves attackers and defenders, the second one fights.
   */
  private kinds: readonly CellKind[] = []
  private list: CellWindow | null = null
  /**
   * Handed to layOut: false for the first layout after a tab was chosen, true for later redraws of
   * the same tab.
   */
  private isInit = false

  /** Empties the shown queue: the answer fills it again. */
  static askAnew(buildId: number): void {
    const war = ZiroDuvMeetModel.ins
    const building = war.getBuildInfoById(buildId)
    const tab = TABS[ZiroDuvTeamToDoView.selectIdx]
    if (tab === Attack) {
      // For an unknown building the empty list goes to a throwaway object, so only the request has
      // an effect.
      Object.assign(building ?? {}, { actList: [] })
      zq.proxy.ziroDuv.reqTdhwBuildAttackQueue(buildId)
    } else if (tab === Defend) {
      Object.assign(building ?? {}, { defendList: [] })
      zq.proxy.ziroDuv.reqTdhwBuildDefensiveQueue(buildId)
    } else {
      Object.assign(building ?? {}, { battleList: [] })
      // Fights are stored by building and key, apart from battleList, so both places have to be
      // emptied.
      war.teamBattleMap[buildId] = {}
      zq.proxy.ziroDuv.reqTdhwBuildFightQueue(buildId)
    }
  }

  override initEvents(): void {
    this.addEvent('ZiroDuvTeamToDoEvent', (_, [kind, buildId]) => {
      // Kind 1 is the window's own message from onDispose and needs no redraw.
      if (kind !== 1 && String(buildId) === String(this._vdata.buildId)) {
        this.scheduleOnce(this.redraw)
      }
    })
    // the possible attacks depend on the position of the player's team
    this.addEvent('ZiroDuvInfoUpate', (_, [kind]) => kind === TdhwInfoUpdataType.Own && this.scheduleOnce(this.redraw))
    for (const at of TABS.keys()) {
      this.setOnClickButton(`nodeItem${at}`, () => this.clickBtnFn(at))
    }
  }

  override initView(): void {
    const { index = 0, buildId } = this._vdata
    const { role_vit = 2, monster_vit = 1 } = warConfig()
    ZiroDuvTeamToDoView.isVis = true
    // Templates, kinds and list must exist before show, which picks a kind and lays out the cells.
    this.makeList()
    const name = buildingRow(ZiroDuvMeetModel.ins.getBuildInfoById(buildId)?.typeId)?.name ?? ''
    this.updateLabel('buildName', name)
    this.updateLabel('lowLadel', this.localized('ziroduvmeet.costsVit', [role_vit, monster_vit]))
    // Nothing is requested here: the first layout takes the queue as the model holds it.
    this.show(index)
    this.isInit = true
  }

  private makeList(): void {
    const [team, fight] = [takeTemplate(this, 'NodeList0'), takeTemplate(this, 'NodeList1')]
    this.templates = [team, fight]
    const { buildId } = this._vdata
    this.kinds = [
      {
        template: team,
        spares: new Spares(MOST_SPARES),
        // The tab is read when a cell is filled, not when the kind is made, so one kind can serve
        // both lists of teams.
        fill: (cell, role) => cell.getComponent(ZiroDuvTeamPlayerItem)?.setData(role, buildId, this.selectIndex),
        renew: (cell) => cell.getComponent(ZiroDuvTeamPlayerItem)?.renew(),
        clear: (cell) => cell.getComponent(ZiroDuvTeamPlayerItem)?.clear(),
      },
      {
        template: fight,
        spares: new Spares(MOST_SPARES),
        fill: (cell, key) => cell.getComponent(ZiroDuvTeamBattleItem)?.setData(key, buildId),
        renew: (cell) => cell.getComponent(ZiroDuvTeamBattleItem)?.updateTime(),
        clear: (cell) => cell.getComponent(ZiroDuvTeamBattleItem)?.clear(),
      },
    ]
    this.list = new CellWindow(this.get('ScrollList', ScrollView) as ScrollView, this.kinds[0] as CellKind)
  }

  private clickBtnFn(index: number): void {
    this.isInit = false
    // Set before askAnew, which chooses the queue by it; otherwise the tab left behind would be
    // emptied and requested.
    ZiroDuvTeamToDoView.selectIdx = index
    ZiroDuvTeamToDoView.askAnew(this._vdata.buildId)
    this.show(index)
    this.isInit = true
  }

  private show(index: number): void {
    ZiroDuvTeamToDoView.selectIdx = index
    for (const at of TABS.keys()) {
      const isChosen = at === index
      this.setShown(`nodeItem${at}.imgSelect`, isChosen)
      this.updateLabel(`nodeItem${at}.lbTxt`, { colour: isChosen ? CHOSEN : OTHER })
    }
    // Attackers and defenders share a kind, so their cells must be given up by hand: they were
    // filled with the old index.
    if (index !== this.selectIndex) {
      this.list?.clear()
    }
    this.selectIndex = index
    // Index 0 and 1 take the cell for teams, index 2 the cell for fights.
    this.list?.use(this.kinds[index === FIGHTS ? 1 : 0] as CellKind)
    this.updateConHeight()
  }

  /**
   * An arrow function keeps its this when the scheduler calls it.
   */
  private readonly redraw = (): void => this.updateConHeight()

  private updateConHeight(): void {
    const tags = queueOf(this._vdata.buildId, TABS[this.selectIndex] ?? Attack)
    // The height of the team cell also sets the spacing of the fights.
    const height = this.templates[0]?.height ?? 0
    const whole = columnHeight(tags.length, height, GAP)
    // The list scrolls only when the column is higher than the least height of the content.
    this.get('ScrollList', ScrollView, { vertical: whole > (this.list?.minConHeight ?? 0) })
    this.setShown('imgNothing', tags.length === 0)
    this.list?.layOut(column(tags, height, GAP), whole, this.isInit)
  }

  override onDispose(): void {
    ZiroDuvTeamToDoView.isVis = false
    // The window holds the two templates itself since makeList, so it also has to destroy them.
    for (const template of this.templates) {
      template.destroy()
    }
    // Sent after isVis was set to false, so that listeners already find the window closed.
    zq.gms.dispatchEvent('ZiroDuvTeamToDoEvent', [1, this._vdata.buildId])
  }
}

perClient(ZiroDuvTeamToDoView, 'isVis', 'selectIdx')
