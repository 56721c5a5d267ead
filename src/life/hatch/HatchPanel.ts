import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { type GameEvents, models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { GjSpellCtrl } from '../../battle_view/GjSpellCtrl'
import { type Node, register, tween, type Vec2 } from '../../engine'
import { popsUp } from '../../items/gain/gainItems'
import { Options } from '../../items/gain/markers'
import { BaseViewComp, playOnce, XButton } from '../../ui'
import { shine } from '../../ui/display/shine'
import { IncubateModel } from '../incubate/IncubateModel'
import { HatchDropMgr } from './HatchDropMgr'
import { HatchModel } from './HatchModel'
import { HatchVal } from './HatchVal'

const HATCH = Ask.hatch
const EGG = 51001002
const FIRST = { egg: 51001033, cloud: 51001059 } as const
const INCUBATE_BADGE = 7024
const FIRST_STAGE = 4
const FIRST_SECONDS = 4
const COUNT_SECONDS = 0.3
const BADGE = [-8, -8] as const
/** place of the badge at a corner of the egg, where it leaves the number visible */
const EGG_BADGE = [-6, -72] as const
const WINDOWS = {
  btnLevel: 'HatchUpgradeWin',
  btnTotal: 'HatchScoreWin',
  btnAuto: 'HatchSettingWin',
  btnBag: 'HatchAutoBagWin',
} as const
const ATTACK_NODES = ['btnEgg', 'btnTotal', 'btnAuto', 'btnLevel']

/** Shows the eggs on the home page: blood eggs, and spirit eggs to hatch. */
export class HatchPanel extends BaseViewComp {
  private level = 0

  override initEvents(): void {
    this.addEvent('ExploreGuankaUpdate', this.onStage)
    this.addEvent('HatchLevelChange', this.onLevel)
    this.addEvent('HatchSingleAward', this.onHatched)
    this.addEvent('PickUpHatch', (_, choice) => this.sendHome(choice))
    this.addEvent('HatchPopNext', () => this.sendHome())
    this.addEvent('HatchAutoOpenBag', () => zq.module.open(UIID.HatchAutoBagWin))
    this.addEvent('GlobalCloseUI', this.presentWaiting)
    this.onResActionFail(HATCH, () => HatchModel.ins.setIsAction(false))
    this.setOnClickButton('eggEffNode', () => {
      zq.module.open(UIID.IncubateWin)
      zq.guide.onClickGuideComp(this.get('btnEgg') ?? this.node)
    })
    this.setOnClickButton('btnHatch', this.hatch)
    for (const [button, view] of Object.entries(WINDOWS)) {
      this.setOnClickButton(button, () => zq.module.open(UIID[view as keyof typeof UIID]))
    }
  }

  override initShow(): void {
    this.registerGuide('HatchPanel.btnEgg', 'eggEffNode')
    this.registerGuide('HatchPanel.btnHatch', 'btnHatch')
    this.setShown('btnEgg', false)
    this.level = HatchModel.ins.level
    this.bindRed(INCUBATE_BADGE, EGG_BADGE, 'imgXueDanBg')
    this.bindRed(HatchVal.Red.upgrade, BADGE, 'btnLevel')
    this.bindRed(HatchVal.Red.score, BADGE, 'btnTotal')
    this.bindRed(HatchVal.Red.bag, BADGE, 'btnBag')
    this.setEgg()
    this.keepDrawn(this.drawEggs)
    this.keepDrawn(this.drawHatch)
  }

  // ---------------------------------------------------------------- blood eggs

  private onStage(): void {
    const isFirst = models.ExploreModel.guanka === FIRST_STAGE && zq.guide.isNewGuide
    if (isFirst) {
      this.scheduleOnce(this.dropFirstEgg, FIRST_SECONDS)
    } else {
      this.setEgg()
    }
  }

  private setEgg(): void {
    const { isShowEgg } = HatchModel.ins
    this.setShown('eggNode', isShowEgg)
    shine(this.get('eggShine'), isShowEgg ? EGG : 0)
  }

  private dropFirstEgg(): void {
    playOnce(FIRST.egg, this.get('eggDropNode'), undefined, { y: -52 })
    playOnce(FIRST.cloud, this.get('cloudNode2'), undefined, { actName: 'effect2' })
    this.setEgg()
  }

  private drawEggs(): void {
    const model = IncubateModel.ins
    const count = model.kinds.reduce((sum, type) => sum + models.BagModel.getItemCount(model.eggOf(type)), 0)
    this.scheduleOnce(() => {
      const label = this.updateLabel('labelEggNum', count)?.node
      if (label) {
        tween(label).to(0.15, { scale: 1.6 }).to(0.15, { scale: 1 }).start()
      }
    }, COUNT_SECONDS)
  }

  // ---------------------------------------------------------------- spirit eggs

  private drawHatch(): void {
    const { code, count } = HatchModel.ins.getHatchCost()
    const held = models.BagModel.getPropsCount(code)
    this.updateLabel('labHatch', held)
    this.updateImg('btnHatch.xbg', CfgUtils.getIconByCode(code), false)
    this.get('btnHatch', XButton)?.setGrayScale(held < count)
  }

  private hatch(): void {
    const model = HatchModel.ins
    const { code, count } = model.getHatchCost()
    // during automatic hatching a tap opens the bag, which shows the progress and can stop the run
    if (model.isAuto) {
      zq.module.open(UIID.HatchAutoBagWin)
    } else if (!model.getIsAction() && GameUtils.isEnoughItem(code, count, true, true)) {
      model.setIsAction(true)
      this.reqModuleAction(HATCH, { msg: 1 })
    }
  }

  /** Finds of automatic hatching go to their bag. Other finds fly home, unless they open a window first. */
  private onHatched(_: string, { effLvs }: GameEvents['HatchSingleAward']): void {
    const { singleAwards: vos, isAuto } = HatchModel.ins
    const [vo] = vos
    const node = this.get('eggDropNode')
    if (!vo || !node || models.CommonModel.guajiIsPause) {
      HatchModel.ins.setIsAction(false)
      if (vo && !isAuto && popsUp(vo)) {
        HatchModel.ins.openHatchPopWin({ vo })
      }
      // without a drop the spells are used here
      for (const { code } of vos) {
        GjSpellCtrl.ins.checkThenUse(code)
      }
      return
    }
    const isPresented = !isAuto && popsUp(vo)
    const showUpCb = isPresented ? () => this.present({ vo }) : () => this.sendHome()
    const drops = { vos, pos: { x: 0, y: 0 }, node, effLv: effLvs[0] ?? 0, showUpCb }
    if (isAuto) {
      HatchDropMgr.ins.playDropCangkuAnim(drops)
    } else {
      HatchDropMgr.ins.playDropBagAnim(drops)
    }
  }

  /** Sends the finds to their places, or to the line-up. */
  private sendHome(choice?: GameEvents['PickUpHatch']): void {
    HatchDropMgr.ins.showFlyAction(null, choice)
  }

  private present(data: { readonly vo: (typeof HatchModel.ins.singleAwards)[number] }): void {
    HatchModel.ins.openHatchPopWin(data)
    if (zq.guide.logic.isInGuajiView()) {
      zq.module.open(UIID.HatchPopWin, data)
    }
  }

  /** Presents a partner that hatched while another page was open. */
  private presentWaiting(): void {
    const { hatchPopData } = HatchModel.ins
    if (hatchPopData && zq.guide.logic.isInGuajiView()) {
      HatchModel.ins.checkopenHatchPopWin()
      // the drop may be gone with the page: then the choice is sent at once
      const fromCompose = hatchPopData.vo.options === Options.NewPartner
      zq.module.open(UIID.HatchPopWin, { ...hatchPopData, fromCompose })
    }
  }

  /** Announces a new level. The first one after a login is no news. */
  private onLevel(): void {
    const { level } = HatchModel.ins
    if (this.level > 0 && level > this.level) {
      zq.module.open(UIID.HatchUpgradeSucWin)
    }
    this.level = level
  }

  /** Nodes whose taps also attack in the idle battle, until blood eggs are unlocked. */
  get attackNodes(): Node[] {
    const hasEggs = this.get('eggEffNode')?.activeInHierarchy
    return hasEggs ? [] : ATTACK_NODES.map((name) => this.get(name)).filter((node): node is Node => node !== null)
  }

  getCangkuWorldPos(): [Vec2, Node] | null {
    const bag = this.get('btnBag')
    return bag && [bag.worldPosition, bag]
  }
}

register('HatchPanel', HatchPanel)
