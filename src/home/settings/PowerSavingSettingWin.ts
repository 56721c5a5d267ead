/*
 * Shows one toggle for each configured delay and stores the player's choice. A tap on a toggle
 * saves, sets the power saving schedule again and redraws all toggles, while the enter button
 * closes this window and starts power saving at once.
 */
import { StorageKey } from '../../app/StorageKey'
import { Tip } from '../../app/tips'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, openView, XToggle } from '../../ui'
import { SettingModel } from '../SettingModel'

/** Lets the player choose the time without touches after which power saving begins. */
export class PowerSavingSettingWin extends BaseWinComp {
  override initView(): void {
    this.updateRichText('richDesc', zq.cfg.get('Explore').get('Config').power_tips ?? '')
    this.setOnClickButton('btnEnter', () => {
      this.close()
      openView('PowerSavingWin')
    })
    this.showChoice()
  }

  /**
   * Only the first number of each inner list is used, as seconds. Without a configured list no
   * toggle is set up.
   */
  private get delays(): readonly (readonly number[])[] {
    return zq.cfg.get('Basics').get('Basics').power_saving ?? []
  }

  private showChoice(): void {
    const chosen = SettingModel.ins.getStorage(StorageKey.PowerSavingTimeSetting)
    for (const [at, [seconds = 0]] of this.delays.entries()) {
      const text = seconds > 0 ? DateUtils.getFormatBySecond10(seconds) : this.localized('common.never')
      this.get(`toggleNode${at}`, XToggle, { isChecked: at === chosen })
        ?.setLabel(text)
        .setOnClickToggle(() => this.choose(at))
    }
  }

  private choose(at: number): void {
    // The position in `delays` is stored, not the seconds, so reordering the configured list
    // changes what a saved choice means.
    SettingModel.ins.setStorage(StorageKey.PowerSavingTimeSetting, at)
    SettingModel.ins.setPsSchedule()
    this.showChoice()
    zq.module.toast(Tip.saved)
  }
}

register('PowerSavingSettingWin', PowerSavingSettingWin)
