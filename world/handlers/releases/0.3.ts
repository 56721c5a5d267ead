import { JADE, LING_QI } from '../../../src/app/items/things'
import { ModuleId } from '../../modules'
import type { Player } from '../../Player'
import { part } from '../../part'
import { PACK, PACK_JADE } from '../../tables/egg'
import { forget, type Place } from '../counts'
import { keep, nameOfCharge } from '../dues'
import { release as before, letWashAgain, sendAdded } from './0.2'

/** Goods that were unlimited once. Nothing would ever end the counts of that time. */
const LIMITED = [9_002_006, 9_002_011].map((goods): Place => [ModuleId.ShopModel, goods])

const [DEARER_FROM, STEP] = [150, 10] as const
/** Millions of spirit energy that partners of level 150, 160 and so on cost more than now. */
const DEARER = [0.1, 1, 3.2, 7.1, 13.5, 22.9, 36.4, 55.5, 81.4, 115.8] as const

/** The spirit energy that a partner's levels cost more once: a reset gives back only today's prices. */
function paidMore(level: number): number {
  const at = (level - DEARER_FROM) / STEP
  const step = Math.floor(at)
  const from = DEARER[step]
  if (from === undefined) {
    return 0
  }
  const to = DEARER[step + 1] ?? from
  return Math.round(1e6 * (from + (to - from) * (at - step)))
}

function returnEnergy(player: Player): void {
  const energy = Object.values(player.facts.partners).reduce((sum, { level }) => sum + paidMore(level), 0)
  if (energy > 0) {
    keep(player, '异兽升级灵气差额', [[LING_QI, energy]])
  }
}

/** The first players of release 0.2 ran it before it had all of its steps, and before this other part was there. */
const missedSteps = ({ facts: { begun } }: Player): boolean => begun.indexOf(before.name) < begun.indexOf('keptThings')

export const release = part({
  name: 'release 0.3',
  begin(player) {
    forget(player, LIMITED)
    returnEnergy(player)
    // the hammer's pack has jade now, and fewer savings: players who have opened the egg already have got the least for it
    if (player.get(ModuleId.JinDanModel, PACK) > 0) {
      keep(player, nameOfCharge(PACK), [[JADE, PACK_JADE]])
    }
    if (missedSteps(player)) {
      letWashAgain(player)
      sendAdded(player)
    }
  },
})
