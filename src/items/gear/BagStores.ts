import { BaseModel } from '../../app/BaseModel'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { SystemType } from '../../app/items/GameEnum'
import { MsgAction } from '../../app/items/GlobalConst'
import { itemKind } from '../../app/items/itemKinds'
import { createOneProp } from '../../app/items/props'
import { changed, looked } from '../../app/reads'
import { log } from '../../framework/log'
import type { PropVO } from '../PropVO'
import type { Fields, Held, HeldKind } from './kinds'

/** A record of the server about something in the bag. */
export interface HeldRecord {
  readonly code: number
  readonly [field: string]: unknown
}
type Action = (typeof MsgAction)[keyof typeof MsgAction]
// biome-ignore lint/suspicious/noExplicitAny: a hook takes things of its own kind
type Hook = (piece: any, action: Action) => void

interface Store {
  readonly byId: Map<number, PropVO>
  /** item code, with star or level -> ids of its pieces */
  readonly byCode: Map<number, Set<number>>
}

const newStore = (): Store => ({ byId: new Map(), byCode: new Map() })
const numberOf = (value: unknown): number => Number(value ?? 0)

/** Everything in the bag, by kind: each piece under its id and under its item code. */
export abstract class BagStores extends BaseModel {
  private readonly stores = new Map<number, Store>()
  /** kind -> functions that follow its changes */
  protected readonly hooks = new Map<number, readonly Hook[]>()

  /**
   * Takes the server's record of one thing, and gives the object for it; after a deletion the object has nothing but its id.
   */
  updateOneProp(kind: number, record: HeldRecord, [offset, uidField]: Fields, action: number): PropVO | null {
    const store = this.stores.get(kind) ?? newStore()
    const offsetOf = (from: HeldRecord) => (offset && offset !== 'code' ? numberOf(from[offset]) : 0)
    const uid = uidField && uidField !== 'code' ? numberOf(record[uidField]) : record.code
    const known = store.byId.get(uid) ?? null
    const oldCode = known ? known.code + offsetOf(known.toJSON() as unknown as HeldRecord) : 0
    const newCode = record.code + offsetOf(record)
    if (action === MsgAction.Del) {
      return this.drop(kind, store, known, uid, uidField ?? 'code', oldCode)
    }
    const told = known?.code === record.code ? known : makePiece(kind, newCode, record)
    if (!told?.getValid() || told.tag !== kind) {
      // the former values of the piece stay
      log.custom.error('BagModel-Error => 物品配置丢失', record)
      return null
    }
    this.stores.set(kind, store)
    if (known && (oldCode !== newCode || holdsOthers(known, record))) {
      this.runHooks(kind, known, MsgAction.Del)
    }
    const piece = known ?? told
    store.byId.set(uid, piece)
    piece.update(record)
    const ids = store.byCode.get(newCode) ?? new Set()
    store.byCode.set(newCode, ids.add(uid))
    if (oldCode > 0 && oldCode !== newCode) {
      forget(store, oldCode, uid)
    }
    if (oldCode !== newCode) {
      changed(kind)
    }
    this.runHooks(kind, piece, action as Action)
    return piece
  }

  private drop(
    kind: number,
    store: Store,
    piece: PropVO | null,
    uid: number,
    uidField: string,
    code: number,
  ): PropVO | null {
    if (piece) {
      this.runHooks(kind, piece, MsgAction.Del)
      piece.update({ [uidField]: uid })
      store.byId.delete(uid)
      forget(store, code, uid)
      changed(kind)
    }
    return piece
  }

  private runHooks(kind: number, piece: PropVO, action: Action): void {
    for (const hook of this.hooks.get(kind) ?? []) {
      hook.call(this, piece, action)
    }
  }

  /** The store of a kind, for code that has to follow its pieces. */
  private storeOf(kind: number): Store | undefined {
    looked(kind)
    return this.stores.get(kind)
  }

  getPropsInBag<Kind extends HeldKind>(kind: Kind): Held[Kind][] {
    return [...(this.storeOf(kind)?.byId.values() ?? [])] as Held[Kind][]
  }

  /** The ids of all pieces of a kind. */
  getIdsInBag(kind: number): number[] {
    return [...(this.storeOf(kind)?.byId.keys() ?? [])]
  }

  getPropInBag<Kind extends HeldKind>(kind: Kind, uid: number): Held[Kind] | null {
    if (kind === SystemType.Item) {
      looked(uid)
      return (this.stores.get(kind)?.byId.get(uid) as Held[Kind] | undefined) ?? null
    }
    return (this.storeOf(kind)?.byId.get(uid) as Held[Kind] | undefined) ?? null
  }

  /** Item code, with star or level -> ids of its pieces. */
  getPropsMap(kind: number): ReadonlyMap<number, ReadonlySet<number>> {
    return this.storeOf(kind)?.byCode ?? new Map()
  }

  /** One piece for each item code: enough to tell whether there is anything better. */
  getSortsInBag<Kind extends HeldKind>(kind: Kind): Held[Kind][] {
    return [...this.getPropsMap(kind).values()].flatMap(([uid = 0]) => this.getPropInBag(kind, uid) ?? [])
  }

  /** The pieces with one item code. */
  protected piecesOf<Kind extends HeldKind>(kind: Kind, code: number): Held[Kind][] {
    return [...(this.getPropsMap(kind).get(code) ?? [])].flatMap((uid) => this.getPropInBag(kind, uid) ?? [])
  }

  protected getPropsCountByMap(kind: number, code: number): number {
    return this.getPropsMap(kind).get(code)?.size ?? 0
  }

  /** Pieces of gear under a code: all of a kind, one star or level, or with `fold` every star and level. */
  protected countGear(code: number, fold: boolean): number {
    const kind = CfgUtils.getCodeType(code)
    if (code < 1000) {
      return this.storeOf(kind)?.byId.size ?? 0
    }
    if (!fold) {
      return this.getPropsCountByMap(kind, code)
    }
    const base = code - (code % 100)
    let count = 0
    for (const [own, ids] of this.getPropsMap(kind)) {
      count += own - (own % 100) === base ? ids.size : 0
    }
    return count
  }
}

function forget({ byCode }: Store, code: number, uid: number): void {
  const ids = byCode.get(code)
  ids?.delete(uid)
  if (ids?.size === 0) {
    byCode.delete(code)
  }
}

/** Stars and levels are in the code here; a beast soul comes with rolled attributes of its own. */
function makePiece(kind: number, code: number, record: HeldRecord): PropVO | null {
  const piece =
    kind === SystemType.beast ? itemKind(kind)?.make({ ...record, count: 1 }) : createOneProp([code, 1], 0, undefined)
  return (piece as PropVO | null | undefined) ?? null
}

interface Holder {
  spirits?: readonly { readonly spirit: { readonly spirit_id: number } }[]
  soul_fire?: { readonly uid: number } | null
}

const heldIds = ({ spirits, soul_fire }: Holder): string =>
  [soul_fire?.uid ?? 0, ...(spirits ?? []).map(({ spirit }) => spirit.spirit_id)].join()

/** Other spirits or another flame are set into it now. */
function holdsOthers(piece: PropVO, record: HeldRecord): boolean {
  const holds = 'spirits' in record || 'soul_fire' in record
  return holds && heldIds(piece.toJSON() as Holder) !== heldIds(record as Holder)
}
