import type { Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { RankEnum } from '../../src/ranks/RankEnum'
import { likeKey } from '../../src/social/chat/rules'
import { isOfCast } from '../cast/people'
import { faceOf } from '../faces'
import { ModuleId } from '../modules'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { rankingOf } from '../ranks'
import { LIKED } from '../tables/chat'
import type { World } from '../World'

type Row = Message<'Res_Chat_Like'>

declare module '../Commons' {
  interface Commons {
    /** players that can be liked today */
    liked: { day: number; rows: Row[] }
  }
}

const LIKES = ModuleId.ChatRankModel
const PODIUM = 3
/** highest number of likes at the beginning */
const MOST_BEFORE = 60

const RANKINGS: readonly (readonly [likeType: number, ranking: number])[] = [
  [LIKED.stages, RankEnum.Type.Explore],
  [LIKED.power, RankEnum.Type.Combat],
]

const keyOf = ({ like_type, order }: Pick<Row, 'like_type' | 'order'>): number => likeKey(like_type, order)

function rowsOf(world: World, nid: number): Row[] {
  return RANKINGS.flatMap(([like_type, ranking]) =>
    rankingOf(world, nid, ranking)
      .slice(0, PODIUM)
      .map(({ role, place }) => {
        const { role_id, name, head, head_frame, title } = faceOf(role)
        const num = Math.floor(world.random() * MOST_BEFORE)
        const int_params = [head, head_frame, title]
        return { like_type, order: place, id: String(role_id), name, int_params, num, time: world.now() }
      }),
  )
}

/** All online players, also those who can't use the chat yet: it may open for them later in the day. */
const listeners = (world: World): Player[] =>
  [...world.players.values()].filter((one) => one.isOnline && !isOfCast(one))

/** Fixes the first three of the rankings for the day. */
function renew(world: World): void {
  for (const nid of new Set(listeners(world).map(({ state }) => state.nid))) {
    const liked = world.common('liked', nid)
    if (liked.day !== world.today()) {
      Object.assign(liked, { day: world.today(), rows: rowsOf(world, nid) })
      for (const one of listeners(world).filter(({ state }) => state.nid === nid)) {
        tell(one)
      }
    }
  }
}

/** Yesterday's leaders are left out: a like for one of them would use up the like for today's. */
function tell(player: Player): void {
  const { day, rows } = player.common('liked')
  for (const row of day === player.world.today() ? rows : []) {
    player.push(Tell.likes, row)
  }
}

/** Likes for the leaders of the rankings, one for each a day. */
export const likes = part({
  name: 'likes',
  commons: { liked: () => ({ day: 0, rows: [] }) },
  clock: { minute: renew },
  login: tell,
  day(player) {
    const given = Object.keys(player.state.modules[LIKES] ?? {})
    player.set(LIKES, Object.fromEntries(given.map((key) => [key, 0])))
  },
  requests: {
    [Ask.like](player, { like_type, key }) {
      const { rows } = player.common('liked')
      const isMeant = (one: Row) => one.like_type === like_type && one.order === key
      const row = rows.find(isMeant) ?? player.refuse(Tip.unknownRequest)
      if (player.get(LIKES, keyOf(row))) {
        player.refuse(Tip.alreadyTaken)
      }
      row.num++
      player.set(LIKES, { [keyOf(row)]: 1 })
      for (const one of listeners(player.world).filter(({ state }) => state.nid === player.state.nid)) {
        one.push(Tell.likes, row)
      }
    },
  },
})
