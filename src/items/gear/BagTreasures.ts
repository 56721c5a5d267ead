import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { GlobalVar } from '../../app/GlobalVar'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { MsgAction } from '../../app/items/GlobalConst'
import type { ItemObject } from '../../app/items/itemKinds'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { EquipConfig } from '../../equipment/tables'
import type { EssenceVO } from '../../treasures/EssenceVO'
import type { RelicVO } from '../../treasures/RelicVO'
import type { TreasuredVO } from '../../treasures/TreasuredVO'
import type { TreasureVO } from '../../treasures/TreasureVO'
import { BagVal } from '../BagVal'
import { BagStores } from './BagStores'
import { COPY_STAR, copiesColumn } from './copies'
import type { Held } from './kinds'
import { fold, highestFirst } from './orders'
import { StarLog } from './StarLog'

/** Artifacts and relics follow the same rules with fields of their own. */
interface Rules {
  kind: typeof SystemType.Treasured | typeof SystemType.Relic
  /** the view in which one is chosen: while it is shut, nothing can be raised */
  readonly uiid: number
  essenceLevels: 'EquipEssenceUp' | 'EquipRelicEssenceUp'
  /** least quality and stars for an essence, and the cost to unlock one */
  essence(config: EquipConfig): {
    quality: number
    stars: readonly number[]
    cost: EquipConfig['essence_unlock_cost']
  }
}

const ARTIFACT: Rules = {
  kind: SystemType.Treasured,
  get uiid() {
    return UIID.PartnerFbSelectedWin
  },
  essenceLevels: 'EquipEssenceUp',
  essence: (config) => ({
    quality: config.open_essence,
    stars: config.unlock_essence,
    cost: config.essence_unlock_cost,
  }),
}
const RELIC: Rules = {
  kind: SystemType.Relic,
  get uiid() {
    return UIID.EquipRelicSelectedWin
  },
  essenceLevels: 'EquipRelicEssenceUp',
  essence: (config) => ({
    quality: config.relic_open_essence,
    stars: config.relic_unlock_essence,
    cost: config.relic_essence_unlock_cost,
  }),
}

/** stars from which the bag no longer hints at an artifact's growth */
const LAST_HINTED_STAR = 10
const ESSENCE_SLOTS = [1, 2, 3] as const

type Treasure = TreasureVO
const equip = () => zq.cfg.get('Equip')
const isOpen = ({ uiid }: Rules): boolean => GameUtils.checkOpenLimit(uiid, false)
const itemCode = ({ code, star }: Treasure): number => code + star
/** It has an essence or spirits: no other is like it, and it is no plain material. */
const isFilled = (piece: Treasure): boolean => !!piece.getEssence() || piece.getSpirits(false, false).length > 0
const isGrowing = (piece: Treasure): boolean => piece.canUpStar && !piece.isFullStar && !!piece.getStarCfg(1)

const treasureOrder = highestFirst<Treasure>(
  ({ owner }) => (owner ? 1 : 0),
  ({ quality }) => quality,
  ({ star }) => star,
  ({ code }) => code,
  ({ uid }) => uid,
)

/** Artifacts and relics: lists, materials, growth of stars and essences. */
export abstract class BagTreasures extends BagStores {
  private readonly starLogs = { [SystemType.Treasured]: new StarLog(), [SystemType.Relic]: new StarLog() }

  /** Notes the highest star of all forms of a treasure; also for worn pieces. */
  logArtifactStar(piece: Treasure, action: number): void {
    const stars = this.starLogs[piece.tag as Rules['kind']]
    if (action === MsgAction.Del) {
      stars?.delete(piece.uid)
    } else if (piece.uid > 0) {
      stars?.set(piece.uid, this.checkCodeTransform(piece.code), piece.star)
    }
  }

  checkTreasureMaxStar({ code, star }: { readonly code: number; readonly star: number }): boolean {
    return this.starLogs[SystemType.Treasured].top(this.checkCodeTransform(code)) <= star
  }

  checkRelicMaxStar({ code, star }: { readonly code: number; readonly star: number }): boolean {
    return this.starLogs[SystemType.Relic].top(this.checkCodeTransform(code)) <= star
  }

  // lists

  /** @public */
  sortTreasured(a: Treasure, b: Treasure): number {
    return treasureOrder(a, b)
  }

  /** @public */
  sortRelic(a: Treasure, b: Treasure): number {
    return treasureOrder(a, b)
  }

  /** The artifact of that id, worn or not. */
  getTreasure(uid: number): TreasuredVO | null {
    const { Treasured } = SystemType
    return this.getPropInBag(Treasured, uid) ?? models.CardModel.getWearedTreasures().find(hasId(uid)) ?? null
  }

  getRelic(uid: number): RelicVO | null {
    const { Relic } = SystemType
    return this.getPropInBag(Relic, uid) ?? models.CardModel.getWearedRelics().find(hasId(uid)) ?? null
  }

  /** All artifacts, worn ones first; unless `single`, equal ones of the bag share an entry. */
  getAllTreasure(single = false): TreasuredVO[] {
    const worn = models.CardModel.getWearedTreasures().sort(treasureOrder)
    const loose = single ? this.getPropsInBag(SystemType.Treasured).sort(treasureOrder) : this.getBagTreasure()
    return [...worn, ...loose]
  }

  getAllTreasureFolded(): TreasuredVO[] {
    return this.getAllTreasure()
  }

  /** The bag's artifacts, plain equal ones folded; those that only this partner can use stand by quality. */
  getBagTreasure(partner = 0): TreasuredVO[] {
    const list = folded(this.getPropsInBag(SystemType.Treasured)).sort(treasureOrder)
    if (!partner) {
      return list
    }
    const isOwn = (piece: TreasuredVO) => piece.cfg?.partner_id === partner
    return list.sort((a, b) => (isOwn(a) || isOwn(b) ? b.quality - a.quality : 0))
  }

  getBagRelic(): RelicVO[] {
    return this.getPropsInBag(SystemType.Relic)
  }

  getAllRelics(): RelicVO[] {
    return this.getAllRelicInBagWithFold()
  }

  getAllRelicInBagWithFold(): RelicVO[] {
    const worn = models.CardModel.getWearedRelics().sort(treasureOrder)
    return [...worn, ...folded(this.getBagRelic()).sort(treasureOrder)]
  }

  // material

  /** The code under which a treasure counts as material: all forms of one share it. */
  checkCodeTransform(code: number): number {
    return CfgUtils.getCfgByCode<{ readonly public?: number }>(code)?.public || code - (code % 100)
  }

  /** The bag's artifacts that can be used up for this one. */
  getTreasureCost(piece: Treasure | null | undefined, star = 1): TreasuredVO[] {
    return piece ? this.materials(SystemType.Treasured, piece, star) : []
  }

  getRelicCost(piece: Treasure | null | undefined, star = 1): RelicVO[] {
    return piece ? this.materials(SystemType.Relic, piece, star) : []
  }

  private materials<Kind extends Rules['kind']>(kind: Kind, piece: Treasure, star: number) {
    const family = this.checkCodeTransform(piece.code)
    const copies = this.piecesOf(kind, family + star).filter(({ uid }) => uid !== piece.uid) as Treasure[]
    // plain ones go first, as the server takes them
    return copies.sort((a, b) => Number(isFilled(a)) - Number(isFilled(b))) as Held[Kind][]
  }

  // stars

  private starNeeds({ kind }: Rules, piece: Treasure): { copies: boolean; items: boolean; extra: readonly ItemPair[] } {
    const next = piece.getStarCfg(1)
    const price = next?.[`star_cost_${copiesColumn(piece.quality)}`] ?? 0
    // a loose copy at the first star is one of those that are counted
    const isCounted = piece.star === COPY_STAR && !piece.owner
    const held = this.getPropsCountByMap(kind, this.checkCodeTransform(piece.code) + COPY_STAR)
    const extra = next?.extra_cost ?? []
    return { copies: held >= price + (isCounted ? 1 : 0), items: GameUtils.isEnoughItem(extra), extra }
  }

  private canRaise(rules: Rules, piece: Treasure): boolean {
    if (!GlobalVar.isEnterGame || !isOpen(rules) || !isGrowing(piece) || piece.isCost) {
      return false
    }
    const { copies, items } = this.starNeeds(rules, piece)
    return copies && items
  }

  /** The first thing that the next star lacks. */
  private lackFor(rules: Rules, piece: Treasure): ItemObject | null {
    if (!isOpen(rules) || !isGrowing(piece)) {
      return null
    }
    const { copies, items, extra } = this.starNeeds(rules, piece)
    if (!items) {
      return GameUtils.createOneProp(extra[0], 0)
    }
    return copies ? null : GameUtils.createOneProp([this.checkCodeTransform(piece.code), 1], 0)
  }

  checkTreasureCanUpStar(piece: Treasure): boolean {
    return this.canRaise(ARTIFACT, piece)
  }

  checkTreasureCanUpStarWithCost(piece: Treasure): ItemObject | null {
    return this.lackFor(ARTIFACT, piece)
  }

  checkRelicCanUpStar(piece: Treasure): boolean {
    return this.canRaise(RELIC, piece)
  }

  checkRelicCanUpStarWithCost(piece: Treasure): ItemObject | null {
    return this.lackFor(RELIC, piece)
  }

  private lightTreasures(rules: Rules, badge: number, test: (piece: Treasure) => boolean): void {
    const isLit = isOpen(rules) && this.getPropsInBag(rules.kind).some(test)
    zq.rd.setRdTimes(badge, isLit ? 1 : 0)
  }

  checkTreasuresCanUpStar(): void {
    this.lightTreasures(
      ARTIFACT,
      BagVal.Red.treasureUpStar,
      (piece) =>
        piece.star < LAST_HINTED_STAR && this.checkTreasureMaxStar(piece) && this.checkTreasureCanUpStar(piece),
    )
  }

  checkRelicsCanUpStarRed(): void {
    this.lightTreasures(
      RELIC,
      BagVal.Red.relicUpStar,
      (piece) => this.checkRelicMaxStar(piece) && this.checkRelicCanUpStar(piece),
    )
  }

  /** 1 while the one-key star-up would raise something. */
  checkAllTreasureCanUpStar(): number {
    const last = equip().get('Config').awake_limit[0] - 1
    const can = this.getPropsInBag(SystemType.Treasured).some(
      (piece) =>
        piece.star < last &&
        this.checkTreasureMaxStar(piece) &&
        this.checkTreasureCanUpStar(piece) &&
        !this.checkWearTreasureByPublicId(piece),
    )
    return can ? 1 : 0
  }

  /** Whether a form of the same treasure is worn. */
  checkWearTreasureByPublicId({ code }: { readonly code: number }): boolean {
    const family = this.checkCodeTransform(code)
    return models.CardModel.getWearedTreasures().some((worn) => this.checkCodeTransform(worn.code) === family)
  }

  /** Chips can be used once they make a whole one that the player lacks: all others are for stars. */
  checkTreasureChipCanCamp(chip: number): boolean {
    const item = this.getPropInBag(SystemType.Item, chip)
    return !!item && !item.getMappingVO() && item.count >= (item.cfg?.use_number || 1)
  }

  // essences

  private canRaiseEssence(rules: Rules, essence: EssenceVO | null | undefined, openWays: boolean): boolean {
    const next = essence?.code
      ? equip()
          .get(rules.essenceLevels)
          .get(essence.level + 1)
      : null
    if (!essence || !next) {
      return false
    }
    if (!essence.canBreak) {
      return GameUtils.isEnoughItem(next.upgrade_cost ?? [], false, undefined, openWays)
    }
    const { star_limit = 0, break_cost_1 = 0, break_cost_2 = [] } = essence.getBreakLevelCfg(1) ?? {}
    const owner = essence.owner
    return (
      !!owner &&
      owner.star >= star_limit &&
      GameUtils.isEnoughItem(break_cost_2, false, undefined, openWays) &&
      this.materials(rules.kind, owner, 1).length >= break_cost_1
    )
  }

  private canUnlockEssence(rules: Rules, piece: Treasure | null | undefined): boolean {
    const { quality, stars, cost } = rules.essence(equip().get('Config'))
    const [, copies, item] = cost
    return (
      !!piece &&
      piece.quality >= quality &&
      piece.star >= (stars[0] ?? 0) &&
      !piece.getEssence() &&
      this.materials(rules.kind, piece, 1).length >= copies &&
      (!item || GameUtils.isEnoughItem([item]))
    )
  }

  /** A slot that the star has opened waits for the choice of its skill. */
  private canChooseSkill(rules: Rules, piece: Treasure, slot: number): boolean {
    const essence = piece.getEssence()
    const { stars } = rules.essence(equip().get('Config'))
    const chosen = essence?.getSkills().find(([, , own]) => own === slot)?.[0]
    return !!essence?.cfg?.[`skill_id_${slot}`]?.length && piece.star >= (stars[slot] ?? 0) && !chosen
  }

  private hasEssenceBadge(rules: Rules, piece: Treasure): boolean {
    return (
      this.canUnlockEssence(rules, piece) ||
      this.canRaiseEssence(rules, piece.getEssence(), false) ||
      ESSENCE_SLOTS.some((slot) => this.canChooseSkill(rules, piece, slot))
    )
  }

  checkEssenceCanUp(essence: EssenceVO | null, openWays = false): boolean {
    return this.canRaiseEssence(ARTIFACT, essence, openWays)
  }

  checkRelicEssenceCanUp(essence: EssenceVO | null, openWays = false): boolean {
    return this.canRaiseEssence(RELIC, essence, openWays)
  }

  checkEssenceCanAct(piece?: Treasure | null): boolean {
    return this.canUnlockEssence(ARTIFACT, piece)
  }

  checkRelicEssenceCanAct(piece?: Treasure | null): boolean {
    return this.canUnlockEssence(RELIC, piece)
  }

  checkEssenceCanChoose(piece: Treasure, slot: number): boolean {
    return this.canChooseSkill(ARTIFACT, piece, slot)
  }

  checkRelicEssenceCanChoose(piece: Treasure, slot: number): boolean {
    return this.canChooseSkill(RELIC, piece, slot)
  }

  checkEssenceRed(piece: Treasure): boolean {
    return this.hasEssenceBadge(ARTIFACT, piece)
  }

  checkRelicEssenceRed(piece: Treasure): boolean {
    return this.hasEssenceBadge(RELIC, piece)
  }
}

/** One entry for equal pieces; those with an essence or spirits have entries of their own. */
const folded = <Piece extends Treasure>(pieces: readonly Piece[]): Piece[] => [
  ...pieces.filter(isFilled),
  ...fold(
    pieces.filter((piece) => !isFilled(piece)),
    itemCode,
  ),
]

const hasId =
  (uid: number) =>
  (piece: Treasure): boolean =>
    piece.uid === uid
