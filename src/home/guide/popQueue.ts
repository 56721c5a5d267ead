import { PushGiftType } from '../../app/items/pushGifts'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { type Check, recheck } from '../idle/stageRechecks'

const STEP = 0.02
const RED_PAPERS = [100901, 100902]
const RED_PACK_RAIN = 102501
const GIFTS = ['VipGiftModel', 'ReviveGiftModel', 'JuebanGiftModel', 'KaiFuGiftModel', 'CailiaoGiftModel'] as const
/** gifts for floors are not here: their icon announces them */
const GROWTH_GIFTS = [PushGiftType.level, PushGiftType.jinjie, PushGiftType.egg]
const DUELS = ['TopDuelTipsWin', 'TopDuelRankTopWin'] as const

/** Calls a running event's own check. */
function askEvent(id: number, method: 'checkPop' | 'checkOpenAct'): void {
  if (models.YunModel.checkOpen(id)) {
    const event = models.YunModel.getModel<{ checkPop?(): void; checkOpenAct?(): void }>(id)
    event[method]?.()
  }
}

/**
 * Opens a window of the duel of servers that waits for a quiet moment: the call to the duel at once, last season's winners in
 * turn with other offers.
 */
function showDuel(view: (typeof DUELS)[number]): void {
  const { logic } = zq.guide
  // a fight or another view may cover the idle battle, or be loading
  const isFree = view === 'TopDuelRankTopWin' ? logic.mayOffer() : logic.isInGuajiView()
  const uiid = isFree && models.TopDuelModel.getPushWin(UIID[view])
  if (uiid) {
    zq.module.open(uiid)
  }
}

/** The checks that may open a window, in this order; each decides for itself. */
const POPS: readonly Check[] = [
  ...GROWTH_GIFTS.map((kind): Check => ['WelfareModel', 'checkPushGift', kind]),
  ...GIFTS.map((gift): Check => [gift, 'checkPop']),
  ['Privilege1Model', 'checkPushPopInGJ'],
  ...RED_PAPERS.map(
    (id): Check =>
      () =>
        askEvent(id, 'checkPop'),
  ),
  ...DUELS.map(
    (view): Check =>
      () =>
        showDuel(view),
  ),
  () => askEvent(RED_PACK_RAIN, 'checkOpenAct'),
  ['FairyDemonModel', 'checkPop'],
]

/** Asks one check after the other, so that no frame takes long. */
export function askPops(): void {
  for (const [at, pop] of POPS.entries()) {
    zq.timer.scheduleOnce(() => recheck(pop), STEP * (at + 1))
  }
}
