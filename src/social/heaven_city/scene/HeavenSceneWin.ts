/*
 * Runs the city window: it enters the city on the server, builds the scene and keeps it up to date
 * until the player leaves. Server messages add and remove visitors through Crowd, which also holds
 * the own figure. Joystick reports move that figure against the walls, and each late update sorts
 * the crowd and scrolls the map after it. A tick every second drives the bonfire's display and
 * starts the chain of award requests. Entering and leaving belong together: a reconnection enters
 * again, and closing or disposing leaves once.
 */
import { Tell } from '../../../../proto'
import { SystemType } from '../../../app/items/GameEnum'
import { GameEvent, type MessageBody, models, UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { type Node, ScrollView, type Vec2 } from '../../../engine'
import { ResAwardType } from '../../../items/gain/award'
import { WHOLE } from '../../../role/rules'
import { RoleIcon } from '../../../role/widgets/RoleIcon'
import { BaseWinComp, openView } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import { ChatEnterPanel } from '../../chat/ChatEnterPanel'
import { HeavenCityModel } from '../HeavenCityModel'
import type { CityFigureRow } from '../tables'
import { Crowd } from './Crowd'
import { HeavenModelItem } from './HeavenModelItem'
import { HeavenNpcItem } from './HeavenNpcItem'
import type { HeavenSceneItem } from './HeavenSceneItem'
import { MAP } from './map'
import { slide, type Wall } from './walls'

const FIGURE = 'gui/heavenscene/HeavenNpcItem'
const GROUNDS = ['bg', 'bg2', 'bg3', 'bg4'] as const
const STATUES = [1, 2, 3, 4, 5, 6] as const
const FLAMES = 51050301
/**
 * Other visitors plan their ways around the fire's wall in map.ts, whose middle is (0, -126), so
 * the two places have to be moved together.
 */
const FIRE_PLACE = [0, -130] as const
/** units a report of the joystick */
const STEP = 2
/** ids from here on belong to events */
const FIRST_EVENT = 100_000
/** height of the player's head above a figure with the plainest title, and above any other title */
const [HEAD_HEIGHT, ABOVE_TITLE] = [150, 60]
const GAIN_TIP = { type: 2, path: 'gui/common/CostRollTip', pos: { x: -30, y: 0 } } as const

/** The heaven city: the player walks among other visitors, worships leaders and gets awards at the fire. */
export class HeavenSceneWin extends BaseWinComp<undefined> {
  private crowd: Crowd | null = null
  private airWallList: readonly Wall[] = []
  /** the fire burns, and the client has not requested an award yet */
  private worshipFirst = true
  /**
   * Closing and disposal can both reach leave; this flag lets the request go out once.
   */
  private hasLeft = false

  override initEvents(): void {
    this.addEvent('RockerMove', (_, way) => this.walk(way))
    this.addEvent('GlobalPerSecond', this.onSecond)
    this.addEvent('XuezhaoAward', (_, award) => award.type === ResAwardType.HeavenFire && this.showGain(award))
    this.addEvent('GameReconnectSuc', this.comeBack)
    this.onProxyMsg(Tell.cityVisitor, (_, player) => this.crowd?.add(player))
    this.onProxyMsg(Tell.cityVisitorGone, (_, { role_id }) => this.crowd?.remove(role_id))
    this.setOnClickButton('btnHelp2', this.explainFire)
    this.setOnClickButton('btnReward', () => zq.module.open(UIID.HeavenRewardWin))
    // The handlers above are registered first, so that visitors announced in answer to this
    // request are heard.
    zq.proxy.heaven.reqTiandiEnter()
  }

  override initView(): void {
    // The order of the names must match the order of the variables, since the cast hides a mix-up
    // or a missing node from the type check.
    const [fire, ground, waypoints, walls] = (['fire', 'groud', 'waypoints', 'airWall'] as const).map((name) =>
      this.get(name),
    ) as [Node, Node, Node, Node]
    const crowd = new Crowd(this, ground, waypoints.children, (role) => this.onOwnFigure(role))
    this.crowd = crowd
    shine(fire, FLAMES)
    fire.setPosition(...FIRE_PLACE)
    crowd.place('fire', fire)
    for (const name of GROUNDS) {
      this.updateImg(name, `picture@heaven/${name}`, false)
    }
    // Only the numbers are copied, so moving a wall node later doesn't change where the player can
    // walk.
    this.airWallList = walls.children.map(({ x, y, width, height }) => ({ x, y, width, height }))
    // Visitor messages that came before the crowd existed were skipped by the handler; those the
    // model knows are added here.
    HeavenCityModel.ins.getPlayers().forEach((player) => void crowd.add(player))
    this.keepDrawn(this.drawStatues)
    this.placeFigures(crowd)
    // Draws the bonfire's state at once instead of waiting for the next tick.
    this.onSecond()
    this.get('ChatEnterPanel', ChatEnterPanel)?.loadPanel()
  }

  /** After a reconnection the server no longer counts the player as a visitor: the client enters again. */
  private comeBack(): void {
    // The others go first, so that figures of visitors who left during the break don't linger.
    this.crowd?.removeOthers()
    zq.proxy.heaven.reqTiandiEnter()
  }

  override lateUpdate(): void {
    this.crowd?.sort()
    this.follow()
  }

  // ---------------------------------------------------------------- walking

  private walk({ x, y }: Vec2): void {
    const role = this.crowd?.role
    if (role?.node.activeInHierarchy) {
      const { node } = role
      role.updateDir(x > 0)
      // A report of (0.5, -1) asks for a step of 1 unit right and 2 down; slide then shortens or
      // bends it at a wall.
      const to = slide(this.airWallList, node, { x: node.x + STEP * x, y: node.y + STEP * y })
      node.setPosition(to.x, to.y)
    }
  }

  /** Moves the map so that the player's figure stays in view. */
  private follow(): void {
    // Positions count from the middle of the map: x = 163, y = 195 gives 163 / 815 + 0.5 = 0.7 and
    // 0.5 - 195 / 780 = 0.25. Without an own figure the map is centred.
    const { width, height } = MAP
    const { x = 0, y = 0 } = this.crowd?.role?.node ?? {}
    // percentages of the scroll view count from the top
    this.get('map', ScrollView)?.scrollToPercent({ x: x / width + 0.5, y: 0.5 - y / height })
  }

  /** Shows the player's head above the own figure, so that the player can find it. */
  private onOwnFigure({ node }: HeavenSceneItem): void {
    const { head, head_frame } = models.RoleModel
    const marker = this.setShown('curPos', true)
    this.get('RoleIcon', RoleIcon)?.setHead({ head, head_frame })
    if (marker) {
      // As a child of the figure the marker moves along without further updates.
      node.addChild(marker)
      marker.setPosition(0, this.headHeight)
    }
  }

  private get headHeight(): number {
    const rows = zq.cfg.get('Resources').get('ResourcesAction2').get(UIID.HeavenFigure)
    // The second number of the title's offset is its height. With an offset of 100 and a scale of
    // 80 the head stands at 100 * 80 / 100 + 60 = 140; a missing scale counts as 100.
    const [, title] = rows?.get(SystemType.Title)?.offset ?? []
    const isPlain = models.RoleModel.title === zq.cfg.get('Image').get('Title').getFirst()?.id
    return isPlain || title === undefined ? HEAD_HEIGHT : (title * (rows?.get(WHOLE)?.scale ?? 100)) / 100 + ABOVE_TITLE
  }

  // ---------------------------------------------------------------- visitors and statues

  private drawStatues(): void {
    const rows = zq.cfg.get('City').get('ShowModle')
    for (const order of STATUES) {
      const row = rows.get(order)
      this.setShown(`item${order}`, !!row)
      if (row) {
        const statue = this.get(`item${order}`, HeavenModelItem)
        // The direction comes before the data, because setViewData may draw the figure at once.
        // Even orders stand on the left side of the plan and so face right.
        statue?.updateDir(order % 2 === 0)
        statue?.setViewData(HeavenCityModel.ins.getRankDataByType(row.rank_type))
      }
    }
  }

  private placeFigures(crowd: Crowd): void {
    for (const row of zq.cfg.get('City').get('Module').values.filter(isThere)) {
      this.loadPrefabNode(FIGURE, HeavenNpcItem, (node, figure) => {
        figure.initCfg(row)
        // initCfg moves the node only if the figure is already shown, so the place is set here as
        // well before the crowd takes the node.
        node.setPosition(...row.pos)
        crowd.place(String(row.id), node)
        crowd.makeTappable(String(row.id), node.find('npcBtn'))
      })
    }
  }

  // ---------------------------------------------------------------- the bonfire

  private onSecond(): void {
    const model = HeavenCityModel.ins
    const left = model.getActLeftTime()
    this.setShown('boxTime', left > 0)
    this.setShown('fire', left > 0)
    // This compares with the start of the fire only, so the button stays after the fire has gone
    // out.
    this.setShown('btnReward', zq.timer.getServerTime() >= model.fireTimes[0])
    if (left > 0) {
      // Ticks start the chain of requests just once; after that askForAward schedules itself.
      if (this.worshipFirst) {
        this.askForAward()
      }
      this.updateRichText('labTime', `${this.localized('copy.daojishi')}${DateUtils.getFormatBySecond3_2(left)}`)
    }
  }

  /** Again and again until the fire is out, or the day's awards are taken. */
  private readonly askForAward = (): void => {
    const model = HeavenCityModel.ins
    // Returning before the flag is cleared lets the next tick try again while the fire isn't open
    // yet.
    if (!model.checkFireOpen()) {
      return
    }
    this.worshipFirst = false
    const { bonfire_award_num, bonfire_award } = zq.cfg.get('City').get('Config')
    // At the day's limit nothing more is scheduled, and the cleared flag keeps the ticks from
    // starting anew.
    if (model.fireCnt < bonfire_award_num) {
      zq.proxy.heaven.reqTiandiAward()
      // The first entry is the delay in seconds, the rest are awards: with 30 in front, the next
      // request follows half a minute later.
      this.scheduleOnce(this.askForAward, bonfire_award[0])
    }
  }

  private showGain({ data: [gained] }: MessageBody<typeof Tell.award>): void {
    const parent = this.get('btnReward')
    // Just the first gained item is shown, and an empty award shows no tip.
    if (gained && parent) {
      const tip = { ...GAIN_TIP, parent, costId: gained.key, content: MathUtls.toOneSimple(gained.value) }
      this.dispatchEvent(GameEvent.GlobalShowCostChange, tip)
    }
  }

  private explainFire(): void {
    const dec = zq.cfg.get('City').get('Config').bonfire_explain
    openView('HelpWin', { dec, name: this.localized('heaven.bonfire') })
  }

  // ---------------------------------------------------------------- leaving the city

  override close(): void {
    this.leave()
    super.close()
  }

  override onDispose(): void {
    this.leave()
  }

  private leave(): void {
    // Also clears the model's visitors, so the next visit doesn't begin with the figures of this
    // one.
    if (!this.hasLeft) {
      this.hasLeft = true
      zq.proxy.heaven.reqTiandiLeave()
      HeavenCityModel.ins.clearPlayers()
    }
  }
}

/** Figures of events need a running event, other figures a number of merged servers. */
function isThere({ module, show = 0 }: CityFigureRow): boolean {
  // '100200#2' gives 100200, which needs open event data, while '12#3' gives 12 and depends on the
  // merged servers alone. A module that isn't a number gives NaN, which fails the comparison and
  // is treated like an ordinary figure.
  const id = Number(module.split('#')[0])
  const isMissing = id > FIRST_EVENT && !models.YunModel.getActOpenData(id)
  return !isMissing && models.ServerModel.flyCnt >= show
}
