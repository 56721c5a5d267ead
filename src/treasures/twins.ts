import { Ask } from '../../proto'
import { getCodeType } from '../app/cfg/kinds'
import { SystemType } from '../app/items/GameEnum'
import { GameUtils } from '../app/items/GameUtils'
import type { ItemObject } from '../app/items/itemKinds'
import { localized } from '../app/items/texts'
import { type EventName, models, type ViewName } from '../app/registry'
import { zq } from '../app/zq'
import type { CardVO } from '../partners/CardVO'
import { RelicVO } from './RelicVO'
import type { TreasuredVO } from './TreasuredVO'
import type { TreasureVO } from './TreasureVO'
import type { TreasureStarRow } from './tables'

const bestFirst = (a: TreasureVO, b: TreasureVO): number => b.quality - a.quality || b.star - a.star

/** Artifacts and relics are raised in the same windows: this tells them apart there. */
export interface Twin {
  readonly kind: number
  /** the name of the kind */
  readonly word: string
  /** least quality of a treasure that has an essence and spirits */
  readonly openQuality: 'open_essence' | 'relic_open_essence'
  readonly views: {
    readonly picker: 'PartnerFbSelectedWin' | 'EquipRelicSelectedWin'
    readonly growth: 'EquipArtifactMainWin' | 'EquipRelicMainWin'
    /** asks before a partner gives it to another */
    readonly move: 'ArtifaceReplaceWin' | 'RelicReplaceWin'
    /** it has gained a star; takes all of them back */
    readonly risen: 'EquipArtifactRefineSuccWin' | 'EquipRelicSuccWin'
    readonly rollBack: 'EquipArtifactResetStarWin' | 'EquipRelicResetStarWin'
    /** tabs of the growth window, open or shut each for itself */
    readonly tabs: readonly [stars: ViewName, essence: ViewName, spirits: ViewName]
  }
  readonly words: {
    /** texts: no piece is worn; the place is closed until a stage; the way to more pieces; the piece leaves its wearer */
    readonly none: string
    readonly shut: string
    readonly ways: string
    readonly move: string
  }
  readonly ways: 'skip_module' | 'relic_skip_module'
  readonly resetPrice: 'rebirth_cost' | 'relic_rebirth_cost'
  readonly resetKey: 'TreasureReset' | 'RelicReset'
  readonly events: {
    /** another treasure is looked at in the growth window; it has gained a star */
    readonly selected: EventName & ('ArtifactSelectedChanged' | 'RelicSelectedChanged')
    readonly risen: EventName & ('ArtifactUpStarSucc' | 'RelicUpStarSucc')
    /** an effect plays: taps have to wait */
    readonly block: EventName & ('EquipArtifactUpStarUnClick' | 'EquipRelicUpStarUnClick')
  }
  readonly requests: {
    /** it was put on, taken off */
    readonly on: readonly number[]
    readonly off: readonly number[]
    readonly rise: number
    readonly rollBack: number
    /** those that change essence or spirits */
    readonly inner: readonly number[]
  }
  /** worn pieces; all pieces that can be raised, equal ones in one entry */
  worn(): TreasureVO[]
  all(): TreasureVO[]
  wornBy(partner: CardVO): TreasureVO | null
  /** pieces that a partner could put on: from the bag, from others */
  loose(partner: CardVO): TreasureVO[]
  wornByOthers(partner: CardVO): TreasureVO[]
  isOpen(toast?: boolean): boolean
  /** there is one for the empty place, a better one, something to raise */
  canFill(partner: CardVO): boolean
  canChange(partner: CardVO): boolean
  canGrow(partner: CardVO): boolean
  canRise(treasure: TreasureVO): boolean
  /** the first thing that the next star lacks */
  lackOf(treasure: TreasureVO): ItemObject | null
  /** the bag's copies that it can use up */
  copies(treasure: TreasureVO): TreasureVO[]
  rise(treasure: TreasureVO, copies: number): void
  refund(treasure: TreasureVO): ItemObject[] | null
  rollBack(treasure: TreasureVO): void
  putOn(partner: CardVO, treasure: TreasureVO): void
  takeOff(partner: CardVO): void
  move(from: number, to: number): void
  hasEssenceBadge(treasure: TreasureVO): boolean
  hasSpiritBadge(treasure: TreasureVO): boolean
}

/** The id by which most requests name a treasure: its wearer's code, or its own id if it isn't worn. */
export const requestId = ({ owner, uid }: TreasureVO): number => owner?.code ?? uid

/** the reason for badges of spirits: one can be set in */
const WEAR = 1

export const ARTIFACT: Twin = {
  kind: SystemType.Treasured,
  word: 'bag.shenqi',
  openQuality: 'open_essence',
  views: {
    picker: 'PartnerFbSelectedWin',
    growth: 'EquipArtifactMainWin',
    move: 'ArtifaceReplaceWin',
    risen: 'EquipArtifactRefineSuccWin',
    rollBack: 'EquipArtifactResetStarWin',
    tabs: ['EquipArtifactUpStarWin', 'EquipArtifactEssenceView', 'EquipArtifactSpiritView'],
  },
  words: {
    none: 'equip.noShenQi',
    shut: 'explore.pass_shenqi',
    ways: 'equip.noFreeArtifact',
    move: 'equip.sq_replace_prompt',
  },
  ways: 'skip_module',
  resetPrice: 'rebirth_cost',
  resetKey: 'TreasureReset',
  events: {
    selected: 'ArtifactSelectedChanged',
    risen: 'ArtifactUpStarSucc',
    block: 'EquipArtifactUpStarUnClick',
  },
  requests: {
    on: [Ask.wearArtifact, Ask.moveArtifact, Ask.wearHeroArtifact],
    off: [Ask.takeOffArtifact, Ask.takeOffHeroArtifact],
    rise: Ask.starArtifact,
    rollBack: Ask.resetArtifact,
    inner: [
      Ask.setArtifactSpirit,
      Ask.takeOutArtifactSpirit,
      Ask.raiseSpirit,
      Ask.setArtifactSpirits,
      Ask.takeOutArtifactSpirits,
      Ask.raiseArtifactEssence,
      Ask.replaceArtifactEssence,
      Ask.chooseArtifactSkill,
      Ask.breakArtifactEssence,
      Ask.unlockArtifactEssence,
    ],
  },
  worn: () => models.CardModel.getWearedTreasures(),
  all: () => models.BagModel.getAllTreasure().filter(({ isCost }) => !isCost),
  wornBy: (partner) => partner.getTreasured(),
  loose: ({ code }) => models.BagModel.getBagTreasure(code),
  wornByOthers: ({ code }) => models.CardModel.getWearedTreasures(false, code),
  isOpen: (toast) => models.CardModel.artifaceIsUnLock(null, toast),
  canFill: (partner) => models.CardModel.checkTreasureEmptyRed(partner),
  canChange: (partner) => models.CardModel.checkTreasureWearRd(partner),
  canGrow: (partner) => models.CardModel.checkTreasureFullRed(partner),
  canRise: (artifact) => models.BagModel.checkTreasureCanUpStar(artifact),
  lackOf: (artifact) => models.BagModel.checkTreasureCanUpStarWithCost(artifact),
  copies: (artifact) => models.BagModel.getTreasureCost(artifact),
  // the server takes any pieces that fit
  rise: (artifact) => zq.proxy.partner.reqTreasuredUpStar({ uid: requestId(artifact) }),
  refund: (artifact) => models.CardModel.getResetMaterials(artifact as TreasuredVO),
  rollBack: (artifact) => zq.proxy.partner.reqArtifactReborn({ uid: requestId(artifact) }),
  putOn: (partner, artifact) => GameUtils.reqTreasuredUp(partner, artifact as TreasuredVO),
  takeOff: (partner) => GameUtils.reqTreasuredTrick(partner),
  move: (old_code, code) => zq.proxy.partner.reqTreasurcdReplace({ old_code, code }),
  hasEssenceBadge: (artifact) => models.BagModel.checkEssenceRed(artifact),
  hasSpiritBadge: (artifact) => models.CardModel.getSpiritRed(artifact as TreasuredVO, WEAR),
}

export const RELIC: Twin = {
  kind: SystemType.Relic,
  word: 'bag.relic',
  openQuality: 'relic_open_essence',
  views: {
    picker: 'EquipRelicSelectedWin',
    growth: 'EquipRelicMainWin',
    move: 'RelicReplaceWin',
    risen: 'EquipRelicSuccWin',
    rollBack: 'EquipRelicResetStarWin',
    tabs: ['EquipRelicUpStarWin', 'EquipRelicEssenceView', 'EquipRelicSpiritView'],
  },
  words: {
    none: 'equip.noShengQi',
    shut: 'explore.pass_relic',
    ways: 'equip.noFreeRelic',
    move: 'equip.relic_replace_prompt',
  },
  ways: 'relic_skip_module',
  resetPrice: 'relic_rebirth_cost',
  resetKey: 'RelicReset',
  events: { selected: 'RelicSelectedChanged', risen: 'RelicUpStarSucc', block: 'EquipRelicUpStarUnClick' },
  requests: {
    on: [Ask.wearRelic, Ask.moveRelic],
    off: [Ask.takeOffRelic],
    rise: Ask.starRelic,
    rollBack: Ask.resetRelic,
    // a spirit in a relic is raised by the request that raises all spirits
    inner: [
      Ask.setRelicSpirit,
      Ask.takeOutRelicSpirit,
      Ask.raiseSpirit,
      Ask.takeOutRelicSpirits,
      Ask.setRelicSpirits,
      Ask.unlockRelicEssence,
      Ask.raiseRelicEssence,
      Ask.breakRelicEssence,
      Ask.replaceRelicEssence,
      Ask.chooseRelicSkill,
    ],
  },
  worn: () => models.CardModel.getWearedRelics(),
  all: () => models.BagModel.getAllRelics(),
  wornBy: (partner) => partner.getRelic(),
  loose: () => [...models.BagModel.getBagRelic()].sort(bestFirst),
  wornByOthers: ({ code }) => models.CardModel.getWearedRelics(false, code),
  isOpen: (toast) => models.CardModel.relicIsUnLock(null, toast),
  canFill: (partner) => models.CardModel.checkRelicEmptyRed(partner),
  canChange: (partner) => models.CardModel.checkRelicWearRd(partner),
  canGrow: (partner) => models.CardModel.checkRelicFullRed(partner),
  canRise: (relic) => models.BagModel.checkRelicCanUpStar(relic),
  lackOf: (relic) => models.BagModel.checkRelicCanUpStarWithCost(relic),
  copies: (relic) => models.BagModel.getRelicCost(relic),
  rise(relic, count) {
    const copies = models.BagModel.getRelicCost(relic).slice(0, count)
    const cost_list = copies.map(({ uid: value }, key) => ({ key, value }))
    zq.proxy.partner.reqRelicUpStar({ uid: requestId(relic), cost_list })
  },
  refund: (relic) => models.CardModel.getRelicResetMaterials(relic as RelicVO),
  rollBack: (relic) => zq.proxy.partner.reqRelicReset({ uid: requestId(relic) }),
  putOn: ({ code }, { uid }) => zq.proxy.partner.reqRelicUp({ code, cid: uid }),
  takeOff: ({ code }) => zq.proxy.partner.reqRelicCast({ code }),
  move: (old_code, code) => zq.proxy.partner.reqRelicReplace({ old_code, code }),
  hasEssenceBadge: (relic) => models.BagModel.checkRelicEssenceRed(relic),
  hasSpiritBadge: (relic) => models.CardModel.getRelicSpiritRed(relic as RelicVO, WEAR),
}

/** An empty place has no code that could tell. */
export const twinOf = (treasure: TreasureVO): Twin => (treasure instanceof RelicVO ? RELIC : ARTIFACT)

/** Whether its skills work only for another partner than its wearer. */
export const isOthers = ({ cfg, owner }: TreasureVO): boolean => !!cfg?.partner_id && cfg.partner_id !== owner?.code

export const isHero = (wearer: { readonly code: number } | null): boolean =>
  getCodeType(wearer?.code ?? 0) === SystemType.Role

/** The hero doesn't fight: when he wears it, only skills work that raise attributes. */
export const isIdle = ({ owner }: TreasureVO, skill: number): boolean =>
  isHero(owner) && getCodeType(skill) !== SystemType.SkillPassive

/** It has gained stars that can be taken back: a treasure begins with the first one. */
export const hasStars = ({ canCast, star }: TreasureVO): boolean => canCast && star > 1

/** The star at which something of it opens, in words. */
export const opensAtStar = (star: number | undefined): string =>
  localized('handbook.xjs', localized('equip.xing', star ?? ''))

/** The first star that costs more than copies: it awakens the treasure. */
export const wakingStar = ({ kind }: TreasureVO): TreasureStarRow | undefined =>
  kind.stars().values.find(({ extra_cost }) => !!extra_cost)

/** Lists take equal treasures together into copies: this is the very one, as it is now. */
export function asItIsNow(treasure: TreasureVO): TreasureVO {
  const bag = models.BagModel
  const own = treasure.tag === SystemType.Relic ? bag.getRelic(treasure.uid) : bag.getTreasure(treasure.uid)
  return own ?? treasure
}
