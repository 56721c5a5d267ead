import { Ask, Tell } from '../../proto'
import { DAY } from '../../src/app/spans'
import { BattleType, battleTypeOf } from '../../src/battle/FightConst'
import { VideoType, VideoVal } from '../../src/battle/VideoModel'
import { cfg } from '../config'
import { ModuleId } from '../modules'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import type { World } from '../World'

interface Opinion {
  readonly like: number
  /** time at which the player has collected it; 0 if not collected */
  readonly collected: number
  readonly share: number
}
interface Praise {
  readonly like: number
  readonly collect: number
  readonly share: number
}

declare module '../Player' {
  interface State {
    /** the player's likes, collections and shares of battles, by battle id */
    opinions: { [uuid: string]: Opinion }
  }
}
declare module '../Commons' {
  interface Commons {
    /** sums of the opinions of all players of a server, by battle id */
    praise: { [uuid: string]: Praise }
  }
}

const MODULE = ModuleId.VideoModel
const { Keys } = VideoVal
const rules = () => cfg.get('Record').get('Common')
const NOTHING: Opinion = { like: 0, collected: 0, share: 0 }
/** number of popular battles of a server, and the age up to which they count */
const MOST_POPULAR = 100
const FRESH = 7 * DAY

const likedBy = (player: Player): string[] => player.text(MODULE, Keys.dianzan_uuid).split('|').filter(Boolean)
const opinionOf = ({ facts }: Player, uuid: string): Opinion => facts.opinions[uuid] ?? NOTHING

const praiseOf = (player: Player, uuid: string): Praise =>
  player.common('praise')[uuid] ?? { like: 0, collect: 0, share: 0 }

/** The player's gallery: own battles, attacks on the player, collected battles, and popular ones of the server. */
function galleryOf(player: Player): string[] {
  const { battles, borne = [], opinions } = player.facts
  const own = battles.map(({ uuid }) => uuid)
  const collected = Object.keys(opinions).filter((uuid) => opinionOf(player, uuid).collected > 0)
  const others = [...borne, ...collected, ...Object.keys(player.common('praise'))]
  return [...new Set([...own, ...others.filter((uuid) => player.world.battleLogs.get(uuid))])]
}

/** Changes the player's opinion of a battle and the sums of the server. */
function think(player: Player, uuid: string, change: Partial<Opinion>): void {
  if (!galleryOf(player).includes(uuid)) {
    player.refuse(Tip.unknownRequest)
  }
  const [all, before] = [praiseOf(player, uuid), opinionOf(player, uuid)]
  const after = { ...before, ...change }
  player.common('praise')[uuid] = {
    like: all.like + after.like - before.like,
    // the sums may have been removed since the player collected the battle
    collect: Math.max(0, all.collect + Number(after.collected > 0) - Number(before.collected > 0)),
    share: all.share + after.share - before.share,
  }
  player.state.opinions[uuid] = after
  tell(player, uuid)
}

/** The lists of the gallery by type of fight. All others are fights against players or against monsters. */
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
  const { world } = player
  const rival = Number(world.battleLogs.get(uuid)?.rival_team.lead?.role_id)
  player.push(Tell.video, {
    uuid,
    ...praiseOf(player, uuid),
    time: player.facts.battles.find((one) => one.uuid === uuid)?.time ?? world.battleLogs.timeOf(uuid),
    video_type: listOf(player, uuid),
    is_collect: opinionOf(player, uuid).collected,
    challenge: Number(uuid.split('-')[0]),
    rival: world.players.has(rival) ? rival : 0,
  })
}

/** Removes the opinions of battles that aren't in the player's gallery any more. */
function forgetOld(player: Player): void {
  const seen = new Set(galleryOf(player))
  const { opinions } = player.state
  player.state.opinions = Object.fromEntries(Object.entries(opinions).filter(([uuid]) => seen.has(uuid)))
  player.set(MODULE, {
    [Keys.dianzan_uuid]: likedBy(player)
      .filter((uuid) => seen.has(uuid))
      .join('|'),
  })
}

/** Keeps the best of the last days as the popular battles. */
function renewPopular(world: World): void {
  const worth = ({ like, collect, share }: Praise) => like + collect + share
  for (const { id } of world.servers) {
    const praise = world.common('praise', id)
    const fresh = Object.keys(praise).filter((uuid) => world.battleLogs.timeOf(uuid) > world.now() - FRESH)
    const best = fresh.sort((a, b) => worth(praise[b] as Praise) - worth(praise[a] as Praise)).slice(0, MOST_POPULAR)
    for (const uuid of Object.keys(praise).filter((one) => !best.includes(one))) {
      delete praise[uuid]
    }
  }
}

function countShare(player: Player, count: number, time: number): void {
  const { share_limit, share_cd } = rules()
  if (player.get(MODULE, count) >= share_limit || player.world.now() < player.get(MODULE, time) + share_cd) {
    player.refuse(Tip.unknownRequest)
  }
  player.set(MODULE, { [count]: player.get(MODULE, count) + 1, [time]: player.world.now() })
}

/** The gallery: the player's battles and popular ones. */
export const videos = part({
  name: 'videos',
  commons: { praise: () => ({}) },
  clock: { day: renewPopular },
  begin(player) {
    player.state.opinions = {}
  },
  day(player) {
    player.set(MODULE, { [Keys.dianzan_count]: 0, [Keys.share_count]: 0, [Keys.f_share_count]: 0 })
    forgetOld(player)
  },
  requests: {
    [Ask.videos](player) {
      for (const uuid of galleryOf(player)) {
        tell(player, uuid)
      }
    },
    [Ask.likeVideo](player, { uuid }) {
      const liked = likedBy(player)
      if (liked.includes(uuid) || player.get(MODULE, Keys.dianzan_count) >= rules().good_limit) {
        player.refuse(Tip.unknownRequest)
      }
      player.set(MODULE, {
        [Keys.dianzan_count]: player.get(MODULE, Keys.dianzan_count) + 1,
        [Keys.dianzan_uuid]: [...liked, uuid].join('|'),
      })
      think(player, uuid, { like: 1 })
    },
    [Ask.keepVideo](player, { uuid, act }) {
      think(player, uuid, { collected: act === 1 ? player.world.now() : 0 })
    },
    [Ask.shareVideo](player, { uuids }) {
      for (const uuid of uuids.match(/[\w-]+/g) ?? []) {
        think(player, uuid, { share: opinionOf(player, uuid).share + 1 })
      }
      countShare(player, Keys.share_count, Keys.share_time)
    },
    [Ask.shareFight](player) {
      countShare(player, Keys.f_share_count, Keys.f_share_time)
    },
  },
})
