/*
 * Builds sample arguments for windows, keyed by window name. A function runs only when its samples
 * are wanted, and each element of its result is one argument, `undefined` standing for none. Cards
 * come from the loaded models and tables, so these must be filled first. Two of the functions also
 * write to the shared `HatchModel.ins`, and that state stays after they return.
 */
import { GameUtils } from '../app/items/GameUtils'
import { CHIP } from '../app/items/things'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import { Options } from '../items/gain/markers'
import type { CardVO } from '../partners/CardVO'
import type { Samples } from '../samples'
import { HatchModel } from './hatch/HatchModel'
import { privilegeRows } from './hatch/privileges'

/**
 * Sorts a copy, because `sort` reorders the array it is called on. At least one card must exist.
 */
const best = (): CardVO => [...models.CardModel.getAllCards()].sort((a, b) => b.quality - a.quality)[0] as CardVO
/**
 * Needs a card outside the main line-up; the cast hides an `undefined` from `find`.
 */
const spare = (): CardVO =>
  models.CardModel.getAllCards().find(({ code }) => !models.FormModel.getMain().getMemberByCode(code)) as CardVO
const hatched = (code: number, count = 1) => GameUtils.createOneProp([code, count]) as never
const newcomer = () => (hatched(spare().code) as CardVO).carry(Options.NewPartner) as never

export const samples: Samples = {
  HatchPopWin: () => [
    { vo: newcomer() },
    { vo: hatched(best().code) },
    { vo: hatched(best().code + CHIP, 12) },
    { vo: hatched(Number(Object.keys(zq.cfg.get('Hatch').get('Config').instead_show ?? {})[0]), 3) },
    { vo: hatched(zq.cfg.get('Fight').get('FightSpellConfig').values[0]?.id ?? 0) },
  ],
  QuickRelpaceWin: () => [{ vo: spare().clone() }],
  HatchUpgradeSucWin: () => {
    // the hatchery has just reached its third level
    HatchModel.ins.setDatas({ 1: 3 }, false, 0)
    return [undefined]
  },
  HatchAutoBagWin: () => {
    const found = [...models.CardModel.getAllCards().slice(0, 7), ...[20110001, 20001003].map((code) => ({ code }))]
    // The counts rise by three: 1, 4, 7 and so on, up to 25 for the ninth entry when seven cards
    // were found.
    HatchModel.ins.setupAutoAward(found.map(({ code }, at) => ({ key: code, value: String(1 + at * 3) })))
    // automatic hatching is running
    HatchModel.ins.setDatas({ 4: 1 }, false, 0)
    return [undefined]
  },
  HatchTeQuanInfoWin: () =>
    privilegeRows()
      .slice(0, 1)
      .map(({ item }) => item),
  IncubateGainWin: () => [
    {
      type: 11,
      params: ['2'],
      trans: [],
      show: [],
      others: [],
      multiple: [],
      data: [20110001, 20110002, 20001003].map((key, at) => ({ key, value: String(3 + at * 8) })),
    },
  ],
}
