/*
 * Answers questions about the player's boats from the key and value record of the event. The
 * values of a slot lie at a base key plus the slot number, and a slot of 0 stands for no boat. Two
 * maps, rebuilt after each full record, lead from a place to its slot and from a partner to his
 * place. Single changes go through setData, which also announces a lost boat or an active set.
 * Bait and partner bonuses are worked out on request from the tables, the record and the bag.
 */
import type { ModuleRecord } from '../../app/BaseModuleData'
import { GlobalVar } from '../../app/GlobalVar'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { CardVO } from '../../partners/CardVO'
import { FishingEvent } from './FishingEvent'
import { FishingVar, groundOf, SLOTS } from './FishingVar'
import { baitInUse, baitsOf, partnerLevels } from './rules'
import type { Yunying54Model } from './Yunying54Model'

const { Keys } = FishingVar
const DEFAULTS: ModuleRecord = {
  [Keys.Level]: 0,
  [Keys.Exp]: 0,
  [Keys.likeList]: '',
  [Keys.Scope]: 0,
  ...Object.fromEntries(
    SLOTS.flatMap((slot) =>
      [Keys.Ground, Keys.GroundPartner, Keys.GroundBait, Keys.GroundArea].map((base) => [base + slot, 0] as const),
    ),
  ),
}

/** Keeps the player's boats: their positions, partners and baits. */
export abstract class FishingBoats extends FishingEvent {
  /**
   * Filled only in setDatas. A call of setData alone changes the record but leaves both maps as
   * they were.
   */
  private readonly slotOfPlace = new Map<number, number>()
  private readonly placeOfPartner = new Map<number, number>()

  /** Hook: called when a set of the handbook has become active. */
  protected abstract announceSet(id: number): void

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(DEFAULTS, notify)
  }

  // ---------------------------------------------------------------- values

  /** A boat that the record leaves out is gone. */
  override setDatas(record: ModuleRecord, notify = true): void {
    // The values must be stored before the maps are rebuilt, since the loop below reads them back
    // with get.
    super.setDatas(record, notify, 1)
    this.slotOfPlace.clear()
    this.placeOfPartner.clear()
    for (const slot of SLOTS) {
      const [place, partner] = [this.get(Keys.Ground + slot) ?? 0, this.get(Keys.GroundPartner + slot) ?? 0]
      if (place > 0) {
        this.slotOfPlace.set(place, slot)
      }
      // A partner is entered only together with a place, so getIdByParnerCode gives 0 for a
      // partner who is free.
      if (place > 0 && partner > 0) {
        this.placeOfPartner.set(partner, place)
      }
    }
  }

  override setData(key: number, value: number | string, notify = true): void {
    // Equal values are skipped, so repeating a known value does not announce it a second time.
    if (this.get<number | string>(key) !== value) {
      super.setData(key, value, notify)
      // Values that arrive before the game is entered are stored without an announcement.
      if (GlobalVar.isEnterGame) {
        this.announce(key, value)
      }
    }
  }

  private announce(key: number, value: number | string): void {
    // The distance from the base key is the slot: GroundPartner + 2 turning 0 means that slot 2
    // lost its partner.
    if (key > Keys.GroundPartner && key <= Keys.Ground3Partner && value === 0) {
      this.announceLoss(key - Keys.GroundPartner)
    } else if (key > Keys.Tujian && Number(value) > 0) {
      this.announceSet(key - Keys.Tujian)
    }
  }

  private announceLoss(slot: number): void {
    // Searches the map backwards, from slot to place. It works because setData leaves the map
    // alone, so the place from the last full record is still there.
    const [place] = [...this.slotOfPlace].find(([, one]) => one === slot) ?? []
    if (place) {
      zq.gms.dispatchEvent('FishingGroundLose', place)
    }
  }

  get lv(): number {
    return this.get(Keys.Level) ?? 0
  }

  get exp(): number {
    return this.get(Keys.Exp) ?? 0
  }

  // ---------------------------------------------------------------- slots

  getPartnerById(place: number): number {
    // A place without a boat of the player leads to slot 0, and 0 is the result when nothing is
    // stored there.
    return this.get(Keys.GroundPartner + (this.slotOfPlace.get(place) ?? 0)) ?? 0
  }

  getIdByParnerCode(partner: number): number {
    return this.placeOfPartner.get(partner) ?? 0
  }

  /** Returns the slot whose boat lies on the ground. */
  getGroundIdx(ground: number): number {
    // The check of the place keeps empty slots out, whose place of 0 might otherwise be taken for
    // a ground. Gives 0 if no boat lies there, which placeIn in turn answers with 0.
    return SLOTS.find((slot) => groundOf(this.placeIn(slot)) === ground && this.placeIn(slot) > 0) ?? 0
  }

  getGroundId(ground: number): number {
    return this.placeIn(this.getGroundIdx(ground))
  }

  placeIn(slot: number): number {
    return slot > 0 ? (this.get(Keys.Ground + slot) ?? 0) : 0
  }

  /** Gives the partner in the boat; null if the player no longer has him. */
  partnerIn(slot: number): CardVO | null {
    const code = slot > 0 ? (this.get(Keys.GroundPartner + slot) ?? 0) : 0
    return this.placeIn(slot) > 0 && code > 0 ? models.CardModel.getCard(code) : null
  }

  get used(): number {
    // Counts boats by their place, whereas isEmpty asks for partners. A boat whose partner's card
    // is gone is still counted here.
    return SLOTS.filter((slot) => this.placeIn(slot) > 0).length
  }

  get hasPass(): boolean {
    const pass = models.YunModel.getModel(this.Config?.token_id ?? 0) as Yunying54Model | undefined
    return pass?.isOrderBuy ?? false
  }

  /** largest number of boats */
  get most(): number {
    return this.hasPass ? 3 : 2
  }

  get isEmpty(): boolean {
    return SLOTS.every((slot) => !this.partnerIn(slot))
  }

  /** A player without a boat chooses a ground first. */
  override get onHub(): (() => void) | null {
    return this.isEmpty ? () => this.reqGroundBaseInfo() : null
  }

  // ---------------------------------------------------------------- baits and levels

  get lureKeys(): readonly number[] {
    // The position in this list plus 1 is the bait number that the saved orders use.
    return this.baits.map(({ item }) => item)
  }

  get defaultBait(): number {
    // The first row of the bait table is the default bait; 0 if the table is empty.
    return this.baits[0]?.item ?? 0
  }

  getBaitAddLv(item: number): number {
    return this.baits.find((one) => one.item === item)?.lv ?? 0
  }

  getBaitAddExp(item: number): number {
    return this.baits.find((one) => one.item === item)?.exp ?? 0
  }

  getBaitsInfo(slot: number): number[] {
    return baitsOf(this.get(Keys.GroundBait + slot) ?? 0)
  }

  /**
   * Picks the bait by the saved order and the current bag. Both the lookup by place and the one by
   * slot end here, so they agree for the same boat.
   */
  private baitOf(slot: number): number {
    const count = (item: number) => models.BagModel.getItemCount(item)
    return baitInUse(this.baits, this.get(Keys.GroundBait + slot) ?? 0, count)?.item ?? 0
  }

  getUsingBaitByGId(place: number): number {
    return this.baitOf(this.slotOfPlace.get(place) ?? 0)
  }

  getDispatchAddlv({ cfg, star }: CardVO): number {
    // A card without a configuration counts as quality 0; its stars are passed on all the same.
    return partnerLevels(this.Config, cfg?.quality ?? 0, star)
  }

  getPartnerAddLvByIdx(slot: number): number {
    const partner = this.partnerIn(slot)
    return partner ? this.getDispatchAddlv(partner) : 0
  }

  getBaitAddLvByIdx(slot: number): number {
    return slot > 0 ? this.getBaitAddLv(this.baitOf(slot)) : 0
  }
}
