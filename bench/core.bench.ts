// Measures the store of game tables and sets of attributes, with tables as large as the game's.
import { gzipSync } from 'fflate'
import '../src/features'
import { AttributesVO } from '../src/app/attributes/AttributesVO'
import { CfgCache } from '../src/app/cfg/CfgCache'
import type { CfgTable } from '../src/app/cfg/CfgTable'
import type { TableInput } from '../src/app/cfg/records'
import { readConfigFile } from '../src/app/LoginLoadMgr'
import { zq } from '../src/app/zq'

export const where = 'node'

const TABLES = 300
const RECORDS = 100000
const FIELDS = ['id', 'name', 'quality', 'icon', 'camp', 'cost', 'dec', 'sort']
const ATTRIBUTES = 40
const SETS = 30

function configFile(): Uint8Array {
  // Rounding up gives 334 rows for each table (100000 / 300 = 333.3), so the file holds 100200
  // records, and the ids of every table run from 20001000 to 20001333.
  const each = Math.ceil(RECORDS / TABLES)
  // The values stand in the order of FIELDS, so a change to one needs the same change to the
  // other. An id that 3 divides has null as its icon, which puts empty fields into the data too.
  const row = (id: number) => [
    id,
    `name ${id}`,
    id % 7,
    id % 3 ? id : null,
    1 + (id % 5),
    [[20001002, id]],
    'words',
    id,
  ]
  const tables: TableInput[] = Array.from({ length: TABLES }, (_, table) => [
    `Table${table}`,
    [['Rows', FIELDS, Array.from({ length: each }, (_, at) => row(20001000 + at))]],
  ])
  return gzipSync(new TextEncoder().encode(JSON.stringify({ CFG: tables, ACT: [] })))
}

/**
 * The console's timers are put back as soon as `work` returns or throws. The work must therefore
 * be synchronous: a promise would go on with the real timers.
 */
function quietly<T>(work: () => T): T {
  const { time, timeEnd } = console
  console.time = console.timeEnd = () => {}
  try {
    return work()
  } finally {
    Object.assign(console, { time, timeEnd })
  }
}

function load(file: Uint8Array): CfgCache {
  const cfg = new CfgCache()
  cfg.initData(readConfigFile(file).CFG, 'CFG')
  return cfg
}

function readsPerSecond(cfg: CfgCache): number {
  const rows = (cfg.get('Table7' as never) as unknown as CfgTable).get('Rows') as CfgTable<{ id: number }>
  const reads = 5e6
  let sum = 0
  const start = performance.now()
  // The remainder stays below the 334 rows of a table, so every read finds a record.
  for (let at = 0; at < reads; at++) {
    sum += rows.get(20001000 + (at % 300))?.id ?? 0
  }
  // The sum of ids is used here so that the engine can't drop the reads as needless work. If
  // nothing was found, the result is 0.
  return sum > 0 ? (reads / (performance.now() - start)) * 1000 : 0
}

function attributeTables(): void {
  // Places 0 to 3 give 1001 to 1004, places 4 to 7 give 2001 to 2004, and the rest give 2208 to
  // 2289, so no id comes twice.
  const id = (at: number) => (at < 4 ? 1001 + at : at < 8 ? 2001 + at - 4 : 2200 + at)
  const rows = Array.from({ length: 90 }, (_, at) => [id(at), id(at), 50, at < 8 ? null : 1001 + (at % 4), 2])
  const header = ['id', 'common_id', 'attribute_coeff', 'reference', 'attribute_coeff_rare']
  zq.cfg = new CfgCache()
  zq.cfg.initData([['Attribute', [['Attribute', header, rows]]]], 'CFG')
}

/** Adds up a unit's attributes from lists of table records, and calculates its power. */
function setsPerSecond(): number {
  // Ids below 2000 get large whole numbers, the others small fractions: in set 4 that is 1542 or
  // 0.005.
  const value = (id: number, set: number) => (id < 2000 ? 1234 + set * 77 : (set + 1) / 1000)
  const ids = zq.cfg.get('Attribute').get('Attribute').keys.slice(0, ATTRIBUTES).map(Number)
  const lists = Array.from({ length: SETS }, (_, set) => ids.map((key) => ({ key, value: value(key, set) })))
  const rounds = 2000
  let length = 0
  const start = performance.now()
  for (let round = 0; round < rounds; round++) {
    const total = AttributesVO.create()
    for (const list of lists) {
      const own = AttributesVO.create(list)
      total.merge(own)
      own.recover()
    }
    length += total.getPower().length
  }
  // A round merges all 30 sets and calculates one power, so the rate counts whole units, not
  // single sets.
  return length > 0 ? (rounds / (performance.now() - start)) * 1000 : 0
}

/**
 * Packed once when the module loads, so that making the file doesn't count as loading it.
 */
const file = configFile()

export async function run() {
  const start = performance.now()
  const cfg = quietly(() => load(file))
  const loaded = performance.now() - start
  // Replaces the tables in `zq.cfg`, from which setsPerSecond takes its ids, so it has to come
  // before that call.
  quietly(attributeTables)
  return [
    { name: 'cfg.load', value: loaded, unit: 'ms' },
    { name: 'cfg.get', value: readsPerSecond(cfg), unit: '/s' },
    { name: 'attr.sets', value: setsPerSecond(), unit: '/s' },
  ]
}
