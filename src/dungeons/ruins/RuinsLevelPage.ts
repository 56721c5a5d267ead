/*
 * Shows the map of a layer with its lattices, bridges and door, and handles the taps on them.
 * `initView` prepares cells and door and then asks the server for data. The first answer hands the
 * drawing methods to `keepDrawn`; every answer scrolls to the player and may open a choice of
 * buffs. Other windows report back through events: a closed battle result allows the next choice,
 * a chosen buff flies to its button, and a closed gain window can start the final celebration.
 */
import { Ask, Tell } from '../../../proto'
import { Handler } from '../../app/Handler'
import { ShopEnum } from '../../app/items/ShopEnum'
import { FormConst } from '../../app/items/teams/FormConst'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { DateUtils } from '../../app/utils/DateUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { game, type Node, ScrollView, Sprite, tween } from '../../engine'
import { BaseWinComp, SkeletonComponet } from '../../ui'
import { layWay, newWay } from '../../ui/display/ways'
import { lookOf, visit } from './lattice'
import { footOf, placeOf, START, waysFrom } from './map'
import { RuinsBuffItem } from './RuinsBuffItem'
import { RuinsDoor } from './RuinsDoor'
import { RuinsEnum, RuinsKeys } from './RuinsEnum'
import { RuinsLevelItem } from './RuinsLevelItem'
import { RuinsModel } from './RuinsModel'
import type { BuffRow } from './tables'

const PASSED = 51000814
const SCROLL = 0.5
const FLIGHT = 0.5
const CARD = 0.9
/** from the foot of the page up to the player's lattice */
const BELOW = 190
const BRIDGE = 34
/** distance by which lattices float up and down; it is also the duration in seconds */
const SWING = 5

/** The map of a layer. */
export class RuinsLevelPage extends BaseWinComp {
  private readonly model = RuinsModel.ins
  private door!: RuinsDoor
  /** lattice -> its cell */
  private readonly items = new Map<number, RuinsLevelItem>()
  /**
   * Keeps the drawing methods from being handed over twice, and makes the first scroll a jump.
   */
  private isInited = false
  /**
   * The lattice from which bridges were last drawn. It starts at 0, which has no bridges, so there
   * is nothing to draw until the player stands on a lattice.
   */
  private bridgedFrom = 0
  /** the next message of the server opens a choice that is still due */
  private checkBuff = true

  override initEvents(): void {
    this.onProxyMsg(Tell.ruins, this.onData)
    this.onResActionSuc(Ask.reviveInRuins, this.tellRested)
    this.onResActionSuc(Ask.buyRuinsRevival, () => zq.module.toast(Tip.teamRecovered))
    this.onResActionSuc(Ask.goDeeper, () => this.get('scrollView', ScrollView)?.scrollToBottom())
    // The door forgot its look when it began to open, so after a failed claim this call draws it
    // afresh.
    this.onResActionFail(Ask.claimRuinsLayer, () => this.door.show())
    this.addEvent('PartnerFormationUpdate', (_, { formation_id, isNew }) => {
      if (formation_id === FormConst.Ruins && isNew) {
        zq.proxy.ruins.onReqData()
      }
    })
    // The map needs a team: a player who leaves the formation page without one leaves the map too.
    this.addEvent('ParternFormatPageClose', () => {
      if (!models.FormModel.getOneCopy(FormConst.Ruins)) {
        this.close()
      }
    })
    // Doesn't wait for another message: the data at hand is looked at once the result is closed,
    // so a choice that is due opens after the result window and not over it.
    this.addEvent('BattleResultWinClose', () => {
      this.checkBuff = true
      this.onData()
    })
    this.addEvent('CommonGainWinClose', this.celebrate)
    this.addEvent('RuinsBuffCollection', (_, taken) => this.takeCard(taken.collection, taken.position))
    this.listenToButtons()
  }

  private listenToButtons(): void {
    this.setOnClickButton('btnRevive', () => zq.module.open(UIID.RuinsReviveWin))
    this.setOnClickButton('btnPartners', () => zq.module.open(UIID.RuinsPartnersWin))
    this.setOnClickButton('btnBuffs', this.openBuffs)
    this.setOnClickButton('btnShop', () => zq.module.showShop(ShopEnum.ID.Ruins))
    this.setOnClickButton('btnDoor', () => this.door.knock())
    this.setOnClickButton('spinePass', this.endCelebration)
  }

  override initView(): void {
    // Must come before the request for data, since the answer draws the door.
    this.door = new RuinsDoor(this, this.get('btnDoor') as Node, this.get('nodeDoor') as Node)
    const rows = zq.cfg.get('AncientRuins').get('AncientRuinsRelation').values
    for (const [at, node] of (this.get('nodeItems')?.children ?? []).entries()) {
      // The nodes run against the order of the rows: node 0 gets the last row, node 1 the one
      // before it. A node without a row gets lattice 0.
      const lattice = rows.at(-1 - at)?.id ?? 0
      const item = node.getComponent(RuinsLevelItem)
      if (item) {
        this.items.set(lattice, item)
        // Hidden until `drawLattices` passes the cell its first look.
        item.node.active = false
        this.setOnClickButton(node, () => visit(lattice))
        // The inner node floats, while the cell itself keeps its place.
        swing(node.children[0])
      }
    }
    // Sizes have to be settled before the scroll view can find its lower end.
    game.layoutNow(this.node)
    this.get('scrollView', ScrollView)?.scrollToBottom()
    this.tellTimeLeft('labTime', () => this.model.getResetTime(), {
      words: 'ruins.reset2',
      spell: DateUtils.getFormatBySecond1,
    })
    zq.proxy.ruins.onReqData()
    this.model.setData(RuinsKeys.FunctionCheck, 1)
  }

  // ---------------------------------------------------------------- drawing

  private onData(): void {
    if (!this.isInited) {
      for (const draw of [this.drawDoor, this.drawLattices, this.drawTitle, this.drawRevivals]) {
        this.keepDrawn(draw)
      }
    }
    this.scrollToPlayer()
    if (this.checkBuff && this.model.getMeta('choose_skill_list').length > 0) {
      zq.module.open(UIID.RuinsBuffsWin)
    }
    // Cleared at each run, so later messages don't open the window again; the next closed battle
    // result sets it anew.
    this.checkBuff = false
    // Comes last, because both the block above and scrollToPlayer need the old value.
    this.isInited = true
  }

  private drawDoor(): void {
    this.door.show()
  }

  private drawTitle(): void {
    const { tier_title } = zq.cfg.get('AncientRuins').get('Config')
    this.updateLabel('labTitle', tier_title[this.model.getMeta('layer')] ?? '')
  }

  private drawRevivals(): void {
    const owned = models.BagModel.getItemCount(this.model.getRecoveryExp()[0]) || 0
    this.updateLabel('labRevive', this.localized('ruins.count', [MathUtls.toOneSimple(owned)]))
  }

  private drawLattices(): void {
    for (const [lattice, item] of this.items) {
      item.show(lookOf(lattice))
    }
    this.drawWays()
  }

  /** Bridges lead from the player's lattice to the next ones; all other ways are ropes in the mist. */
  private drawWays(): void {
    const here = this.model.getRelationId()
    const ways = this.get('nodeWays')
    // Data can also change while the player stays where he is; the bridges are kept then.
    if (!ways || here === this.bridgedFrom) {
      return
    }
    this.bridgedFrom = here
    ways.destroyAllChildren()
    // With 0 there is no lattice to start from: the old bridges are gone and no new ones are laid.
    for (const to of here > 0 ? waysFrom(here) : []) {
      const way = ways.addChild(newWay())
      layWay(way, footOf(here), footOf(to), BRIDGE)
      ;(way.getComponent(Sprite) as Sprite).mode = 'tiled'
      zq.display.updateSprite(way, 'ruins#img_bridge', false)?.heldBy(this)
    }
  }

  /** Scrolls so that the hero stands near the lower end, with the way ahead in view. */
  private scrollToPlayer(): void {
    const scroll = this.get('scrollView', ScrollView)
    // Without a current lattice the id is 0, and the view goes to START instead.
    const [, height] = placeOf(this.model.getRelationId() || START)
    // The first 190 need no scrolling: a height of 100 gives 0, and a height of 500 gives 310.
    const climbed = Math.max(0, height - BELOW)
    // The maximum offset is the lower end, so climbing is subtracted from it: 310 climbed of 800
    // gives 490. Near the top the result could fall below 0 and is held there.
    scroll?.scrollTo({ y: Math.max(0, scroll.maxOffset.y - climbed) }, this.isInited ? SCROLL : 0)
  }

  // ---------------------------------------------------------------- events

  private tellRested(): void {
    // One request serves both resting and reviving, so the event at the player's lattice decides
    // which message fits.
    const isRest = this.model.getEventType() === RuinsEnum.EventType.Recover
    zq.module.toast(isRest ? Tip.partnersRested : Tip.partnersRevived)
  }

  private celebrate(): void {
    // A gain window can close at other times too; this keeps the celebration for the end of the
    // whole dungeon.
    if (this.model.checkAllComplete()) {
      // The loop that follows the award animation. The page may have been closed in the meantime,
      // hence the check.
      const idle = () =>
        this.isValid &&
        zq.display.addSkeleton(PASSED, this.get('nodePass'), { actName: 'idle', isAutoPlay: true, loop: true })
      this.setShown('spinePass', true)
      zq.display.addSkeleton(PASSED, this.get('nodePass'), {
        actName: 'award',
        isAutoPlay: true,
        loop: false,
        tag: this._uiid,
        playCompeletCall: Handler.create(this, idle, null, true),
      })
    }
  }

  private endCelebration(): void {
    this.get('nodePass')?.getComponent(SkeletonComponet)?.dispose(true)
    this.setShown('spinePass', false)
  }

  // ---------------------------------------------------------------- buffs

  private openBuffs(): void {
    if (this.model.getMeta('skill_id').length > 0) {
      zq.module.open(UIID.RuinsBuffsBagWin)
    } else {
      zq.module.toast(Tip.noRuinsBuffs)
    }
  }

  /** Lets the chosen card fly to the player's other buffs. */
  private takeCard(buff: BuffRow, from: { readonly x: number; readonly y: number }): void {
    const card = this.get('compBuff', RuinsBuffItem)
    const parent = card?.node.parent
    const target = this.get('btnBuffs')?.worldPosition
    // The flight is mere decoration, as the server has already accepted the buff, so it is left
    // out if a node is missing.
    if (!card || !parent || !target) {
      return
    }
    const { node } = card
    card.data = buff
    node.active = true
    node.setScale(CARD)
    // Both places are in world coordinates, but the tween moves the card within its parent, so
    // they are converted first.
    const [start, end] = [parent.toLocal(from.x, from.y), parent.toLocal(target.x, target.y)]
    node.setPosition(start.x, start.y)
    tween(node)
      .to(FLIGHT, { x: end.x, y: end.y, scale: 0 })
      .call(() => {
        // Makes the card ready for the next flight: hidden, back from scale 0, and empty.
        node.active = false
        node.setScale(CARD)
        card.data = null
      })
      .start()
  }

  override onDispose(): void {
    // The door is made in `initView`, so a page that is disposed earlier has none.
    this.door?.dispose()
  }
}

/** Lets the node float up and down, with another distance each time. */
function swing(node: Node | undefined): void {
  // Each round of floating starts the next one; a node that is no longer valid ends the chain
  // here.
  if (!node?.isValid) {
    return
  }
  const height = MathUtls.random(0, SWING)
  const { y } = node
  // Larger distances take longer, so the speed stays at one unit a second or less: a distance of 4
  // takes 4 seconds, and one of 0.5 takes 1 second.
  const seconds = Math.max(1, height)
  tween(node)
    .to(seconds, { y: y + height })
    .to(seconds, { y })
    .call(() => swing(node))
    .start()
}
