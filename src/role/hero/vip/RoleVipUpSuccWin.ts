/*
 * Shows the VIP level that the hero has now beside the one before it, with the privileges, gift
 * and awards of its row in the Vip table. All is drawn once in initView from RoleModel, so the
 * model must hold the new level before the window opens. The lines of the list are drawn by
 * RoleVipDescItem, which marks each as new, improved or plain.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BEHIND_NEWS, edition, playHeadline } from '../../../partners/growth/headline'
import { BaseWinComp, SkeletonComponet, XListItem } from '../../../ui'
import { RoleModel } from '../../RoleModel'

/** A higher VIP level and its privileges. */
export class RoleVipUpSuccWin extends BaseWinComp {
  override _darkAlpha = BEHIND_NEWS

  override initView(): void {
    const { vip } = RoleModel.ins
    const levels = zq.cfg.get('Vip').get('Vip')
    const row = levels.get(vip)
    const isSuper = RoleModel.ins.isSVIP(vip)
    this.updateLabel('labelTips', this.localized(isSuper ? 'role.sviptequan' : 'role.viptequan', vip))
    // Without an earlier row the level counts as 0, so the image is "img_viph_0".
    this.drawLevel('Prev', levels.get(vip, -1)?.id ?? 0, isSuper)
    this.drawLevel('Next', vip, isSuper)
    this.updateXList('listDesc', row?.dec ?? [])
    // A missing row or price leaves count at 0, which hides the gift's label; its text is still
    // set, but not seen.
    const [code = 0, count = 0] = row?.privilege_price ?? []
    this.setShown('labelGift', count > 0)
    this.updateLabel(
      'labelGift',
      this.localized('role.vipGift', [vip, count, zq.cfg.get('Prop').get('Prop').get(code)?.name ?? '']),
    )
    this.updateXList('listAwards', GameUtils.createProps(row?.privilege_award))
    this.setShown('btnBuy', false)
    playHeadline(this.get('effNode'), edition(50000127, 50000107))
  }

  private drawLevel(place: 'Prev' | 'Next', level: number, isSuper: boolean): void {
    // the badge says as much of a plain level
    this.setShown(`label${place}`, isSuper)
    // Set in both cases, though a plain level keeps this label hidden and shows only its image.
    this.updateLabel(`label${place}`, this.localized(isSuper ? 'role.SVIP' : 'role.VIP', level))
    this.updateImg(`img${place}`, `recharge1_zh#img_viph_${level}`)
  }
}

/** how a line is marked */
const Mark = { isNew: 1, isMore: 2 } as const
const HIGHLIGHT = 51001070

/** One of the things that a VIP level brings. */
export class RoleVipDescItem extends XListItem<readonly [text: string, mark: number]> {
  override dataChanged(): void {
    const [text, mark] = this.data
    this.updateLabel('labDesc', text)
    this.setShown('imgUp', mark === Mark.isMore)
    const light = this.get('nodeLight')
    if (mark === Mark.isNew) {
      zq.display.addSkeleton(HIGHLIGHT, light, { isAutoPlay: true, loop: true })
    } else {
      // The same row can be given another line later, so a glow left from a new privilege has to
      // go. A mark of 2 shows the arrow and ends here too.
      light?.getComponent(SkeletonComponet)?.dispose(true)
    }
  }
}

register('RoleVipDescItem', RoleVipDescItem)
