/*
 * Runs the tab for heads, frames, titles, speech bubbles and calling cards by filling in the hooks
 * of `LooksPanel`: which list is in use, how it is sorted, which look is chosen first and what
 * counts as read. The choice on each shelf is gathered in `tried`, from which the chat preview is
 * drawn, so pieces from several shelves are seen together. Calling cards have a list and a preview
 * of their own.
 */
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register, TouchEventName } from '../../../engine'
import { highestFirst } from '../../../items/gear/orders'
import { SkeletonComponet, XButton, XList } from '../../../ui'
import { RoleModel } from '../../RoleModel'
import { LooksPanel } from '../LooksPanel'
import { CARDS, DRESS, FRAMES, HEADS, type LookRow, linesOf, type Shelf, TITLES } from '../shelves'
import { beginTrial, drawTrial } from './chatTrial'
import { inPairs, totalWords } from './lines'
import '../cells/RoleHeadItem'
import '../cells/RoleImageItem'
import '../cells/RoleImageTabItem'

/** the last thing that decides, by shelf: the newest first, frames by their quality, titles as the table has them */
const tail = ({ shelf, id, quality }: LookRow): number => (shelf === FRAMES ? quality : shelf === TITLES ? -id : id)

/**
 * An earlier key outweighs the later ones: worn, then new, then owned, then `tail`. The highest
 * comes first, so title ids are negated to run upwards: -60310003 ranks before -60310008.
 */
const ORDER = highestFirst<LookRow>(
  ({ use }) => use,
  ({ isNew }) => isNew,
  ({ unlock }) => unlock,
  tail,
)

/** The looks beside the player's name: heads, frames, titles, speech bubbles and calling cards. */
export class RoleDressSetPanel extends LooksPanel {
  protected override readonly shelves = DRESS
  /**
   * The code last chosen on each shelf, with 0 for a piece that stands for wearing nothing.
   */
  private readonly tried = new Map<Shelf, number>()

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnInfo', this.showTotal)
    this.setOnClickButton('btnPreview', () => zq.module.open(UIID.RoleImageBgPreWin, { mapId: this.chosen?.id ?? 0 }))
    this.get('attNode')?.on(TouchEventName.Start, () => this.setShown('attNode', false), this)
  }

  /**
   * The chat preview is set up before the base class opens a shelf, because drawing the chosen
   * look draws that preview too.
   */
  override initShow(): void {
    beginTrial(this)
    drawTrial(this, this.tried)
    super.initShow()
  }

  protected override get list(): XList<LookRow> | null {
    return this.get(this.shelf === CARDS ? 'listCard' : 'listLook', XList) as XList<LookRow> | null
  }

  /**
   * Names both lists whichever shelf is open, unlike `list`; one that is not found is dropped.
   */
  protected override lists(): readonly XList<LookRow>[] {
    return ['listLook', 'listCard'].flatMap((name) => (this.get(name, XList) as XList<LookRow> | null) ?? [])
  }

  protected override order(a: LookRow, b: LookRow): number {
    return ORDER(a, b)
  }

  /**
   * The opener's two fields serve five shelves here: `skinId` names a head, and `riderId` a piece
   * on any other shelf.
   */
  protected override wanted(shelf: Shelf): number | undefined {
    return shelf === HEADS ? this._vdata?.skinId : this._vdata?.riderId
  }

  /**
   * The old shelf is marked as read before `super.turnTo`, while `this.shelf` still points to it.
   * On the first turn there is no old shelf to leave.
   */
  protected override turnTo(index: number): void {
    if (this.shelf && index !== this.tabIdx) {
      this.leave(this.shelf)
    }
    const isCards = DRESS[index] === CARDS
    for (const name of ['listCard', 'cardNode', 'btnPreview']) {
      this.setShown(name, isCards)
    }
    for (const name of ['listLook', 'chatNode']) {
      this.setShown(name, !isCards)
    }
    this.setShown('btnInfo', DRESS[index] === TITLES)
    super.turnTo(index)
  }

  protected override leave({ kind }: Shelf): void {
    RoleModel.ins.setHeadAllRead(kind)
  }

  /**
   * Marks a single look as read, where `leave` passes the kind alone.
   */
  protected override see({ shelf, id }: LookRow): void {
    RoleModel.ins.setHeadAllRead(shelf.kind, id)
  }

  // ---------------------------------------------------------------- the chosen look

  protected override drawWays(row: LookRow): void {
    super.drawWays(row)
    // Comes after `super`, so the button is there whatever the base class has decided for this
    // look.
    this.setShown('btnNode', true)
    // a tap on a locked look tells how to get it
    if (!row.unlock) {
      this.get('btnCD', XButton)?.setClickEnable(true, true)
    }
  }

  protected override drawChosen(row: LookRow): void {
    const { shelf, id, is_kong, name = '' } = row
    // The choice is recorded before `drawTrial` reads the map. A calling card is recorded too, but
    // redraws its own picture and not the chat.
    this.tried.set(shelf, is_kong ? 0 : id)
    this.updateLabel('labName', name)
    const lines = linesOf(row)
    this.updateRichText('labAllInfo', lines.length > 0 ? totalWords(this, lines) : '')
    if (shelf === CARDS) {
      this.drawCard(id)
    } else {
      drawTrial(this, this.tried)
    }
  }

  private drawCard(id: number): void {
    const { effect } = zq.cfg.get('Image').get('CallingCard').get(id) ?? {}
    this.updateImg('imgCardShow', `picture@callingcard/${id}_s`, false)
    this.setShown('cardEffect', !!effect)
    if (effect) {
      zq.display.addSkeleton(Number(effect), this.get('cardEffect'), {
        actName: 'effect',
        isAutoPlay: true,
        loop: true,
      })
    } else {
      // Without this, the effect of the card chosen before would remain under a card that has
      // none.
      this.get('cardEffect', SkeletonComponet)?.dispose()
    }
  }

  /**
   * With no attributes to add up, a short message appears and the box stays closed. Once open, the
   * box is hidden again by the next touch on it.
   */
  private showTotal(): void {
    const lines = TITLES.total?.().toDescriptions() ?? []
    if (lines.length === 0) {
      zq.module.toast('role.wsx', true)
      return
    }
    this.updateLabel('labAttInfo0', inPairs(lines))
    this.setShown('attNode', true)
  }
}

register('RoleDressSetPanel', RoleDressSetPanel)
