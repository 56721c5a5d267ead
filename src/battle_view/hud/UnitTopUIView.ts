/*
 * Draws the bar over a unit's head from the values in its PartnerUnitVO. `setUnitVo` stores the
 * unit, `updateView` sets up name, images and sign, and `updateHp` redraws after a change. The HP
 * jumps to its new length, while a StepBar lets a shadow behind it follow frame by frame through
 * `update`. Players, matrices and units with `isXianLv` get no bar.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { zq } from '../../app/zq'
import type { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import { isRivalSlot } from '../../battle/slots'
import { type Label, type Node, register, Sprite, stopTweens, tween } from '../../engine'
import { BaseViewComp } from '../../ui/views/BaseViewComp'
import { StepBar } from './StepBar'

const IMAGES = 'gui/fight/img/battle#'
/**
 * The shadow counts in these units, while a sprite takes a part of 1: a width of 43 fills 0.5.
 */
const FULL = 86
const BACKUP_FULL = 82
/** the smallest visible length of a bar that isn't empty */
const LEAST = 0.05
/**
 * Stands in the sign's image name where the race would be, for units with spare HP.
 */
const BACKUP_SIGN = 99
const FALL = 0.2

const share = (part: number, whole: number): number => {
  // 1 of 1000 still shows 0.05, so a living unit never looks empty. Nothing left, or a whole of 0,
  // shows 0.
  const ratio = whole > 0 ? Math.min(part / whole, 1) : 0
  return ratio > 0 ? Math.max(ratio, LEAST) : 0
}

/** Name, HP, shield and spare HP over a unit's head. */
export class UnitTopUIView extends BaseViewComp {
  private vo: PartnerUnitVO | null = null
  private steps = 23
  /** trails behind the HP */
  private readonly shadow = new StepBar((width) => this.fill('hpMask3', width / FULL))

  private get isNoShow(): boolean {
    const { vo } = this
    return !vo || vo.isPlayer || vo.isXianLv || vo.isMatrix
  }

  override initShow(): void {
    this.updateView()
  }

  setUnitVo(vo: PartnerUnitVO, _isGj = false): void {
    this.vo = vo
    if (this.isShow) {
      this.updateView()
    }
  }

  set timeScale(timeScale: number) {
    // Scale 1 gives 23 steps and scale 2 gives 31. A shadow that is already running keeps its
    // count.
    this.steps = Math.floor(15 + 8 * timeScale)
  }

  set opacity(opacity: number) {
    // A fade still under way would go on lowering the opacity after it was set, so it is stopped
    // first.
    stopTweens(this.node)
    this.node.opacity = opacity
  }

  /** Its unit has fallen: the bar shows how the last HP goes, and goes with the body. */
  fade(timeScale: number): void {
    tween(this.node)
      .delay(FALL / timeScale)
      .to(FALL / timeScale, { opacity: 0 })
      .start()
  }

  private fill(name: string, part: number): void {
    const sprite = this.get(name, Sprite)
    if (sprite) {
      sprite.fill = part
    }
  }

  private updateView(): void {
    const { vo } = this
    if (!vo || this.isNoShow) {
      this.node.active = false
      return
    }
    this.changeName()
    this.opacity = 255
    this.updateImg('hpMask1', `${IMAGES}${isRivalSlot(vo.idx) ? 'prog_xl3_g3' : 'prog_xl2_g3'}`)
    this.updateImg('hpMask3', `${IMAGES}prog_shadow_xl2_g3`)
    this.setShown('hpNode', false)
    const partners = zq.cfg.get('Partner').get('Partner')
    const quality = (partners.has(vo.cid) ? partners.get(vo.cid)?.quality : undefined) ?? 0
    this.updateLabel('nameLab', {
      colour: CfgUtils.getQualityColor(quality, QualityType.Battle) || '#ffffff',
      outline: CfgUtils.getQualityColor(quality, QualityType.BattleOut) || '#000000',
    } as Partial<Label>)
    // This call only settles the node and the sign. The spare bar gets its length when `updateHp`
    // calls the method again without `isFirst`.
    this.checkShowBackupHpView(true)
    this.updateHp(true, true)
  }

  changeName(): void {
    this.updateLabel('nameLab', `${this.vo?.name ?? ''}[${this.vo?.level ?? 1}]`)
  }

  /**
   * The spare bar can appear at any update, as soon as the unit has a maximum of spare HP, but
   * only a first call hides it again.
   */
  checkShowBackupHpView(isFirst = false): void {
    const { vo } = this
    const node = this.get('hpBackupNode')
    if (!vo || !node) {
      return
    }
    if (vo.maxBackupHp > 0) {
      if (!node.active) {
        node.active = true
        this.showSign(BACKUP_SIGN, 2)
      }
      if (!isFirst) {
        // 50 of 100 fills 0.5 * 82 / 86, about 0.48, so a full spare bar ends a little before the
        // end of its sprite.
        this.fill('hpBackup', Math.min(vo.backupHp / vo.maxBackupHp, 1) * (BACKUP_FULL / FULL))
      }
    } else if (isFirst) {
      node.active = false
      this.showSign(vo.camp ?? 0, 4)
    }
  }

  private showSign(race: number, y: number): void {
    this.updateImg('ImgZhiYe', `${IMAGES}zhongzu_${race}`)
    this.get('ImgZhiYe')?.setPosition(36, y)
  }

  /** Shows the change of a hit; without `redraw` only the shield, and the HP once the shield is gone. */
  updateHp(snap = false, redraw = false, snapToo = false, noShield = false): void {
    const { vo } = this
    if (!vo || this.isNoShow || !this.isShow) {
      return
    }
    this.checkShowBackupHpView()
    this.setShown('hpMask0', true)
    // With `noShield` the shield counts as 0, and so the HP is drawn below even without `redraw`.
    const shield = noShield ? 0 : vo.shieldHp
    this.setShown('spMask', shield > 0)
    // Measured against the HP maximum: a shield of 30 on 120 HP fills a quarter, and one larger
    // than the maximum just fills the bar.
    this.fill('spMask', share(shield, vo.maxHp))
    this.showHp()
    if (redraw || shield <= 0) {
      this.drawHp(share(vo.hp, vo.maxHp), snap || snapToo)
    }
  }

  private drawHp(ratio: number, snap: boolean): void {
    this.fill('hpMask1', ratio)
    const width = FULL * ratio
    // A shadow going from 86 to 43 in 23 steps moves about 1.87 a frame, starting from where it is
    // drawn now. Changes under 1 unit, and bars that can't be seen, skip the run.
    if (snap || !this.node.activeInHierarchy || Math.abs(width - this.shadow.width) < 1) {
      this.shadow.snap(width)
    } else {
      this.shadow.run(width, this.steps)
    }
  }

  showHp(): void {
    const node: Node | null = this.get('hpNode')
    if (node) {
      node.active = true
    }
  }

  override update(dt: number): void {
    // Without `neverSkips`, a frame of more than 0.04 seconds ends the run at once.
    this.shadow.step(dt)
  }
}

register('UnitTopUIView', UnitTopUIView)
