/*
 * Gathers what differs between artifact and relic holes into two records of one shape: window,
 * requests, texts, config fields and the calls that fill or empty all holes. Callers pick a record
 * by the treasure's tag and then work without asking which kind they have. The helpers for opening
 * stars and for sources of spirits go the same way.
 */
import { Ask } from '../../../proto'
import { SystemType } from '../../app/items/GameEnum'
import { zq } from '../../app/zq'
import type { WayLink } from '../../equipment/souls/tables'
import type { EquipConfig } from '../../equipment/tables'
import { waysOf } from '../../equipment/wayLinks'
import type { TreasureVO } from '../TreasureVO'

/**
 * For putInAll the key is a hole number and the value the id of the spirit that goes into it.
 */
type Pairs = { key: number; value: number }[]

/** The differences between the holes of artifacts and of relics. */
export interface SpiritTwin {
  readonly fitWin: 'EquipArtifactSpiritFitWin' | 'EquipRelicSpiritFitWin'
  /**
   * Each side lists the request for one hole and the one for all holes, so listeners hear both.
   */
  readonly requests: { readonly in: readonly number[]; readonly out: readonly number[] }
  readonly words: {
    /** none of its holes is open; the one that was tapped isn't */
    readonly allShut: string
    readonly shut: string
  }
  /**
   * Indexed by hole number; starOfHole takes a missing entry as 0 stars.
   */
  stars(config: EquipConfig): EquipConfig['unlock_spirit']
  ways(config: EquipConfig): readonly number[] | undefined
  putInAll(uid: number, list: Pairs): void
  takeOutAll(uid: number): void
}

const ARTIFACT: SpiritTwin = {
  fitWin: 'EquipArtifactSpiritFitWin',
  requests: {
    in: [Ask.setArtifactSpirit, Ask.setArtifactSpirits],
    out: [Ask.takeOutArtifactSpirit, Ask.takeOutArtifactSpirits],
  },
  words: { allShut: 'equip.qilingjiesuo1', shut: 'equip.qilingjiesuo' },
  stars: (config) => config.unlock_spirit,
  ways: (config) => config.skip_spirit,
  putInAll: (uid, list) => zq.proxy.partner.reqSpiritsUp({ uid, list }),
  takeOutAll: (uid) => zq.proxy.partner.reqSpiritsCast({ uid }),
}
const RELIC: SpiritTwin = {
  fitWin: 'EquipRelicSpiritFitWin',
  requests: { in: [Ask.setRelicSpirit, Ask.setRelicSpirits], out: [Ask.takeOutRelicSpirit, Ask.takeOutRelicSpirits] },
  words: { allShut: 'equip.qilingjiesuo2', shut: 'equip.qilingjiesuo3' },
  stars: (config) => config.relic_unlock_spirit,
  ways: (config) => config.relic_skip_spirit,
  putInAll: (uid, list) => zq.proxy.partner.reqRelicSpiritsUp({ uid, list }),
  takeOutAll: (uid) => zq.proxy.partner.reqRelicSpiritsCast({ uid }),
}

/**
 * A function, so the config is looked up on use and not while the module loads.
 */
const config = (): EquipConfig => zq.cfg.get('Equip').get('Config')

/**
 * Whatever isn't tagged as a relic is treated as an artifact.
 */
export const spiritTwinOf = ({ tag }: TreasureVO): SpiritTwin => (tag === SystemType.Relic ? RELIC : ARTIFACT)

/** The star at which a hole opens. */
export const starOfHole = (treasure: TreasureVO, hole: number): number =>
  spiritTwinOf(treasure).stars(config())[hole] ?? 0

/** Where spirits can be had. */
export const spiritWays = (treasure: TreasureVO): WayLink[] => waysOf(spiritTwinOf(treasure).ways(config()))
