import { GameEvent, models } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import { QuMuiTeam } from '../../battle/fightTypes'
import { From, nextFloorFight } from '../../dungeons/kunlun/kunlunFight'
import { DemonModel } from '../../dungeons/resources/DemonModel'
import { demonFight } from '../../dungeons/resources/demonFight'
import { NineTrialsModel } from '../../dungeons/trials/NineTrialsModel'
import { STRONGHOLDS } from '../../dungeons/trials/stars'
import type { StrongholdRow } from '../../dungeons/trials/tables'
import { fightStronghold, lineUpFor, strongholdOf } from '../../dungeons/trials/trialFight'
import { Layout, type Node, ScrollView } from '../../engine'
import { BaseItem } from '../../ui/widgets/BaseItem'
import { FightSence } from '../scene/FightSence'
import { type Award, itemOf } from './awards'
import type { FollowOn } from './followOns'
import { headlineOf } from './headlines'
import { DEMONS, ResultWin } from './ResultWin'
import { titleOf } from './titles'

export { BattleTongJiType } from './StatisticsPanel'

const FOLLOW_ON_AFTER = 0.2
const NO_FIGHTS_LEFT = 901141
const FIXED_AWARDS = 6
/** whoever wins there gets a box, but later */
const ESCORT = '110'

/** A won fight: what it brought, who did what, and on to the next one. */
export class ComSucWin extends ResultWin {
  protected readonly palette = { selected: '#53390a', other: '#fdf7ba', isWon: true, rows: 'uBox' }
  protected readonly batchTypes: readonly string[] = [
    BattleType.NEW_KUNLUN,
    BattleType.ActBOSS,
    BattleType.MATCHING,
    BattleType.TRIALRUEL,
  ]
  protected readonly againTypes: readonly string[] = [BattleType.NINESKY, ...QuMuiTeam, ...DEMONS]

  override initEvents(): void {
    super.initEvents()
    this.addEvent(GameEvent.BattleAwardUpdate, () => {
      // those of another fight may come while this window is open
      if (models.CommonModel.getFightAward(this.fightType).data?.length) {
        this.showAward([])
      }
    })
  }

  override initView(): void {
    super.initView()
    FightSence.noOutSence = null
    this.showButtons()
    this.playHeadline(headlineOf('won'))
    this.updateLabel('labNull', this.localized(this.fightType === ESCORT ? 'battle.boxOnItsWay' : 'common.noaward'))
    this.updateLabel('awardName', this.localized('common.getawardtxt'))
    this.updateView()
    this.showAward((this._vdata.awards ?? []) as readonly Award[])
  }

  // ---------------------------------------------------------------- what is shown

  updateView(): void {
    const fight = this.getFightCache(this.fightType, this.batch)
    if (!fight) {
      return
    }
    this.updateLabel('aName', fight.extName || titleOf(fight, this._vdata, 'common.testbattle'))
    this.updateLabView()
    this.statistics.createTypeList()
    this.upBtnLayerView()
  }

  override updateLabView(): void {
    const goesOn = this.hasBatches || DEMONS.includes(this.fightType)
    this.showBatchLabel(this.fightType === BattleType.NEW_KUNLUN ? 'tips.bocountshow' : 'tips.batchtxt')
    this.get('TipLabel', false)
    this.updateLabel('againBtn.xtxt1', this.localized(goesOn ? 'common.jixutiaozhan' : 'common.againbattle'))
    this.updateLabel('backBtn.xtxt0', this.localized('common.back'))
  }

  upBtnLayerView(): void {
    if (this.canGoOn) {
      this.get('againBtn', this.hasNext())
      this.get('backBtn', true)
    }
  }

  private hasNext(): boolean {
    if (this.fightType === BattleType.NEW_KUNLUN) {
      return nextFloorFight(From.won) !== null
    }
    if (this.fightType === BattleType.NINESKY) {
      return this._vdata.viewData?.layerMide === false && NineTrialsModel.ins.getCurBattleNum() > 0
    }
    return Boolean(DemonModel.ins.getNextCfg())
  }

  showAward(given: readonly Award[]): void {
    const pushed = models.CommonModel.transferGainList(models.CommonModel.getFightAward(this.fightType), true)
    const items = (pushed.length > 0 ? pushed : given).map(itemOf)
    // after a replay the window tells of them again
    this._vdata.awards = items
    const box = this.get('aBox')
    const template = this.get('refNode')
    if (box && template) {
      template.removeFromParent()
      this.awardCell ??= template
      box.destroyAllChildren()
    }
    for (const item of items) {
      const cell = box && this.awardCell && box.addChild(this.awardCell.clone())
      if (cell) {
        cell.active = true
        const part = cell.getComponent(BaseItem) ?? cell.getComponentInChildren(BaseItem)
        part?.setClick(() => zq.display.openTips(item), this)
        Object.assign(part ?? {}, { data: item })
      }
    }
    const isFull = items.length > FIXED_AWARDS
    const list = this.get('aList', ScrollView)
    if (list) {
      list.vertical = isFull
    }
    const layout = this.get('aBox', Layout)
    if (layout) {
      // a few stand in the middle
      layout.flow = isFull ? 'grid' : 'row'
    }
    this.get('labNull', items.length === 0)
  }

  private awardCell: Node | null = null

  // ---------------------------------------------------------------- on to the next fight

  protected override onBatchChanged(): void {
    this.updateLabView()
    this.statistics.createTypeList()
  }

  protected override onAgain(): void {
    const isComing = this.preIfAgainBattle(this.fightType)
    this.isLastClose = isComing && this.fightType === BattleType.NINESKY
    if (!this.isLastClose) {
      this.close()
    }
  }

  private followOn(fightType: string): FollowOn {
    if (fightType === BattleType.NEW_KUNLUN) {
      return nextFloorFight(From.won)
    }
    return DEMONS.includes(fightType) ? demonFight(DemonModel.ins.getNextCfg()) : null
  }

  /** Without a next fight the window closes as if the player went back. */
  override preIfAgainBattle(fightType: string): boolean {
    if (fightType === BattleType.NINESKY) {
      return this.nextTrial()
    }
    if (!this.followOn(fightType)) {
      return false
    }
    this.goOnWith(() => this.againBattle(fightType), FOLLOW_ON_AFTER, fightType)
    return true
  }

  override againBattle(fightType: string): void {
    this.followOn(fightType)?.()
  }

  /** The next stronghold of the nine trials, or the same one again when there is none. */
  private nextTrial(): boolean {
    const model = NineTrialsModel.ins
    const { chaperId, cid } = this._vdata.viewData
    const next = strongholdOf(chaperId, cid + 1)
    if (!next) {
      const same = strongholdOf(chaperId, cid)
      model.battleBackMap = { chaperId, cid }
      return same !== null && this.chooseTeams(same, false, false)
    }
    let isFrontier = chaperId === model.maxChaper && cid === model.maxGuanKa
    model.battleBackMap = isFrontier ? null : { chaperId, cid: cid + 1 }
    if (isFrontier && cid + 1 === STRONGHOLDS) {
      isFrontier = false
      model.isEnterNext = chaperId
    }
    if (isFrontier && model.getCurBattleNum() <= 0) {
      zq.module.toast(NO_FIGHTS_LEFT)
      return false
    }
    return this.chooseTeams(next, isFrontier, true)
  }

  private chooseTeams(row: StrongholdRow, isFrontier: boolean, hasAward: boolean): boolean {
    lineUpFor(row, {
      succession: () => {
        this.goOnWith(() => fightStronghold(row, isFrontier, hasAward), 0.3)
        this.coundMidClose()
      },
      backhandler: () => this.coundMidClose(),
    })
    return true
  }

  override onDispose(): void {
    models.CommonModel.setFightAward(this.fightType, { data: [] })
    this.awardCell?.destroy()
    super.onDispose()
  }
}

/** The same for a chapter of the idle battle. */
export class ChapterFightSucWin extends ComSucWin {}
