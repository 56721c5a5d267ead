import { Ask } from '../../../proto'
import { SystemType } from '../../app/items/GameEnum'
import { type EventName, models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { EquipConfig } from '../../equipment/tables'
import type { EssenceVO } from '../EssenceVO'
import { SLOTS } from '../rules'
import type { TreasureVO } from '../TreasureVO'

/** Copies that are used up: their places in the bag, and their ids. */
type Copies = { key: number; value: number }[]

/** The differences between essences of artifacts and of relics. */
export interface EssenceTwin {
  readonly views: {
    readonly kinds: 'EquipArtifactEssenceSkillWin' | 'EquipRelicEssenceSkillWin'
    readonly slot: 'EquipArtifactEssenceDetailWin' | 'EquipRelicEssenceDetailWin'
    readonly broken: 'EquipArtifactEssenceBreakWin' | 'EquipRelicEssenceBreakWin'
  }
  readonly requests: {
    readonly unlock: typeof Ask.unlockArtifactEssence | typeof Ask.unlockRelicEssence
    readonly replace: typeof Ask.replaceArtifactEssence | typeof Ask.replaceRelicEssence
    readonly break: number
    readonly choose: number
  }
  /** the tab shall play its effect and then ask for another kind */
  readonly unlocking: EventName & ('TreasureEssenceUnlockEff' | 'RelicEssenceUnlockEff')
  readonly words: {
    /** its star is too low for an essence, for a slot, for a break */
    readonly locked: string
    readonly shut: string
    readonly lowStar: string
    readonly title: string
    readonly slots: string
  }
  /** from the config: stars that open the essence and its slots, and the cost to unlock it */
  stars(config: EquipConfig): readonly number[]
  price(config: EquipConfig): EquipConfig['essence_unlock_cost']
  canUnlock(treasure: TreasureVO): boolean
  canRaise(essence: EssenceVO, openWays?: boolean): boolean
  canChoose(treasure: TreasureVO, slot: number): boolean
  raise(uid: number): void
  breakThrough(uid: number, cost_list: Copies): void
  choose(uid: number, pos: number, index: number): void
}

const partner = () => zq.proxy.partner

const ARTIFACT: EssenceTwin = {
  views: {
    kinds: 'EquipArtifactEssenceSkillWin',
    slot: 'EquipArtifactEssenceDetailWin',
    broken: 'EquipArtifactEssenceBreakWin',
  },
  requests: {
    unlock: Ask.unlockArtifactEssence,
    replace: Ask.replaceArtifactEssence,
    break: Ask.breakArtifactEssence,
    choose: Ask.chooseArtifactSkill,
  },
  unlocking: 'TreasureEssenceUnlockEff',
  words: {
    locked: 'equip.zjLock1',
    shut: 'equip.qilingjiesuo',
    lowStar: 'equip.zjBreak',
    title: 'equip.shenqizhuanjing',
    slots: 'equip.zhuanjingtishi1',
  },
  stars: (config) => config.unlock_essence,
  price: (config) => config.essence_unlock_cost,
  canUnlock: (artifact) => models.BagModel.checkEssenceCanAct(artifact),
  canRaise: (essence, openWays) => models.BagModel.checkEssenceCanUp(essence, openWays),
  canChoose: (artifact, slot) => models.BagModel.checkEssenceCanChoose(artifact, slot),
  raise: (uid) => partner().reqEssenceUp({ uid, count: 1 }),
  breakThrough: (uid) => partner().reqEssenceBreak({ uid }),
  choose: (uid, pos, index) => partner().reqSelectedEssenceSkill({ uid, pos, index }),
}
const RELIC: EssenceTwin = {
  views: {
    kinds: 'EquipRelicEssenceSkillWin',
    slot: 'EquipRelicEssenceDetailWin',
    broken: 'EquipRelicEssenceBreakWin',
  },
  requests: {
    unlock: Ask.unlockRelicEssence,
    replace: Ask.replaceRelicEssence,
    break: Ask.breakRelicEssence,
    choose: Ask.chooseRelicSkill,
  },
  unlocking: 'RelicEssenceUnlockEff',
  words: {
    locked: 'equip.zjLock2',
    shut: 'equip.shengqiqilingjiesuo',
    lowStar: 'equip.zjBreak1',
    title: 'equip.shengqizhuanjing',
    slots: 'equip.zhuanjingtishi2',
  },
  stars: (config) => config.relic_unlock_essence,
  price: (config) => config.relic_essence_unlock_cost,
  canUnlock: (relic) => models.BagModel.checkRelicEssenceCanAct(relic),
  canRaise: (essence, openWays) => models.BagModel.checkRelicEssenceCanUp(essence, openWays),
  canChoose: (relic, slot) => models.BagModel.checkRelicEssenceCanChoose(relic, slot),
  raise: (uid) => partner().reqRelicEssenceUp({ uid, count: 1 }),
  breakThrough: (uid, cost_list) => partner().reqRelicEssenceBreak({ uid, cost_list }),
  choose: (uid, pos, index) => partner().reqRelicSelectedEssenceSkill({ uid, pos, index }),
}

/** Slots that some star of the treasure opens. */
export const slotsOf = (treasure: TreasureVO): readonly number[] =>
  SLOTS.filter((slot) => starOfSlot(treasure, slot) <= treasure.lastStar)

export const essenceTwinOf = ({ tag }: TreasureVO): EssenceTwin => (tag === SystemType.Relic ? RELIC : ARTIFACT)

const config = (): EquipConfig => zq.cfg.get('Equip').get('Config')

/** The star at which the slot opens; slot 0 is the essence itself. */
export const starOfSlot = (treasure: TreasureVO, slot: number): number =>
  essenceTwinOf(treasure).stars(config())[slot] ?? 0
export const unlockPrice = (treasure: TreasureVO) => essenceTwinOf(treasure).price(config())

/** The first copies of the bag that can be used up for it, at most so many. */
export function copiesFor(treasure: TreasureVO, most: number): Copies {
  const bag = models.BagModel
  const family = bag.checkCodeTransform(treasure.code)
  const isCopy = (one: TreasureVO) =>
    one.uid !== treasure.uid && one.star === 1 && bag.checkCodeTransform(one.code) === family
  const pieces: readonly TreasureVO[] = bag.getPropsInBag(treasure.tag as typeof SystemType.Relic)
  return pieces.flatMap((one, key) => (isCopy(one) ? { key, value: one.uid } : [])).slice(0, most)
}
