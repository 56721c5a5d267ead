/*
 * Supplies example data for looking at the auction windows without a server. A window that takes
 * its data from `AuctionModel` has the model filled first, and the others get their data directly.
 */
import { models } from '../../app/registry'
import { HOUR } from '../../app/spans'
import { zq } from '../../app/zq'
import type { Samples } from '../../samples'
import { AuctionModel, type Listing } from './AuctionModel'

const listing: Listing = {
  uniq_id: 1,
  id: 1,
  price: 130,
  role_id: '7',
  status: 2,
  like: 1,
  start_time: 0,
  end_time: 9_000_000_000,
}

/** one of every kind: free, the player's, lost, soon over, and one that begins later */
function fill(): void {
  // Times are relative to the server's present time, so the listings are running, ending or yet to
  // begin whenever the sample is opened.
  const now = zq.timer.getServerTime()
  const sale = (id: number, values: Partial<Listing>): Listing => ({
    uniq_id: id,
    id,
    price: 100 + id,
    role_id: '',
    status: 0,
    like: 0,
    start_time: now - HOUR,
    end_time: now + HOUR,
    ...values,
  })
  const sales = [
    sale(1, {}),
    sale(2, { role_id: String(models.RoleModel.role_id), status: 1 }),
    sale(3, { role_id: '9', status: 2, like: 1 }),
    sale(4, { role_id: '9', end_time: now + 200 }),
    sale(5, { start_time: now + 100 }),
    sale(7, { price: 370, role_id: '9' }),
  ]
  for (const one of sales) {
    AuctionModel.ins.setList(one)
  }
}

export const samples: Samples = {
  AuctionMyWin: () => {
    fill()
    return [undefined]
  },
  // The second question shows the fixed price of the goods and not 145, since `isOne` makes the
  // window ignore `nextPrice`.
  AuctionAlertWin: () => [
    { data: listing, nextPrice: 145, isOne: false },
    { data: listing, nextPrice: 145, isOne: true },
  ],
  // Two lost goods with one common refund.
  AuctionFailWin: () => [{ ids: [1, 3], return_items: [{ key: 20001002, value: '145' }] }],
}
