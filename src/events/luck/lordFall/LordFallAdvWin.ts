/*
 * Fills the page from two config values: `show_partner` decides the figure, texts and skills, and
 * `skip` decides the time and the target of the button. `showTime` and `onJump` split `skip` at
 * the same limit, so the two must change together.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { models, UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { type SkillData, SkillIcon } from '../../../items/widgets/SkillIcon'
import { CardVO } from '../../../partners/CardVO'
import { YunBasePanel } from '../../YunBasePanel'
import type { LordFallAdvConfig, LordFallAdvModel } from './LordFallAdvModel'

/**
 * A `skip` above this is the id of one event, such as 1104201. Anything up to and including it,
 * also the default 0, is taken as a map of events.
 */
const ACTIVITY = 100_000
const TO_THE_MINUTE = 3
const SIZE = 1.5
const ICONS = [0, 1, 2, 3] as const

/** Shows a partner's skills, the time of his event, and a button that opens the event. */
export class LordFallAdvWin extends YunBasePanel<LordFallAdvModel> {
  /**
   * The cast only informs the compiler; the optional values can still be missing and are checked
   * where they are used.
   */
  private get advert(): LordFallAdvConfig {
    return this.config as unknown as LordFallAdvConfig
  }

  override initEvents(): void {
    this.setOnClickButton('btnJump', this.onJump)
  }

  override initShow(): void {
    const { show_partner } = this.advert
    if (show_partner) {
      this.showPartner(new CardVO({ code: show_partner }))
    }
    this.showTime()
    this.showTimeLeft('labLeft')
  }

  override updateBg(): void {
    this.updateImg('bg', `picture@yunying/draws/${this.actId}`)
  }

  private showPartner(owner: CardVO): void {
    this.updateLabel('labName', owner.name)
    this.updateLabel('labDec', owner.cfg?.dec ?? '')
    const place = this.get('nodeLord')
    zq.display.addSkeleton(owner.skeletonId, place, { actName: 'stand2', loop: true, isAutoPlay: true, scale: SIZE })
    const skills: readonly number[] = owner.cfg?.skill ?? []
    for (const at of ICONS) {
      // A partner with two skills has nothing at 2 and 3, so `cfg` is null there: the icon is
      // hidden and gets null instead of data.
      const cfg = skills[at] ? CfgUtils.getSkillEffByCode(skills[at], 0) : null
      const data = { cfg, owner, isPreview: true, showName: true } as SkillData
      this.setShown(`SkillIcon${at}`, !!cfg)
      this.get(`SkillIcon${at}`, SkillIcon)?.setData(cfg && data)
    }
  }

  private showTime(): void {
    const { skip = 0 } = this.advert
    if (skip > ACTIVITY) {
      const { start_time = 0, end_time = 0 } = models.YunModel.getActOpenData(skip) ?? {}
      // Without open data both times are 0, and the label is then left empty rather than showing a
      // meaningless date.
      const times = [start_time, end_time].map((time) => DateUtils.getFormatBySecond5(Number(time), TO_THE_MINUTE))
      this.updateRichText('labTime', end_time ? this.localized('common.heldAt', [times.join('~')]) : '')
    } else {
      const left = DateUtils.getFormatBySecond3_2(models.YunModel.checkActsLeftTime(skip))
      this.updateRichText('labTime', `${this.localized('welfare.huodongshengyushijian')}${left}`)
    }
  }

  private onJump(): void {
    const { skip = 0 } = this.advert
    this.closeWin()
    if (skip > ACTIVITY) {
      zq.module.openModule(skip)
    } else {
      zq.module.open(UIID.YunyingServerMergerPage, skip)
    }
  }
}
