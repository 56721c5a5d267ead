/*
 * Places an icon on the map for each open event and keeps icons and remaining times current. Every
 * second setView goes through the map's rows, adds or refreshes the icons of open events and
 * removes those of closed ones. It then updates the time of the whole map, or closes the page once
 * the map's events are no longer open. The map number given on opening selects the rows, the title
 * and the time.
 */
import { YunUtils } from '../../app/events/YunUtils'
import { models, UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { BaseWinComp } from '../../ui'
import type { MapSkinRow } from '../tables'

const SHOWS_TIME = 1

/** Shows a map with an icon for each event. */
export class YunyingServerMergerPage extends BaseWinComp<number> {
  /**
   * Icons by cid, kept so that the redraw each second reuses a node instead of adding another.
   */
  private readonly places = new Map<number, Node>()

  private get rows(): readonly MapSkinRow[] {
    return zq.cfg.get('ActivityTotal').get('MapSkin').get(this._vdata)?.values ?? []
  }

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', () => this.setView())
  }

  override initView(): void {
    this.updateImg('bg', YunUtils.getBg(this.rows[0]?.id ?? 0))
    this.updateImg('img_title', `picture@yunying/title/${this._vdata}`)
    this.keepDrawn(this.setView)
    this.updateTop()
  }

  updateTop(): void {
    this.dispatchEvent('ChangeTopTitile', `${UIID.YunyingServerMergerPage}#${this._vdata}`)
  }

  override onResume(data?: number): void {
    super.onResume(data)
    this.updateTop()
  }

  setView(): void {
    for (const row of this.rows) {
      if (models.YunModel.checkOpen(row.cid)) {
        this.showPlace(row)
      } else {
        this.places.get(row.cid)?.destroy()
        // The entry must go along with its node, or an event that opens again would get the
        // destroyed one.
        this.places.delete(row.cid)
      }
    }
    if (models.YunModel.checkActsOpenById(this._vdata)) {
      this.updateTime()
    } else {
      this.close()
    }
  }

  private showPlace(row: MapSkinRow): void {
    const node = this.places.get(row.cid) ?? this.addPlace(row)
    // Rows with another end_time count as 0, which leaves their label empty, as does a time that
    // has run out.
    const left = row.end_time === SHOWS_TIME ? models.YunModel.getActLeftTime(row.cid) : 0
    this.updateLabel(node?.getChild('Label'), left > 0 ? DateUtils.getFormatBySecond3_2(left) : '')
  }

  private addPlace({ cid, type, coordinate }: MapSkinRow): Node | null {
    const template = this.get('place')
    const node = template && this.get('viewNode')?.addChild(template.clone())
    // Nothing is stored in this case, so the next redraw tries again.
    if (!node) {
      return null
    }
    node.name = String(cid)
    // A clone takes over the active flag of its template, so it is switched on here.
    node.active = true
    node.setPosition(...coordinate)
    const effect = zq.cfg.get('Systemopen').get('Icon').get(cid)?.show_effect
    // An event with an effect gets the looping animation in place of the picture.
    if (effect) {
      zq.display.addSkeleton(effect, node, { isAutoPlay: true, loop: true })
    } else {
      this.updateImg(node.getChild('icon'), `picture@functionicon/${type}`)
    }
    this.updateLabel(node.getChild('name'), YunUtils.getActCfg(cid)?.name1 ?? '')
    // the badge is at the corner of the picture, since the node is wider
    this.bindRed(YunUtils.getRedId(cid), undefined, (!effect && node.getChild('icon')) || node)
    this.setOnClickButton(node, () => zq.module.open(cid))
    this.places.set(cid, node)
    return node
  }

  updateTime(): void {
    const left = models.YunModel.checkActsLeftTime(this._vdata)
    this.updateRichText('richTime', [
      { text: this.localized('welfare.huodongshengyushijian') },
      { text: DateUtils.getFormatBySecond3_2(left) },
    ])
  }
}
