/*
 * Asks before all stars of a treasure are taken back: it shows the piece, the refund and the
 * price, and on consent sends the request, remembers the piece and closes. Price, refund, request
 * and storage key come from twinOf, so artifacts and relics share one window. The two helpers also
 * serve the window that resets levels or stars.
 */
import { GameUtils } from '../../app/items/GameUtils'
import type { ItemObject } from '../../app/items/itemKinds'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { headOf } from '../../items/headOf'
import { BaseItem, BaseWinComp, ComBuyButton } from '../../ui'
import { TreasureVO } from '../TreasureVO'
import { twinOf } from '../twins'

/** Remembers the piece, so that the award window can show its new form. */
export const rememberReset = (treasure: TreasureVO): void =>
  storage.set(StorageKey[twinOf(treasure).resetKey], treasure.uid)

/** A worn treasure stays with its wearer, and comes first; all other copies go into the bag. */
export function withWorn(refund: readonly ItemObject[], { owner, code }: TreasureVO): ItemObject[] {
  // An awakening changes the code, so the refund is searched by the family's code and not by the
  // treasure's own.
  const family = models.BagModel.checkCodeTransform(code)
  const copies = owner ? refund.find((item) => item instanceof TreasureVO && item.cfg?.id === family) : undefined
  if (!copies) {
    return [...refund]
  }
  const stack = copies as unknown as TreasureVO
  // A stack of 5 becomes one worn piece and a rest of 4; a stack of 1 leaves 0 and is dropped
  // below. The stack is changed in place, so the refund must be a list that nobody else still
  // reads.
  const own = stack.clone().update({ count: 1 }, true)
  const rest = stack.count - 1
  stack.update({ count: rest }, true)
  return [
    own.carry({ head: headOf(owner) }) as unknown as ItemObject,
    ...refund.filter((item) => item !== copies || rest > 0),
  ]
}

/** Takes back all stars of an artifact or relic, and shows the refund. */
export class EquipArtifactResetStarWin extends BaseWinComp<TreasureVO> {
  override initEvents(): void {
    this.setOnClickButton('btnCancel', this.close)
    this.setOnClickButton('btnSure', this.onSure)
  }

  private get price() {
    return zq.cfg.get('Equip').get('Config')[twinOf(this._vdata).resetPrice] ?? []
  }

  override initView(): void {
    const { _vdata: treasure, price } = this
    const words = this.localized('equip.huitui')
    this.updateLabel('labDesc', this.localized('equip.huituifanhuan', words))
    this.get('BaseItem', BaseItem, { data: treasure.clone().carry({ canClick: false, head: headOf(treasure.owner) }) })
    this.updateXList('listItem', withWorn(twinOf(treasure).refund(treasure) ?? [], treasure))
    this.get('btnSure', ComBuyButton)?.setCost(price).setActionText(words)
  }

  private onSure(): void {
    const { _vdata: treasure } = this
    // When the price can't be paid, nothing is sent and the window stays open.
    if (GameUtils.isEnoughItem(this.price, true)) {
      twinOf(treasure).rollBack(treasure)
      rememberReset(treasure)
      this.close()
    }
  }
}
