import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseViewComp } from '../../ui'
import { turnFinger } from './turnFinger'

const BATTLE = 'FightQuickClick.btn'
/** picture number of the first line -> where the words stand */
const BOXES = { 999: 'box', 888: 'bubble' } as const

/** A finger at a control, maybe with a few words; everything else goes on. */
export class GuideWeak extends BaseViewComp {
  private id = 0

  setData({ id }: { id: number }): this {
    this.id = id
    if (this.isShow) {
      this.speak()
    }
    return this
  }

  override initEvents(): void {
    this.addEvent('ClickFightGJ', () => {
      if (zq.guide.isEqualCurGuide(BATTLE)) {
        zq.guide.clearGuide()
      }
    })
  }

  override initShow(): void {
    zq.display.addSkeleton(GameUtils.getGuideEff(), this.get('finger'), { isAutoPlay: true, loop: true })
    this.speak()
  }

  override lateUpdate(): void {
    turnFinger(this.get('finger'))
  }

  private speak(): void {
    const words = zq.guide.getDiaCfg(this.id)
    const kind = words?.guide_image?.[0]?.[0]
    for (const [image, name] of Object.entries(BOXES)) {
      const box = this.get(name, Number(image) === kind)
      if (box && words && Number(image) === kind) {
        this.updateRichText(`${name}Words`, words.guide_dialogue[0])
        box.setPosition(...(words.position ?? [0, 0]))
      }
    }
  }
}

register('GuideWeak', GuideWeak)
