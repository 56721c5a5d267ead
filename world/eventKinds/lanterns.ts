/*
 * Runs a draw in layers, where each row of a layer has a limited stock and the first row is the
 * big award. A draw takes from the player's current layer and adds to the counts by layer and row,
 * which are the only record of what is left. Once the big award is used up, the next layer opens
 * or the highest one is filled again. A big award with several candidates has to be chosen before
 * its layer can be drawn. Targets follow the tokens spent over all layers.
 */
import { drawnKey, type LanternRow, YuanxiaoVal } from '../../src/events/draws/lanterns/YuanxiaoModel'
import { CHOOSE, CLAIM, DRAW } from '../../src/events/draws/rules'
import { PrizeClass } from '../../src/events/draws/tables'
import { answerDraw, awardDraws, claimTargets, DrawTip, drawAndPay, drawOne, drawPrizes, tokensOfDay } from '../draws'
import { type EventRules, eventTable } from '../events'
import { type Player, type Reward, Tip, wholeCount } from '../Player'
import { LANTERNS } from '../tables/events/draws/lanterns'
import { tokenOf } from '../tables/events/draws/pools'

const { Keys, Place } = YuanxiaoVal
const SIZES: readonly number[] = [1, 10]

const layer = (id: number, number: number): readonly LanternRow[] => eventTable(id, 'Dragon').get(number)?.values ?? []
/**
 * The draw takes the big award from the first row but recognises it here by cid, so the first row
 * of a layer must have cid 1.
 */
const isBig = ({ cid }: LanternRow): boolean => cid === 1

function draw(player: Player, id: number, key?: number): void {
  const size = wholeCount(player, key ?? 0)
  // The value is 0 until a layer has been finished, which stands for layer 1.
  const current = player.get(id, Keys.cur_id) || 1
  const rows = layer(id, current)
  const [big] = rows as readonly [LanternRow]
  // A choice is stored counting from 1, so 0 means none was made. A single candidate needs no
  // choice.
  const chosen = big.award.length > 1 ? player.get(id, Place.chosen + current) : 1
  if (!chosen) {
    player.refuse(DrawTip.noWish)
  }
  if (!SIZES.includes(size)) {
    player.refuse(Tip.unknownRequest)
  }
  const left = (row: LanternRow) => row.left_num - player.get(id, drawnKey(current, row.cid))
  // the last big award ends the layer
  const endsWith = (row: LanternRow, isUsedUp: boolean) => isBig(row) && isUsedUp
  const price: Reward = eventTable(id, 'Config').prop[current]
  const prizes = drawAndPay(player, price, size, (count) => drawPrizes(player.world, rows, count, { left, endsWith }))
  // Counts the draws made, which can be fewer than 10 when the big award ends the layer.
  const spent = price[1] * prizes.length
  const taken = (row: LanternRow) => prizes.filter((one) => one === row).length
  // Taking what is left from the stock gives the count stored so far. With a stock of 5, 2 drawn
  // before and 1 now, this is 5 - 3 + 1 = 3. It must be worked out before the values are set,
  // because left reads them.
  const counts = Object.fromEntries(
    rows.map((row) => [drawnKey(current, row.cid), row.left_num - left(row) + taken(row)]),
  )
  player.set(id, {
    [Keys.leiji_count]: player.get(id, Keys.leiji_count) + prizes.length,
    [Keys.leiji_item_count]: player.get(id, Keys.leiji_item_count) + spent,
    ...(left(big) > taken(big) ? counts : goOn(id, current, counts)),
  })
  // The big award uses the chosen candidate, the other rows their first.
  const thingOf = (row: LanternRow) => {
    const at = isBig(row) ? chosen - 1 : 0
    return { id: row.cid, award: row.award[at] as number, award_num: row.award_num[at] as number, isBig: isBig(row) }
  }
  awardDraws(player, id, prizes.map(thingOf), (prize) => (prize.isBig ? PrizeClass.biggest : PrizeClass.usual))
  answerDraw(
    player,
    id,
    prizes.map(({ cid }) => cid),
  )
}

/** Opens the next layer, or fills the highest one again. */
function goOn(id: number, current: number, counts: { readonly [key: string]: number }) {
  // Opening a layer keeps the old counts. Refilling sets those of the highest layer to 0, while
  // the layer number, the totals and the choice stay.
  return layer(id, current + 1).length > 0
    ? { ...counts, [Keys.cur_id]: current + 1 }
    : Object.fromEntries(Object.keys(counts).map((key) => [key, 0]))
}

/** Chooses the big award of a layer; the choice stays until the player changes it. */
function choose(player: Player, id: number, number: number, value: string): void {
  const at = Number(value)
  const candidates = layer(id, number)[0]?.award ?? []
  // Only the current layer and later ones can be chosen for. A value of 0 or one that isn't a
  // number finds no candidate and is refused.
  if (number < (player.get(id, Keys.cur_id) || 1) || candidates[at - 1] === undefined) {
    player.refuse(Tip.unknownRequest)
  }
  player.set(id, { [Place.chosen + number]: at })
}

export const lanterns: EventRules = {
  kind: 26,
  plans: [{ id: LANTERNS, weight: 60, days: 7, since: 1 }],
  day: tokensOfDay(tokenOf(26)),
  unclaimed: () => [{ action: CLAIM }],
  act(player, id, { action, key = 0, value = '' }) {
    if (action === DRAW) {
      draw(player, id, key)
    } else if (action === CLAIM) {
      claimTargets(player, id, eventTable(id, 'Achieve').values, {
        key,
        progress: player.get(id, Keys.leiji_item_count),
      })
    } else if (action === CHOOSE) {
      choose(player, id, key, value)
    } else {
      player.refuse(Tip.unknownRequest)
    }
  },
  wins(world, id) {
    // Picks layer 1 or 2 with equal chance and shows the first candidate of the row.
    const row = drawOne(world, layer(id, 1 + Math.floor(world.random() * 2)))
    return row && [row.award[0] as number, row.award_num[0] as number]
  },
}
