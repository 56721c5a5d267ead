/*
 * Lets the player choose which spirit lies in each hole of an artifact or relic. The overrides
 * tell PieceBag what the holes hold, which spirits are free or already mounted, and what a choice
 * does; they work on the hole in slot. Putting in and taking out send requests, while moving opens
 * another window.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { PieceBag, type PieceSlot, type PlaceOf } from '../../equipment/pieces/PieceBag'
import type { SpiritVO } from '../SpiritVO'
import type { TreasureVO } from '../TreasureVO'
import { asItIsNow, opensAtStar } from '../twins'
import { spiritTwinOf, spiritWays, starOfHole } from './spiritTwins'

export type SpiritHole = PlaceOf<TreasureVO>

/** orders of spirits: the best first */
const BEST_FIRST = 1

/** Which spirit lies in a hole of an artifact or relic. */
export class EquipArtifactSpiritFitWin extends PieceBag<TreasureVO, SpiritVO> {
  protected override readonly hint = 'equip.gogetQl'

  protected override get ways() {
    return spiritWays(this._vdata.vo)
  }

  /**
   * Looked up anew at each reading instead of kept, so that holes and requests go by the present
   * state of the treasure.
   */
  private get treasure(): TreasureVO {
    return asItIsNow(this._vdata.vo)
  }

  override get inside(): SpiritVO {
    return this.treasure.getSpirit(this.slot, true) as SpiritVO
  }

  protected override slots(): PieceSlot[] {
    const { treasure } = this
    return treasure.getSpirits().map((piece) => {
      const isShut = !models.BagModel.checkSpiritOpen(treasure, piece.hole)
      return { piece, isShut, name: this.nameOf(piece, isShut) }
    })
  }

  private nameOf(spirit: SpiritVO, isShut: boolean): string {
    // A valid spirit gives its own name. An empty hole names the star that opens it while it is
    // shut, and its kind once it is open.
    if (spirit.getValid()) {
      return spirit.name
    }
    return isShut ? opensAtStar(starOfHole(this.treasure, spirit.hole)) : holeName(spirit.hole)
  }

  protected override canChoose(hole: number): boolean {
    const { treasure } = this
    const isOpen = models.BagModel.checkSpiritOpen(treasure, hole)
    if (!isOpen) {
      // A shut hole can't be chosen, and the toast tells the star it needs.
      zq.module.toast(spiritTwinOf(treasure).words.shut, true, [starOfHole(treasure, hole)])
    }
    return isOpen
  }

  protected override free(): SpiritVO[] {
    return models.BagModel.getSpiritsInBagBySlot(this.slot)
  }

  protected override taken(): SpiritVO[] {
    const spirits = models.BagModel.getMountedSpiritsByHole(BEST_FIRST, this.slot)
    // The spirit in this hole moves to the front and the others keep their order: A, B, C with B
    // inside becomes B, A, C.
    return [...spirits.filter((one) => this.isInside(one)), ...spirits.filter((one) => !this.isInside(one))]
  }

  override isInside({ spirit_id }: SpiritVO): boolean {
    // An empty hole may still yield a spirit object, so its id counts only if it is real.
    return this.inside.isReal && spirit_id === this.inside.spirit_id
  }

  override takeOut(): void {
    GameUtils.reqSpiritTrick(this.slot, this.treasure)
  }

  override putIn(spirit: SpiritVO): void {
    GameUtils.reqSpiritUp(spirit, this.slot, this.treasure)
  }

  override move(itemSpirit: SpiritVO): void {
    zq.module.open(UIID.SpiritReplaceWin, { vo: this.treasure, other: { itemSpirit } })
  }
}

/** A hole is called like the first kind of spirit that fits it, without its level. */
function holeName(hole: number): string {
  const kinds = zq.cfg.get('Equip').get('EquipSpirit').values
  // The first level of each kind stands for the kind; a name such as "A·1" is cut to "A". If no
  // kind fits the hole, the name is empty.
  const first = kinds.map((levels) => levels.getFirst()).find((row) => row?.hole_type === hole)
  return first?.name?.split('·')[0] ?? ''
}
