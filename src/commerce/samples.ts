/*
 * Prepares sample data for the shop and gift windows. Many of these windows read their state from
 * models and not just from the data they are opened with, so the helpers first write to the models
 * and then return the matching data. The samples are functions, so this happens when a sample is
 * asked for and not on import. State written by one sample stays for the next.
 */
import { Handler } from '../app/Handler'
import { GameUtils } from '../app/items/GameUtils'
import { ZhekouQuan } from '../app/items/GlobalConst'
import { PushGiftType } from '../app/items/pushGifts'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import type { Samples } from '../samples'
import type { SeveralData } from './charge/BuyShopWin'
import { firstCharge } from './charge/firstCharge'
import type { ChoiceData } from './gifts/ActCaiLiaoChooseWin'
import { LimitGiftMark } from './gifts/PushedGiftModel'
import { placeKey } from './gifts/rules'
import type { MaterialRow } from './tables'

/** one was bought, and there are coupons for a few more */
function several(id: number): SeveralData {
  models.BagModel.updateItem({ code: ZhekouQuan, count: '40' })
  return { cfg: models.ChargeModel.getChargeCfg(id) ?? { id }, buy_time: 1, currency: ZhekouQuan }
}

/** all gifts that the server can begin have just begun */
function begun(): number {
  for (const model of [
    models.VipGiftModel,
    models.KaiFuGiftModel,
    models.CailiaoGiftModel,
    models.JuebanGiftModel,
    models.ReviveGiftModel,
  ]) {
    const ids = [1, 2, 3]
    // Writes the current server time under the keys 101, 102 and 103 of each model.
    model.setDatas(Object.fromEntries(ids.map((id) => [100 + id, zq.timer.getServerTime()])), false, 0)
  }
  // The result is the id of the first gift, so callers can set the state and name a gift in one
  // expression.
  return 1
}

/** gifts of each kind, one of them with several tiers */
function pushed(): { id: number; type: number }[] {
  const gifts = [
    [PushGiftType.level, 10, 1],
    [PushGiftType.tower, 10, 0],
    [PushGiftType.jinjie, 3, 0],
    [PushGiftType.egg, 5, 0],
  ] as const
  for (const [type, id, cid] of gifts) {
    // The times differ with the id: a gift with id 10 gets a time 10 seconds before now, one with
    // id 3 gets 3 seconds.
    const gift = { id, type, cid, left_time: zq.timer.getServerTime() - id, buy_state: [{ key: 1, value: 1 }] }
    models.WelfareModel.setPushGift({ ...gift, handle_type: 0 })
  }
  return gifts.map(([type, id]) => ({ type, id }))
}

/** state one day after the first charge, with further packs that switch the window to its lists */
function afterFirst(...packs: readonly number[]): { tabIdx: number } {
  // The first charge comes first, followed by the packs asked for: afterFirst(220011) records two
  // purchases.
  const bought = [firstCharge(), ...packs]
  models.FristChargeModel.tell({
    ids: bought.map((key) => ({ key, value: 1 })),
    first_charge_award: [{ key: 1, value: 1 }],
    day: 2,
    first_charge_time: zq.timer.getServerTime() - 86_400,
  })
  return { tabIdx: 0 }
}

/** something was chosen for the pack, and a free one was taken */
function chosen(): ChoiceData {
  // Fills one place of gift 2 and one of gift 3. The returned row is gift 3 with place 1, so its
  // window opens on a place that already has a choice.
  models.ActCailiaoModel.setDatas({ [placeKey(2, 0)]: 1, [placeKey(3, 1)]: 2, 203301: 1 }, false, 0)
  const cfg = zq.cfg.get('ActiPush').get('Materials').get(3)
  return { cfg: cfg as MaterialRow, caoweiIdx: 1 }
}

export const samples: Samples = {
  // Calls chosen for its effect on the model. It returns an object, which is truthy, so the
  // expression gives undefined, and the window is opened without data.
  ActCailiaoWin: () => [chosen() && undefined],
  ActCaiLiaoChooseWin: () => [chosen()],
  FirstRechargePage: () => [afterFirst(220011), { tabIdx: 1 }],
  // begun stands in the first entry, and array entries are evaluated in order, so the state is
  // ready for the rest.
  LimitGiftWin: () => [
    { mark: LimitGiftMark.CaiLiao, id: begun() },
    ...[2, 3].map((id) => ({ mark: LimitGiftMark.CaiLiao, id })),
    { mark: LimitGiftMark.KaiFu, id: 1 },
  ],
  // Here the tab counts from 0, so the 1 from begun becomes 0.
  JuebanGiftWin: () => [{ tabIdx: begun() - 1 }, { tabIdx: 1 }],
  ReviveGiftWin: () => [{ mark: LimitGiftMark.Revive, id: begun() }],
  PushGiftWin: pushed,
  ActPushGiftWin: pushed,
  BuyShopWin: () => [several(201613)],
  // The handler does nothing, so paying in the sample has no effect.
  PayAlertWin: () =>
    GameUtils.createProps([[ZhekouQuan, 24]]).map((vo) => ({ vo, payHandler: Handler.create(null, () => {}) })),
}
