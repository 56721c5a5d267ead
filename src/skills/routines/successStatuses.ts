/*
 * Answers a landed attack by attaching, removing, dispelling or spreading statuses. Each routine
 * receives its effect, the attacker and the outcome of the attack, whose result holds one entry
 * per hit, so a unit hit twice appears twice. A routine first tests the outcome and returns false
 * if it doesn't apply; otherwise it either announces success and acts on its targets, or leaves
 * the work to attachToScan and returns its answer. Targets come from the outcome in some routines
 * and from the effect's own scan in others, which decides whether units that weren't struck can be
 * reached.
 */
import { BattleEvent as Ev } from '../../battle/FightEvent'
import { routines } from '../SkillSort'
import { attachToScan, attackingSkill, defendersOf, livingPassing, stepsIn } from './shared'

// statuses that follow an attack that has landed
const successStatuses = routines(Ev.ATTACK_SUCCESS, {
  attachToStruck: {
    sort: 120000,
    p: { condition: ['skill?'], status_id: 'attach' },
    run(fx, attacker, outcome) {
      const { condition } = fx.cfg
      const [first] = outcome.result
      // The first hit speaks for the whole attack: its skill must be listed in the condition.
      // Without a condition any skill will do, but an attack without hits still fails.
      if (!first || (condition && !condition.includes(first.skill_effect.cfg.id))) {
        return false
      }
      fx.trigger_success()
      fx.attach(livingPassing(fx, attacker, outcome))
      return true
    },
  },
  attachPerStruck: {
    sort: 120004,
    p: { power: 'count', status_id: 'attach' },
    run(fx, attacker, { result }) {
      // Only full steps count: with a power of 2, one hit gives 0 and ends here, three hits give
      // 1.
      const times = stepsIn(result.length, fx.cfg.power)
      return times > 0 && attachToScan(fx, attacker, undefined, times)
    },
  },
  shedStatusAfterStrike: {
    sort: 120006,
    p: { power: 'status', power_supplement: 'count?' },
    run(fx) {
      fx.trigger_success()
      // A count of 0 or none at all means one status, so the fallback must stay in place for
      // settings that leave the number out.
      fx.owner.remove_status(fx.cfg.power, fx.cfg.power_supplement || 1, fx.removal_info())
      return true
    },
  },
  attachAfterStrike: {
    sort: 120007,
    p: { status_id: 'attach' },
    run: (fx, attacker, { result }) => result.length > 0 && attachToScan(fx, attacker),
  },
  attachAfterNormalStrike: {
    sort: 120008,
    p: { power: 'template?', status_id: 'attach' },
    run(fx, attacker, outcome) {
      const { power } = fx.cfg
      // Without a template every attacker fits. If one is named but can't be found, the comparison
      // with true makes the effect fail instead of letting everyone pass.
      const fits = !power || fx.template(power)?.check(attacker, attacker) === true
      return attackingSkill(outcome)?.is_normal_attack === true && fits && attachToScan(fx, attacker)
    },
  },
  attachPerCritical: {
    sort: 120010,
    p: { status_id: 'attach' },
    run(fx, attacker, { result }) {
      // Counts hits, not victims: two critical hits on the same unit attach twice.
      const criticals = result.filter((hit) => hit.is_critical).length
      return result.length > 0 && attachToScan(fx, attacker, undefined, criticals)
    },
  },
  attachToNormallyStruck: {
    sort: 120014,
    p: { status_id: 'attach' },
    run(fx, attacker, outcome) {
      if (!attackingSkill(outcome)?.is_normal_attack) {
        return false
      }
      const targets = defendersOf(outcome).filter((unit) => fx.check(attacker, unit))
      // Stricter than attachToStruck, which reports success as soon as the skill fits: if no
      // victim passes the check, the effect counts as not triggered.
      if (targets.length === 0) {
        return false
      }
      fx.trigger_success()
      fx.attach(targets)
      return true
    },
  },
  // critical hits attach with a chance of their own
  attachSurerByCritical: {
    sort: 120019,
    p: { power: 'rate', status_id: 'attach' },
    // Picks the chance for one target by its first hit in the attack: power if that was critical,
    // status_prob if not. A request without attack results, or a target that isn't among them,
    // also gets status_prob.
    chance(fx, target, data) {
      const results = 'attack_result' in data ? data.attack_result : undefined
      const first = results?.find((hit) => hit.defender === target)
      return first?.is_critical ? fx.cfg.power : fx.cfg.status_prob
    },
    run(fx, _attacker, outcome) {
      if (outcome.result.length === 0) {
        return false
      }
      fx.trigger_success()
      // The results have to travel with the request, because chance reads them from there; without
      // them every target would get the plain chance.
      fx.attach(defendersOf(outcome), 1, { attack_result: outcome.result })
      return true
    },
  },
  dispelStruck: {
    sort: 120021,
    p: { power: 'count', status_id: 'statuses' },
    run(fx, attacker, outcome) {
      if (outcome.result.length === 0) {
        return false
      }
      fx.trigger_success()
      fx.dispel(livingPassing(fx, attacker, outcome))
      return true
    },
  },
  attachWhenEnoughLive: {
    sort: 120023,
    p: { power: 'count?', status_id: 'attach' },
    // The comparison is strict: a power of 2 needs at least three living units in the attacker's
    // team.
    run: (fx, attacker) => attacker.team.has_alive() > fx.cfg.power && attachToScan(fx, attacker),
  },
  spreadFromStruck: {
    sort: 120024,
    p: { power: 'count', status_id: 'statuses' },
    run(fx, _attacker, outcome) {
      // Counts hits as well, so one victim that was hit twice doesn't qualify.
      if (outcome.result.length !== 1) {
        return false
      }
      fx.trigger_success()
      const targets = defendersOf(outcome)
      fx.spread_status({ spreader: fx.owner, skill_effect: fx, targets, is_active: false })
      return true
    },
  },
  attachAfterActiveStrike: {
    sort: 120025,
    p: { status_id: 'attach' },
    run: (fx, attacker, outcome) => attackingSkill(outcome)?.is_active_skill === true && attachToScan(fx, attacker),
  },
  attachPerPlainHit: {
    sort: 120028,
    p: { status_id: 'attach' },
    run(fx, attacker, { result }) {
      const plain = result.filter((hit) => !hit.is_critical).length
      return result.length > 0 && attachToScan(fx, attacker, undefined, plain)
    },
  },
  dispelAfterStrike: {
    sort: 120030,
    p: { power: 'count', condition: ['flag?'], status_id: 'statuses' },
    run(fx, attacker, outcome) {
      if (fx.condition(0) === 1 && !attackingSkill(outcome)?.is_normal_attack) {
        return false
      }
      // Scans afresh instead of reading the outcome, so units that weren't struck can lose
      // statuses too.
      const targets = fx.scan(attacker)
      fx.trigger_success()
      fx.dispel(targets)
      return true
    },
  },
  attachDrawnTimes: {
    sort: 120032,
    p: { power: 'count', power_supplement: 'count', status_id: 'attach' },
    run(fx, _attacker, outcome) {
      if (outcome.result.length === 0) {
        return false
      }
      // Drawn once, before attaching, so that all defenders share the number. Both bounds belong
      // to the range: 1 and 3 can give 3.
      const times = fx.draw(fx.cfg.power, fx.cfg.power_supplement)
      fx.trigger_success()
      fx.attach(defendersOf(outcome), times)
      return true
    },
  },
  attachToCriticallyStruck: {
    sort: 120037,
    p: { status_id: 'attach' },
    run(fx, _attacker, { result }) {
      if (result.length === 0) {
        return false
      }
      fx.trigger_success()
      // An attack without critical hits still counts as a success, with an empty list of targets.
      fx.attach(result.filter((hit) => hit.is_critical).map((hit) => hit.defender))
      return true
    },
  },
})

/**
 * Declaration merging lets the type of the table above flow into Effects, so a routine added there
 * needs no entry here.
 */
declare module '../SkillSort' {
  interface Effects extends Readonly<typeof successStatuses> {}
}
