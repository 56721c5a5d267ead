// Shows awards whose answer was lost with the connection: after the next login, new things are compared with those before.
import { zq } from '../../app/zq'
import { game } from '../../engine'
import { BAG_TYPE } from '../BagEnum'
import { BagModel } from '../BagModel'
import { FIELDS, type HeldKind } from '../gear/kinds'
import { ItemVO } from '../ItemVO'
import { showThings } from './awardQueue'

/** milliseconds; after a longer time new things may have another source */
const SOON = 60_000

/** the player's things when the answer was lost, by item code */
let before: { readonly counts: Counts; readonly at: number } | null = null

type Counts = ReadonlyMap<number, number>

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
  before ??= { counts: countThings(), at: game.clock.now() }
}

function tellWhatCame(): void {
  const { counts, at } = before ?? { at: Number.NEGATIVE_INFINITY }
  before = null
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
  before = null
  zq.gms.on('AskedInVain', remember)
  zq.gms.on('ToldAnew', tellWhatCame)
}
