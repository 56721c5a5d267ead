// Windows behind the icons of the home page.
import { LayerType, type ViewRow } from '../app/registry'

export const screens = {
  SettingWin: { id: 1051, load: () => import('./settings/SettingWin') },
  PowerSavingSettingWin: { id: 1052, load: () => import('./settings/PowerSavingSettingWin') },
  PowerSavingWin: { id: 1053, layer: LayerType.Top, hide_below: 0, load: () => import('./settings/PowerSavingWin') },
} satisfies { readonly [name: string]: ViewRow }

declare module '../app/registry' {
  interface Views {
    SettingWin: undefined
    PowerSavingSettingWin: undefined
    PowerSavingWin: undefined
  }
}
