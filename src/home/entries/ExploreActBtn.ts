import type { HomeEntry } from '../../app/homeEntries'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register, stopTweens, tween } from '../../engine'
import { XListItem } from '../../ui'
import { shine, shineFor } from '../../ui/display/shine'
import { faceOf } from './rows'

/** seconds of the word beside an icon: hidden, seen */
const TIP = { away: 5, here: 5 }
const HOP = 1.12

/** The icon of an offer on the home page. */
export class ExploreActBtn extends XListItem<HomeEntry> {
  private hasTime = false
  /** picture of the word that appears beside the icon now and then */
  private tipImg: string | null | undefined

  override initEvents(): void {
    this.setOnClickButton(this.node, () => this.onTap())
    this.listenToFold()
  }

  protected listenToFold(): void {
    this.addEvent('ExploreActShow', (_, fold) => this.onFold(fold))
  }

  /** Hides the icon when the list is folded, unless it is the first one. */
  protected onFold([isOpen, top]: readonly [isOpen: boolean, top: HomeEntry | undefined]): void {
    this.node.active = isOpen || this.data === top
  }

  override dataChanged(): void {
    const { item, data } = this.data
    this.updateLabel('xtxt', item.name)
    this.drawFace()
    this.drawBadge()
    this.popTip()
    this.registerGuide(`ExploreActBtn.btn_${item.id}`, this.node)
    this.updateLabel('labTime', '')
    this.hasTime = false
    if (data.timeHandler) {
      this.addEvent('GlobalPerSecond', this.countDown)
      this.countDown()
    } else {
      this.removeEvent('GlobalPerSecond')
    }
  }

  /** Shows the picture, or an effect in its place. */
  private drawFace(): void {
    const { item, data } = this.data
    this.updateImg('imgIcon', faceOf(this.data))
    shineFor(this.get('imgIcon'), this.get('boxSke'), data.eff || item.show_effect || 0)
    shine(this.get('boxSke1'), data.eff1 ?? 0)
  }

  private drawBadge(): void {
    const { item, data } = this.data
    const { red } = data
    const isNew = !item.red_dot && typeof red === 'function' && red() > 0
    this.setShown('imgNew', isNew)
    this.bindRed(data.reds ?? item.red_dot ?? (typeof red === 'number' ? red : 0))
  }

  private popTip(): void {
    const { tipImg } = this.data.data
    if (tipImg === this.tipImg) {
      return
    }
    const tip = this.setShown('imgTip', false)
    if (!tip) {
      return
    }
    this.tipImg = tipImg
    stopTweens(tip)
    if (tipImg) {
      this.updateImg(tip, tipImg, false)
      tween(tip)
        .set({ scale: 0 })
        .delay(TIP.away)
        .call(() => {
          tip.active = true
        })
        .to(0.1, { scale: 1 })
        .to(0.2, { scale: HOP })
        .to(0.2, { scale: 1 })
        .to(0.2, { scale: HOP })
        .to(0.2, { scale: 1 })
        .delay(TIP.here)
        .to(0.6, { scale: 0 })
        .call(() => {
          tip.active = false
        })
        .repeatForever()
        .start()
    }
  }

  private countDown(): void {
    const { data } = this.data
    const left = data.timeHandler?.(data) ?? 0
    this.updateLabel('labTime', left > 0 ? (data.timeText?.() ?? DateUtils.briefly(left)) : '')
    if (left <= 0) {
      this.removeEvent('GlobalPerSecond')
    }
    if (left <= 0 && this.hasTime) {
      // the page removes icons whose time is over
      zq.gms.dispatchEvent('ExploreActChange')
    }
    this.hasTime = left > 0
  }

  protected onTap(): void {
    const { item, data } = this.data
    if (data.onTap) {
      data.onTap()
    } else {
      zq.module.openModule(item.open, data.code === undefined ? {} : { code: data.code })
    }
  }
}

/** The same icon in lists that don't fold. */
export class ExploreAct2Btn extends ExploreActBtn {
  protected override listenToFold(): void {}
}

/** An event in the strip over the battle. */
export class ExploreActBtnTop extends ExploreActBtn {
  protected override listenToFold(): void {
    this.addEvent('ExploreActShowTop', (_, fold) => this.onFold(fold))
  }
}

register('ExploreActBtn', ExploreActBtn)
register('ExploreAct2Btn', ExploreAct2Btn)
register('ExploreActBtnTop', ExploreActBtnTop)
