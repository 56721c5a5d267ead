/*
 * Runs the home screen: it starts the idle battle, shows what the player can collect or open, and
 * pauses the battle's display while another page is in front. initView binds and draws the parts
 * in separate steps, handing round icons, next goals and chat to HomeEntries, NextGoals and
 * HomeChat, which draw through this page. After that, GlobalPerSecond refreshes the clocks and
 * other events change single parts. Pausing and resuming both go through cover, whether a page or
 * a window's event asks for it. The battle code reaches the page through stages.home, which attach
 * fills and onDispose clears.
 */
import { GamePkgType, GlobalVar } from '../../app/GlobalVar'
import { models, shared, UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { type LostWavePanel, stages } from '../../battle/stage'
import { GjSpellCtrl } from '../../battle_view/GjSpellCtrl'
import { type Component, type Node, problems, register, tween, type Vec2 } from '../../engine'
import { framework, log } from '../../framework'
import { perClient } from '../../framework/client'
import { BaseWinComp, SkeletonComponet } from '../../ui'
import { openView } from '../../ui/names'
import { ExpEnterMgr } from '../awards/ExpEnterMgr'
import { ExploreDropMgr } from '../awards/ExploreDropMgr'
import { GuaJiLoseWin } from '../awards/GuaJiLoseWin'
import { GuaJiBattleView } from '../battle/GuaJiBattleView'
import { FIRST_TORCH } from '../rules'
import '../calendar/ExploreActHeaven'
import '../entries/ExploreActBtn'
import type { ExploreActView } from '../entries/ExploreActView'
import '../entries/ExploreActView'
import '../entries/HomeMedal'
import { ExploreModel, ExploreVal } from '../ExploreModel'
import { recheck } from '../idle/stageRechecks'
import '../menus/ExploreActLeftView'
import '../menus/MainMenu'
import '../menus/MainMenuItem'
import { pictureOf } from '../torches/torchRows'
import { ExploreLevelPanel } from './ExploreLevelPanel'
import './ExpTipsNodeComp'
import { HomeChat } from './HomeChat'
import { HomeEntries } from './HomeEntries'
import { repairLayers } from './layerRepair'
import { NextGoals } from './NextGoals'
import { isOpen } from './openViews'

const MUSIC_SECONDS = 1.5
const FULL_EFFECT = 51001068
const AWARD_RED = 7014
const BAG_RED = 7004
const TORCH_RED = 7018
/**
 * Stands in for the third value of outboard_rewards when the config has none.
 */
const MANY_SECONDS = 60
const COLOURS = { full: '#ff6a4d', left: '#9dffa0' }
/** step of the tutorial after which the host's own features are shown */
const HOST_GUIDE = 27

/** The part of the egg place's component that this page uses. */
interface EggPlace extends Component {
  readonly attackNodes: readonly Node[]
  getCangkuWorldPos(): [Vec2, Node] | null
}

/**
 * The keys are what the buttons hand to onClickBtn; the values are the view names that isOpen
 * checks and openView opens.
 */
const WAYS = {
  online: 'ExploreAwardWin',
  award: 'ExpLotteryWin',
  foretell: 'ExpForetellWin',
  gm: 'GmWin',
  torch: 'ExploreTorchWin',
  bag: 'BagWin',
} as const
type Way = keyof typeof WAYS

/** button -> view that it opens; buttons of missing or closed features are hidden */
const BUTTONS: { readonly [button: string]: Way } = {
  btnAward: 'online',
  btnTkAward: 'award',
  btnForetell: 'foretell',
  btnTorch: 'torch',
  btnBag: 'bag',
}

/** The home page. It stays open below all other pages for the whole game, with the endless battle on it. */
export class ExplorePage extends BaseWinComp {
  static ins: ExplorePage | null = null
  /** a window has paused the page: only this window can end the pause */
  private isHeld = false
  /**
   * True during the bag's bounce of 0.2 seconds, so that items arriving meanwhile don't start a
   * second tween on the same node.
   */
  private isBouncing = false
  /**
   * The state drawn last. updateGuajiTime runs every second, and this keeps it from adding the
   * full-bag effect again each time.
   */
  private isFull = false
  /**
   * While this is false, updateTorchTime leaves the label of a torch that isn't lasting as it is.
   */
  private isTorchBurning = true
  /**
   * Server time at which the fire was last held back; 0 until that happens for the first time.
   */
  private torchStopped = 0
  private readonly entries = new HomeEntries(this)
  private readonly goals = new NextGoals(this)
  private readonly chat = new HomeChat(this)

  override onLoad(): void {
    // Only one home page may live. A second one destroys itself before super.onLoad, and leaves
    // ins pointing to the first.
    if (ExplorePage.ins) {
      this.node.destroy()
      return
    }
    ExplorePage.ins = this
    super.onLoad()
  }

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.onSecond)
    this.addEvent('HatchPickUpScale', this.onPickUp)
    this.addEvent('ExpTorchFireStatu', (_, isBurning) => this.onTorchFire(isBurning))
    this.addEvent('ExpPageDoPause', this.hold)
    this.addEvent('ExpPageDoResume', this.letGo)
    this.addEvent('SecretGmOpen', this.letDevelopersIn)
    this.addEvent('ExploreActShowLeft', (_, isShown) => this.setShown('LeftMenuCloseBtn', isShown))
    this.addEvent('ExploreRBottomTime', (_, isShown) => this.setShown('LeftMenuCloseBtn', isShown))
    this.addEvent('GuideEventOneEnd', (_, guide) => this.onGuideEnd(guide))
    for (const uiid of [UIID.ExploreHookWin, UIID.ExploreHook2Win]) {
      this.addEvent(`SeqPopOptContinue_${uiid}`, () => ExpEnterMgr.ins.checkAfterGuideOrRetrunExpPop())
    }
    for (const [button, way] of Object.entries(BUTTONS)) {
      this.setOnClickButton(button, this.onClickBtn, way)
    }
    // This button is not in BUTTONS, because drawButtons would then show it to everyone whose
    // GmWin is open. bindButtons and letDevelopersIn decide about it instead.
    this.setOnClickButton('btnGM', this.onClickBtn, 'gm')
    this.chat.listen()
    this.setOnClickButton('LeftMenuCloseBtn', () => {
      this.setShown('LeftMenuCloseBtn', false)
      zq.gms.dispatchEvent('CloseLeftMenu')
    })
  }

  /** The home page must always open: an error in one part doesn't stop the other parts. */
  override initView(): void {
    this.scheduleOnce(() => zq.sound.places.begin(), MUSIC_SECONDS)
    this.scheduleOnce(this.beginGuide, MUSIC_SECONDS)
    this.scheduleOnce(() => {
      GlobalVar.hasCreatedExplorePage = true
    })
    // Each step is a function of its own, so that an error is reported and the next step still
    // runs. bindLayers stands before attach because the effect layers should be set when attach
    // adds the battle.
    problems.each('the home page begins', [
      () => shared.SdkUtils?.checkShareQuery(),
      () => this.bindLayers(),
      () => this.attach(),
      () => this.updateGuajiTime(),
      () => this.keepDrawn(this.drawTorch),
      () => this.bindButtons(),
      () => this.keepDrawn(this.drawButtons),
      () => this.keepDrawn(this.entries.draw),
      () => this.keepDrawn(this.chat.draw),
      () => this.keepDrawn(this.goals.drawLottery),
      () => this.keepDrawn(this.goals.drawForetold),
      () => ExpEnterMgr.ins.checkEnterPop(),
    ])
  }

  private bindButtons(): void {
    // Outside a local developer build, the button needs showGM to be exactly '1' in the query. In
    // both cases GmWin must be open as well.
    const isDeveloper = GlobalVar.pkgType === GamePkgType.DevLocal || framework.query.showGM === '1'
    this.setShown('btnGM', isDeveloper && isOpen(WAYS.gm))
    this.bindRed(AWARD_RED, [-10, -10], 'btnAward')
    this.bindRed(BAG_RED, [6, -6], 'btnBag')
    this.bindRed(TORCH_RED, [6, -6], 'btnTorch')
    this.bindRed(ExploreVal.Red.passAward, undefined, 'btnTkAward')
    for (const control of ['btnAward', 'btnTkAward', 'boxChat', 'btnTorch']) {
      this.registerGuide(`ExplorePage.${control}`, control)
    }
    this.registerGuide('FightQuickClick.btn', 'nodeGuide')
  }

  /** The button stays visible as long as the developers' window is available. */
  private letDevelopersIn(): void {
    this.setShown('btnGM', isOpen(WAYS.gm))
  }

  /**
   * An arrow function in a field keeps its `this` when it is handed to scheduleOnce, also when it
   * schedules itself again. It asks every 1.5 seconds until no page is opening, and only then
   * checks the guides.
   */
  private readonly beginGuide = (): void => {
    if (zq.layerMgr.isOpening) {
      // the first step waits for pages that are loading, otherwise it would be lost
      this.scheduleOnce(this.beginGuide, MUSIC_SECONDS)
      return
    }
    zq.guide.logic.checkGuideByGuanka()
    zq.guide.logic.trigger99010001(models.ServerModel.isFly)
  }

  private bindLayers(): void {
    const [effects, top] = [this.get('spellEffNode'), this.get('SpellTopLayer')]
    if (effects && top) {
      GjSpellCtrl.ins.setLayer(effects, top)
    }
    ExploreDropMgr.ins.init(this.node)
  }

  /** Connects the battle and its panels to the page. The first wave begins here. */
  private attach(): void {
    // Inside the getters below, `this` is the stages.home object, so they need the page under
    // another name.
    const page = this
    // This must be set before GuaJiBattleView is added, since the battle begins then. The getters
    // look their parts up at each access, because some components, such as GuaJiLoseWin, are added
    // only afterwards.
    stages.home = {
      node: this.node,
      get losePanel() {
        return page.partAt<LostWavePanel>('GuaJiLoseWin', GuaJiLoseWin)
      },
      get torchButton() {
        return page.get('btnTorch')
      },
      get attackNodes() {
        const strip = page.partAt<ExploreActView>('rightNode', 'ExploreActView')?.getContNode()
        const eggPlace = page.partAt<EggPlace>('hatchPanel', 'HatchPanel')?.attackNodes ?? []
        // Parts that aren't there are dropped, so callers get a list of real nodes, which may be
        // empty.
        return [page.get('nodeGuide'), strip, ...eggPlace].filter((node): node is Node => Boolean(node))
      },
    }
    this.get('PlayView')?.addComponent(GuaJiBattleView)
    this.get('GuaJiLoseWin')?.addComponent(GuaJiLoseWin)
    this.get('exploreLevelPanel')?.addComponent(ExploreLevelPanel)
  }

  override onDispose(): void {
    // A second page that onLoad turned away is not the one in ins, so its end must not disconnect
    // the battle from the first page.
    if (ExplorePage.ins === this) {
      ExplorePage.ins = null
      stages.home = null
    }
  }

  private onClickBtn(way: Way): void {
    openView(WAYS[way])
  }

  // ---------------------------------------------------------------- stages

  private drawButtons(): void {
    for (const [button, way] of Object.entries(BUTTONS)) {
      // These two need more than an open feature: NextGoals shows the lottery only with a stage to
      // reach, and the foretelling only with an unclaimed entry. Drawing them here too would
      // override that.
      if (way !== 'award' && way !== 'foretell') {
        this.setShown(button, isOpen(WAYS[way]))
      }
    }
  }

  private onGuideEnd(guide: number): void {
    const host = shared.SdkUtils
    // If the host enables both bars, DyLeftBarWin wins. The check against UIID below skips a bar
    // whose view this client doesn't have.
    const way = host?.dyLeftBarEnable() ? 'DyLeftBarWin' : host?.tbLeftBarEnable() ? 'TbLeftBarWin' : null
    if (guide === HOST_GUIDE && way && way in UIID) {
      openView(way)
    }
  }

  // ---------------------------------------------------------------- every second

  private onSecond(): void {
    repairLayers()
    this.updateGuajiTime()
    this.updateTorchTime()
    recheck(['YunModel', 'onSec'])
    this.entries.tick()
  }

  /** Shows the time until the store of the idle battle is full. */
  private updateGuajiTime(): void {
    // With the award window closed to the player, the label, picture and full-bag effect all stay
    // as they are.
    if (!isOpen(WAYS.online)) {
      return
    }
    const model = ExploreModel.ins
    const left = model.getLeftOfflineTime()
    // With 0 seconds left, the label shows the text for a full store in the colour `full`; with 90
    // left, it shows that time in the colour `left`.
    const isFull = left <= 0
    const text = isFull ? this.localized('explore.full') : DateUtils.getFormatBySecond1(left)
    this.updateLabel('labAwardTime', { text, colour: isFull ? COLOURS.full : COLOURS.left })
    // The second picture appears when the store is full or the online time has reached the limit.
    // With no configured limit, 59 seconds give picture 1 and 60 give picture 2, unless the store
    // is full already.
    const isMuch = model.getOnlineTime() >= (model.getCfg('Config').outboard_rewards?.[2] ?? MANY_SECONDS)
    this.updateImg('baoImg', `gui/explore/img/explore1#img_guajisy_${isFull || isMuch ? 2 : 1}`)
    if (isFull !== this.isFull) {
      this.isFull = isFull
      this.showFullBag(isFull)
    }
  }

  private showFullBag(isFull: boolean): void {
    // setShown hands back the node, or nothing if the page lacks it; then neither branch does
    // anything.
    const place = this.setShown('boxFull', isFull)
    if (isFull && place) {
      zq.display.addSkeleton(FULL_EFFECT, place, { isAutoPlay: true, loop: true })
    } else {
      // Hiding the node is not enough: the looping skeleton is disposed too, and showFullBag adds
      // a new one when the store is full again.
      place?.getComponent(SkeletonComponet)?.dispose()
    }
  }

  /** Shows the burning torch, or ashes. */
  private drawTorch(): void {
    const { torchID } = ExploreModel.ins
    // With torchID 0 there is no torch to picture, so the first torch's image is used, greyed by
    // the next call, and labTorch appears with it.
    this.updateImg('imgTorch', pictureOf(torchID || FIRST_TORCH))
    this.updateImg('imgTorch', { grey: torchID === 0 })
    this.setShown('labTorch', torchID === 0)
    this.updateTorchTime()
  }

  private updateTorchTime(): void {
    const left = ExploreModel.ins.getTorchLeftTime()
    // A lasting torch shows a fixed text instead of a time. For other torches the label is hidden
    // at 0 seconds, and while the fire is held back neither branch runs, so the last time stays on
    // view.
    if (ExploreModel.ins.isTorchLasting) {
      this.setShown('labTorchTime', true)
      this.updateLabel('labTorchTime', this.localized('explore.forever'))
    } else if (this.isTorchBurning) {
      this.setShown('labTorchTime', left > 0)
      this.updateLabel('labTorchTime', DateUtils.getFormatBySecond1(left))
    }
  }

  /** The torch's clock stops while its fire is held back, and is set forward by that time afterwards. */
  private onTorchFire(isBurning: boolean): void {
    const now = zq.timer.getServerTime()
    if (!isBurning) {
      this.torchStopped = now
    } else if (!this.isTorchBurning && this.torchStopped) {
      const seconds = now - this.torchStopped
      const key = ExploreVal.Keys.torch_start_time
      log.business.info(`火把暂停时长:${seconds}秒`)
      ExploreModel.ins.setData(key, (ExploreModel.ins.get(key) ?? 0) - seconds)
    }
    this.isTorchBurning = isBurning
  }

  // ---------------------------------------------------------------- covered by other pages

  private hold(): void {
    // After this, onResume no longer shows the battle, even if the page comes to the front; it
    // takes letGo to end that.
    this.doPause()
    this.isHeld = true
  }

  /** The battle is shown again only if no other page has opened meanwhile. */
  private letGo(): void {
    this.isHeld = false
    if (this.isInFront) {
      this.doResume()
    }
  }

  /** Only the display pauses: the idle battle goes on. */
  doPause(): void {
    this.cover(true)
  }

  doResume(): void {
    this.cover(false)
  }

  /**
   * The one place that switches the battle's display. The node, the shared pause flag, the event
   * and the tab effect layer have to change together, otherwise listeners or effects would
   * disagree with what is on screen.
   */
  private cover(isCovered: boolean): void {
    this.setShown('viewNode', !isCovered)
    models.CommonModel.guajiIsPause = isCovered
    zq.gms.dispatchEvent('ExploreCoverChange', { is_cover: isCovered })
    const effects = zq.layerMgr.getTabEffectLayer()
    if (effects) {
      effects.active = !isCovered
    }
  }

  override onPause(): void {
    this.doPause()
  }

  override onResume(): void {
    // A window's hold outlasts the page's return to the front. The title is still updated below,
    // because it belongs to the front page whether the battle is shown or not.
    if (!this.isHeld) {
      this.doResume()
    }
    this.dispatchEvent('ChangeTopTitile', this._uiid)
  }

  // ---------------------------------------------------------------- targets for flying items

  getBagWorldPos(): [Vec2, Node] | null {
    return placeOf(this.get('btnBag'))
  }

  /** Where the eggs are kept. */
  getCangkuWorldPos(): [Vec2, Node] | null {
    // Without the egg place's component, or when it gives no position, the items fly to the panel
    // itself; null remains only if the panel is missing too.
    return this.partAt<EggPlace>('hatchPanel', 'HatchPanel')?.getCangkuWorldPos() ?? placeOf(this.get('hatchPanel'))
  }

  private onPickUp(_: string, node: Node): void {
    // The event tells of any pick-up target, so other nodes are ignored. The bag grows to 1.2 and
    // returns to 1, 0.1 seconds each way, and isBouncing is cleared only at the end.
    if (node !== this.get('btnBag') || this.isBouncing) {
      return
    }
    this.isBouncing = true
    tween(node)
      .to(0.1, { scale: 1.2 }, { easing: 'quadOut' })
      .to(0.1, { scale: 1 }, { easing: 'quadOut' })
      .call(() => {
        this.isBouncing = false
      })
      .start()
  }
}

perClient(ExplorePage, 'ins')

/**
 * Passes a missing node on as null. It is declared below the class, which works because the
 * methods call it only after the module has loaded.
 */
const placeOf = (node: Node | null): [Vec2, Node] | null => node && [node.worldPosition, node]

register('ExplorePage', ExplorePage)
