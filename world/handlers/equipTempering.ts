/*
 * Handles the requests that open, roll, lock and choose the lines of a piece of equipment and
 * raise its permanent bonus. Each request passes through `workOn`, which checks the level and
 * hands over the piece, and the change is then made in place. Opening and ordinary tempering meet
 * in `grow`, which counts the tempers, rolls the lines and adds the bonus; quick tempering adds
 * the bonus alone. Within each step the checks come first, then the payment, then the change.
 */
import type { Message } from '../../proto'
import { Ask } from '../../proto'
import type { ItemPair } from '../../src/app/cfg/rows'
import type { EquipQuenchRow } from '../../src/equipment/tables'
import { shareOf, temperPrice } from '../../src/equipment/temper/rules'
import { cfg } from '../config'
import { type Player, Tip, wholeCount } from '../Player'
import { part } from '../part'
import { type Piece, work } from './equipPieces'

type Line = Message<'Equipment_Line'>

/** chances of the qualities in percent, from quality 0 on */
const CHANCES = [34, 28, 19, 11, 6, 2] as const

const rules = () => cfg.get('Equip').get('Config')
const rows = () => cfg.get('Equip').get('EquipQuench')
/**
 * A code that isn't in the table gives part 0.
 */
const partOf = ({ code }: Piece): number => cfg.get('Equip').get('Equip').get(code)?.part ?? 0
const linesOf = (piece: Piece): Line[] => (piece.attribute_list ?? []) as Line[]

// lines

function qualityBy(chance: number): number {
  // Spreads the chance over the sum of the weights, which is 100, and takes weights off until the
  // rest is negative. A chance of 0.7 gives 70, then 36, 8 and -11, so the quality is 2.
  let left = chance * CHANCES.reduce((sum, one) => sum + one, 0)
  // `findIndex` gives -1 if the rest never falls below 0, as with a chance of exactly 1; that
  // becomes quality 0.
  return Math.max(
    0,
    CHANCES.findIndex((weight) => {
      left -= weight
      return left < 0
    }),
  )
}

function rollFor(player: Player, row: EquipQuenchRow): Line {
  const quality = qualityBy(player.world.random())
  const [least, most] = row[`attribute_${quality}`] ?? [0, 0]
  const value = Math.round(least + (most - least) * player.world.random())
  return { key: row.id, value: String(shareOf(value)), quality, is_lock: 0 }
}

/** Rolls the lines that aren't locked, and new lines whose place has opened. Each attribute comes once. */
function rollLines(player: Player, piece: Piece): Line[] {
  // Counts the limits that the tempers have reached; each one opens a line.
  const open = (rules().quench_limit ?? []).filter((count) => count <= (piece.quench_count ?? 0)).length
  const old = linesOf(piece)
  // The attributes of locked lines are taken before the first roll, or an earlier line could roll
  // the attribute of a locked one further down. Those of unlocked lines are free again and may
  // return.
  const taken = new Set(old.filter(({ is_lock }) => is_lock).map(({ key }) => key))
  // A piece that has more lines than its tempers would open keeps their number.
  return Array.from({ length: Math.max(open, old.length) }, (_, place) => {
    const line = old[place]
    if (line?.is_lock) {
      return line
    }
    const free = rows().values.filter(({ id }) => !taken.has(id))
    // The cast relies on the table having at least as many attributes as a piece has lines.
    const row = free[Math.floor(player.world.random() * free.length)] as EquipQuenchRow
    taken.add(row.id)
    return rollFor(player, row)
  })
}

// the permanent bonus

function addBonus(piece: Piece, steps: number): void {
  const part = partOf(piece)
  const { quench_extra_att = {}, quench_extra_limit = {} } = rules()
  const row = cfg.get('Equip').get('EquipUpgrade').getFirst()
  const [main = 0] = Object.keys(row?.[`attribute_${part}`] ?? {}).map(Number)
  const gained = bonusOf(piece) + steps * (quench_extra_att[part] ?? 0)
  // The limit cuts the last gain: with a bonus of 95, a gain of 10 and a limit of 100, the result
  // is 100.
  piece.permanent_attribute = [{ key: main, value: String(Math.min(gained, quench_extra_limit[part] ?? 0)) }]
}

const bonusOf = ({ permanent_attribute: [first] = [] }: Piece): number => Number(first?.value ?? 0)

const stepsLeft = (piece: Piece): number => {
  const { quench_extra_att = {}, quench_extra_limit = {} } = rules()
  const part = partOf(piece)
  // Rounded up, so a last step that gains only a part still counts: 5 missing at 10 a step leaves
  // 1 step. The 1 avoids a division by zero for a part without a gain.
  return Math.ceil(((quench_extra_limit[part] ?? 0) - bonusOf(piece)) / (quench_extra_att[part] || 1))
}

// tempering

const times = (cost: readonly ItemPair[] | undefined, count: number): ItemPair[] =>
  (cost ?? []).slice(0, 1).map(([code, one]) => [code, one * count])

const priceOf = (piece: Piece): ItemPair[] =>
  temperPrice(rules(), linesOf(piece).filter(({ is_lock }) => is_lock).length)

/** Tempers a piece once, or as often as its next line needs. Several tempers at once cost nothing for locks. */
function temper(player: Player, piece: Piece, count = 1): void {
  const done = piece.quench_count ?? 0
  if (done === 0) {
    player.refuse(Tip.temperingIsShut)
  }
  // Several tempers must end exactly on a limit. With limits of 1, 10 and 30 and 4 tempers done, a
  // count of 6 passes and 5 is refused.
  if (count > 1 && !rules().quench_limit?.includes(done + count)) {
    player.refuse(Tip.unknownRequest)
  }
  // A single temper would have nothing to roll here. Several at once are exempt, since they end on
  // a limit. A piece without lines is refused too, as `every` is true for an empty list.
  if (count === 1 && linesOf(piece).every(({ is_lock }) => is_lock)) {
    player.refuse(Tip.allLocked)
  }
  player.pay(count > 1 ? times(rules().quench_cost, count) : priceOf(piece))
  grow(player, piece, count)
}

function grow(player: Player, piece: Piece, count: number): void {
  // Must come before the roll, because `rollLines` reads this count to see which lines are open.
  piece.quench_count = (piece.quench_count ?? 0) + count
  piece.attribute_list = rollLines(player, piece)
  addBonus(piece, count)
}

/**
 * Positions start at 1, so 0 finds no line and is refused.
 */
const lineAt = (player: Player, piece: Piece, position: number): Line =>
  linesOf(piece)[position - 1] ?? player.refuse(Tip.noLines)

/** Replaces the attribute of a line by the chosen one, with its highest value. */
function define(player: Player, piece: Piece, position: number, attribute: number): void {
  const { quench_max_limit: quality = 0, custom_quench_cost = [] } = rules()
  const line = lineAt(player, piece, position)
  const [, most] = rows().get(attribute)?.[`attribute_${quality}`] ?? player.refuse(Tip.unknownRequest)
  const value = String(shareOf(most))
  // The line itself may hold the attribute as long as its value is below the highest, so a choice
  // can also raise it. Both values are strings made by `shareOf`, which makes them comparable.
  const isTaken = linesOf(piece).some((other) => other.key === attribute && (other !== line || line.value === value))
  if (isTaken) {
    player.refuse(Tip.lineTaken)
  }
  player.pay(custom_quench_cost)
  // The lock isn't among the changes, so a locked line stays locked.
  Object.assign(line, { key: attribute, value, quality })
}

/** Changes a piece that has reached the level for tempering; refuses any other. */
function workOn(player: Player, uid: number, index: number, change: (piece: Piece) => void): void {
  const { quench_unlock } = rules()
  work(player, uid, [index], (piece) => {
    if (piece.level < quench_unlock) {
      player.refuse(Tip.gearIsLow, quench_unlock)
    }
    change(piece)
  })
}

/** Tempering: random lines on equipment, and a bonus that never falls. */
export const equipTempering = part({
  name: 'equipTempering',
  requests: {
    [Ask.unlockTemper](player, { uid, index }) {
      workOn(player, uid, index, (piece) => {
        if (piece.quench_count) {
          player.refuse(Tip.unknownRequest)
        }
        player.pay(rules().quench_unlock_cost ?? [])
        grow(player, piece, 1)
      })
    },
    [Ask.temper](player, { uid, index, count }) {
      workOn(player, uid, index, (piece) => temper(player, piece, wholeCount(player, count)))
    },
    /** one step of the automatic run; mode 1 locks the lines that the player was looking for */
    [Ask.temperByItself](player, { uid, index, attributes, mode, quality }) {
      workOn(player, uid, index, (piece) => {
        // The roll comes before the locks, so this step is priced by the old locks and the new
        // ones count from the next step on.
        temper(player, piece)
        const wanted = new Set(attributes.map(({ value }) => value))
        for (const line of mode === 1 ? linesOf(piece) : []) {
          if (wanted.has(line.key) && line.quality >= quality) {
            line.is_lock = 1
          }
        }
      })
    },
    [Ask.lockTemper](player, { uid, index, pos, is_lock }) {
      workOn(player, uid, index, (piece) => {
        lineAt(player, piece, pos).is_lock = is_lock ? 1 : 0
      })
    },
    [Ask.temperQuickly](player, { uid, index, count }) {
      workOn(player, uid, index, (piece) => {
        const steps = wholeCount(player, count)
        // Needs all lines to be open, and no more steps than the bonus can still use.
        if (linesOf(piece).length < (rules().quench_limit?.length ?? 0) || steps > stepsLeft(piece)) {
          player.refuse(Tip.unknownRequest)
        }
        player.pay(times(rules().quench_cost, steps))
        // The lines and the count of tempers stay as they are.
        addBonus(piece, steps)
      })
    },
    [Ask.defineTemper](player, { uid, index, attributes }) {
      workOn(player, uid, index, (piece) => {
        // Each entry names a line by `key` and an attribute by `value`, and is checked and paid on
        // its own.
        for (const { key, value } of attributes) {
          define(player, piece, key, value)
        }
      })
    },
  },
})
