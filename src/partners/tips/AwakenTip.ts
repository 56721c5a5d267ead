/*
 * Shows a small tip when the bag has chips enough to make a new partner or to raise the star of an
 * owned one. Offers arrive by event or through setData and wait in early until the panel is
 * loaded; initShow then replays them. New partners line up in queue, while a single star offer is
 * kept in awaken and has its turn when the queue is empty. The method refresh compares the present
 * offer with CardModel and moves on to the next or closes the tip.
 */
import { GameEvent, models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register, tween } from '../../engine'
import { BasePanelComp } from '../../ui'
import { CardModel } from '../CardModel'
import { CardVO } from '../CardVO'
import type { ChipProgress } from '../store/ChipWatch'

export const Offer = { Compose: 1, Awaken: 2, Refresh: 3 } as const
export type Offer = (typeof Offer)[keyof typeof Offer]

const EFFECTS = [
  ['nodeEffect', 51001043],
  ['nodeTurn', 51001042],
] as const
const EFFECT_X = -75
const OPAQUE = 255
const [SMALL, FULL] = [0.97, 1]
/** seconds for which the whole offer lies over the battle */
const READING = 8

/**
 * The image field of a chip's row is used as the code of its partner; an unknown chip gives 0.
 */
const partnerOf = (chip: number): number => zq.cfg.get('Prop').get('Prop').get(chip)?.image ?? 0

/** A star may have been taken meanwhile, and the next one costs more. */
function asItIsNow({ code, max }: ChipProgress): ChipProgress {
  const card = CardModel.ins.getCard(partnerOf(code))
  const cur = models.BagModel.getItemCount(code)
  // For an owned partner the price of the next star replaces the old max. A star without a price
  // gives infinity, so no count is ever enough. If 20/20 was offered, the star was taken and the
  // next costs 40, this returns 0/40.
  return { code, cur, max: card ? (card.getStarCfg(1)?.fragment_cost ?? Number.POSITIVE_INFINITY) : max }
}

/** On the idle screen: chips are enough for a new partner, or for a further star. */
export class AwakenTip extends BasePanelComp {
  /** new partners that could be made, in the order in which their chips came */
  private readonly queue: ChipProgress[] = []
  private awaken: ChipProgress | null = null
  /** the player doesn't want to hear of them again */
  private readonly dismissed = new Set<number>()
  private current: ChipProgress | null = null
  private kind: Offer = Offer.Compose
  /** came before the panel was there */
  private readonly early: (readonly [entry: ChipProgress | null, kind: Offer])[] = []

  override start(): void {
    super.start()
    this.addEvent(GameEvent.PartnerChipOffer, (_, { entry, kind }) => this.offer(entry, kind))
  }

  /** As `setData` of other panels, with the kind of the offer. */
  override setData(entry: ChipProgress | null, kind: Offer = Offer.Refresh): this {
    this.offer(entry, kind)
    return this
  }

  private offer(entry: ChipProgress | null, kind: Offer): void {
    if (!this.isPanelInited) {
      // Only the first early offer starts loading; later ones just join the list.
      const isFirst = this.early.length === 0
      this.early.push([entry, kind])
      if (isFirst) {
        this.loadPanel()
      }
    } else if (kind === Offer.Compose && entry) {
      this.offerCompose(entry)
    } else if (kind === Offer.Awaken && entry) {
      this.offerAwaken(entry)
    } else {
      // Also reached by a Compose or Awaken offer without an entry.
      this.keepDrawn(this.refresh)
    }
  }

  override initEvents(): void {
    this.makeButton('img_tishidi', this.onCompose)
    this.setOnClickButton('btnAwaken', this.onAwaken)
    this.setOnClickButton('btnClose', this.dismiss)
    this.setOnClickButton('btnHead', this.unfold)
    this.registerGuide('AwakenTip.btnCompose', 'img_tishidi')
  }

  override initShow(): void {
    // Hidden before the early offers are replayed below, since those make the node visible again
    // through appear.
    this.node.active = false
    for (const [place, effect] of EFFECTS) {
      zq.display.addSkeleton(effect, this.get(place), { x: EFFECT_X, isAutoPlay: true, loop: true })
    }
    const bar = this.get('img_tishidi')
    if (bar) {
      bar.setScale(SMALL)
      // One round takes a second and ends at the size at which it began, so the repetition has no
      // jump.
      tween(bar)
        .to(0.2, { scale: FULL })
        .to(0.27, { scale: SMALL })
        .to(0.26, { scale: FULL })
        .to(0.27, { scale: SMALL })
        .repeatForever()
        .start()
    }
    // The panel must count as inited by now, otherwise offer would put the entries back into
    // early.
    for (const [entry, kind] of this.early.splice(0)) {
      this.offer(entry, kind)
    }
  }

  // ---------------------------------------------------------------- offers

  private offerCompose(entry: ChipProgress): void {
    // A chip already waiting or dismissed is ignored, so repeated events neither double it nor
    // unfold the tip again.
    if (this.dismissed.has(entry.code) || this.queue.some(({ code }) => code === entry.code)) {
      return
    }
    this.queue.push(entry)
    // The newest offer is shown at once although it stands last. With A waiting and B arriving, B
    // is shown; when B has joined, refresh goes back to A.
    this.turnTo(entry, Offer.Compose)
  }

  private offerAwaken(entry: ChipProgress): void {
    // A newer star offer replaces the older one. The dismissed set isn't asked here, so star
    // offers come through even after a dismissal.
    this.awaken = entry
    if (this.queue.length === 0) {
      this.turnTo(entry, Offer.Awaken)
    } else {
      this.appear()
    }
  }

  private turnTo(entry: ChipProgress, kind: Offer): void {
    this.appear()
    this.unfold()
    // Must be set before refresh, which does nothing without a current offer.
    this.current = entry
    this.kind = kind
    this.keepDrawn(this.refresh)
  }

  /** All of it for a while, then only the face. */
  private unfold(): void {
    this.setFolded(false)
    // Removes the pending timer, so the 8 seconds count anew from the latest unfolding.
    this.unschedule(this.fold)
    this.scheduleOnce(this.fold, READING)
  }

  /**
   * An arrow field keeps this bound and is the same function each time, which unschedule needs to
   * find it.
   */
  private readonly fold = (): void => this.setFolded(true)

  private setFolded(isFolded: boolean): void {
    this.setShown('boxOffer', !isFolded)
    this.setShown('btnHead', isFolded)
  }

  /** Shows the next tip when the partner of the present one has joined, or has got his star. */
  private refresh(): void {
    const { current, queue, kind } = this
    if (!current) {
      return
    }
    // The partner hasn't joined yet, so the offer stays and its numbers are drawn again.
    if (!CardModel.ins.getCard(partnerOf(current.code))) {
      this.show(current, kind)
      return
    }
    const at = queue.findIndex(({ code }) => code === current.code)
    if (at >= 0) {
      queue.splice(at, 1)
    }
    const [next] = queue
    this.awaken &&= asItIsNow(this.awaken)
    const { awaken } = this
    if (next) {
      // The kind is still Compose here: star offers are shown only while the queue is empty, and a
      // new partner's offer sets it back.
      this.show(next, kind)
    } else if (awaken && awaken.cur >= awaken.max) {
      this.show(awaken, Offer.Awaken)
    } else {
      this.dismiss()
    }
  }

  private appear(): void {
    this.node.active = true
    this.node.opacity = OPAQUE
  }

  private show(entry: ChipProgress, kind: Offer): void {
    // Redrawing the same chip leaves the timer alone; a different one is unfolded for its full
    // time.
    if (entry.code !== this.current?.code) {
      this.unfold()
    }
    this.current = entry
    this.kind = kind
    const { cur, max } = asItIsNow(entry)
    const code = partnerOf(entry.code)
    // For a partner not owned yet, a temporary object supplies name and portrait; it isn't entered
    // in CardModel.
    const card = CardModel.ins.getCard(code) ?? new CardVO({ code, count: 1 })
    this.updateLabel('labName', card.name)
    for (const head of ['imgHead', 'imgFace']) {
      this.updateImg(head, `picture@head/${card.cfg?.head_id}`, false)
    }
    this.updateLabel('labCount', `(${cur}/${max})`)
    this.updateLabel('labOffer', this.localized(kind === Offer.Compose ? 'cards.khc' : 'cards.ksx'))
    this.setShown('lbGoCompose', kind === Offer.Compose)
    this.setShown('btnAwaken', kind === Offer.Awaken)
  }

  // ---------------------------------------------------------------- taps

  private onCompose(): void {
    const { current } = this
    if (!current) {
      return
    }
    if (CardModel.ins.getCard(partnerOf(current.code))) {
      zq.module.toast(Tip.partnerOwned)
      this.dismiss()
    } else {
      // The tip stays open after the request; refresh moves on once the partner is in CardModel.
      zq.proxy.bag.Res_Debris_Synthesis(current.code)
    }
  }

  private onAwaken(): void {
    const vo = this.current && CardModel.ins.getCard(partnerOf(this.current.code))
    if (vo) {
      zq.module.open(UIID.PartnerInfoPage, { vo })
    }
    // Cleared first, so that dismiss doesn't add this chip to the dismissed ones. Chips still in
    // the queue are added.
    this.awaken = null
    this.dismiss()
  }

  private dismiss(): void {
    // The codes are collected before the lists are emptied. Closing the tip thus silences every
    // waiting new partner, not just the one shown, for as long as this panel object lives.
    for (const { code } of [...this.queue, ...(this.awaken ? [this.awaken] : [])]) {
      this.dismissed.add(code)
    }
    this.queue.length = 0
    this.awaken = null
    this.current = null
    this.node.active = false
  }
}

register('AwakenTip', AwakenTip)
