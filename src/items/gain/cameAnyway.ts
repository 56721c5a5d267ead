// Shows awards whose answer was lost with the connection: after the next login, new things are compared with those before.
import { zq } from '../../app/zq'
import { game } from '../../engine'
import { ofClient } from '../../framework/client'
import { BAG_TYPE } from '../BagEnum'
import { BagModel } from '../BagModel'
import { FIELDS, type HeldKind } from '../gear/kinds'
import { ItemVO } from '../ItemVO'
import { showThings } from './awardQueue'

/** milliseconds; after a longer time new things may have another source */
const SOON = 60_000

type Counts = ReadonlyMap<number, number>

interface Lost {
  /** the player's things when the answer was lost, by item code */
  before?: { readonly counts: Counts; readonly at: number }
}

const mine = ofClient((): Lost => ({}))

/** The idle battle brings currencies all the time. */
function countThings(): Counts {
  const counts = new Map<number, number>()
  for (const kind of Object.keys(FIELDS).map(Number)) {
    for (const thing of BagModel.ins.getPropsInBag(kind as HeldKind)) {
      const isPlain = thing instanceof ItemVO
      if (!isPlain || thing.cfg?.mark !== BAG_TYPE.COIN) {
        counts.set(thing.code, (counts.get(thing.code) ?? 0) + (isPlain ? Number(thing.count) : 1))
      }
    }
  }
  return counts
}

function remember(): void {
  mine().before ??= { counts: countThings(), at: game.clock.now() }
}

function tellWhatCame(): void {
  const own = mine()
  const { counts, at } = own.before ?? { at: Number.NEGATIVE_INFINITY }
  own.before = undefined
  if (!counts || game.clock.now() - at > SOON) {
    return
  }
  const data = [...countThings()]
    .map(([key, count]) => ({ key, value: String(count - (counts.get(key) ?? 0)) }))
    .filter(({ value }) => Number(value) > 0)
  if (data.length > 0) {
    zq.module.toast('common.cameAnyway', true)
    showThings(data)
  }
}

export function followLostAnswers(): void {
  zq.gms.on('AskedInVain', remember)
  zq.gms.on('ToldAnew', tellWhatCame)
}
