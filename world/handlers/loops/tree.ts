/*
 * Handles requests to shake the wishing tree. The price is paid and the player's count of chops
 * raised before any prize is drawn; each chop then has its own number in that count, which decides
 * between the main prize and a weighted draw.
 */
import { Ask } from '../../../proto'
import { CHOPS, chanceOf } from '../../../src/events/loop/rules'
import { loopTable } from '../../loops'
import { achieve } from '../../measures'
import { ModuleId } from '../../modules'
import { openDaysOf } from '../../openings'
import { type Player, type Reward, Tip } from '../../Player'
import { part } from '../../part'

const TREE = ModuleId.ActLoopTreeModel
const AT_ONCE: readonly number[] = [1, 10]

/** Draws by the chances that the client shows. */
function draw(player: Player): number {
  const prizes = loopTable().get('Tree').values
  const days = openDaysOf(player)
  const all = prizes.reduce((sum, prize) => sum + chanceOf(prize, days), 0)
  let left = player.world.random() * all
  // Takes the chances off one by one until the rest falls below 0. With chances 1 and 3 and a
  // random number of 0.5, `left` goes from 2 to 1 to -2, so the second prize is found.
  const found = prizes.find((prize) => {
    left -= chanceOf(prize, days)
    return left < 0
  })
  return found?.award ?? 0
}

/** Draws prizes for a number of chops; after a fixed number of them the main prize comes. */
function chop(player: Player, chops: number): number {
  const { guaran } = loopTable().get('Config')
  const sure = loopTable()
    .get('Tree')
    .values.find((prize) => prize.guaran === 1)
  return sure && chops % guaran === 0 ? sure.award : draw(player)
}

/** The wishing tree, which runs all the time. */
export const wishingTree = part({
  name: 'wishingTree',
  requests: {
    [Ask.shakeTree](player, { cnt }) {
      if (!AT_ONCE.includes(cnt)) {
        player.refuse(Tip.unknownRequest)
      }
      const [axe, price] = loopTable().get('Config').cut
      player.pay([[axe, price * cnt]])
      achieve(player, 'chops', cnt)
      const before = player.get(TREE, CHOPS)
      player.set(TREE, { [CHOPS]: before + cnt })
      // With a `guaran` of 10 and 95 chops before, ten more have the numbers 96 to 105, and the
      // fifth gets the main prize.
      const prizes = Array.from({ length: cnt }, (_, at): Reward => [chop(player, before + at + 1), 1])
      player.award(0, prizes)
    },
  },
})
