/*
 * Draws an entry of the handbook and handles its tap. dataChanged looks up the record and the
 * player's entry by the code, fills the images and stars, and stores the result of stateOf in
 * btnState, which later decides what a tap does. With State.none a tap opens a preview of the
 * fully grown partner or item; otherwise raise plays the sound and effects and sends a request.
 * PartnerTuJianPage listens for the event that raise sends and lets the stars fly.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType, Race } from '../../app/items/GameEnum'
import { GameEvent, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { CardModel } from '../../partners/CardModel'
import { HideShowTypeEnum } from '../../partners/info/HideShowTypeEnum'
import { grownCard } from '../../partners/main/grown'
import { ComHolderItem, ComStars, SkeletonComponet } from '../../ui'
import { type AtlasRow, isPartner, kindOf, qualityNow, State, stateOf } from './entries'
import { grownThing } from './grownThing'

const Effect = { done: 51005101, activate: 51005102, rise: 51005103 } as const
/**
 * State.none has no sound, so raise excludes it from its parameter.
 */
const SOUNDS = { [State.activate]: 'ui_breach', [State.rise]: 'ui_breach', [State.awaken]: 'ui_starup' } as const
const BADGE = [-5, -11] as const
/** seconds for which a completed entry takes no taps: a base, and more for each flying star */
const LOCK = { base: 1, star: 0.2 } as const

export interface BookEntry {
  readonly vo: AtlasRow
  readonly other: { readonly tag: number }
}

/** Opacity of the veil over an entry. */
const Veil = { thin: 60, thick: 150 } as const

export class PartnerTuJianItem extends ComHolderItem<BookEntry> {
  private btnState: State = State.none
  /**
   * Set by raise at the last step of an entry and cleared by a timer; onTap ignores taps
   * meanwhile.
   */
  private isLocked = false

  override initEvents(): void {
    this.makeButton('boxNode', this.onTap)?.setQuick()
  }

  private get code(): number {
    return CardModel.ins.handTrueCode(this.data.vo.id)
  }

  override dataChanged(): void {
    const { vo: row } = this.data
    const { code } = this
    const record = kindOf(row).record(code)
    const entry = CardModel.ins.getOneTjData(code)
    const quality = record?.quality ?? 0
    this.updateImg('imgBg', `partner1#card_ysx_${qualityNow(row, code) ?? quality}`, false)
    this.updateImg('imgBg2', record?.camp === Race.Creation ? 'partner1#card_ysx_55' : '', false)
    this.updateImg('imgIcon', kindOf(row).picture(code), false)
    this.updateImg('imgName', `partner1#card_stard_${quality}`, false)
    const label = this.updateLabel('lbName', row.name ?? '')
    if (label) {
      label.colour = CfgUtils.getQualityColor(quality, QualityType.Tujian)
    }
    // Entries that aren't partners show their skill type in place of a race: 1 gives z, other
    // types give b, and a missing type gives no picture.
    const power = record?.skill_type ? `godton01#img_${record.skill_type === 1 ? 'z' : 'b'}` : ''
    this.updateImg('imgCamp', isPartner(row) ? `common1#zhongzu${record?.camp}` : power, false)
    // An absent entry and a negative level both count as 0, which hides the stars.
    const level = Math.max(entry?.lv ?? 0, 0)
    this.setShown('boxStars', level > 0)
    this.updateImg('imgBgStar', `partner1#card_stard_${quality}`, false)
    this.get('compStars', ComStars)?.setStars(level)
    this.btnState = stateOf(row)
    this.setShown('imgGray', !entry || this.btnState === State.activate)
    // an entry that can be activated has a thinner veil than a missing one
    this.get('imgGray', { opacity: this.btnState === State.activate ? Veil.thin : Veil.thick })
    this.showGrowth(this.btnState !== State.none, BADGE, 'boxNode')
    this.drawEffect()
  }

  private drawEffect(): void {
    const dot = zq.cfg.get('Atlas').get('Atlas').get(this.code)?.dot ?? 1
    if (this.btnState === State.none) {
      this.stop('boxSke')
    } else {
      const effect = this.btnState === State.activate ? Effect.activate : Effect.rise
      zq.display.addSkeleton(effect, this.get('boxSke'), { actName: `effect${dot}`, isAutoPlay: true, loop: true })
    }
  }

  private stop(place: string): void {
    this.get(place)?.getComponent(SkeletonComponet)?.dispose()
  }

  override dataCleared(): void {
    for (const image of ['imgBg', 'imgBg2', 'imgIcon', 'imgCamp', 'imgName', 'imgBgStar']) {
      this.updateImg(image, '')
    }
    this.updateLabel('lbName', '')
    this.stop('boxSke')
    this.stop('boxAcSke')
  }

  private onTap(): void {
    if (this.isLocked) {
      return
    }
    if (this.btnState === State.none) {
      this.preview()
    } else {
      // The constant keeps its narrowed type inside the callback, where this.btnState could be
      // none again for the type checker.
      const state = this.btnState
      this.oneAtATime(() => this.raise(state))
    }
  }

  private raise(state: Exclude<State, 0>): void {
    const { code } = this
    const { vo: row } = this.data
    const dot = zq.cfg.get('Atlas').get('Atlas').get(code)?.dot ?? 0
    const entry = CardModel.ins.getOneTjData(code)
    // True when this tap brings the entry to its top level and the code is the one from
    // getHaveMaxCode. With max_lv 5, lv must be 4. Without an entry, undefined is compared with 1,
    // which is false.
    const isLast = entry?.max_lv === (entry?.lv ?? 0) + 1 && code === CardModel.ins.getHaveMaxCode(row.id)
    zq.sound.playEffect(SOUNDS[state])
    if (isLast) {
      this.isLocked = true
      // With dot 5 the lock lasts 1 + 0.2 * 5 = 2 seconds. A star's flight on the page takes the
      // same 0.2 seconds, so the lock covers all five flights and one more second.
      this.scheduleOnce(this.unlock, LOCK.base + LOCK.star * dot)
      zq.gms.dispatchEvent(GameEvent.PartnerTuJianRedCheck)
    }
    // The node gives the page the starting point, and dot the number of stars; with 0 none flies.
    zq.gms.dispatchEvent(GameEvent.PartnerTuJianSatrTween, [this.node, dot])
    zq.display.addSkeleton(Effect.done, this.get('boxAcSke'), {
      actName: `effect${row.quality ?? 1}`,
      y: 3,
      isAutoPlay: true,
    })
    // Awakening has a request of its own, which takes the code from getTJSmallCode instead of the
    // one used above.
    if (state === State.awaken) {
      zq.proxy.partner.Res_Atlas_Up_Quality(CardModel.ins.getTJSmallCode(code))
    } else {
      zq.proxy.partner.reqReceiveAtlasRewards(code)
    }
  }

  /**
   * An arrow function keeps its object when it is handed to the timer as a bare function.
   */
  private readonly unlock = (): void => {
    this.isLocked = false
  }

  /** Shows the collected partner or item fully grown. */
  private preview(): void {
    const { vo: row } = this.data
    this.stop('boxAcSke')
    if (isPartner(row)) {
      zq.module.open(UIID.PartnerTuJianWin, { vo: grownCard(row), hideBtn: HideShowTypeEnum.showLeftRight })
    } else {
      zq.display.openTips(grownThing(row, this.code), false, { btnVisible: false, showTab: true })
    }
  }
}

register('PartnerTuJianItem', PartnerTuJianItem)
