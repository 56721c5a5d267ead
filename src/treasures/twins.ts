import { SystemType } from '../app/items/GameEnum'
import { type EventName, models } from '../app/registry'
import type { CardVO } from '../partners/CardVO'
import type { TreasureVO } from './TreasureVO'
import type { TreasureStarRow } from './tables'

/** Artifacts and relics are raised in the same windows: this tells them apart there. */
export interface Twin {
  /** what the kind is called */
  readonly word: string
  /** least quality of a treasure that has an essence and spirits */
  readonly openQuality: 'open_essence' | 'relic_open_essence'
  readonly views: {
    readonly picker: 'PartnerFbSelectedWin' | 'EquipRelicSelectedWin'
    readonly growth: 'EquipArtifactMainWin' | 'EquipRelicMainWin'
    /** tabs of the growth window, open or shut each for itself */
    readonly tabs: readonly [stars: string, essence: string, spirits: string]
  }
  readonly events: {
    /** another treasure is looked at in the growth window; it has gained a star */
    readonly selected: EventName & ('ArtifactSelectedChanged' | 'RelicSelectedChanged')
    readonly risen: EventName & ('ArtifactUpStarSucc' | 'RelicUpStarSucc')
    /** an effect plays: taps have to wait */
    readonly block: EventName & ('EquipArtifactUpStarUnClick' | 'EquipRelicUpStarUnClick')
  }
  readonly requests: {
    readonly rise: number
    readonly rollBack: number
    /** those that change essence or spirits */
    readonly inner: readonly number[]
  }
  /** what partners wear; what there is at all, equal ones in one entry */
  worn(): TreasureVO[]
  all(): TreasureVO[]
  wornBy(partner: CardVO, withEmpty?: boolean): TreasureVO | null
  hasEssenceBadge(treasure: TreasureVO): boolean
  hasSpiritBadge(treasure: TreasureVO): boolean
}

/** what badges of spirits count: those that can be set in */
const WEAR = 1

const ARTIFACT: Twin = {
  word: 'bag.shenqi',
  openQuality: 'open_essence',
  views: {
    picker: 'PartnerFbSelectedWin',
    growth: 'EquipArtifactMainWin',
    tabs: ['EquipArtifactUpStarWin', 'EquipArtifactEssenceView', 'EquipArtifactSpiritView'],
  },
  events: {
    selected: 'ArtifactSelectedChanged',
    risen: 'ArtifactUpStarSucc',
    block: 'EquipArtifactUpStarUnClick',
  },
  requests: {
    rise: 11602,
    rollBack: 11611,
    inner: [10238, 10239, 11638, 11644, 11645, 11640, 11641, 11642, 11643, 11646],
  },
  worn: () => models.CardModel.getWearedTreasures(),
  all: () => models.BagModel.getAllTreasure(),
  wornBy: (partner, withEmpty) => partner.getTreasured(withEmpty),
  hasEssenceBadge: (artifact) => models.BagModel.checkEssenceRed(artifact),
  hasSpiritBadge: (artifact) => models.CardModel.getSpiritRed(artifact as never, WEAR),
}

const RELIC: Twin = {
  word: 'bag.relic',
  openQuality: 'relic_open_essence',
  views: {
    picker: 'EquipRelicSelectedWin',
    growth: 'EquipRelicMainWin',
    tabs: ['EquipRelicUpStarWin', 'EquipRelicEssenceView', 'EquipRelicSpiritView'],
  },
  events: { selected: 'RelicSelectedChanged', risen: 'RelicUpStarSucc', block: 'EquipRelicUpStarUnClick' },
  requests: {
    rise: 11634,
    rollBack: 11636,
    // a spirit in a relic is raised by the request that raises all spirits
    inner: [10241, 10242, 11638, 11654, 11655, 11647, 11648, 11649, 11650, 11651],
  },
  worn: () => models.CardModel.getWearedRelics(),
  all: () => models.BagModel.getAllRelics(),
  wornBy: (partner, withEmpty) => partner.getRelic(withEmpty),
  hasEssenceBadge: (relic) => models.BagModel.checkRelicEssenceRed(relic),
  hasSpiritBadge: (relic) => models.CardModel.getRelicSpiritRed(relic as never, WEAR),
}

export const twinOf = ({ tag }: { readonly tag: number }): Twin => (tag === SystemType.Relic ? RELIC : ARTIFACT)

/** The first star that costs more than copies: what sleeps in a treasure wakes there. */
export const wakingStar = ({ kind }: TreasureVO): TreasureStarRow | undefined =>
  kind.stars().values.find(({ extra_cost }) => !!extra_cost)
