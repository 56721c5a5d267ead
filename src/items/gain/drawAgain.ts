import { localized } from '../../app/items/texts'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { BagModel } from '../BagModel'
import { type Award, ResAwardType } from './award'
import { lastDraw } from './lastDraw'

/** The price of the same draw once more, and the words on its button. */
export interface DrawAgain {
  readonly item: number
  readonly count: number
  readonly words: string
}

type Ask = (award: Partial<Award>) => DrawAgain

/** Repeats the last draw of an event. */
const eventDraw =
  (word: string): Ask =>
  () => {
    const { againItemId: item, payable: count } = lastDraw()
    return { item, count, words: localized(word, count) }
  }

const priced = (cost: readonly number[] | undefined, count: number, word: string): DrawAgain => ({
  item: cost?.[0] ?? 0,
  count,
  words: localized(word, count),
})

const ASKS: { readonly [type: number]: Ask | undefined } = {
  [ResAwardType.Treasure]: eventDraw('common.xunbao2'),
  [ResAwardType.Canbao]: eventDraw('common.canbao2'),
  [ResAwardType.Xunxian]: eventDraw('common.xunbao2'),
  [ResAwardType.Matrix]: eventDraw('common.xunbao2'),
  [ResAwardType.Xianling]: () => priced(models.XianLingModel.cost, models.XianLingModel.againNum, 'xunbao.chou10'),
  [ResAwardType.PrayGod]: () => priced(models.PrayGodModel.cost, models.PrayGodModel.againNum, 'hatch.qiuqian'),
  [ResAwardType.XYTanBao]: () => {
    const config = zq.cfg.getAct(ResAwardType.XYTanBao)?.get('Config') as { readonly property?: number } | undefined
    const hunt = models.YunModel.getModel<{ readonly againNum?: number }>(ResAwardType.XYTanBao)
    return priced([config?.property ?? 0], hunt.againNum ?? 0, 'yunying.ztbci')
  },
}

/** Null for awards that no draw has given. */
export const drawAgainOf = (award: Partial<Award>): DrawAgain | null => ASKS[award.type ?? -1]?.(award) ?? null

/** Whether the player could pay for one more. */
export const canDraw = (again: DrawAgain | null): boolean => !!again && BagModel.ins.getItemCount(again.item) > 0
