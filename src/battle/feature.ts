/*
 * Registers the battle with the app: its model and proxy, the video window, and the services
 * through which other features reach the fight. Loading it also sends the battle's printed lines
 * to the app's logger and exposes the debug switches as globals. The declarations at the end type
 * the registry entries.
 */
import { feature, LayerType } from '../app/registry'
import { log } from '../framework/log'
import { BattleCtr } from './BattleCtr'
import { battleConsole, battleDebug } from './battleLog'
import { FightCache } from './FightCache'
import { FightCtr } from './FightCtr'
import './events'
import { VideoModel } from './VideoModel'
import { VideoProxy } from './VideoProxy'

export default feature({
  name: 'battle',
  gui: 'video',
  models: {
    126: () => VideoModel,
  },
  proxies: {
    video: () => VideoProxy,
  },
  views: {
    VideoWin: { id: 911, underFight: true, layer: LayerType.UI, load: () => import('./videos/VideoWin') },
  },
  shared: {
    FightCtr: { isClickGuaJi: (event, position) => FightCtr.ins.isClickGuaJi(event, position) },
  },
  services: { battleMgr: () => BattleCtr.Ins, fightCache: () => FightCache.ins },
})

// Changes the shared object in place, because modules that import battleConsole hold a reference
// to it.
Object.assign(battleConsole, {
  log: (text: string) => log.business.info(text),
  warn: (text: string) => log.business.warn(text),
  error: (text: string) => log.business.error(text),
})
// developers turn the switches in the console, by their names
for (const name of Object.keys(battleDebug) as (keyof typeof battleDebug)[]) {
  // Accessors, not copies: an assignment in the console reaches battleDebug at once.
  Object.defineProperty(globalThis, name, {
    configurable: true,
    get: () => battleDebug[name],
    set: (value: never) => {
      battleDebug[name] = value
    },
  })
}

declare module '../app/registry' {
  interface Models {
    VideoModel: VideoModel
  }
  interface Proxies {
    video: VideoProxy
  }
  interface Views {
    VideoWin: undefined
  }
}
