import { Ask, Tell } from '../../proto'
import { BattleType, battleTypeOf } from '../../src/battle/FightConst'
import { VideoType, VideoVal } from '../../src/battle/VideoModel'
import { cfg } from '../config'
import { type Player, Tip } from '../Player'
import { part } from '../part'

declare module '../Player' {
  interface State {
    /** what players think of a battle, by its id; the only player here is the one who fought it */
    opinions: { [uuid: string]: { like: number; collected: number; share: number } }
  }
}

const MODULE = 126
const { Keys } = VideoVal
const rules = () => cfg.get('Record').get('Common')
const NOBODY = { like: 0, collected: 0, share: 0 }

const likedBy = (player: Player): string[] => player.text(MODULE, Keys.dianzan_uuid).split('|').filter(Boolean)

/** A battle that is still kept. */
function battleOf(player: Player, uuid: string) {
  return player.state.battles.find((one) => one.uuid === uuid) ?? player.refuse(Tip.unknownRequest)
}

function opinionOf(player: Player, uuid: string) {
  const { opinions } = player.state
  battleOf(player, uuid)
  opinions[uuid] ??= { ...NOBODY }
  return opinions[uuid]
}

/** The lists of the gallery, by the kind of fight; all others are matches, or fights against monsters. */
const LISTS: { readonly [fightType: string]: number | undefined } = {
  [BattleType.ANCIENTYJ]: VideoType.yijie,
  [BattleType.PEAKDUEL]: VideoType.dianfend,
}
function listOf({ world }: Player, uuid: string): number {
  const { fight_id = 0, rival_team } = world.battleLogs.get(uuid) ?? {}
  const isMatch = !rival_team || world.players.has(Number(rival_team.lead?.role_id))
  return LISTS[battleTypeOf(fight_id)] ?? (isMatch ? VideoType.biwu : VideoType.monsters)
}

function tell(player: Player, uuid: string): void {
  const { role_id, opinions } = player.state
  const { time = 0 } = battleOf(player, uuid)
  const { like, collected, share } = opinions[uuid] ?? NOBODY
  player.push(Tell.video, {
    uuid,
    time,
    like,
    share,
    video_type: listOf(player, uuid),
    collect: collected ? 1 : 0,
    is_collect: collected,
    challenge: role_id,
    rival: 0,
  })
}

/** Likes and opinions go with the battles that are kept no longer. */
function forgetOld(player: Player): void {
  const { battles, opinions } = player.state
  const kept = new Set(battles.map(({ uuid }) => uuid))
  player.state.opinions = Object.fromEntries(Object.entries(opinions).filter(([uuid]) => kept.has(uuid)))
  player.set(MODULE, {
    [Keys.dianzan_uuid]: likedBy(player)
      .filter((uuid) => kept.has(uuid))
      .join('|'),
  })
}

function countShare(player: Player, count: number, time: number): void {
  const { share_limit, share_cd } = rules()
  if (player.get(MODULE, count) >= share_limit || player.world.now() < player.get(MODULE, time) + share_cd) {
    player.refuse(Tip.unknownRequest)
  }
  player.set(MODULE, { [count]: player.get(MODULE, count) + 1, [time]: player.world.now() })
}

/** The gallery shows what the player has fought last. */
export const videos = part({
  name: 'videos',
  begin(player) {
    player.state.opinions = {}
  },
  day(player) {
    player.set(MODULE, { [Keys.dianzan_count]: 0, [Keys.share_count]: 0, [Keys.f_share_count]: 0 })
    forgetOld(player)
  },
  requests: {
    [Ask.videos](player) {
      for (const { uuid } of player.state.battles) {
        tell(player, uuid)
      }
    },
    [Ask.likeVideo](player, { uuid }) {
      const liked = likedBy(player)
      if (liked.includes(uuid) || player.get(MODULE, Keys.dianzan_count) >= rules().good_limit) {
        player.refuse(Tip.unknownRequest)
      }
      opinionOf(player, uuid).like++
      player.set(MODULE, {
        [Keys.dianzan_count]: player.get(MODULE, Keys.dianzan_count) + 1,
        [Keys.dianzan_uuid]: [...liked, uuid].join('|'),
      })
      tell(player, uuid)
    },
    [Ask.keepVideo](player, { uuid, act }) {
      opinionOf(player, uuid).collected = act === 1 ? player.world.now() : 0
      tell(player, uuid)
    },
    [Ask.shareVideo](player, { uuids }) {
      for (const uuid of uuids.match(/[\w-]+/g) ?? []) {
        opinionOf(player, uuid).share++
        tell(player, uuid)
      }
      countShare(player, Keys.share_count, Keys.share_time)
    },
    [Ask.shareFight](player) {
      countShare(player, Keys.f_share_count, Keys.f_share_time)
    },
  },
})
