/*
 * Makes example data for the windows of partner growth out of the player's cards and the config
 * tables. Small helpers pick or build a fitting card, and `samples` maps the name of a window to a
 * function that returns a list of data, one entry per case to show. The cards are looked up when
 * such a function runs, not when the module loads.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { RoleModel } from '../../role/RoleModel'
import type { Samples } from '../../samples'
import { CardModel } from '../CardModel'
import type { CardVO } from '../CardVO'

const all = (): CardVO[] => CardModel.ins.getAllCards()
/**
 * Sorts a copy, because sort would reorder the array it is given. At least one card has to exist.
 */
const best = (rank: (card: CardVO) => number): CardVO => [...all()].sort((a, b) => rank(b) - rank(a))[0] as CardVO
const risen = () => best(({ star }) => star)
/**
 * Counts 1 or 0 and so decides just between equals in atStage: quality 5 with a skin gives 51 and
 * beats 50, but loses to quality 6 with 60.
 */
const withSkin = (card: CardVO): number => Number(!!card.cfg?.sage_skin)
/** a partner of the highest quality at that stage */
const atStage = (refining: number, god_level = 0): CardVO =>
  best((card) => card.quality * 10 + withSkin(card))
    .clone()
    .update({ refining, god_level }, true)
const sage = () => atStage(5)
const god = () => best(({ god_level }) => god_level)
const broken = () => all().filter(({ break_level }) => break_level > 0 && break_level < 9)
const grown = () => [risen(), ...broken().slice(0, 2)]

/** a partner with several fetters, and one with a single fetter */
const bound = () =>
  all()
    .filter((card) => card.getFetterCfgs())
    .sort((a, b) => (b.getFetterCfgs()?.keys.length ?? 0) - (a.getFetterCfgs()?.keys.length ?? 0))
const fetters = () => bound().flatMap((card) => card.getFetterCfgs()?.values ?? [])

function exchange() {
  const { chip } = best((card) => models.BagModel.getItemCount(card.chip))
  const [needId = 0] = zq.cfg.get('Prop').get('Prop').get(chip)?.use_id ?? []
  const dec = GameUtils.localized('cards.chiptxt1', [12, '异兽碎片', 12, '万能碎片'])
  return { costId: chip, bagCnt: 12, needId, needCnt: 5, dec }
}

export const samples: Samples = {
  PartnerStarBreakWin: () => [...grown(), ...models.BeautyModel.getAllBeauty().slice(0, 1)],
  PartnerTSPriviewWin: grown,
  // Negating the level makes the lowest one win: -3 is above -40.
  PartnerBreakUpLvWin: () => [...broken().slice(0, 1), best(({ level }) => -level), RoleModel.ins.vo] as never,
  PartnerBreakLvWin: () => [...broken().slice(0, 2), RoleModel.ins.vo],
  PartnerBreakSkillWin: () => [(risen().cfg?.skill ?? []).slice(0, 1).map((id) => ({ id }))],
  PartnerJJPreviewWin: () =>
    broken()
      .slice(0, 2)
      .map((vo, at) => ({ vo: vo as never, isBreak: at > 0 })),
  PartnerChipExchangeWin: () => [exchange(), { ...exchange(), type: 1 }],
  // The first three have god level 0 and show the sage side of the window; the last shows the god
  // side if a card has reached that chain.
  PartnerHSUpWin: () => [atStage(1), sage(), atStage(12), god()],
  PartnerHSAttrWin: () => [sage()],
  PartnerResetWin: () => [
    { vo: risen(), addAll: true, title: 'cards.reborn_prompt' },
    { vo: sage(), addHS: true, title: 'cards.rebornhs_prompt' },
    { vo: risen(), formation_id: 1 },
  ],
  PartnerResetHSWin: () => [
    { vo: god(), addAll: true, title: 'cards.reborn_prompt' },
    { vo: god(), addAll: false, title: 'cards.rebornhs_prompt' },
  ],
  PartnerSkinSkillWin: () => [best((card) => CardModel.ins.getAcSkillLst(card).length), best(({ level }) => -level)],
  PartnerFetterWin: () => [{ vo: bound()[0] as CardVO }],
  PartnerFetterPreviewWin: () =>
    fetters()
      .slice(0, 2)
      .map((cfg) => ({ cfg })),
  PartnerFetterGainWin: () =>
    fetters()
      .slice(0, 2)
      .map((cfg) => ({ cfg })),
}
