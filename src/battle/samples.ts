/*
 * Fills the video gallery with three made-up videos when its sample is opened. The sample starts a
 * timer that looks for the window, and once it is there, the fights and videos go into
 * `VideoModel` and the event of an answered request is sent.
 */
import { Ask } from '../../proto'
import { getTeamInFightCfg } from '../app/cfg/fights'
import { UIID } from '../app/registry'
import { DAY } from '../app/spans'
import { zq } from '../app/zq'
import type { Samples } from '../samples'
import type { StoredFight } from './service/Replays'
import { VideoModel } from './VideoModel'

const FIGHTS = [10200101, 49900001, 10200102] as const
const NOON = 1_767_254_400

const teamOf = (fight: number) => getTeamInFightCfg(fight) as StoredFight['rival_team']

function tellVideos(): void {
  FIGHTS.forEach((fight_id, at) => {
    const uuid = `sample-${at}`
    const [challenge_team, rival_team] = [teamOf(FIGHTS[0]), teamOf(fight_id)]
    // All three have the first fight's team as challenger; the results alternate 0, 1, 0.
    VideoModel.ins.formatObj[uuid] = { fight_id, challenge_team, rival_team, result: at % 2, begin_seed: 7 }
    VideoModel.ins.setVideo({
      uuid,
      video_type: at + 1,
      time: NOON - at * DAY,
      like: 128 - at * 40,
      collect: 12,
      share: at,
      is_collect: at,
      challenge: 100200001,
      rival: 100300002,
    })
  })
  // Sent after the loop, so that listeners find all videos at once.
  zq.gms.dispatchEvent(`ResUserActionSuc_${Ask.videos}`)
}

/** The server tells of its videos a moment after the gallery has opened, which takes as long as its files do. */
function tellOnceOpen(tries = 100): void {
  const isOpen = !!zq.layerMgr.ui.getByUuid(UIID.VideoWin)
  if (isOpen || tries > 0) {
    // Gives up without a word after 100 further looks, about 30 seconds.
    zq.timer.scheduleOnce(isOpen ? tellVideos : () => tellOnceOpen(tries - 1), 0.3)
  }
}

export const samples: Samples = {
  VideoWin: () => {
    tellOnceOpen()
    return [undefined]
  },
}
