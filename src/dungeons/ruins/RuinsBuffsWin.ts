/*
 * Shows the offered buffs as cards in a row and sends the index of the chosen one. A touch selects
 * a card, which brings up the confirm button and plays a light on the card. When the request has
 * succeeded, the buff and its place on the screen go out in an event, with which the map page lets
 * a card fly to the player's buffs.
 */
import { Ask } from '../../../proto'
import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import { type Node, type TouchEvent, TouchEventName } from '../../engine'
import { BaseWinComp } from '../../ui'
import { RuinsBuffTabItem } from './RuinsBuffItem'
import { RuinsModel } from './RuinsModel'
import { showFitting } from './roster'

const LIGHT = 51000813
const CHOSEN = Ask.chooseRuinsBuff

/** Lets the player choose one of the offered buffs. */
export class RuinsBuffsWin extends BaseWinComp<undefined> {
  /**
   * Stays -1 until a card is touched; btnConfirm is hidden until then.
   */
  private selectedIndex = -1
  private cards: readonly RuinsBuffTabItem[] = []

  override initEvents(): void {
    this.setOnClickButton('btnConfirm', () => zq.proxy.ruins.onReqChoose(this.selectedIndex))
    this.onResActionSuc(CHOSEN, this.handOver)
    // One listener on the row serves all cards, and onTouch finds the card from the position.
    this.get('listBuffs')?.on(TouchEventName.End, (event: TouchEvent) => this.onTouch(event), this)
  }

  override initView(): void {
    const offered = zq.cfg
      .get('AncientRuins')
      .get('AncientRuinsSkill')
      .getSome(RuinsModel.ins.getMeta('choose_skill_list'))
    const row = this.get('listBuffs')
    const [first] = row?.children ?? []
    // The layout brings the first card and the others are clones of it: three offers need two
    // clones.
    const nodes = offered.map((_, at) => (at === 0 ? first : row?.addChild((first as Node).clone())))
    // The cards must keep the order of the offers, because the index in this array is what the
    // server gets.
    this.cards = nodes.flatMap((node) => node?.getComponent(RuinsBuffTabItem) ?? [])
    for (const [at, card] of this.cards.entries()) {
      card.data = offered[at]
      card.selected = false
    }
    this.setShown('btnConfirm', false)
    this.setShown('nodeCards', false)
  }

  private onTouch({ x, y }: TouchEvent): void {
    const index = this.cards.findIndex(({ node }) => node.hit(x, y))
    // A touch beside the cards leaves the earlier choice as it is.
    if (index >= 0) {
      this.choose(index)
    }
  }

  private choose(index: number): void {
    this.selectedIndex = index
    for (const [at, one] of this.cards.entries()) {
      one.selected = at === index
    }
    const card = this.cards[index] as RuinsBuffTabItem
    this.setShown('btnConfirm', true)
    this.setShown('nodeCards', true)
    showFitting(this, card.data as NonNullable<typeof card.data>)
    this.shineOn(card)
  }

  private shineOn({ node, data }: RuinsBuffTabItem): void {
    const light = this.get('nodeLight')
    const rare = data?.rare ?? 0
    const { x, y } = node.worldPosition
    // The light has another parent than the card, so the position goes through world coordinates.
    const place = light?.parent?.toLocal(x, y)
    if (light && place) {
      light.setPosition(place.x, place.y)
      // Runs when the award animation has ended; the window may be closed by then, hence the
      // check.
      const idle = () =>
        this.isValid && zq.display.addSkeleton(LIGHT, light, { actName: `idle_${rare}`, isAutoPlay: true, loop: true })
      zq.display.addSkeleton(LIGHT, light, {
        actName: `award_${rare}`,
        isAutoPlay: true,
        loop: false,
        playCompeletCall: Handler.create(this, idle, null, true),
      })
    }
  }

  private handOver(): void {
    const card = this.cards[this.selectedIndex]
    // The event goes out before the window closes, while the card still has its position.
    if (card?.data) {
      this.dispatchEvent('RuinsBuffCollection', { collection: card.data, position: card.node.worldPosition })
    }
    this.close()
  }
}
