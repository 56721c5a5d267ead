import { Ask, Tell } from '../../proto'
import { DAY, MINUTE } from '../../src/app/spans'
import { MwlRedType } from '../../src/social/notices/MwlModel'
import { NO_BANNER, tellBanner } from '../banners'
import { cfg } from '../config'
import { type Player, Tip } from '../Player'
import { part } from '../part'

declare module '../Player' {
  interface State {
    /** kinds of news that the player hasn't opened */
    news?: number[]
    /** tasks of the club whose award was claimed */
    clubTasks?: number[]
  }
}

/** time at which a player gets the announcement, a while after the login */
const greeted = new WeakMap<Player, number>()
/** time of the last announcement, which isn't repeated after a reconnection */
const told = new WeakMap<Player, number>()
const ANNOUNCEMENT = {
  id: 1,
  type: 1,
  content: '云海仙山灵气正盛，诸位仙友结伴而行，莫负良辰！',
  interval_time: 30 * MINUTE,
  gcid: 0,
}

const FEED = ['spring', 'beasts', 'market'].map((name) => ({
  banner: `picture@feed/${name}`,
  detail: [1, 2, 3].map((page) => `picture@feed/${name}_${page}`).join(';'),
}))

function tellNews(player: Player): void {
  player.push(Tell.news, { type: (player.state.news ?? []).join('|') })
}

function tellTasks(player: Player): void {
  player.push(Tell.clubTasks, { task: (player.state.clubTasks ?? []).map((key) => ({ key, value: 1 })) })
}

/** News and announcements of the operators. */
export const news = part({
  name: 'news',
  isOnlyShown: true,
  commons: { banner: () => ({ ...NO_BANNER }) },
  begin(player) {
    player.state.news = [MwlRedType.GongGao, MwlRedType.Mwl]
  },
  login(player) {
    const now = player.world.now()
    if (now - (told.get(player) ?? 0) >= ANNOUNCEMENT.interval_time) {
      greeted.set(player, now + MINUTE)
    }
    tellNews(player)
    tellTasks(player)
    player.push(Tell.clubPicture, { url: 'picture@feed/club' })
  },
  second(player) {
    tellBanner(player)
    const time = greeted.get(player)
    if (time !== undefined && player.world.now() >= time) {
      greeted.delete(player)
      told.set(player, time)
      player.push(Tell.announcement, { ...ANNOUNCEMENT, end_time: player.world.now() + DAY })
    }
  },
  services: {
    'material/lists': () => ({ lists: FEED }),
    'qq/contact': () => ({ contact: '100200300', content: '与各路仙友谈天论道，共享修行心得。' }),
  },
  requests: {
    [Ask.readNews](player, { type }) {
      player.state.news = (player.state.news ?? []).filter((one) => one !== type)
    },
    // following the club has no effect in the game
    [Ask.followClub]() {},
    [Ask.claimClubTask](player, { task_id }) {
      const task = cfg.get('Share').get('CircleTask').get(task_id) ?? player.refuse(Tip.unknownRequest)
      const taken = player.state.clubTasks ?? []
      if (taken.includes(task_id)) {
        player.refuse(Tip.alreadyTaken)
      }
      player.state.clubTasks = [...taken, task_id]
      tellTasks(player)
      player.award(0, task.award)
    },
  },
})
