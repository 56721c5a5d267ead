/*
 * Builds the object of a handbook entry at its highest growth, with the limits read from the
 * config tables. The entry's type picks the class; companions are built from the given code,
 * artifacts and relics from the row's own id.
 */
import { zq } from '../../app/zq'
import { BeautyVO } from '../../companions/BeautyVO'
import { FairyVO } from '../../companions/FairyVO'
import { MatrixVO } from '../../companions/MatrixVO'
import { RelicVO } from '../../treasures/RelicVO'
import { TreasuredVO } from '../../treasures/TreasuredVO'
import { type AtlasRow, kindOf, Type } from './entries'

const LEVELS = 100
const BREAKS = 9

/**
 * Takes the id of the last row as the highest star, so the table must end with it. An empty table
 * gives 0.
 */
const lastStar = (table: { getLast(): { readonly id: number } | null }): number => table.getLast()?.id ?? 0

/** Gives a companion, artifact or relic of the handbook fully grown. */
export function grownThing(row: AtlasRow, code: number): object {
  const quality = kindOf(row).record(code)?.quality ?? 0
  switch (row.type) {
    case Type.beauty: {
      const tables = zq.cfg.get('Beauty')
      // The level limit depends on quality; a quality without a limit falls back to 100.
      const level_id = tables.get('Config').max_lv[quality] ?? LEVELS
      return new BeautyVO({ code, star: lastStar(tables.get('BeautyStar')), level_id })
    }
    case Type.fairy: {
      const tables = zq.cfg.get('Fairy')
      const level = tables.get('Config').max_lv[quality] ?? LEVELS
      return new FairyVO({ code, star: lastStar(tables.get('Star')), level, break_level: BREAKS })
    }
    case Type.matrix:
      return new MatrixVO({ code, star: lastStar(zq.cfg.get('Matrix').get('Star')) })
    default: {
      const Treasure = row.type === Type.relic ? RelicVO : TreasuredVO
      // The highest star is known only to a built object, so one is made just to read it.
      const { maxStar } = new Treasure({ code: row.id })
      return new Treasure({ code: row.id, star: maxStar })
    }
  }
}
