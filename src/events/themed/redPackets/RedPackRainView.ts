/*
 * Keeps the chosen greeting as a position in the list, in storage as well as in `chosen`, and
 * passes its text to the cross-server chat. `initShow` must fill the list before it calls
 * `choose`, which selects an entry, updates the button and folds the list. The jump sends no
 * request to start the rain; it only opens the chat with the text.
 */
import { YunUtils } from '../../../app/events/YunUtils'
import { models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { game, Layout, register } from '../../../engine'
import { storage } from '../../../framework/storage'
import { ChatChannelEnum } from '../../../social/chat/channels'
import { XList, XListItem } from '../../../ui'
import { YunBasePanel } from '../../YunBasePanel'
import { previewOf } from './preview'
import type { RedPackRainModel } from './RedPackRainModel'

const UNFOLDED = 200
/**
 * No greeting has position -1, so a missing entry in storage leads to the drawn one.
 */
const NONE = -1

interface Greeting {
  readonly text: string
  /** atlas of its pictures */
  readonly atlas: string
}

/** Lets the player choose a greeting to other servers, which starts a rain of red packets. */
export class RedPackRainView extends YunBasePanel<RedPackRainModel> {
  private chosen = 0

  override initEvents(): void {
    this.setOnClickButton('btnJump', this.onJump)
    this.setOnClickButton('btnChoose', () => this.fold(this.isUnfolded))
    this.get('listChoose', XList)?.setClickListener((_: unknown, at: number) => this.choose(at))
  }

  override initShow(): void {
    const { greetings } = this
    // With five greetings, a chance of 0.5 gives 2.5 and so position 2.
    this.chosen = this.storedOr(Math.floor(game.chance() * greetings.length))
    this.updateRichText('labTime', `${this.localized('yunying.meirikaiqi')}${this.actModel.getTimeDec()}`)
    this.updateXList('listAward', previewOf(this.actModel))
    const atlas = `yunying${YunUtils.getChildType(this.actId)}_${this.getViewCfg?.skin ?? 1}`
    this.updateXList(
      'listChoose',
      greetings.map((text): Greeting => ({ text, atlas })),
    )
    // This also stores a drawn greeting, so the next visit shows the same one.
    this.choose(this.chosen)
  }

  private get greetings(): readonly string[] {
    // Integer-like keys come in ascending order, which keeps a stored position pointing to the
    // same greeting while the config is unchanged.
    return Object.values(this.actModel.getConfig().text ?? {})
  }

  /** Gives the stored choice, or `drawn` if this event has fewer greetings. */
  private storedOr(drawn: number): number {
    const stored = storage.getNumber(StorageKey.RedRackSelectTxt, NONE)
    return this.greetings[stored] === undefined ? drawn : stored
  }

  private choose(at: number): void {
    this.chosen = at
    storage.set(StorageKey.RedRackSelectTxt, at)
    this.updateLabel('btnChoose.xtxt', this.greetings[at] ?? '')
    this.get('listChoose', XList, { selectedId: at })
    this.fold(true)
  }

  // ---------------------------------------------------------------- the list

  private get isUnfolded(): boolean {
    return this.get('boxChoose')?.active === true
  }

  private fold(isFolded: boolean): void {
    // `isUnfolded` reads this node's state, so the button can toggle by passing it straight to
    // `fold`.
    this.setShown('boxChoose', !isFolded)
    this.get('listChoose', Layout, { height: isFolded ? 0 : UNFOLDED })
    this.get('img_jiantou')?.setScale(1, isFolded ? -1 : 1)
  }

  private onJump(): void {
    const { actModel } = this
    // The order matters: the checks stop at the first that fails, so at most one reason is shown.
    // A rain already running blocks the jump without a message.
    if (actModel.isSpent) {
      zq.module.toast('act.yilinqucishu', true)
    } else if (actModel.isOpen(true) && !actModel.isActive && models.ChatModel.showChatLimit(true)) {
      const content = this.greetings[this.chosen]
      zq.module.open(UIID.ChatWin, { content, type: ChatChannelEnum.cross, guideEff: true })
      this.closeWin()
    }
  }
}

/** Shows a greeting that can be chosen. */
export class RedRackTextItem extends XListItem<Greeting> {
  override dataChanged(): void {
    this.updateLabel('labText', this.data.text)
    // The frame depends on the selection, so it is drawn for new data too.
    this.selectChange()
  }

  override selectChange(): void {
    this.updateImg('imgBg', `${this.data.atlas}#img_${this.selected ? 'xuanzhong' : 'wenankuang'}`)
  }
}

register('RedRackTextItem', RedRackTextItem)
