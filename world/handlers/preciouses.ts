/*
 * Raises precious treasures by paid levels, by stars paid for with chips of the treasure itself,
 * and by counted deeds. A handler first changes the treasure in the player's state and then hands
 * it to `tellCompanion`, so the change must come before the call. Level and star costs both depend
 * on the quality of the treasure.
 */
import { Ask } from '../../proto'
import { SystemType } from '../../src/app/items/GameEnum'
import { CHIP } from '../../src/app/items/things'
import { cfg } from '../config'
import { Tip } from '../Player'
import { part } from '../part'
import { tellPreciousAtlas } from '../preciousAtlas'
import { deedOf } from '../tables/companions/preciouses'
import { companionOf, tellCompanion } from './companions'

/**
 * A code without a row counts as quality 0. The cost is then looked up in a column ending in `_0`,
 * and without such a column the request is refused.
 */
const qualityOf = (code: number): number => cfg.get('Precious').get('Precious').get(code)?.quality ?? 0

/** The growth of precious treasures: by levels, by stars, and by tasks. */
export const preciouses = part({
  name: 'preciouses',
  login: tellPreciousAtlas,
  day(player) {
    for (const treasure of Object.values(player.state.companions[SystemType.Precious])) {
      if (treasure.day_tasks > 0) {
        treasure.day_tasks = 0
        tellCompanion(player, SystemType.Precious, treasure)
      }
    }
  },
  requests: {
    [Ask.levelPrecious](player, { code, count }) {
      const treasure = companionOf(player, SystemType.Precious, code)
      const levels = cfg.get('Precious').get('PreciousUp')
      // Level 3 with a count of 2 needs the rows 4 and 5. If fewer rows are left than were asked
      // for, the whole request is refused, not cut down to the levels that remain.
      const steps = levels.values.filter(({ id }) => id > treasure.level && id <= treasure.level + count)
      if (count < 1 || steps.length < count) {
        player.refuse(Tip.unknownRequest)
      }
      for (const step of steps) {
        player.pay(step[`upgrade_cost_${qualityOf(code)}`] ?? player.refuse(Tip.unknownRequest))
      }
      treasure.level += count
      tellCompanion(player, SystemType.Precious, treasure)
    },
    [Ask.starPrecious](player, { code }) {
      const treasure = companionOf(player, SystemType.Precious, code)
      const next = cfg.get('Precious').get('PreciousStar').get(treasure.star, 1) ?? player.refuse(Tip.unknownRequest)
      player.pay([[code + CHIP, next[`star_cost_${qualityOf(code)}`] ?? player.refuse(Tip.unknownRequest)]])
      treasure.star = next.id
      tellCompanion(player, SystemType.Precious, treasure)
      tellPreciousAtlas(player)
    },
  },
  achieved(player, measure, count) {
    const treasures = Object.values(player.state.companions[SystemType.Precious])
    for (const treasure of treasures.filter(({ code }) => deedOf(code) === measure)) {
      treasure.tasks += count
      // Both counters grow together, but `day` sets this one back to 0 and leaves `tasks` as the
      // lasting total.
      treasure.day_tasks += count
      tellCompanion(player, SystemType.Precious, treasure)
    }
  },
})
