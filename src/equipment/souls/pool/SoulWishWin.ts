/*
 * A window in which the player picks one skill from the pool of the soul's own quality and then
 * has the soul washed with it. Taps arrive from the cells of the pool through `PoolView` and
 * change `wish`; the head of the window and the ring in the list are both drawn from that field.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { zq } from '../../../app/zq'
import { BaseWinComp, ComScrollAdapter, keepPlaying } from '../../../ui'
import type { SoulVO } from '../../SoulVO'
import { GREY_BOX } from '../cells'
import { repeatMark, soulsBeside } from '../repeats'
import { type SoulSkill, skillColour, skillRow } from '../skills'
import { type PoolView, showPool } from './poolCells'

const DRAWERS = [1, 2, 3] as const
const GLOW = 51000016
const WORDS = '5E3A28'

/** Gives the description of a skill for a light background. */
export const skillWords = (skill: SoulSkill | null): string =>
  `<color=#${WORDS}>${zq.display.replaceColorText(CfgUtils.transferCfgDesc(skill ? skillRow(skill)?.dec : ''))}</color>`

/** Lets the player choose the skill that the next wash will bring. */
export class SoulWishWin extends BaseWinComp<SoulVO> implements PoolView {
  private wish: SoulSkill | null = null

  override initEvents(): void {
    this.setOnClickButton('btnGo', this.onGo)
  }

  override initView(): void {
    keepPlaying(GLOW, this.get('btnGo'), true)
    showPool(this, this._vdata.quality, DRAWERS)
    this.drawWish()
  }

  tapSkill(skill: SoulSkill): void {
    this.wish = skill
    this.drawWish()
    // Cells ask `isChosen` when their data is drawn, so without this refresh the ring would stay
    // on the old skill.
    this.get('listPool', ComScrollAdapter)?.updateAll()
  }

  isChosen([skill]: SoulSkill): boolean {
    // Compares the ids and ignores the level. Before the first tap the right side is undefined,
    // which equals no id.
    return skill === this.wish?.[0]
  }

  private drawWish(): void {
    const { wish } = this
    this.setShown('imgAdd', wish === null)
    this.updateImg('imgSkill', wish ? CfgUtils.getIconByCode(wish[0]) : GREY_BOX)
    this.updateLabel('labName', {
      text: wish
        ? `${skillRow(wish)?.name}${repeatMark(wish[0], soulsBeside(this._vdata))}`
        : this.localized('equip.wishChoose'),
      ...(wish && { colour: skillColour(wish[0]) }),
    })
    this.updateRichText('richDesc', wish ? skillWords(wish) : '')
  }

  private onGo(): void {
    if (this.wish) {
      // Sends the id without the level, and closes at once without waiting for the answer.
      zq.proxy.partner.reqSoulWash(this._vdata, true, this.wish[0])
      this.close()
    } else {
      zq.module.toast('equip.soul_wash_prompt7', true)
    }
  }
}
