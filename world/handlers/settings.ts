import { Ask } from '../../proto'
import { ModuleId } from '../modules'
import { Tip } from '../Player'
import { part } from '../part'

const SETTINGS = ModuleId.SettingModel
/** type of a setting -> its key in the module */
const KEYS: { readonly [type: number]: number | undefined } = { 1: 8 }

/** Settings of what other players can see. */
export const settings = part({
  name: 'settings',
  requests: {
    [Ask.changeSetting](player, { type }) {
      const key = KEYS[type] ?? player.refuse(Tip.unknownRequest)
      player.set(SETTINGS, { [key]: 1 - player.get(SETTINGS, key) })
    },
  },
})
