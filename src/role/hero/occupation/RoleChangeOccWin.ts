/*
 * Shows three ways of cultivation on one page and asks for a change to the one picked. A tap runs
 * choose, which stores the place, moves the marker and has drawPage fill labels, button, skills
 * and picture. The buttons have a drawing method of their own, since their grey and light depend
 * on the hero and not on the choice. Openness is measured by refining throughout, so the label,
 * the grey and the toast agree.
 */
import type { OccupationRow } from '../../../app/cfg/rows'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { stopTweens, tween } from '../../../engine'
import '../../../items/widgets/SkillIcon'
import { BaseWinComp, BtnColorType, SkeletonComponet, XButton } from '../../../ui'
import { RoleModel } from '../../RoleModel'
import {
  askForChange,
  changeWords,
  currentWords,
  isCurrent,
  isOpen,
  lockWords,
  occupations,
  refining,
  skillCells,
} from './occupations'

const Effect = { first: 51001205, marker: 51001208 } as const
/**
 * Indexed by place, and completed with the hero's sex: place 0 and sex 1 give "bg_jianxiu1".
 */
const PICTURES = ['bg_jianxiu', 'bg_faxiu', 'bg_moxiu'] as const
const PLACES = [0, 1, 2] as const
const FADE = 0.8
/** the marker's ring lies outside the button's own light */
const AROUND = 2

/** The three ways of cultivation, each with its picture over the whole screen. */
export class RoleChangeOccWin extends BaseWinComp {
  private chosen = 0
  private picture = ''

  override initEvents(): void {
    for (const place of PLACES) {
      this.setOnClickButton(`btn${place}`, () => this.choose(place))
    }
    this.setOnClickButton('btnChange', this.onChange)
    this.setOnClickButton('btnSkillSet', () => zq.module.open(UIID.RoleSetSkillWin, { occId: this.row?.id ?? 0 }))
  }

  override initView(): void {
    const { vo } = RoleModel.ins
    zq.display.addSkeleton(Effect.marker, this.get('imgSelect'), { loop: true, isAutoPlay: true, scale: AROUND })
    // findIndex gives -1 when no row is the hero's own; the lower bound of 0 then picks the first
    // way.
    this.chosen = Math.max(
      occupations().findIndex((row) => isCurrent(vo, row)),
      0,
    )
    this.keepDrawn(this.drawButtons)
    this.choose(this.chosen)
  }

  private get row(): OccupationRow | undefined {
    return occupations()[this.chosen]
  }

  private drawButtons(): void {
    for (const place of PLACES) {
      this.drawButton(place)
    }
  }

  private drawButton(place: number): void {
    const row = occupations()[place]
    const button = this.get(`btn${place}`, row !== undefined)
    // With fewer rows than places, a spare place ends here, before its missing row is read.
    if (!row) {
      return
    }
    const { vo } = RoleModel.ins
    const light = this.get(`nodeLight${place}`)
    zq.display.setNodeGray(button, !isOpen(vo, row, refining))
    if (isCurrent(vo, row)) {
      // The place is added to the first id, so place 2 plays 51001207. The next id belongs to the
      // marker, so a fourth place would clash with it.
      zq.display.addSkeleton(Effect.first + place, light, { loop: true, isAutoPlay: true })
    } else {
      light?.getComponent(SkeletonComponet)?.dispose(true)
    }
  }

  /**
   * Locked ways can be chosen as well: the page then names their condition, and onChange refuses
   * them.
   */
  private choose(place: number): void {
    this.chosen = place
    const { row } = this
    const button = this.get(`btn${place}`)
    const marker = this.get('imgSelect')
    if (!row || !button || !marker) {
      return
    }
    // One marker node serves the three buttons; as a child of the chosen one it keeps to that
    // button's position.
    button.addChild(marker)
    this.keepDrawn(this.drawPage)
  }

  private drawPage(): void {
    // The cast holds because choose registers this method only after it has found a row.
    const row = this.row as OccupationRow
    const { vo } = RoleModel.ins
    const isLocked = !isOpen(vo, row, refining)
    const isOwn = isCurrent(vo, row)
    this.setShown('labUnlock', isLocked)
    this.updateLabel('labUnlock', isLocked ? this.lockText(row) : '')
    this.updateLabel('labOcc', row.name ?? '')
    this.get('btnChange', XButton)
      ?.setBtnLabel(this.localized(isOwn ? 'role.dqzy' : 'role.xzzy'))
      .setDefaultBgByType(isOwn ? BtnColorType.Big_Green : BtnColorType.Big_Yellow)
      .setGrayScale(isLocked)
    const skills = vo.getCommonSkills(row.id, true)
    this.updateXList('listSkill', skillCells(skills, vo, { showName: true, isPreview: true, isGray: false }))
    // For a locked way the picture stays as it was, so the background may belong to the way looked
    // at before.
    if (!isLocked) {
      this.showPicture(`${PICTURES[this.chosen]}${RoleModel.ins.sex}`)
    }
  }

  /** The new one lies below, and the old one fades away. */
  private showPicture(picture: string): void {
    // A redraw with the same picture must not start the fade again.
    if (picture === this.picture) {
      return
    }
    const nameOf = (name: string) => `resources@gui/role/img/role4_bg/${name}`
    const above = this.setShown('imgOld', this.picture !== '')
    this.updateImg('imgPage', nameOf(picture), false)
    if (above && this.picture) {
      this.updateImg('imgOld', nameOf(this.picture), false)
      // A fade from an earlier tap may still be running; it would go on lowering the opacity that
      // is reset here.
      stopTweens(above)
      above.opacity = 255
      tween(above).to(FADE, { opacity: 0 }).start()
    }
    // Stored last, because the steps above still need the old name for imgOld.
    this.picture = picture
  }

  private lockText(row: OccupationRow): string {
    return `${lockWords(row, row.name ?? '', refining)}${RoleModel.ins.getBreakTipsLab(row.unlock ?? 0)}`
  }

  private onChange(): void {
    const { row } = this
    const { vo } = RoleModel.ins
    if (!row) {
      return
    }
    // The lock is tested first, so a closed way gets its condition as a toast and never reaches
    // the question.
    if (!isOpen(vo, row, refining)) {
      zq.module.toast(this.lockText(row))
    } else if (isCurrent(vo, row)) {
      zq.module.toast(currentWords())
    } else {
      askForChange(changeWords(row), row)
    }
  }
}
