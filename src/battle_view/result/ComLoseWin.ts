import { UIConfigData } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import { campFight } from '../../dungeons/camps/campFight'
import { nextFloorFight } from '../../dungeons/climb/climbFight'
import { staminaLine } from '../../dungeons/climb/staminaLine'
import { From, nextFloorFight as nextStorey } from '../../dungeons/kunlun/kunlunFight'
import { DemonModel } from '../../dungeons/resources/DemonModel'
import { demonFight } from '../../dungeons/resources/demonFight'
import { NineTrialsModel } from '../../dungeons/trials/NineTrialsModel'
import { STRONGHOLDS } from '../../dungeons/trials/stars'
import { fightStronghold, strongholdOf } from '../../dungeons/trials/trialFight'
import { type Node, tween } from '../../engine'
import { coloured, rich, XButton } from '../../ui'
import { uiidOf } from '../../ui/names'
import { adviceNow } from './advice'
import { dungeons, rowsOf } from './dungeons'
import { climbOf, type FollowOn } from './followOns'
import { headlineOf } from './headlines'
import './hints'
import type { LoseHint } from './hints'
import { DEMONS, ResultWin } from './ResultWin'
import { titleOf } from './titles'

const FOLLOW_ON_AFTER = 0.2
const GREY = '#9ca9c3'
const GREEN = '#8aff92'
const CAMPS: readonly string[] = [
  BattleType.TOWER_CAMP,
  BattleType.TOWER_CAMP2,
  BattleType.TOWER_CAMP3,
  BattleType.TOWER_CAMP4,
]
const CLIMBS: readonly string[] = [BattleType.PATA, BattleType.FUSANGTREE]

/** A lost fight: what to get stronger with, who did what, and another try. */
export class ComLoseWin extends ResultWin {
  protected readonly palette = { selected: '#0a0f53', other: '#cfdaff', isWon: false, rows: 'pBox' }
  protected readonly batchTypes: readonly string[] = [BattleType.NEW_KUNLUN, BattleType.MATCHING, BattleType.TRIALRUEL]
  protected readonly againTypes: readonly string[] = [
    ...CLIMBS,
    BattleType.NEW_KUNLUN,
    BattleType.NINESKY,
    ...DEMONS,
    ...CAMPS,
  ]

  override initView(): void {
    super.initView()
    this.playHeadline(headlineOf('lost'))
    this.get('win_title', false)
    this.get('LoseTiShengItem', false)
    this.updateLabel('tName', this.localized('common.tiszl'))
    this.updateView()
    this.loseTisView()
    this.showAwards()
  }

  // ---------------------------------------------------------------- what is shown

  updateView(): void {
    const fight = this.getFightCache(this.fightType, this.batch)
    if (!fight) {
      return
    }
    this.get('labNextAward', false)
    const isClimb = CLIMBS.includes(this.fightType)
    this.get('labPower', isClimb)
    const ownName = isClimb || this.fightType === BattleType.NINESKY ? undefined : fight.extName
    this.updateLabel('aName', ownName || titleOf(fight, this._vdata, 'common.cesbattle'))
    if (isClimb) {
      this.showClimb()
    }
    this.showButtons()
    this.updateLabView()
    this.statistics.createTypeList()
    this.upBtnLayerView()
  }

  /** How many tries are left, and how far the next reward is. */
  private showClimb(): void {
    const climb = climbOf(this.fightType)
    const offset = climb.model().getNextAwardOffset()
    this.get('labNextAward', true)
    this.updateRichText('labNextAward', coloured(this.localized('copy.zaitongguan', [offset]), GREY))
    this.updateRichText('labPower', staminaLine(climb))
  }

  override updateLabView(): void {
    if (this.fightType === BattleType.NEW_KUNLUN) {
      const { batch = 0, maxBatch = 1 } = this.fight ?? {}
      const counts = [batch, maxBatch - batch].map((count) => coloured(count, GREEN))
      this.get('labNextAward', true)
      this.updateRichText('labNextAward', coloured(rich(this.localized('common.lostxtbattle', counts)), GREY))
    }
    this.updateExtlabel()
    this.updateLabel('againBtn.xtxt1', this.localized('common.againbattle'))
    this.updateLabel('backBtn.xtxt0', this.localized('common.back'))
  }

  updateExtlabel(): void {
    this.showBatchLabel(this.fightType === BattleType.NEW_KUNLUN ? 'tips.bocountshow' : 'tips.batchtxt')
  }

  upBtnLayerView(): void {
    if (this.canGoOn) {
      this.get('againBtn', true)
      this.get('backBtn', true)
    }
  }

  /** This window has none to show. */
  showAwards(): void {
    this.get('aList', false)
  }

  // ---------------------------------------------------------------- ways to get stronger

  private get hints(): LoseHint[] {
    const charge = dungeons.FristChargeModel
    const isDone = charge.checkFirstRecharge?.() && charge.getFirstChargeIsAll()
    const jump = uiidOf('FirstRechargePage')
    const config = rowsOf('Fight', 'Config') as unknown as { fail_jump?: readonly LoseHint[] } | null
    const first: LoseHint[] =
      isDone && charge.isBuyChaoZhiAll() ? [] : [{ jump, icon: isDone ? 'btn_czhl' : 'btn_schl' }]
    return [...first, ...(config?.fail_jump ?? [])].filter(
      (hint) => hint.jump === undefined || hint.jump in UIConfigData,
    )
  }

  loseTisView(): void {
    this.showAdvice()
    const { hints } = this
    this.get('tName', hints.length > 0)
    this.get('upList', hints.length > 0)
    const list = this.updateXList('upList', hints)
    list?.setClickListener(({ itemData, itemNode }: { itemData: LoseHint; itemNode: Node }) =>
      this.onClickJump(itemData, itemNode),
    )
  }

  /** What costs nothing comes before anything else. */
  private showAdvice(): void {
    const advice = adviceNow()
    this.get('btnAdvice', advice !== null)
    if (advice) {
      this.get('btnAdvice', XButton)?.setBtnLabel(this.localized(advice.text, advice.count))
      this.setOnClickButton('btnAdvice', () => this.leaveFor(advice.go))
    }
  }

  private leaveFor(go: () => void): void {
    if (!this.isLeaving) {
      this.isNoOpenWin = true
      this.noOpenOtherWinClose()
      go()
    }
  }

  onClickJump(hint: LoseHint, cell: Node): void {
    tween(cell)
      .to(0.05, { scale: 0.92 })
      .to(0.05, { scale: 1 })
      .call(() => this.goTo(hint))
      .start()
  }

  private goTo({ jump, guideId }: LoseHint): void {
    if (!jump || this.isLeaving) {
      return
    }
    const charge = uiidOf('FirstRechargePage')
    if (jump === charge) {
      this.isNoOpenWin = false
      this.isCloseThisOpenCloud = false
      this.lastOpenUIID = charge
      this.close()
    } else {
      this.leaveFor(() => zq.module.open(jump))
    }
    if (guideId) {
      zq.guide.triggerGuide(guideId)
    }
  }

  // ---------------------------------------------------------------- another try

  protected override onBatchChanged(): void {
    this.updateExtlabel()
    this.statistics.createTypeList()
  }

  protected override onAgain(): void {
    this.preIfAgainBattle(this.fightType)
    this.close()
  }

  private followOn(fightType: string): FollowOn {
    if (CLIMBS.includes(fightType)) {
      return nextFloorFight(climbOf(fightType))
    }
    if (CAMPS.includes(fightType)) {
      return campFight(fightType)
    }
    if (fightType === BattleType.NEW_KUNLUN) {
      return nextStorey(From.lost)
    }
    if (DEMONS.includes(fightType)) {
      const { ins } = DemonModel
      return demonFight(ins.barrier(ins.passId))
    }
    return fightType === BattleType.NINESKY ? this.sameTrial() : null
  }

  private sameTrial(): FollowOn {
    const { chaperId, cid } = this._vdata.viewData
    const model = NineTrialsModel.ins
    const row = strongholdOf(chaperId, cid)
    const isFrontier = chaperId === model.maxChaper && cid === model.maxGuanKa + 1
    return (
      row &&
      (() => {
        model.battleBackMap = isFrontier ? null : { chaperId, cid }
        fightStronghold(row, isFrontier && cid !== STRONGHOLDS)
      })
    )
  }

  /** Tired climbers are told so; without a fight to start the window closes as if the player went back. */
  override preIfAgainBattle(fightType: string): boolean {
    if (CLIMBS.includes(fightType) && climbOf(fightType).model().getCurrentPower() <= 0) {
      zq.module.toast(...climbOf(fightType).tired)
      return false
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

  override coundMidClose(): void {
    super.coundMidClose()
    this.isLastClose = false
  }
}
