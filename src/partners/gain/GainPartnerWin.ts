/*
 * Presents one gained partner at a time with its pictures, model, skills and voice. The view data
 * carries the partner, and `present` draws it both at the start and whenever UpdateGainPartnerWin
 * brings the next one into the same window. The button goes straight to `goOn`, while taps on
 * `node` and `onClickClose` pass through `onAskClose`, which ignores them while the window is very
 * young. `goOn` then closes the window, or announces that it is ready and leaves it open for the
 * next partner.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameEvent } from '../../app/registry'
import { zq } from '../../app/zq'
import { game, TouchEventName } from '../../engine'
import type { GainedPartner } from '../../items/feature'
import { Options } from '../../items/gain/markers'
import { BaseWinComp, GameResPath, SkeletonComponet, showBlows, XButton } from '../../ui'
import type { CardVO } from '../CardVO'
import '../../items/widgets/SkillIcon'

/** quality -> the light behind the partner */
const SHINE: { readonly [quality: number]: number | undefined } = { 3: 51005219, 4: 51005220, 5: 51005221 }
const SKILL_WIDTH = 110
/** milliseconds in which a player can't have seen the partner */
const SEEN_MS = 700
const Title = { usual: 1, isNew: 4 } as const

/** Presents one partner after the other, as an award brings them. */
export class GainPartnerWin extends BaseWinComp<GainedPartner> {
  override _darkAlpha = 0.93
  /** since the partner on the screen came */
  private taps = 0
  /**
   * What `playEffect` returned for the current voice, kept so that `speak` and `goOn` can stop it.
   */
  private voice: string | undefined

  override checkAddBlockNode(): void {}

  override playOpenSound(): void {
    zq.sound.playEffect('ui_currency_award')
  }

  override initEvents(): void {
    this.addEvent(GameEvent.UpdateGainPartnerWin, (_, data) => {
      this.setViewData(data)
      this.present()
    })
    this.get('node')?.on(TouchEventName.End, this.onAskClose, this)
    this.setOnClickButton('btnSure', this.goOn)
    this.registerGuide('GainPartnerWin.btnSure', 'btnSure')
    this.registerGuide('GainPartnerWin.btnBlank', 'btnBlank')
  }

  override initView(): void {
    this.get('btnBlank', XButton)?.clearBtnAnim()
    this.present()
  }

  private get card(): CardVO {
    return this._vdata.vo as unknown as CardVO
  }

  private present(): void {
    const { card } = this
    const { camp, orienta, dec, voice } = card.cfg ?? {}
    const quality = card.cfg?.quality ?? 0
    this.taps = 0
    this.updateLabel('labName', card.name)
    this.updateImg('imgBg', `hatch2_bg#bg_pop_${quality}`, false)
    this.updateImg('imgHend', `hatch2_bg#bg_hend_${quality}`, false)
    this.updateImg('imgRace', `common1#zhongzu${camp}`, false)
    this.updateImg('imgJob', `common1#zhiye${orienta}`, false)
    this.updateImg('imgFull', `picture@fullbodyicon/${GameResPath.skeIdExchange(card.code)}_f`, false)
    this.updateLabel('labDec', dec ?? '')
    const isNew = card.options === Options.NewPartner
    this.updateImg('imgTitle', `hatch2#biaoti${isNew ? Title.isNew : Title.usual}`)
    this.shine(SHINE[quality])
    showBlows(zq.display.addSkeleton(card.skeletonId, this.get('nodeModel'), { isAutoPlay: true, tag: this._uiid }))
    this.listSkills(card)
    this.speak(voice)
  }

  private shine(effect: number | undefined): void {
    const place = this.get('nodeEffect')
    if (effect) {
      zq.display.addSkeleton(effect, place, { y: 50, isAutoPlay: true, loop: true })
    } else {
      // The window is reused, so a quality without an entry in SHINE has to remove the light that
      // an earlier partner left here.
      place?.getComponent(SkeletonComponet)?.dispose()
    }
  }

  private listSkills(owner: CardVO): void {
    const skills = owner.getCommonSkills(null, true).map(([skill]) => ({
      cfg: CfgUtils.getSkillEffByCode(skill, 1),
      owner,
      isGray: false,
    }))
    // The width follows the number of skills, 3 * 110 = 330 for three, because each partner may
    // bring another number.
    zq.display.setNodeSize(this.get('listSkill'), { width: SKILL_WIDTH * skills.length })
    this.updateXList('listSkill', skills)
  }

  private speak(voice: string | undefined): void {
    // The partner before may still be speaking when the next one comes, so its voice ends first.
    zq.sound.stopEffect(this.voice)
    this.voice = voice && zq.sound.playEffect(voice)
  }

  // ---------------------------------------------------------------- closing

  override onClickClose(): void {
    this.onAskClose()
  }

  /**
   * Set once for the window and not renewed by `present`, so the wait applies to the first partner
   * only.
   */
  private readonly openedAt = game.clock.now()

  /** Taps beside the button that came too early were meant for the page below. */
  private onAskClose(): void {
    if (game.clock.now() - this.openedAt >= SEEN_MS) {
      this.goOn()
    }
  }

  /** Closes the window, or shows the next partner. */
  private goOn(): void {
    this.taps++
    // Read before the event goes out, because a listener may put the next partner's data in place
    // of these.
    const { dispatchReadyClose, waitNext } = this._vdata
    if (dispatchReadyClose) {
      this.dispatchEvent(GameEvent.ReadyToCloseGainPartner)
    }
    // With both flags set, the first tap makes `taps` 1 and the window stays. If a partner
    // follows, `present` sets it back to 0; if none comes, the second tap makes it 2 and closes.
    // When either flag is missing, the first tap closes.
    if (!dispatchReadyClose || !waitNext || this.taps > 1) {
      this.close()
      zq.sound.stopEffect(this.voice)
    }
  }

  override onDispose(): void {
    // Sent on disposal, however the window came to its end, with the code of the partner shown
    // last.
    this.dispatchEvent(GameEvent.CloseGainPartnerWin, { isReplace: false, code: this.card.code, joinIndex: 0 })
  }
}
