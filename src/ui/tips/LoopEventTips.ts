/*
 * Turns a server progress message about looping events into notices that are shown in turn.
 * `update` drops messages that must not be told, `questsToTell` picks the quests, and `note`
 * merges them into a queue. `next` takes the oldest entry, and the end of its notice calls `next`
 * again until the queue is empty.
 */
import { checkOpenLimit } from '../../app/items/openLimit'
import { models, shared } from '../../app/registry'
import { type Node, tween } from '../../engine'
import { uiidOf } from '../names'
import { EVENT_TIP_HEIGHT, eventTipBox, placeEventTips, tipNode } from './tipNode'

const SLIDE_SECONDS = 0.2

type Pairs = readonly { readonly key: number | string; readonly value: number | string }[]

/** Progress in the quests of a looping event, as the server tells it. */
export interface LoopEventProgress {
  id: number
  value: Pairs
  before: Pairs
  wheel?: number
  no_notify?: boolean | number
}

interface Entry {
  id: number
  cid: number
  wheel?: number
  value: number
}
interface Quest {
  readonly cid: number
  readonly quest: number | string
  readonly target: number | string
}
interface ActLoopTips {
  toast(entry: Entry, done: () => void): void
}

/**
 * Keys become strings so that 7 from the server matches "7" in the tables. A repeated key keeps
 * its last value, and missing pairs give an empty map.
 */
const byKey = (pairs: Pairs | undefined): Map<string, number> =>
  new Map((pairs ?? []).map(({ key, value }) => [String(key), Number(value)]))

/** The quests that a tip names: those that were just reached, and the next one. */
export function questsToTell(quests: readonly Quest[], { id, value, before, wheel }: LoopEventProgress): Entry[] {
  const now = byKey(value)
  const then = byKey(before)
  const told: Entry[] = []
  for (const { cid, quest, target } of quests) {
    const current = now.get(String(quest))
    const previous = then.get(String(quest))
    // Without both a current and an earlier value it can't be said what changed.
    if (current === undefined || previous === undefined) {
      continue
    }
    const goal = Number(target)
    if (current < goal || previous < goal) {
      told.push({ id, cid, wheel, value: current })
    }
    // Ends the loop for all remaining rows, so targets must come in rising order. From 8 to 10,
    // target 10 is told and 20 is not.
    if (current < goal || (previous < goal && current === goal)) {
      break
    }
  }
  return told
}

/** Tells how far the quests of looping events are, one after another. */
export class LoopEventTips {
  private box: Node | null = null
  private readonly shown = new Set<Node>()
  private pending: Entry[] = []
  private isShowing = false

  update(progress: LoopEventProgress): void {
    if (shared.SdkUtils?.isOnReviewMode() || !checkOpenLimit(uiidOf('ActLoopPage'), false)) {
      return
    }
    const tables = models.ActLoopModel.getCfg()
    if (!tables?.get('Config').tips?.includes(progress.id) || progress.no_notify) {
      return
    }
    const quests = tables.get('Quest').get(progress.id)?.values ?? []
    for (const entry of questsToTell(quests, progress)) {
      this.note(entry)
    }
    // A chain can stop without its callback, as `tipNode` drops a node that has no component. The
    // flag would then block later messages.
    if (this.shown.size === 0) {
      this.isShowing = false
    }
    if (!this.isShowing) {
      this.isShowing = true
      this.next()
    }
  }

  private note(entry: Entry): void {
    const known = this.pending.find(({ id, cid }) => id === entry.id && cid === entry.cid)
    // An entry still waiting keeps its place and takes the newer value.
    if (known) {
      known.value = entry.value
    } else {
      this.pending.push(entry)
    }
  }

  private next(): void {
    const entry = this.pending.shift()
    if (!entry) {
      this.isShowing = false
      return
    }
    tipNode<ActLoopTips>('gui/common/ActLoopTips', 'ActLoopTips', (node, tip) => {
      this.box = this.box?.isValid ? this.box : eventTipBox('actLoopTip')
      // Must come before `addChild`, because only an empty box is moved.
      placeEventTips(this.box)
      for (const older of this.shown) {
        tween(older).by(SLIDE_SECONDS, { y: -EVENT_TIP_HEIGHT }).start()
      }
      this.shown.add(node)
      this.box.addChild(node)
      node.setPosition(0, EVENT_TIP_HEIGHT)
      tween(node)
        .to(SLIDE_SECONDS, { position: { x: 0, y: 0 } })
        .start()
      tip.toast(entry, () => {
        // Leaves the set before `next`, which would otherwise slide a destroyed node.
        this.shown.delete(node)
        node.destroy()
        this.next()
      })
    })
  }
}
