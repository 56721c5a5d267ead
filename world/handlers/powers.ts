/*
 * Lets divine powers grow by levels, stars and laws, resets them with a refund, and raises the
 * fetters of pairs. The requests for a single power share a wrapper that finds the power, changes
 * it in place and sends it to the client. Each step checks its limits, then pays, then writes the
 * new number. Fetters are kept apart in the player's state and are sent again at login.
 */
import type { Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { SystemType } from '../../src/app/items/GameEnum'
import { CHIP } from '../../src/app/items/things'
import { growsTwice, isPowerGrown, refundOfPower, starCap, starPrice } from '../../src/companions/rules'
import { cfg } from '../config'
import { isOpen, mergesOf } from '../openings'
import { type Player, Tip, wholeCount } from '../Player'
import { part } from '../part'
import { together } from '../rewards'
import { uiidOf } from '../views'
import { companionOf, tellCompanion } from './companions'

declare module '../Player' {
  interface State {
    /** fetter of divine powers -> its level */
    powerFetters?: { [id: number]: number }
  }
}

type Power = Message<'Couple'>

/** most law levels in one request */
const MOST_LAWS = 5

const tables = () => cfg.get('Beauty')
/**
 * A code without a row counts as quality 0.
 */
const qualityOf = ({ code }: Power): number => tables().get('Beauty').get(code)?.quality ?? 0

/** Makes a request handler that changes a divine power and sends it to the client. */
const grown = (change: (player: Player, power: Power, count: number) => void) => {
  return (player: Player, { code, count = 1 }: { code: number; count?: number }) => {
    const power = companionOf(player, SystemType.Beauty, code)
    change(player, power, count)
    // A refusal in the change ends the request, so this is reached only after a success.
    tellCompanion(player, SystemType.Beauty, power)
  }
}

/**
 * The limit is checked before the first step: with at most 5, a count of 6 does nothing at all.
 * Each step then checks and pays for itself, since prices and limits depend on the number reached
 * so far.
 */
function repeat(player: Player, count: number, most: number, step: () => void): void {
  const steps = wholeCount(player, count)
  if (steps > most) {
    player.refuse(Tip.unknownRequest)
  }
  for (let done = 0; done < steps; done++) {
    step()
  }
}

function levelUp(player: Player, power: Power): void {
  const quality = qualityOf(power)
  const next = tables().get('BeautyLv').get(power.level_id, 1) ?? player.refuse(Tip.unknownRequest)
  // The limit is looked up by quality. A quality without one gets 0, which allows no level.
  const isAllowed = next.id <= (tables().get('Config').max_lv[quality] ?? 0)
  // The argument is worked out first, so a level above the limit or without a price is refused
  // before anything is paid.
  player.pay((isAllowed && next[`upgrade_cost${quality}`]) || player.refuse(Tip.unknownRequest))
  power.level_id = next.id
}

function starUp(player: Player, power: Power): void {
  const quality = qualityOf(power)
  const next = tables().get('BeautyStar').get(power.star, 1)
  const highest = starCap(tables().get('Config').restrict, mergesOf(player))
  // A star without a price for this quality doesn't exist for it. The highest star also depends on
  // how often the server was merged.
  if (!next?.[`fragment_cost${quality}`] || next.id > highest) {
    player.refuse(Tip.unknownRequest)
  }
  player.pay(starPrice(next, quality, power.code + CHIP))
  power.star = next.id
}

function lawUp(player: Player, power: Power): void {
  const quality = qualityOf(power)
  const next = tables().get('LawLv').get(power.rule_level, 1)
  // The row names the stars that its law level needs: with 2, a power with 1 star is refused and
  // one with 2 passes.
  if (!next || !growsTwice(quality) || (next.restrict ?? 0) > power.star || !isOpen(player, uiidOf('RulePanel'))) {
    player.refuse(Tip.unknownRequest)
  }
  player.pay(next[`upgrade_cost${quality}`] ?? [])
  power.rule_level = next.id
}

function rebirth(player: Player, power: Power): void {
  if (!isPowerGrown(power)) {
    player.refuse(Tip.notGrown)
  }
  // Must come before the reset, since the refund is worked out from the numbers that are then set
  // to zero.
  const refund = refundOfPower(tables(), { ...power, quality: qualityOf(power), chip: power.code + CHIP })
  Object.assign(power, { level_id: 0, rule_level: 0, star: 0 })
  player.award(0, together(refund))
}

/** Activates the fetter of a pair, or raises it up to the lower of the pair's stars. */
function raiseFetter(player: Player, { fetter_id, star: level }: Message<'Req_Couple_Fetter'>): void {
  const row = tables().get('fetter').get(fetter_id) ?? player.refuse(Tip.unknownRequest)
  const known = player.state.powerFetters?.[fetter_id]
  // A pair with stars 3 and 1 can reach fetter level 1.
  const lowest = Math.min(...row.fetter_id.map((code) => companionOf(player, SystemType.Beauty, code).star))
  // Levels can't be skipped or repeated: an unknown fetter accepts only 0, and one at 1 accepts
  // only 2. Level 0 already means active, so it must be told apart from undefined.
  if (level !== (known === undefined ? 0 : known + 1) || level > lowest || !row.fetter_att?.[level]) {
    player.refuse(Tip.unknownRequest)
  }
  player.state.powerFetters = { ...player.state.powerFetters, [fetter_id]: level }
  // Sends just the changed fetter, while the login sends them all.
  player.push(Tell.powerFetters, { fetters: [{ key: fetter_id, value: level }] })
}

/** The growth of divine powers. */
export const powers = part({
  name: 'powers',
  login(player) {
    // Object keys are text, but the message needs numbers.
    const fetters = Object.entries(player.state.powerFetters ?? {}).map(([key, value]) => ({ key: Number(key), value }))
    if (fetters.length > 0) {
      player.push(Tell.powerFetters, { fetters })
    }
  },
  requests: {
    [Ask.levelPower]: grown((player, power, count) =>
      repeat(player, count, Math.max(...tables().get('Config').upgrade_number), () => levelUp(player, power)),
    ),
    [Ask.starPower]: grown(starUp),
    [Ask.resetPower]: grown(rebirth),
    [Ask.raisePowerFetter]: raiseFetter,
    [Ask.levelPowerLaw]: grown((player, power, count) => repeat(player, count, MOST_LAWS, () => lawUp(player, power))),
  },
})
