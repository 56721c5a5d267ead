/*
 * Serves the draws of the treasure page, whose pools change with seasons of 28 days. A request
 * picks one of two draw functions by type; that function pays, draws with a counter for guaranteed
 * prizes, stores the counter and returns the number of draws, which the request adds to the
 * player's points. The second type also needs a wish after enough draws. The daily step renews the
 * free draw and, in a new season, drops the wish.
 */
import { Ask, Tell } from '../../../proto'
import { TreasureVal } from '../../../src/events/hunt/TreasureModel'
import type { SeasonPrize } from '../../../src/events/hunt/tables'
import { ResAwardType } from '../../../src/items/gain/award'
import { ModuleId } from '../../modules'
import { isOpen } from '../../openings'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import { SEASON_COUNT } from '../../tables/hunt/pools'
import type { World } from '../../World'
import { awardHunt, checkCount, drawHunt, priceOf, SureCounter, surePrize, treasure, upToWish } from './drawing'

/**
 * Stays undefined until the first daily step, which then counts as the beginning of a season.
 */
declare module '../../Player' {
  interface State {
    /** the season to which the player's wish belongs */
    treasureSeason?: number
  }
}

const { Keys } = TreasureVal
const TREASURE = ModuleId.TreasureModel
const [FOUND, TREASURED] = [1, 2]
const SEASON_DAYS = 28
const PAGE = '802'

const seasonsPassed = (world: World): number => Math.floor(world.today() / SEASON_DAYS)
/**
 * Seasons are numbered from 1 and repeat. With 3 seasons, day 60 gives 2 passed and season 3, and
 * day 90 gives 3 passed and season 1 again.
 */
const seasonOf = (world: World): number => 1 + (seasonsPassed(world) % SEASON_COUNT)
/** The prizes of this season. */
export const seasonPool = (player: Player, name: 'Pool' | 'Pool_h'): readonly SeasonPrize[] =>
  treasure().get(name).get(seasonOf(player.world))?.values ?? []

function findUsual(player: Player, count: number): number {
  const rows = seasonPool(player, 'Pool')
  const rules = treasure().get('Config_n')
  // Here 0 means that today's free draw is still there. It covers a single draw; a larger count is
  // paid in full and doesn't use it up.
  if (count === 1 && player.get(TREASURE, Keys.free_num) === 0) {
    player.set(TREASURE, { [Keys.free_num]: 1 })
  } else {
    player.pay(priceOf(rules.com_cost, count))
  }
  const counter = new SureCounter(rules, player.get(TREASURE, Keys.count_num), player.get(TREASURE, Keys.mini_num))
  const prizes = drawHunt(player, rows, count, () => (counter.next() ? surePrize(player, rows) : undefined))
  // The counter moves on while drawHunt runs, so its values are stored afterwards; storing them
  // earlier would lose the progress of these draws.
  player.set(TREASURE, { [Keys.count_num]: counter.count, [Keys.mini_num]: counter.mini })
  awardHunt(player, ResAwardType.Treasure, prizes)
  return count
}

/** Draws from the season's pool. Guaranteed prizes are the wished thing a number of times in a season, and then random. */
function findPrecious(player: Player, asked: number): number {
  const rows = seasonPool(player, 'Pool_h')
  const rules = treasure().get('Config_h')
  const [made, wish] = [player.get(TREASURE, Keys.senior_count), player.get(TREASURE, Keys.xinyuan_code)]
  if (made >= rules.wish_open && !wish) {
    player.refuse(Tip.huntWishFirst)
  }
  // Payment, returned things and points must follow this count and not the asked one, since
  // upToWish can change it.
  const count = upToWish(asked, made, rules.wish_open)
  player.pay(priceOf(rules.com_cost, count))
  player.give([[treasure().get('Config').cost_id, count]])
  let granted = player.get(TREASURE, Keys.xinyuan_count)
  const sure = (): SeasonPrize | undefined => {
    // With a limit of 2 and 1 granted, the next guaranteed prize is the wished one and raises
    // granted to 2; the one after it gets 0 in place of the wish.
    const isGranted = wish > 0 && granted < rules.wish_limit
    granted += Number(isGranted)
    return surePrize(player, rows, isGranted ? wish : 0)
  }
  const counter = new SureCounter(rules, made, player.get(TREASURE, Keys.senior_mini))
  const prizes = drawHunt(player, rows, count, () => (counter.next() ? sure() : undefined))
  // Written after the draws, because both the counter and granted change during them.
  player.set(TREASURE, {
    [Keys.senior_count]: counter.count,
    [Keys.senior_mini]: counter.mini,
    [Keys.xinyuan_count]: granted,
  })
  awardHunt(player, ResAwardType.Treasure, prizes, wish)
  return count
}

/** The draws by their type; they return the number of draws that were made. */
const FINDS: { readonly [type: number]: ((player: Player, count: number) => number) | undefined } = {
  [FOUND]: findUsual,
  [TREASURED]: findPrecious,
}

/** Removes the wish when a new season begins, since it has other prizes. */
function beginSeason(player: Player): void {
  // The running number is compared and not the repeating one, so a player who returns after a full
  // round of seasons still starts anew.
  const season = seasonsPassed(player.world)
  if (player.state.treasureSeason !== season) {
    player.state.treasureSeason = season
    // The draw count stays, so a player past the wish threshold has to wish again before the next
    // draw of this type.
    player.set(TREASURE, { [Keys.xinyuan_code]: 0, [Keys.xinyuan_count]: 0 })
  }
}

const tellSeason = (player: Player): void => player.push(Tell.treasureSeason, { season: seasonOf(player.world) })

/** Draws of the treasure page, and its points. */
export const treasureDraws = part({
  name: 'treasureDraws',
  day(player) {
    beginSeason(player)
    player.set(TREASURE, { [Keys.free_num]: 0, [Keys.free_num1]: 0 })
    tellSeason(player)
  },
  login: tellSeason,
  requests: {
    [Ask.huntTreasure](player, { type, cnt }) {
      checkCount(player, cnt)
      if (!isOpen(player, PAGE)) {
        player.refuse(Tip.notOpen)
      }
      const find = FINDS[type] ?? player.refuse(Tip.unknownRequest)
      const made = find(player, cnt)
      // Points are added after the draw function returns, so a refused draw earns none.
      player.set(TREASURE, { [Keys.cost_num]: player.get(TREASURE, Keys.cost_num) + made })
    },
    /** Claims an award for points. */
    [Ask.claimTreasure](player) {
      const { integral, high_cost } = treasure().get('Config')
      const points = player.get(TREASURE, Keys.cost_num)
      if (points < integral) {
        player.refuse(Tip.notReached)
      }
      player.set(TREASURE, { [Keys.cost_num]: points - integral })
      player.award(ResAwardType.CommonWin, high_cost)
    },
    [Ask.wishTreasure](player, { code }) {
      if (player.get(TREASURE, Keys.senior_count) < treasure().get('Config_h').wish_open) {
        player.refuse(Tip.tooEarlyToWish)
      }
      // Checked against this season's pool, so a prize of another season can't be wished for
      // unless it is in both.
      if (!seasonPool(player, 'Pool_h').some((row) => row.drop === code && row.is_wish === 1)) {
        player.refuse(Tip.unknownRequest)
      }
      // The number of granted wishes isn't reset here, so changing the wish doesn't raise the
      // limit for the season.
      player.set(TREASURE, { [Keys.xinyuan_code]: code })
    },
  },
})
