/*
 * Shows one long text, picked by the number that the window is opened with. The text is joined,
 * cut into parts and set as a column of labels made at run time, and then the page is fitted to
 * their height. The game club stays hidden until the window is disposed of.
 */
import { zq } from '../../app/zq'
import { game, Label, Layout, Node } from '../../engine'
import { host } from '../../framework'
import { BaseWinComp } from '../../ui'
import { CHANNELS } from '../settings'
import { LoginAlertType } from './agreements'
import { cutText } from './cutText'
import { QQShiLing, type ShilingBase, SorvellShiLing } from './ShilingBase'
import { SHI_LING } from './texts'

const WIDTH = 620
const HIGHEST = 860

/** A long text: the age notice, the user agreement or the privacy policy. */
export class ShiLingTipsWin extends BaseWinComp<number> {
  override initView(): void {
    zq.gms.dispatchEvent('ShowOrHideGameClub', false)
    this.updateLabel('labTitle', this.localized(`login.type${this._vdata}`))
    const text = piecesOf(this._vdata)
      .map((piece) => piece.replace(/ /g, ''))
      .join('')
    for (const [at, part] of cutText(text).entries()) {
      this.addText(`lab${at + 1}`, part)
    }
    this.fitText()
  }

  /** Short texts don't stand in an empty window. */
  private fitText(): void {
    // The new labels get their height only by layout, so it must run before the height is read. A
    // content of 500 then gives a page of 500, and one of 1200 stops at 860.
    game.layoutNow(this.node)
    const height = Math.min(HIGHEST, this.get('content')?.height ?? HIGHEST)
    this.get('page', Layout, { height })
  }

  private addText(name: string, text: string): void {
    // Width is fixed and height starts at 0, since the label wraps and grows downwards from its
    // top left anchor.
    const node = this.get('content')?.addChild(new Node(name))
    node?.setAnchor(0, 1).setSize(WIDTH, 0)
    const look = { size: 22, lineHeight: 26, colour: '#351616', wrap: true, overflow: 'grow', align: 'left' } as const
    Object.assign(node?.addComponent(Label) ?? {}, { ...look, text })
  }

  override onDispose(): void {
    zq.gms.dispatchEvent('ShowOrHideGameClub', true)
  }
}

function piecesOf(kind: number): readonly string[] {
  // Without a host or a gcid, Number gives NaN, which matches no channel number, so the general
  // texts are used.
  const isQQ = (CHANNELS.qq as readonly number[]).includes(Number(host()?.pkgInfo?.gcid))
  const provider: ShilingBase = isQQ ? new QQShiLing() : new SorvellShiLing()
  // The age notice is the same for both editions.
  if (kind === LoginAlertType.ShiLing) {
    return SHI_LING
  }
  return kind === LoginAlertType.UserDeal ? provider.getUserDealStrs() : provider.getPrivacyDealStrs()
}
