/*
 * Keeps the auction's listings by id and answers what the lists and tabs should show. `setList`
 * takes in one listing at a time, and the getters filter again by the server's clock, since a
 * stored listing can run out without a message. Order, kind and item of the goods come from the
 * Commodity table. Two badges are fed from here: one for the daily sale, governed by opening hours
 * and a stored day, and one whose count is handed in.
 */
import type { Message } from '../../../proto'
import { Answers } from '../../app/Answers'
import { BaseModel } from '../../app/BaseModel'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { localized } from '../../app/items/texts'
import { KnownMap } from '../../app/reads'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import type { CommodityRow } from './feature'

export const AuctionVal = { Keys: {}, _default: {}, Red: { start: 70300201, fail: 70300202 } } as const
const { Red } = AuctionVal

export type Listing = Message<'Res_Auction_Data'>
export type AuctionLog = Message<'Res_Auction_Log'>

/**
 * A listing that arrives with this status is removed instead of stored.
 */
const GONE = 10
/** longer codes belong to custom beast souls: four of their digits tell how the soul was made */
const [CUSTOM, MAKE] = [100_000_000, 10_000]
/**
 * Its id 0 is the value that `getListById` takes as "every kind".
 */
const ALL = { id: 0, icon: '', color: '#55320d', quality: 99, sort: 0 } as const

export interface AuctionTab {
  readonly id: number
  readonly icon: string
  readonly text: string
  readonly color: string
  readonly quality: number
  readonly sort: number
}

/**
 * Server time in seconds; formatting needs it times 1000.
 */
const now = (): number => zq.timer.getServerTime()

/** Holds the goods that are for sale today, with their bids. */
export class AuctionModel extends BaseModel {
  declare static readonly ins: AuctionModel
  /**
   * Keyed by `uniq_id`, so a newer message about a listing replaces the older one.
   */
  private readonly _auctionList = new KnownMap<number, Listing>()
  readonly log = new Answers<AuctionLog>()

  // ---------------------------------------------------------------- listings

  setList(listing: Listing): void {
    // A listing that has already ended is ignored. If an earlier state of it is stored, that stays
    // until `clearList` or a removal, and the getters skip it by its own end time.
    if (listing.status === GONE) {
      this._auctionList.delete(listing.uniq_id)
    } else if (now() < Number(listing.end_time)) {
      this._auctionList.set(listing.uniq_id, listing)
    }
  }

  clearList(): void {
    this._auctionList.clear()
  }

  /**
   * Null if the table lacks the goods; callers then fall back to defaults or skip the listing.
   */
  goodsOf({ id }: { readonly id: number }): CommodityRow | null {
    return zq.cfg.get('Auction').get('Commodity').get(id)
  }

  private listWhere(isWanted: (listing: Listing) => boolean): Listing[] {
    // Sorting works on a copy, so the map keeps its order. Listings without goods count as 0 in
    // the sort.
    return [...this._auctionList.values()]
      .filter((listing) => Number(listing.end_time) > now() && isWanted(listing))
      .sort((a, b) => (this.goodsOf(a)?.sort ?? 0) - (this.goodsOf(b)?.sort ?? 0))
  }

  getListById(classify: number): Listing[] {
    return this.listWhere((listing) => classify === 0 || this.goodsOf(listing)?.classify === classify)
  }

  getListByMy(): Listing[] {
    // Takes what the player liked as well as listings that carry the player's role id. The id is
    // turned into a string because `===` doesn't convert.
    return this.listWhere(({ like, role_id }) => like === 1 || role_id === String(models.RoleModel.role_id))
  }

  /** Gives the tab "all", and a tab for each kind of goods that is for sale. */
  getIdTabList(): AuctionTab[] {
    const tabs = new Map<number, AuctionTab>()
    // Going by ascending id makes the tab's icon, name and colour come from the oldest id still
    // for sale, whatever order the messages came in.
    for (const [, listing] of [...this._auctionList].sort(([a], [b]) => a - b)) {
      const goods = this.goodsOf(listing)
      // The first listing of a kind makes the tab; the others of that kind are skipped.
      if (!goods || tabs.has(goods.classify) || Number(listing.end_time) <= now()) {
        continue
      }
      const code = this.getItemId(goods.item[0])
      const item = GameUtils.createOneProp([code, 1])
      tabs.set(goods.classify, {
        id: goods.classify,
        icon: CfgUtils.getIconByCode(code),
        text: item?.name ?? '',
        color: CfgUtils.getQualityColorByCode(code),
        quality: item?.cfg?.quality ?? 0,
        sort: goods.sort,
      })
    }
    // The sort is stable, so "all" stays ahead of a tab with the same `sort`.
    return [{ ...ALL, text: localized('auction.quanbu') }, ...tabs.values()].sort((a, b) => a.sort - b.sort)
  }

  getItemId(code: number): number {
    // Cuts the last four digits off long codes: 1234567890 gives 123456, while 99999999 stays as
    // it is.
    return code < CUSTOM ? code : Math.floor(code / MAKE)
  }

  // ---------------------------------------------------------------- badges

  /** The badge lights up once a day, while goods are up for sale. */
  protected override checkRed(): void {
    const wasSeen = storage.get(StorageKey.AuctionStartRed) === today()
    zq.rd.setRdTimes(Red.start, isOpen() && !wasSeen ? 1 : 0)
  }

  setStartRed(): void {
    // The day is noted only while the badge is lit, so a visit before opening doesn't use it up.
    // The badge itself goes out at the next `checkRed`.
    if (zq.rd.checkRedTimes(Red.start) > 0) {
      storage.set(StorageKey.AuctionStartRed, today())
    }
  }

  setFailRed(count = 0): void {
    // Called without a count, this clears the badge.
    zq.rd.setRdTimes(Red.fail, count)
  }
}

/**
 * These helpers are constants below the class, so they can be used only after the module has
 * loaded; the methods meet that as long as nothing calls them during loading.
 */
const hours = () => zq.cfg.get('Auction').get('Config')
/**
 * The time as one number: 09:30:00 becomes 93000. The configured hours are compared with it and
 * need the same form.
 */
const timeOfDay = (): number => Number(DateUtils.formatTime(now() * 1000, 'hhmmss'))
/**
 * The start must be the smaller number, so a sale can't run past midnight.
 */
const isOpen = (): boolean => timeOfDay() >= hours().start_time && timeOfDay() < hours().end_time
const today = (): string => DateUtils.formatTime(now() * 1000, 'DD')
