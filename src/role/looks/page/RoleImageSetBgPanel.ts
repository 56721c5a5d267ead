/*
 * Offers the looks of the two SCENES shelves and shows the chosen one as a large picture. The
 * class fills in the ordering, leaving, turning and drawing steps of LooksPanel, and its button
 * hands the chosen id to the preview window as mapId, or 0 while nothing is chosen.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { highestFirst } from '../../../items/gear/orders'
import { LooksPanel } from '../LooksPanel'
import { type LookRow, leaveShelf, SCENES, type Shelf } from '../shelves'
import '../cells/RoleImageItem'
import '../cells/RoleImageTabItem'

/**
 * The id is negated so that, among rows equal in use and unlock, the lower id comes first: 5 gives
 * -5, which ranks above -8.
 */
const ORDER = highestFirst<LookRow>(
  ({ use }) => use,
  ({ unlock }) => unlock,
  ({ id }) => -id,
)

/** Where the idle battle takes place, and the land of the mansion. */
export class RoleImageSetBgPanel extends LooksPanel {
  protected override readonly shelves = SCENES

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnPreview', () => zq.module.open(UIID.RoleImageBgPreWin, { mapId: this.chosen?.id ?? 0 }))
  }

  protected override order(a: LookRow, b: LookRow): number {
    return ORDER(a, b)
  }

  protected override leave(shelf: Shelf): void {
    // False marks all showable looks of the shelf as seen, also those without a day value.
    leaveShelf(shelf, false)
  }

  /** Each shelf begins with the look that is in use. */
  protected override turnTo(index: number): void {
    this.remembered.clear()
    super.turnTo(index)
  }

  protected override drawChosen({ id, name = '' }: LookRow): void {
    this.updateLabel('labName', name)
    this.updateImg('imgSBg', `${CfgUtils.getClothByCode(id)}_x`, false)
  }
}

register('RoleImageSetBgPanel', RoleImageSetBgPanel)
