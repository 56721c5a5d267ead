/*
 * Fills a window of toggles from one table whose entries read and write their own setting. Sound
 * switches act on channel volumes, two others on values kept by SettingModel, and the VIP switch
 * also sends a request to the server. Opening the window reads the states; a click writes the new
 * state and then shows a toast.
 */
import { models, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, openView, XToggle } from '../../ui'
import { SettingModel, SettingVal } from '../SettingModel'

const VIP = 1
const Channel = { music: 0, effects: 1 } as const

interface Option {
  readonly isOn: () => boolean
  readonly set: (isOn: boolean) => void
  /** the tip after a change, if it isn't the usual one */
  readonly tip?: (isOn: boolean) => number
}

/**
 * A volume above 0 counts as on, but switching writes 0 or 1: a volume of 0.4 that is switched off
 * and on comes back as 1.
 */
const volume = (channel: number): Option => ({
  isOn: () => zq.sound.getVolume(channel) > 0,
  set: (isOn) => zq.sound.setVolume(Number(isOn), channel),
})
/**
 * The switch is kept as 1 or 0, and whatever isn't the number 1 reads as off.
 */
const stored = (key: string): Pick<Option, 'isOn' | 'set'> => ({
  isOn: () => SettingModel.ins.getStorage(key) === 1,
  set: (isOn) => SettingModel.ins.setStorage(key, Number(isOn)),
})

/** toggle -> the setting that it changes */
const OPTIONS: { readonly [toggle: string]: Option } = {
  toggleMusic: volume(Channel.music),
  toggleSounds: volume(Channel.effects),
  toggleEff: stored(StorageKey.ClickEffSetting),
  toggleVip: {
    isOn: () => models.SettingModel.get(SettingVal.Keys.show_vip) === 1,
    set(isOn) {
      zq.proxy.activity.Req_Game_Settings(VIP)
      SettingModel.ins.setStorage(StorageKey.ClickVipSetting, Number(isOn))
    },
  },
  togglejingj: {
    ...stored(StorageKey.GuaJiSmipVuale),
    tip: (isOn) => (isOn ? Tip.battleIsPlain : Tip.battleIsFull),
  },
}

/** Settings for music, sounds and the display of battles. */
export class SettingWin extends BaseWinComp {
  override initView(): void {
    for (const [toggle, { isOn, set, tip }] of Object.entries(OPTIONS)) {
      const control = this.get(toggle, XToggle, { isChecked: isOn() })
      control?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) => {
        set(isChecked)
        zq.module.toast(tip?.(isChecked) ?? Tip.saved)
      })
    }
    // The help button is hidden where UIID has no such view, so a click can't ask for an unknown
    // one.
    this.setShown('btnVipHelp', 'VipHelpWin' in UIID)
    this.setOnClickButton('btnVipHelp', () => openView('VipHelpWin'))
  }
}

register('SettingWin', SettingWin)
