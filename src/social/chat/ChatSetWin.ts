/*
 * Lets the player preview and wear speech bubbles on one tab and switch channels on the other.
 * Choosing a bubble in the list redraws the preview, whose button either asks the server to wear
 * it or opens the ways to get its item. Ownership and the worn bubble are read from
 * ChatBubbleModel while drawing, so the window keeps no copy of them. The channel switches write
 * straight to the marks of ChatModel, without a step to confirm.
 */
import type { ImageRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import type { BaseViewComp } from '../../ui'
import { BaseWinComp, BtnColorType, openView, SkeletonComponet, XButton, XList, XListItem, XToggle } from '../../ui'
import { ChatModel } from './ChatModel'
import { SWITCHED } from './channels'

const CORNERS = [1, 2, 3, 4] as const
const [OWNED, LOCKED] = ['#ffffff', '#757575']

/**
 * A bubble that the table unlocks is owned whatever the model holds. Otherwise the model needs a
 * value above 0, and an id that it doesn't know counts as 0.
 */
const isOwned = ({ id, unlock }: ImageRow): boolean => !!unlock || (models.ChatBubbleModel.get(Number(id)) ?? 0) > 0

/** Whether the tables know a way to get the bubble's item. */
const hasWay = ({ condition = 0 }: ImageRow): boolean => !!zq.cfg.get('Prop').get('Prop').get(condition)?.get_way

/** A bubble sparkles at some of its corners. */
function drawCorners(view: BaseViewComp, { id, effect }: ImageRow): void {
  // Goes through all four corners, not just those that sparkle, because the preview is drawn again
  // for each chosen bubble and must lose the sparkles of the one before.
  for (const corner of CORNERS) {
    // `effect` may be missing, one number or a list: undefined gives [], 2 gives [2], and [1, 4]
    // stays [1, 4].
    const sparkles = [effect ?? []].flat().includes(corner)
    const place = view.get(`bbEffect${corner}`, sparkles)
    if (sparkles) {
      zq.display.addSkeleton(id, place, { actName: `effect${corner}`, isAutoPlay: true, loop: true })
    } else {
      place?.getComponent(SkeletonComponet)?.dispose()
    }
  }
}

/** Lets the player choose a bubble, and mute channels. */
export class ChatSetWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnWear', this.wear)
    this.setOnClickButton('lbGo', this.showWay)
  }

  override initView(): void {
    const tabs = ['chat.ltqp', 'chat.set'].map((key) => ({ text: this.localized(key) }))
    const list = this.updateXList('listTab', tabs)
    // Set before tab 0 is chosen, so that a selection made by setClickIndex already finds its
    // handler.
    list.setSelectHandler((_: unknown, at: number) => this.turn(at))
    list.setClickIndex(0)
    const { head, head_frame, title } = models.RoleModel
    this.get('RoleIcon', RoleIcon)?.setHead({ head, head_frame, title })
    this.drawSwitches()
    // Has to come before drawBubbles, which sets the selected row and may thereby call this
    // handler.
    this.bubbles?.setSelectHandler(() => this.keepDrawn(this.drawBubble))
    this.keepDrawn(this.drawBubbles)
  }

  /**
   * The numbers are positions in `tabs` of initView, so the two must keep the same order.
   */
  private turn(at: number): void {
    this.setShown('boxBubble', at === 0)
    this.setShown('boxSet', at === 1)
  }

  // ---------------------------------------------------------------- bubbles

  private get bubbles(): XList<ImageRow> | null {
    return this.get('listBubble', XList) as XList<ImageRow> | null
  }

  private drawBubbles(): void {
    const rows = zq.cfg
      .get('Image')
      .get('Bubble')
      .values.filter(({ id }) => models.RoleModel.isImgResCanShowOnGame(Number(id)))
    const list = this.updateXList('listBubble', rows)
    // A negative selection becomes the first row, while an earlier choice survives a redraw: -1
    // gives 0, 3 stays 3.
    list.selectedId = Math.max(0, list.selectedId)
  }

  private drawBubble(): void {
    const row = this.bubbles?.selectedItem
    if (!row) {
      return
    }
    const isWorn = models.ChatBubbleModel.getWearId() === row.id
    const owned = isOwned(row)
    this.updateLabel('lbName', row.name ?? '')
    this.updateLabel('lbDec', row.dec ?? '')
    this.updateImg('imgBubble', `picture@headframe/${row.id}`, false)
    drawCorners(this, row)
    this.setShown('imgWorn', isWorn)
    this.setShown('lbGo', !owned && hasWay(row))
    this.setShown('btnWear', !isWorn)
    // Words and colour follow the same isOwned test as `wear`, so the button announces what a tap
    // will do.
    this.get('btnWear', XButton)
      ?.setBtnLabel(this.localized(owned ? 'chat.cd' : 'chat.qw'))
      .setDefaultBgByType(owned ? BtnColorType.Small_Yellow : BtnColorType.Small_Green)
  }

  /**
   * Only sends the request. The worn mark moves when ChatBubbleModel reports another worn id, not
   * at the tap.
   */
  private wear(): void {
    const row = this.bubbles?.selectedItem
    if (row && isOwned(row)) {
      zq.proxy.chat.Req_Chat_Qipao_Use(Number(row.id))
    } else {
      this.showWay()
    }
  }

  private showWay(): void {
    const row = this.bubbles?.selectedItem
    if (row && hasWay(row)) {
      openView('ItemGetWayWin', GameUtils.createOneProp([row.condition ?? 0, 1]))
    }
  }

  // ---------------------------------------------------------------- channels

  private drawSwitches(): void {
    const { channel_name } = zq.cfg.get('Tips').get('ChatConfig')
    const { marks } = ChatModel.ins
    for (const [at, tab] of SWITCHED.entries()) {
      // Places are found by position in SWITCHED, counted from 1: the first channel uses tag1. A
      // channel added there needs another tag in the layout.
      const place = this.get(`tag${at + 1}`)
      this.updateLabel(place?.getChild('xtxt'), channel_name[tab] ?? '')
      const toggle = place?.getComponent(XToggle)
      if (toggle) {
        // The stored state is set before the handler, so that showing it can't be written back as
        // a choice.
        toggle.isChecked = marks.hears(tab)
        toggle.setOnClickToggle(({ isChecked }: { isChecked: boolean }) => marks.setHears(tab, isChecked))
      }
    }
  }
}

/** A bubble to choose. */
export class ChatBubbleItem extends XListItem<ImageRow> {
  override dataChanged(): void {
    const { id } = this.data
    const owned = isOwned(this.data)
    this.updateImg('imgKuang', `picture@headframe/${id}_s`, false)
    this.updateImg('imgKuang', { colour: owned ? OWNED : LOCKED })
    this.setShown('imgLock', !owned)
    this.setShown('imgWear', models.ChatBubbleModel.getWearId() === id)
    drawCorners(this, this.data)
  }

  /**
   * Selection changes without new data, so its frame is drawn here and not in dataChanged.
   */
  override onSelected(selected: boolean, byTouch?: boolean): void {
    super.onSelected(selected, byTouch)
    this.setShown('imgSelect', selected)
  }
}

register('ChatBubbleItem', ChatBubbleItem)
