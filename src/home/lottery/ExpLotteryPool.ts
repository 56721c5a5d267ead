import { getQualityColorByCode } from '../../app/cfg/basics'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BtnColorType, openView, XButton, XListItem } from '../../ui'
import { shine } from '../../ui/display/shine'
import { isPassed, type Pool } from './pools'

const EGG = 51001071

/** An egg, or the first partner of its contents. */
export class ExpLotteryPool extends XListItem<Pool> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', () => zq.gms.dispatchEvent('ExpLotteryTap', this.data))
    this.setOnClickButton('btnPreview', () => openView('ExpLotteryPreviewWin', { data: this.data.data }))
  }

  override dataChanged(): void {
    const leader = this.data.data.at(-1)
    const isHatched = leader !== undefined
    for (const part of ['btnPreview', 'imgCamp', 'labName']) {
      this.setShown(part, isHatched)
    }
    this.setShown('imgEgg', !isHatched)
    this.setShown('imgNew', isHatched && !models.CardModel.getCard(leader.key))
    if (isHatched) {
      this.drawPartner(leader.key)
    } else {
      shine(this.get('figure'), EGG)
    }
    this.get('btnGet', XButton)
      ?.setBtnLabel(this.localized(isHatched ? 'explore.lingqu' : 'hatch.hatch'))
      .setDefaultBgByType(isHatched ? BtnColorType.Small_Yellow : BtnColorType.Small_Green)
      .setGrayScale(isHatched && !isPassed())
      .showRed(isHatched && isPassed())
  }

  private drawPartner(code: number): void {
    const { name = '', camp = 0 } = zq.cfg.get('Partner').get('Partner').get(code) ?? {}
    zq.display.addSkeleton(code, this.get('figure'), { isAutoPlay: true, loop: true })
    this.updateImg('imgCamp', `common1#zhongzu_${camp}`)
    this.updateLabel('labName', { text: name, colour: getQualityColorByCode(code) })
  }
}

register('ExpLotteryPool', ExpLotteryPool)
