/*
 * Keeps a partner's gear in a fixed set of holder objects and moves records into and out of them.
 * The constructor makes one holder for each place, update spreads a record's sections over them,
 * and toRecord goes the other way. Plaids, souls and beast souls share one path: each list becomes
 * Placed entries, fill accepts those whose stated place is the right one, and the places left over
 * are then reset. Equipment finds its holder through the table alone. A piece that cannot be
 * placed is logged and skipped, so the rest of the record still arrives.
 */
import type { Draft, Message } from '../../proto'
import { zq } from '../app/zq'
import { BeastSoulVO } from '../equipment/BeastSoulVO'
import { EquipEnum } from '../equipment/EquipEnum'
import { EquipVO } from '../equipment/EquipVO'
import { LifeCaseVO } from '../equipment/LifeCaseVO'
import { PlaidVO } from '../equipment/PlaidVO'
import { SoulVO } from '../equipment/SoulVO'
import { log } from '../framework/log'
import { perConfig } from '../items/perConfig'
import { green } from '../items/trace'
import type { Wearer } from '../items/Wearer'
import { RelicVO } from '../treasures/RelicVO'
import { TreasuredVO } from '../treasures/TreasuredVO'

export type PartnerRecord = Draft<Message<'Partner'>>

const fault = (text: string): void => log.model.error(`CardVO-Error => ${text}`)

/**
 * The map keeps the order of `places`, which is therefore also the order of the lists in toRecord.
 */
const holders = <Holder>(places: readonly number[], make: (place: number) => Holder) =>
  new Map(places.map((place) => [place, make(place)]))

/** place -> the first piece that the tables have for it */
type FirstByPlace = ReadonlyMap<number | undefined, number>

/**
 * A Map keeps the last value set for a key, so the rows are reversed to let the first one win. If
 * ids 11 and 12 both have part 1, 12 is set first and 11 then replaces it. Plaid rows are nested
 * one level deeper and are flattened before that.
 */
const firstGear = perConfig<FirstByPlace>(() => {
  const equip = zq.cfg.get('Equip')
  const pieces = equip.get('Equip').values.reverse()
  const plaids = equip.get('EquipPlaid').values.flatMap(({ values }) => values)
  return [
    new Map(pieces.map(({ part, id }) => [part, id])),
    new Map(plaids.reverse().map(({ type, id }) => [type, id])),
  ]
})

/** A piece of gear in a record: where it is said to be, and where it belongs (0: no such thing, -1: nowhere). */
interface Placed {
  readonly at: number
  readonly home: number
  readonly code: number
  readonly name: string
  readonly piece: object
}

/** The gear of a partner. The holders live as long as the partner; records only change their content. */
export class PartnerGear {
  /**
   * This and the other maps have a key for each place that EquipEnum lists, worn or not. Finding a
   * holder means that the place exists; getValid tells whether something is in it.
   */
  readonly equips: ReadonlyMap<number, EquipVO>
  readonly artifact: TreasuredVO
  readonly relic: RelicVO
  readonly lifeCase: LifeCaseVO
  readonly plaids: ReadonlyMap<number, PlaidVO>
  readonly souls: ReadonlyMap<number, SoulVO>
  readonly beastSouls: ReadonlyMap<number, BeastSoulVO>

  constructor(owner: Wearer) {
    const [pieces, plaids] = firstGear() as [FirstByPlace, FirstByPlace]
    // Equipment and plaids start with the code of the first table row for their place, while the
    // other holders start from an empty record.
    this.equips = holders(EquipEnum.getAllParts(), (part) => new EquipVO({ code: pieces.get(part), level: 1 }, owner))
    this.artifact = new TreasuredVO({}, owner)
    this.relic = new RelicVO({}, owner)
    this.lifeCase = new LifeCaseVO({}, owner)
    this.plaids = holders(EquipEnum.getAllSlots(), (slot) => new PlaidVO({ code: plaids.get(slot) }, owner))
    this.souls = holders(EquipEnum.getAllIndexes(), () => new SoulVO({}, owner))
    this.beastSouls = holders(EquipEnum.getAllBeasts(), () => new BeastSoulVO({}, owner))
  }

  /** Puts on the gear of the record; without `keepOthers` all other gear is taken off. Equipment always stays on. */
  update(record: PartnerRecord, keepOthers: boolean): void {
    // A section absent from the record is treated as an empty one, so its holders are handled by
    // the same `keepOthers` rule as if the record had named nothing.
    this.updateEquips(record.sub_equipments ?? [], keepOthers)
    this.artifact.update((record.artifact ?? {}) as Message<'Artifact'>, keepOthers)
    this.lifeCase.update(record.life_case ?? {}, keepOthers)
    this.relic.update((record.relic ?? {}) as Message<'Relic'>, keepOthers)
    this.updatePlaids(record.plaid ?? [], keepOthers)
    this.updateBeastSouls(record.monster_souls ?? [], keepOthers)
    this.updateSouls(record.souls ?? [], keepOthers)
  }

  private updateEquips(list: readonly Draft<Message<'Equipment_Data'>>[], keepOthers: boolean): void {
    // There is no second pass over parts that the list leaves out, so they keep their piece even
    // without `keepOthers`. The record states no place: the part comes from the table by code, and
    // a code without a row ends as part 0.
    for (const piece of list) {
      const part =
        zq.cfg
          .get('Equip')
          .get('Equip')
          .get(piece.code ?? 0)?.part ?? 0
      const holder = this.equips.get(part)
      if (holder) {
        holder.update(piece as Message<'Equipment_Data'>, keepOthers)
      } else {
        fault(`equip ${green(piece.code)} is not exist`)
      }
    }
  }

  private updatePlaids(list: readonly Draft<Message<'Partner_Plaid'>>[], keepOthers: boolean): void {
    const rows = zq.cfg.get('Equip').get('EquipPlaid')
    const placed = list.map(({ pos = 0, plaid = {} }) => {
      const { code = 0, level = 0 } = plaid
      // The row depends on code and level together, so a known code with an unknown level also
      // gives 0. A row of type 3 in a record that says `pos` 2 is reported by fill as a wrong
      // slot.
      const home = rows.get(code)?.get(level)?.type ?? 0
      return { at: pos, home, name: `${code}#${level}`, piece: plaid, code }
    })
    const filled = fill('plaid', 'slot', this.plaids, placed, keepOthers)
    for (const [slot, plaid] of this.plaids) {
      if (!filled.has(slot)) {
        // An open slot is updated with its own code instead of the {} that `empty` would pass, so
        // the slot goes on naming a plaid, as it did from the constructor.
        plaid.update({ code: plaid.code }, keepOthers)
      }
    }
  }

  private updateBeastSouls(list: readonly Draft<Message<'Partner_Monster_Soul'>>[], keepOthers: boolean): void {
    const rows = zq.cfg.get('MonsterSoul').get('MonsterSoul')
    const placed = list.map(({ pos = 0, monster_soul = {} }) => {
      const { code = 0, level = 0 } = monster_soul
      // The hole depends on the code alone; the level serves only to name the piece in a fault.
      return { at: pos, home: rows.get(code)?.hole ?? 0, name: `${code}#${level}`, piece: monster_soul, code }
    })
    // The inner call runs first, so the new pieces are in place before the remaining slots are
    // emptied.
    empty(this.beastSouls, fill('beast soul', 'slot', this.beastSouls, placed, keepOthers), keepOthers)
  }

  private updateSouls(list: readonly Draft<Message<'Partner_Soul'>>[], keepOthers: boolean): void {
    const rows = zq.cfg.get('Equip').get('EquipSoul')
    const placed = list.map(({ index = 0, soul = {} }) => {
      const { code = 0, star = 0 } = soul
      // The table ties a soul to no index, so any existing index is right for it. An index without
      // a holder gives -1, reported as a wrong index, whereas a code and star without a row give
      // 0, reported as not existing.
      const fits = this.souls.has(index) ? index : -1
      return { at: index, home: rows.get(code)?.get(star) ? fits : 0, name: `${code}`, piece: soul, code }
    })
    empty(this.souls, fill('soul', 'index', this.souls, placed, keepOthers), keepOthers)
  }

  toRecord() {
    // Leaves out places without a valid piece. Equipment does not pass through here and is written
    // for each part.
    const worn = <Piece extends { getValid(): Piece | null }>(pieces: ReadonlyMap<number, Piece>) =>
      [...pieces].filter(([, piece]) => piece.getValid())
    return {
      sub_equipments: [...this.equips.values()].map((piece) => piece.toJSON()),
      artifact: this.artifact.getValid()?.toJSON() ?? {},
      relic: this.relic.getValid()?.toJSON() ?? {},
      life_case: this.lifeCase.getValid()?.toJSON() ?? {},
      plaid: worn(this.plaids).map(([pos, plaid]) => ({ pos, plaid: plaid.toJSON() })),
      souls: worn(this.souls).map(([index, soul]) => ({ index, soul: soul.toJSON() })),
      monster_souls: worn(this.beastSouls).map(([pos, soul]) => ({ pos, monster_soul: soul.toJSON() })),
    }
  }
}

/**
 * The one method that fill and empty need, which lets them serve plaids, souls and beast souls
 * alike.
 */
interface Holder {
  // biome-ignore lint/suspicious/noExplicitAny: each kind of gear takes its own record
  update(record: any, keepOthers: boolean): unknown
}

/** Puts each piece into its place and gives the filled places; a piece without a place is reported and left out. */
function fill(
  kind: string,
  place: string,
  holders: ReadonlyMap<number, Holder>,
  placed: readonly Placed[],
  keepOthers: boolean,
): ReadonlySet<number> {
  const filled = new Set<number>()
  for (const { at, home, name, piece, code } of placed) {
    // A piece for slot 2 whose home is 2 is put in. With home 3 it goes nowhere, not even into
    // slot 3, and is reported. The test for code 0 stands before both reports, so that entries for
    // empty places cause no log lines. When two pieces match the same place, both are applied in
    // list order.
    const holder = holders.get(home)
    if (holder && home === at) {
      holder.update(piece, keepOthers)
      filled.add(home)
    } else if (code === 0) {
      // how a record names an empty place
    } else if (holder || home < 0) {
      fault(`${kind} ${green(name)} set into wrong ${place} ${at}`)
    } else {
      fault(`${kind} ${green(name)} is not exist`)
    }
  }
  return filled
}

/**
 * `but` names the places to leave alone. The others receive an empty record, and `keepOthers` is
 * passed on for the holder to apply.
 */
function empty(holders: ReadonlyMap<number, Holder>, but: ReadonlySet<number>, keepOthers: boolean): void {
  for (const [place, holder] of holders) {
    if (!but.has(place)) {
      holder.update({}, keepOthers)
    }
  }
}
