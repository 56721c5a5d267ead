// Picture news, and the windows that lead out of the game.
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { Layout, Node, register, ScrollView, Sprite, type SpriteFrame } from '../../engine'
import { host } from '../../framework'
import { layHostButton } from '../../net/host/HostButton'
import { BaseWinComp, XListItem } from '../../ui'
import { type FeedEntry, MwlModel, MwlRedType } from './MwlModel'
import { type Contact, QQModel } from './QQModel'
import { WxClubModel } from './WxClubModel'

const TOP_SECONDS = 0.1

/** Fits a picture to the width of the window. */
function showWhole(view: BaseWinComp, sprite: Sprite, address: string, width: number): void {
  zq.display.updateSprite(sprite, address, false)?.setLoadedHandler(view, (frame: SpriteFrame) => {
    view.addAutoReleaseAsset(frame)
    const height = (width * frame.fullHeight) / frame.fullWidth
    const rules = sprite.node.getComponent(Layout)
    if (rules) {
      rules.height = height
    } else {
      sprite.node.setSize(width, height)
    }
  })
}

/** of a picture in a window */
const WIDE = 520

export class MwlPage extends BaseWinComp<undefined> {
  override initView(): void {
    MwlModel.ins.removeRedByType(MwlRedType.Mwl)
    MwlModel.ins.getInfos(({ infos }) => this.isValid && this.updateXList('listView', [...infos]))
  }
}

export class MwlItem extends XListItem<FeedEntry> {
  override initEvents(): void {
    this.setOnClickButton('btnItem', () => zq.module.open(UIID.MwlDetailWin, this.data))
  }

  override dataChanged(): void {
    this.updateImg('imgItem', this.data.banner)
  }
}

/** Shows the pictures of an entry, one below the other. */
export class MwlDetailWin extends BaseWinComp<FeedEntry> {
  override initEvents(): void {
    this.setOnClickButton('btnTop', () => this.get('scroll', ScrollView)?.scrollToTop(TOP_SECONDS))
  }

  override initView(): void {
    const content = this.get('scroll', ScrollView)?.content
    const width = content?.width ?? 0
    content?.destroyAllChildren()
    for (const [at, address] of this._vdata.detail.split(';').entries()) {
      const node = new Node(`img${at}`)
      // keeps the picture's place while it loads
      content?.addChild(node)
      const sprite = node.addComponent(Sprite)
      node.setSize(width, 0)
      showWhole(this, sprite, address, width)
    }
  }
}

/** Invites to the host's club. */
export class WxClubPopWin extends BaseWinComp<undefined> {
  /** the button works only where the host doesn't draw its own button over it */
  override initEvents(): void {
    this.setOnClickButton('btnGo', () => {
      WxClubModel.ins.update()
      this.close()
    })
  }

  override initView(): void {
    const picture = this.get('imgBg', Sprite)
    if (picture) {
      showWhole(this, picture, WxClubModel.ins.getYxqPopImgUrl(), WIDE)
    }
    layHostButton('club', this.get('btnGo'))
  }
}

/** The number of a group to talk in. */
export class QQQunWin extends BaseWinComp<undefined> {
  private contact: Contact = {}

  override initEvents(): void {
    this.setOnClickButton('btnAdd', () => {
      if (this.contact.contact) {
        host()?.addQQGroup?.(this.contact.contact)
      } else {
        zq.module.toast('notices.groupSoon', true)
      }
    })
  }

  override initView(): void {
    QQModel.ins.getContact().then(
      (contact) => {
        if (this.isValid && contact.contact) {
          this.contact = contact
          this.setShown('boxQQ', true)
          this.updateLabel('labQQ', contact.contact)
          this.updateLabel('labContent', contact.content ?? '')
        }
      },
      () => {},
    )
  }
}

/** A picture of the official account. */
export class GzhImgWin extends BaseWinComp<undefined> {}

register('MwlItem', MwlItem)
