/*
 * Brings the player into a fitting state for each view and returns the data to open it with, one
 * entry for each sample.
 */
import { Ask } from '../../../proto'
import { FormConst } from '../../app/items/teams/FormConst'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Samples } from '../../samples'
import { pathOf } from './FairylandModel'

/** A player who has passed this number of nodes, with a line-up for the next ones. */
function walker(passed = 6): void {
  models.FormModel.getOneNative(FormConst.FairyLand, true)
  zq.proxy.fairyland.Req_Fairyland_Hard(1)
  zq.net.sendMsg(Ask.gmCommand, { command: `fairyland ${passed}` })
}

/**
 * Rows come in the order of the path, and a place that isn't on it yields none.
 */
const nodes = (...places: readonly number[]) =>
  pathOf()
    .filter(({ cid }) => places.includes(cid))
    .map((cfg) => ({ cfg }))

export const samples: Samples = {
  FairylandMainView: () => [walker()],
  FairylandChallegeWin() {
    walker()
    // Six nodes are passed, so node 7 is the next to be fought for.
    return nodes(7)
  },
  FairylandShopWin() {
    walker()
    return nodes(4)
  },
  FairylandOverWin: () => [undefined],
}
