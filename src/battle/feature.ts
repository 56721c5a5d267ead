import { feature } from '../app/registry'
import { BattleCtr } from './BattleCtr'
import { FightCache } from './FightCache'
import { VideoModel } from './VideoModel'
import { VideoProxy } from './VideoProxy'

export default feature({
  name: 'battle',
  models: {
    126: () => VideoModel,
  },
  proxies: {
    video: () => VideoProxy,
  },
  services: { battleMgr: () => BattleCtr.Ins, fightCache: () => FightCache.ins },
})

declare module '../app/registry' {
  interface Proxies {
    video: VideoProxy
  }
}
