// Describes a player's progress in numbers that can be compared from day to day.

import { getCfgByCode } from '../../app/cfg/codes'
import { GameUtils } from '../../app/items/GameUtils'
import { Currency, DadoZarAr, PropItem } from '../../app/items/GlobalConst'
import { BREAK_PILL, FRUIT, SAND } from '../../app/items/things'
import { models, UIID, type ViewName } from '../../app/registry'
import { KunlunModel } from '../../dungeons/kunlun/KunlunModel'
import { TrialRuleModel } from '../../dungeons/law/TrialRuleModel'
import { game } from '../../engine'
import { RdComp } from '../../ui/red/RdComp'

export interface Standing {
  readonly stage: number
  readonly power: number
  readonly things: Numbers
  readonly floors: Numbers
  /** levels, stars and breaks of everything that can grow, by kind */
  readonly growth: Numbers
  /** kinds of growth that are open now */
  readonly open: readonly string[]
  readonly events: readonly number[]
  readonly dots: number
}

export type Numbers = { readonly [name: string]: number }

const THINGS = [
  Currency.Velmora,
  Currency.LingQi,
  DadoZarAr,
  PropItem.Egg,
  PropItem.Pill,
  BREAK_PILL,
  FRUIT,
  SAND,
  20115003,
  20302001,
  20001098,
]

const FLOORS: { readonly [mode: string]: () => number } = {
  tower: () => models.TrialTowerModel.getLevel(),
  tree: () => models.FusangTreeModel.getLevel(),
  law: () => TrialRuleModel.ins.floor,
  kunlun: () => KunlunModel.ins.progress,
  fairyland: () => models.FairylandModel.newLevel - 1,
  trials: () => 10 * models.NineTrialsModel.maxChaper + models.NineTrialsModel.maxGuanKa,
}

interface Grown {
  readonly level?: number
  readonly star?: number
  readonly break_level?: number
  /** the hero's realm */
  readonly refining_level?: number
}

const sum = (all: readonly unknown[]): number =>
  (all as readonly Grown[]).reduce(
    (total, { level = 0, star = 0, break_level = 0, refining_level = 0 }) =>
      total + 1 + Number(level) + 10 * Number(star) + Number(break_level) + Number(refining_level),
    0,
  )

const GROWTH: { readonly [kind: string]: () => readonly unknown[] } = {
  hero: () => [models.RoleModel.vo],
  partners: () => models.CardModel.getAllCards(),
  gear: () => models.CardModel.getAllCards().flatMap((card) => card.getEquips()),
  treasures: () => [...models.BagModel.getAllTreasure(), ...models.BagModel.getAllRelics()],
  powers: () => models.BeautyModel.getAllBeauty(),
  fairies: () => models.FairyModel.getAllFairies(),
  matrices: () => models.MatrixModel.getAllMatrixes(),
  relics: () => models.PreciousModel.getAllPreciouses(),
}

/** pages that open these kinds of growth; all other kinds are open from the beginning */
const PAGES: { readonly [kind: string]: ViewName } = {
  powers: 'GodtonInfoPage',
  fairies: 'FairyInfoPage',
  matrices: 'MatrixInfoPage',
  relics: 'PreciousPage',
}
const isOpen = (page?: ViewName): boolean => !page || GameUtils.checkOpenLimit(UIID[page], false)

const numbers = (of: { readonly [name: string]: () => number }): Numbers =>
  Object.fromEntries(Object.entries(of).map(([name, count]) => [name, count()]))

function running(): number[] {
  const events: number[] = []
  models.YunModel.forEach((id) => void (models.YunModel.checkOpen(id) && events.push(id)))
  return events
}

export function standingOf(): Standing {
  const things = THINGS.map((code) => [getCfgByCode(code)?.name ?? `${code}`, models.BagModel.getItemCount(code)])
  return {
    stage: models.ExploreModel.guanka,
    power: Number(models.RoleModel.power),
    things: Object.fromEntries(things),
    floors: numbers(FLOORS),
    growth: Object.fromEntries(Object.entries(GROWTH).map(([kind, all]) => [kind, sum(all())])),
    open: Object.keys(GROWTH).filter((kind) => isOpen(PAGES[kind])),
    events: running(),
    dots: game.root.getComponentsInChildren(RdComp).filter(({ target }) => target?.activeInHierarchy).length,
  }
}
