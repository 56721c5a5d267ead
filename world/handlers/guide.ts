import { Ask, Tell } from '../../proto'
import { cfg } from '../config'
import { stageOf } from '../openings'
import { type Player, Tip } from '../Player'
import { part } from '../part'

declare module '../Player' {
  interface State {
    /** steps of the tutorial that were seen, and the last of them */
    guide: { done: number[]; last: number; isSkipped: boolean }
  }
}

const known = (player: Player, id: number): number =>
  cfg.get('Guide').get('GuideStep').has(id) ? id : player.refuse(Tip.unknownRequest)

/** id of the first conversation */
const FIRST = 1

/** Whether the player left before the tutorial began; it begins at the next login then. */
const hasMissedIt = (player: Player): boolean =>
  player.facts.guide.done.length === 0 && player.facts.login_count > 1 && stageOf(player) === 1

/** The player's progress in the tutorial. */
export const guide = part({
  name: 'guide',
  begin({ state }) {
    state.guide = { done: [], last: 0, isSkipped: false }
  },
  login(player) {
    const { done, last, isSkipped } = player.state.guide
    const seen = hasMissedIt(player) ? FIRST : last
    // after a skip there is no step to go on from
    player.push(Tell.guide, { last_id: isSkipped ? 0 : seen, list: done, jump: Number(isSkipped) })
  },
  requests: {
    [Ask.endGuide](player, { id }) {
      const { guide } = player.state
      guide.done = [...new Set([...guide.done, known(player, id)])]
    },
    [Ask.saveGuide](player, { last_id, jump }) {
      // a client that skips the whole tutorial has seen no step yet
      const last = last_id && known(player, last_id)
      Object.assign(player.state.guide, { last, isSkipped: jump === 1 })
    },
  },
})
