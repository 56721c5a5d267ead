/*
 * Takes the client's notice of a watched ad, checks the pause and the limit of its type, and
 * counts it in the ad module. Then the reward follows, from the function for the type, from the
 * type's table row, or from both. The counters start again each day.
 */
import { Ask } from '../../proto'
import { AdType, lastWatchKey, MORE_IDLE_ADS, RESET_KEY } from '../../src/app/items/AdVal'
import { XunbaoType } from '../../src/events/hunt/kinds'
import { ResAwardType } from '../../src/items/gain/award'
import { cfg } from '../config'
import { sell } from '../ledger'
import { achieve } from '../measures'
import { ModuleId } from '../modules'
import { privilegeOf } from '../openings'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { gather } from './amass'
import { huntForAd } from './hunt/hunts'
import { earned } from './idleIncome'
import { adHunt } from './offlineHunt'
import { oneTorch } from './torches'

const ADS = ModuleId.AdModel
const IDLE_HOURS = 2

/** Awards that a watched ad pays at once. Ads of other types only allow a request of their feature. */
const grants: { readonly [type: number]: (player: Player) => void } = {
  [AdType.Explore](player) {
    player.award(ResAwardType.CommonWin, earned(player, IDLE_HOURS * 3600))
  },
  [AdType.Hook]: adHunt,
  [AdType.XianFu]: oneTorch,
  [AdType.JuLing]: (player) => gather(player, 1),
  [AdType.TanBao]: (player) => huntForAd(player, XunbaoType.tanbao),
  [AdType.CangBao]: (player) => huntForAd(player, XunbaoType.canbao),
  [AdType.XunXian]: (player) => huntForAd(player, XunbaoType.xunxian),
}

/**
 * Only ads for idle income get extra times from a privilege: 2 in the table and 1 from the
 * privilege make 3. A type without a row has 0.
 */
function timesOf(player: Player, type: number): number {
  const times = cfg.get('Video').get('Advertisement').get(type)?.times ?? 0
  return times + (type === AdType.Explore ? privilegeOf(player, MORE_IDLE_ADS) : 0)
}

/** Ads that are watched for a reward. */
export const ads = part({
  name: 'ads',
  day(player) {
    const counters = Object.keys(player.state.modules[ADS] ?? {}).map((key) => [key, 0])
    // `RESET_KEY` must follow the spread, since the old counters may contain it and their zero
    // would replace today's date.
    player.set(ADS, { ...Object.fromEntries(counters), [RESET_KEY]: player.world.today() })
  },
  requests: {
    [Ask.noteWatchedAd](player, { type }) {
      const now = player.world.now()
      const { cd = 0, award } = cfg.get('Video').get('Advertisement').get(type) ?? {}
      // With a `cd` of 300 and the last ad at 1000, requests are refused until 1299 and pass from
      // 1300 on. The check comes before `sell`, so an ad that comes too early uses up none of the
      // day's times.
      if (now < player.get(ADS, lastWatchKey(type)) + cd) {
        player.refuse(Tip.unknownRequest)
      }
      sell(player, { counts: [[ADS, type]], limit: timesOf(player, type) })
      player.set(ADS, { [lastWatchKey(type)]: now })
      achieve(player, 'ads')
      // Adds 1 for an ad of the guild task and 0 for other types.
      achieve(player, 'guildAds', Number(type === AdType.GuildTask))
      grants[type]?.(player)
      if (award) {
        player.award(ResAwardType.CommonWin, award)
      }
    },
  },
})
