/*
 * Supplies parameters with which the page and windows of the passes can be opened as samples. An
 * entry first puts the models into a fitting state where it needs one, then returns a list with
 * one element per sample.
 */
import { models } from '../../app/registry'
import type { Samples } from '../../samples'
import { WelfareVal } from '../../welfare/WelfareVal'
import type { PassOffer } from './PrivilegeBuyWin'
import { Privilege1Model, Privilege2Model } from './stageTracks'
import type { TrackModel } from './TrackModel'
import { Privilege3Model, Privilege4Model, Privilege8Model, TimedPassModel } from './timedPasses'

/** some awards were claimed, and some passes bought */
function begun(): void {
  Privilege1Model.ins.setDatas({ 1001: 4, 21: 1, 100001: 3 }, false, 0)
  Privilege3Model.ins.setDatas({ 2: 260, 101: 1, 102: 1 }, false, 0)
  Privilege8Model.ins.setDatas({ 3: 1, 100: 1, 1000: 1 }, false, 0)
}

/**
 * Builds an offer from the model's own ladder, pass and awards. `term` is added for timed passes
 * alone, as spreading `false` adds nothing, and `more` comes last so that it can override the
 * rest.
 */
function offerOf(model: TrackModel, stage: number, more: Partial<PassOffer> = {}): PassOffer {
  const { atOnce: free_award, inAll: pay_award } = model.summaryOf(stage)
  return {
    index: model.ladder.index,
    state: stage,
    charge_id: model.getPass(stage) ?? 0,
    free_award,
    pay_award,
    ...(model instanceof TimedPassModel && { term: model.term }),
    ...more,
  }
}

/** the lifelong card pays today, that of the week has paid */
function withCards(): undefined {
  models.WelfareModel.setPrivilegeData({ id: WelfareVal.ActId.zhoucard, state: 0, days: 5, param: 0 })
  models.WelfareModel.setPrivilegeData({ id: WelfareVal.ActId.zhongshencard, state: 1, days: 0, param: 0 })
}

export const samples: Samples = {
  PrivilegePage: () => {
    begun()
    withCards()
    return [11, 12, 1, 5, 6, 7, 13, 30, 33, 31, 32, 39].map((tabIdx) => ({ tabIdx }))
  },
  PrivilegeBuyWin: () => [offerOf(Privilege4Model.ins, 0)],
  PrivilegeBuy2Win: () => [
    offerOf(Privilege1Model.ins, 1, { isPush: true }),
    offerOf(Privilege2Model.ins, 5),
    offerOf(Privilege8Model.ins, 0),
  ],
  // `withCards` returns undefined, so this is one sample without parameters, opened after the
  // cards are set.
  PrivilegeCardForeverUpWin: () => [withCards()],
  PriivilegeShopBuyWin: () => [{ shopItem: 902015, num: 3, level: 2, cfg: Privilege8Model.ins.levelsOf() }],
}
