import { CfgUtils } from '../../app/cfg/CfgUtils'
import { SystemType } from '../../app/items/GameEnum'
import { models } from '../../app/registry'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import type { BeastSoulVO } from '../../equipment/BeastSoulVO'
import type { FlameVO } from '../../equipment/FlameVO'
import type { PlaidVO } from '../../equipment/PlaidVO'
import type { SoulVO } from '../../equipment/SoulVO'
import type { RelicVO } from '../../treasures/RelicVO'
import type { SpiritVO } from '../../treasures/SpiritVO'
import type { TreasuredVO } from '../../treasures/TreasuredVO'
import { BaseItem, XListItem } from '../../ui'
import { BagModel } from '../BagModel'
import { isFull, isMerged } from '../bagRules'
import { type Holder, headOf } from '../headOf'
import type { ItemVO } from '../ItemVO'
import { isLook, isStarDue } from '../lookBadges'
import type { PropVO } from '../PropVO'

const CORNER = [-6, -6] as const
/** artifacts of higher stars are pointed at by the arrow alone */
const MARKED_STARS = 10

/** The buttons that the tips of gear have in the bag. */
const FROM_BAG = { btnWearJump: true, btnVisible: true, openType: 2 } as const
const SOUL_FROM_BAG = { ...FROM_BAG, showRd: true } as const
const CHANGEABLE = { btnVisible: true, showRd: true } as const

/** A thing of the bag with its name, its wearer, and a mark for possible actions. */
abstract class BagCell<T extends PropVO> extends XListItem<T> {
  /** the longest name that is written out */
  protected readonly letters: number = Number.POSITIVE_INFINITY
  /** the drawer already names the kind, which stands before a dot in the thing's name */
  protected readonly hidesKind: boolean = false

  protected abstract isMarked(piece: T): boolean

  protected wearer(piece: T): Holder | null | undefined {
    return piece.owner as Holder | null
  }

  /** options for the tips window */
  protected tipOptions(_piece: T): object {
    return {}
  }

  override dataChanged(): void {
    const { data: piece, letters } = this
    const head = headOf(this.wearer(piece))
    piece.carry({ ...this.tipOptions(piece), ...(head && { head }) })
    this.get('BaseItem', BaseItem, { data: piece })
    const name = this.hidesKind || piece.name.length > letters ? (piece.name.split('·').pop() ?? '') : piece.name
    const label = this.updateLabel('labelItemName', StringUtils.sub(name, letters, true))
    if (label) {
      label.colour = CfgUtils.getQualityColor(piece.quality)
    }
    this.showRed(this.isMarked(piece), CORNER)
  }
}

export class BagFbItem extends BagCell<TreasuredVO> {
  protected override isMarked(piece: TreasuredVO): boolean {
    const bag = BagModel.ins
    return piece.star < MARKED_STARS && bag.checkTreasureMaxStar(piece) && bag.checkTreasureCanUpStar(piece)
  }
}

export class BagRelicItem extends BagCell<RelicVO> {
  protected override isMarked(piece: RelicVO): boolean {
    return BagModel.ins.checkRelicMaxStar(piece) && BagModel.ins.checkRelicCanUpStar(piece)
  }

  protected override tipOptions({ owner }: RelicVO): object {
    return owner ? CHANGEABLE : FROM_BAG
  }
}

export class BagPlaidItem extends BagCell<PlaidVO> {
  protected override isMarked(piece: PlaidVO): boolean {
    return BagModel.ins.checkPlaidCanUp(piece)
  }

  protected override tipOptions({ owner }: PlaidVO): object {
    return owner ? CHANGEABLE : FROM_BAG
  }
}

export class BagSoulItem extends BagCell<SoulVO> {
  protected override isMarked(piece: SoulVO): boolean {
    return BagModel.ins.checkSoulCanUp(piece)
  }

  protected override tipOptions({ owner }: SoulVO): object {
    return owner ? CHANGEABLE : SOUL_FROM_BAG
  }
}

/** A flame burns in a soul; the soul's wearer is shown. */
export class BagSoulFlameItem extends BagCell<FlameVO> {
  protected override readonly hidesKind = true

  protected override isMarked(): boolean {
    return false
  }

  protected override wearer({ owner }: FlameVO): Holder | null {
    return (owner?.owner ?? owner) as Holder | null
  }

  protected override tipOptions(): object {
    return SOUL_FROM_BAG
  }
}

/** A spirit may be set into an artifact or relic, which a partner may wear. */
export class BagSpiritItem extends BagCell<SpiritVO> {
  protected override readonly letters = 8

  protected override isMarked(piece: SpiritVO): boolean {
    return BagModel.ins.checkSpiritCanUp(piece)
  }

  protected override wearer({ seenWith }: SpiritVO): Holder | null {
    return seenWith
  }

  protected override tipOptions(): object {
    return CHANGEABLE
  }
}

export class BagBeastItem extends BagCell<BeastSoulVO> {
  protected override readonly letters = 8

  /** a better one waits for its place */
  protected override isMarked(piece: BeastSoulVO): boolean {
    return !!piece.owner?.code && BagModel.ins.checkHasHigherBeastInBag(piece)
  }
}

// ---------------------------------------------------------------- things and chips

/** kind of item -> whether something can be done with it now */
const READY: { readonly [kind: number]: ((item: ItemVO) => boolean) | undefined } = {
  [SystemType.SoulBox]: isFull,
  [SystemType.ChooseBox]: isFull,
  [SystemType.RandomBox]: isFull,
  [SystemType.LimitAct]: ({ code }) => BagModel.ins.checkCanSell(code) > 0,
  [SystemType.TreasureChip]: ({ code }) => BagModel.ins.checkTreasureChipCanCamp(code),
  [SystemType.PartnerChip]: ({ cfg }) => models.CardModel.getFullStarResolveByCode(cfg?.image ?? 0),
}

function isReady(item: ItemVO): boolean {
  return isLook(item.cfg?.image)
    ? item.cfg?.use_type !== 3 && isStarDue(item.getMappingVO())
    : !!READY[CfgUtils.getCodeType(item.code, false)]?.(item)
}

function isComposable({ code, cfg }: ItemVO): boolean {
  return (
    cfg?.use_type === 3 &&
    BagModel.ins.getPropsCount(code) >= (cfg.use_number || 1) &&
    zq.cfg.get('Prop').get('Drop').has(code)
  )
}

/** at which the tutorial points */
const GUIDED = 20601201

export class BagBaseItem extends XListItem<ItemVO> {
  override dataChanged(): void {
    const { data: item } = this
    const { name, cfg, quality } = item
    // a copy, so that the cell's options don't change the bag's own item
    const cell = this.get('baseitem', BaseItem, { data: item.clone() })
    const label = this.updateLabel('labelName', StringUtils.sub(name, 8, true))
    if (label) {
      label.colour = CfgUtils.getQualityColor(quality)
    }
    const isWaiting = !!cfg?.merge_restrict && isMerged(item)
    this.showRed(isReady(item) || isComposable(item) || isWaiting, CORNER, cell?.get('contentNode'))
    if (cfg?.id === GUIDED) {
      this.registerGuide(`BagBaseItem.item_${GUIDED}`, cell)
    }
  }
}

register('BagBaseItem', BagBaseItem)
register('BagFbItem', BagFbItem)
register('BagRelicItem', BagRelicItem)
register('BagPlaidItem', BagPlaidItem)
register('BagSoulItem', BagSoulItem)
register('BagSoulFlameItem', BagSoulFlameItem)
register('BagSpiritItem', BagSpiritItem)
register('BagBeastItem', BagBeastItem)
