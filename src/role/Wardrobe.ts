import { AttributesVO } from '../app/attributes/AttributesVO'
import type { CfgTable } from '../app/cfg/CfgTable'
import type { ImageRow } from '../app/cfg/rows'
import { SystemType } from '../app/items/GameEnum'
import { zq } from '../app/zq'
import { log } from '../framework/log'
import { green } from '../items/trace'
import { ImageVO } from './ImageVO'
import type { LookVO } from './LookVO'
import { RiderVO } from './RiderVO'
import { WingVO } from './WingVO'

/** Looks as a hero's record lists them, code and star; the first is worn. */
type Listed = readonly { key: number; value: number }[]
export interface LookLists {
  dresses?: Listed
  horses?: Listed
  wings?: Listed
}

interface LookKind {
  field: keyof LookLists
  table: 'RoleSkin' | 'MountSkin' | 'BackDecoration'
  cls: new (data: { code: number; star: number }, owner: unknown) => LookVO
  word: string
}

const KINDS: { readonly [kind: number]: LookKind } = {
  [SystemType.Image]: { field: 'dresses', table: 'RoleSkin', cls: ImageVO, word: 'skin' },
  [SystemType.Rider]: { field: 'horses', table: 'MountSkin', cls: RiderVO, word: 'rider' },
  [SystemType.BackDecoration]: { field: 'wings', table: 'BackDecoration', cls: WingVO, word: 'wing' },
}

/** The skins, riders and back decorations that a hero owns. */
export class Wardrobe {
  /** kind -> code -> the look */
  private readonly looks = new Map(Object.keys(KINDS).map((kind) => [Number(kind), new Map<number, LookVO>()]))
  private readonly worn = new Map<number, number>()

  constructor(private readonly owner: unknown) {}

  /** Takes the lists; unless `partial` is set, looks that they lack are removed. */
  update(lists: LookLists | null | undefined, partial: boolean): void {
    for (const [kind, own] of this.looks) {
      const row = KINDS[kind] as LookKind
      const listed = lists?.[row.field] ?? []
      for (const { key, value } of listed) {
        this.put(row, own, key, value)
      }
      if (!partial) {
        this.worn.set(kind, listed[0]?.key ?? 0)
        this.dropAllBut(own, new Set(listed.map(({ key }) => key)))
      }
    }
  }

  private put({ table, cls, word }: LookKind, own: Map<number, LookVO>, code: number, star: number): void {
    // an empty place at the top of a list: nothing of the kind is worn
    if (code === 0) {
      return
    }
    const rows: CfgTable<ImageRow> = zq.cfg.get('Image').get(table)
    const known = own.get(code)
    if (!rows.get(code)) {
      log.model.error(`RoleVO-Error => ${word} ${green(code)} is not exist`)
    } else if (known) {
      known.update({ star }, true)
    } else {
      own.set(code, new cls({ code, star }, this.owner))
    }
  }

  private dropAllBut(own: Map<number, LookVO>, codes: ReadonlySet<number>): void {
    for (const code of own.keys()) {
      if (!codes.has(code)) {
        own.delete(code)
      }
    }
  }

  get(kind: number, code: number): LookVO | null {
    return this.looks.get(kind)?.get(code) ?? null
  }

  all(kind: number): ReadonlyMap<number, LookVO> {
    return this.looks.get(kind) ?? new Map()
  }

  /** code of the worn look; 0 for none */
  wornOf(kind: number): number {
    return this.worn.get(kind) ?? 0
  }

  getAttributes(kind: number, source: number, debug: boolean): AttributesVO {
    const sum = AttributesVO.create().setTag(source)
    for (const look of this.all(kind).values()) {
      sum.merge(look.getAttributes(debug))
    }
    return sum
  }
}
