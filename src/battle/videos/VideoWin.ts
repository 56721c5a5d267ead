/*
 * Runs the gallery window: it requests the battles, shows those that fit the chosen tab and type,
 * and lets the player share one of them. Tab and type choices both end in drawVideos, which reads
 * the two selections afresh. Sharing takes two steps: an event from a cell stores the battle and
 * places the choice of channels beside the tapped button, then the chosen channel sends the
 * request. The import of VideoListItem is needed for its side effect, which registers the class of
 * the list's cells.
 */
import { Ask } from '../../../proto'
import { GameEvent } from '../../app/registry'
import { zq } from '../../app/zq'
import { Layout, type TouchEvent, TouchEventName, type Vec2 } from '../../engine'
import { BaseWinComp, TabBarCom, XList } from '../../ui'
import { type Video, VideoModel, VideoTab } from '../VideoModel'
import { closeUnlessTouched, onChannelChosen } from './shareChoice'
import './VideoListItem'

const TABS = [
  [VideoTab.all, 'video.all'],
  [VideoTab.collect, 'video.collected'],
  [VideoTab.person, 'video.own'],
] as const
/** where the choice of channels opens, seen from the button that was tapped */
const BESIDE = { left: 110, below: 30 } as const

interface Shared {
  readonly worldPosition: Vec2
  readonly selectData: Video
}

/** Battles that the server has collected: to watch, to praise, to keep and to show to others. */
export class VideoWin extends BaseWinComp<undefined> {
  private tab: number = VideoTab.all
  private shared: Video | null = null

  override initEvents(): void {
    // A cell marks its praise before the server has agreed, so a refusal must bring the model's
    // list up to date again.
    this.onResActionFail(Ask.likeVideo, () => VideoModel.ins.setDianzanList())
    this.addEvent(GameEvent.VideoNodeShareSetPos, (_event, shared) => this.openShare(shared))
    onChannelChosen(this, (channel) => this.share(channel))
    this.node.on(TouchEventName.Start, this.onTouch, this, true)
  }

  override initView(): void {
    VideoModel.ins.setDianzanList()
    zq.proxy.video.reqVideo()
    const types = VideoModel.ins.getCfg().tabs
    this.updateXList(
      'listIcon',
      types.map((type) => ({ type, text: this.localized(`video.title${type}`) })),
    ).setSelectHandler(() => this.showFromTop())
    // drawVideos shows nothing without a selected type, so one is chosen here, before the tabs
    // call for the first drawing.
    this.get('listIcon', XList, { selectedId: 0 })
    // its first tab is chosen on the next frame
    const tabs = this.get('tabPages', TabBarCom)?.setTabData(TABS.map(([, key]) => ({ text: this.localized(key) })))
    tabs?.setClick(({ index }: { readonly index: number }) => this.onClickTab(TABS[index]?.[0] ?? VideoTab.all))
  }

  private onClickTab(tab: number): void {
    // Stored before drawing, because drawVideos reads it. The list of types is hidden outside the
    // first tab but keeps its selection, which is still passed to getVideo.
    this.tab = tab
    this.setShown('listIcon', tab === VideoTab.all)
    this.showFromTop()
  }

  private showFromTop(): void {
    this.get('listView', XList)?.scrollTo(0)
    this.keepDrawn(this.drawVideos)
  }

  private drawVideos(): void {
    const model = VideoModel.ins
    const chosen = this.get('listIcon', XList)?.selectedItem as { readonly type: number } | undefined
    if (!chosen) {
      return
    }
    const videos = model.getVideo(this.tab, chosen.type)
    this.updateXList('listView', videos)
    this.setShown('imgNull', videos.length === 0)
    const { good_limit: most } = model.getCfg()
    // Praises left, then the limit: with a limit of 10 and one given, the label gets 9 and 10.
    this.updateLabel('labZan', this.localized('video.dianzan', [most - model.dianzan_count, most]))
  }

  // ---------------------------------------------------------------- sharing

  private openShare({ worldPosition, selectData }: Shared): void {
    // Kept for share, since the channel buttons know nothing of the battle. It is replaced at the
    // next opening.
    this.shared = selectData
    const sheet = this.setShown('nodeShare', true)?.parent
    // laid out for the first time at the end of the frame: its rules know its size already
    const choice = this.get('nodeShare', Layout)
    if (choice && sheet) {
      const { width = 0, height = 0 } = choice
      const { x, y } = sheet.toLocal(worldPosition.x, worldPosition.y)
      // x is measured from the sheet's anchor, so the anchor's share of the width turns it into a
      // distance from the left edge. Half the choice's width is taken off to centre it 110 left of
      // the button. With anchor 0.5, sheet width 600, x 200 and choice width 176: 200 + 300 - 110
      // - 88 = 302.
      const left = x + sheet.anchorX * sheet.width - BESIDE.left - width / 2
      // y grows upwards while top grows downwards, hence the subtraction. With anchor 0.5, sheet
      // height 1000, y -100 and choice height 182: 500 + 100 + 30 - 91 = 539, below the limit of
      // 818.
      const top = (1 - sheet.anchorY) * sheet.height - y + BESIDE.below - height / 2
      // the last row's stays on the sheet
      choice.pin = { left, top: Math.min(top, sheet.height - height) }
    }
  }

  private share(channel: number): void {
    // Asked again here, since the answer may have changed after the choice was opened. If sharing
    // is not possible, the choice stays open and nothing is sent.
    if (this.shared && VideoModel.ins.canShare()) {
      zq.proxy.video.reqShare(this.shared.uuid, channel)
      this.setShown('nodeShare', false)
    }
  }

  private onTouch(event: TouchEvent): void {
    closeUnlessTouched(this.get('nodeShare'), event)
  }
}
