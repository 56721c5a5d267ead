/*
 * Registers the active routines that attach, dispel, spread and remove statuses. Attaching goes
 * through one shared helper, which marks the attachment as active. Two routines add a chance hook
 * that replaces the configured probability for a target, while their run only scans and attaches.
 */
import { Assert } from '../../battle/battleLog'
import { activeRoutines } from '../SkillSort'
import { attachActively, limitedScan, neededTemplate } from './activeShared'

const activeStatuses = activeRoutines({
  attach: {
    sort: 502,
    p: { status_id: 'attach' },
    run(fx, caster, launch) {
      // Targets forced by the launch replace the scan; the other routines here always use their
      // own.
      attachActively(fx, limitedScan(fx, caster, launch))
    },
  },

  dispel: {
    sort: 503,
    p: { power: 'count', status_id: 'statuses' },
    run(fx, caster) {
      fx.dispel(fx.scan(caster), true)
    },
  },

  spread: {
    sort: 504,
    p: { power: 'count', status_id: 'statuses' },
    run(fx, caster) {
      fx.spread_status({ spreader: caster, skill_effect: fx, targets: fx.scan(caster), is_active: true })
    },
  },

  // the status that opens the domain teaches skills that listen to all units inside
  openDomain: {
    sort: 505,
    p: { condition: ['status'], status_id: 'attach' },
    run(fx, caster) {
      // Without a condition there is no status to open the domain with, so the targets get nothing
      // either.
      if (!Assert(2, fx.cfg.condition, 'SkillEffect id %$ no has condition', fx.cfg.id)) {
        return
      }
      // Scanned once, so the units inside the domain are the same ones that receive the statuses
      // below.
      const targets = fx.scan(caster)
      fx.give(caster, fx.condition(0), { is_active: true, learn_skill_param: { domain_targets: targets } })
      attachActively(fx, targets)
    },
  },

  attachSurerToMatching: {
    sort: 508,
    p: { power: 'template', power_supplement: 'rate', status_id: 'attach' },
    run(fx, caster) {
      attachActively(fx, fx.scan(caster))
    },
    chance(fx, target) {
      const { power, power_supplement, status_prob } = fx.cfg
      // A missing template is logged and leaves the ordinary probability in force.
      return neededTemplate(fx, power)?.check(fx.owner, target) ? power_supplement : status_prob
    },
  },

  // the fewer targets, the better the chance
  attachSurerToFew: {
    sort: 524,
    p: { power: 'rate', status_id: 'attach' },
    run(fx, caster) {
      attachActively(fx, fx.scan(caster))
    },
    chance(fx, _target, data) {
      const { status_prob, target_max_num, power } = fx.cfg
      // With status_prob 300, room for 5 targets and power 100, 2 targets give 300 + 3 * 100 =
      // 600. A full set of 5 keeps 300.
      return status_prob + (target_max_num - data.targets.length) * power
    },
  },

  // once more for every few layers of a status on the caster
  attachPerLayers: {
    sort: 525,
    p: { power: 'status', power_supplement: 'count', status_id: 'attach' },
    run(fx, caster) {
      const { id, name, power, power_supplement } = fx.cfg
      const text = "skill_effect[%$][%$] sort = 525' power_supplement must be at least 1, check it"
      const isSound = Assert(2, power_supplement >= 1, text, id, name)
      // 7 layers with a supplement of 3 make 1 + 2 = 3 rounds. An invalid supplement gives one
      // round; dividing by 0 would make the loop endless.
      const times = isSound ? 1 + Math.floor(caster.has_status(power) / power_supplement) : 1
      for (let time = 0; time < times; time++) {
        // The number of rounds is fixed beforehand, but the targets are scanned anew in each
        // round.
        attachActively(fx, fx.scan(caster))
      }
    },
  },

  removeStatus: {
    sort: 527,
    p: { power: 'status', power_supplement: 'count?' },
    run(fx, caster) {
      const { power, power_supplement } = fx.cfg
      for (const unit of fx.scan(caster, caster)) {
        unit.remove_status(power, power_supplement)
      }
    },
  },
})

declare module '../SkillSort' {
  interface Effects extends Readonly<typeof activeStatuses> {}
}
