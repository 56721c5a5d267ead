/*
 * Supplies data with which windows and pages can be opened, keyed by view name. The entries are
 * functions, so cards are picked from CardModel when a sample is asked for and not when the module
 * loads. Most of them build on the few cards chosen by some, whose order the indexes and slices
 * below rely on.
 */
import { CfgUtils } from '../app/cfg/CfgUtils'
import { Options } from '../items/gain/markers'
import { RoleModel } from '../role/RoleModel'
import type { Samples } from '../samples'
import { CardModel } from './CardModel'
import type { CardVO } from './CardVO'
import { HideShowTypeEnum } from './info/HideShowTypeEnum'

/** One of each kind: early, well grown with gear, a sage, and one of creation. */
const some = (): CardVO[] => {
  // One card can be picked twice if it fits two of the searches.
  const cards = CardModel.ins.getAllCards()
  const picked = [
    cards.find(({ star }) => star === 0),
    cards.find((card) => card.getTreasured() && card.star > 0),
    cards.find(({ refining_level }) => refining_level > 4),
    cards.find(({ cfg }) => cfg?.camp === 5),
  ]
  // Searches without a match are dropped and later picks move up. If no card has star 0, the one
  // with gear comes first.
  return picked.flatMap((card) => card ?? [])
}
/**
 * Needs at least one pick, since the cast hides an empty list from the compiler.
 */
const first = (): CardVO => some()[0] as CardVO

/**
 * A skill of level 0 is looked up with its effect of level 1, but keeps 0 as its level in the
 * sample.
 */
const skills = () =>
  some().flatMap((owner) =>
    owner
      .getCommonSkills()
      .map(([skill, level]) => ({ cfg: CfgUtils.getSkillEffByCode(skill, level || 1), owner, level })),
  )

export const samples: Samples = {
  // Shows each pick once, then the third pick on each of the tabs 0 to 4, then a card with hidden
  // buttons.
  PartnerMainWin: () => [
    ...some().map((vo) => ({ vo })),
    ...[0, 1, 2, 3, 4].map((tabIdx) => ({ vo: some()[2] as CardVO, tabIdx })),
    { vo: first(), hideBtn: HideShowTypeEnum.normalHide },
  ],
  PartnerShownWin: () => [{ vo: first(), hideBtn: HideShowTypeEnum.normalHide }],
  PartnerTuJianWin: () => [{ vo: first(), hideBtn: HideShowTypeEnum.showLeftRight }],
  PartnerInfoPage: () => [...some().map((vo) => ({ vo })), { vo: first(), hideBtn: HideShowTypeEnum.normalHide }],
  PartnerInfoSmallWin: () => [...some(), RoleModel.ins.vo].map((vo) => ({ vo, hideBtn: 1 })),
  PartnerInfoWin: () => [{ vo: first() }],
  // The slice gives the second pick or nothing, where an index could put undefined into the list.
  PartnerAllAttrWin: () => [...some().slice(1, 2), RoleModel.ins.vo],
  PartnerRankWin: some,
  SkillInfoWin: () => skills().slice(0, 6) as never,
  SkillJXInfoWin: () => [true, false].map((isJX) => ({ ...skills()[6], showJueX: true, isJX })) as never,
  SkillInfoSpecWin: () => skills().slice(0, 1) as never,
  // The picks are cloned before they carry the NewPartner options, so these go onto copies.
  GainPartnerWin: () => [
    { vo: first() },
    ...some().map((card) => ({ vo: card.clone().carry(Options.NewPartner), dispatchReadyClose: true, waitNext: true })),
  ],
  PartnerGainWin: () => [{ data: some() }, { data: CardModel.ins.getAllCards().slice(0, 7) }],
  PartnerNewSkinWin: () => [{ skinId: 61000502 }, { skinId: 61000501 }],
  PartnerLiHuiPage: () => some().slice(1, 3),
  PartnerMingGeWin: () => some().slice(0, 2),
}
