import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { RAISE_HERO } from './rules'
import type { GuideStepRow } from './tables'

interface Level {
  readonly canUp?: boolean
  readonly isBreak: number | boolean
}

/** the level button of the partner whose next level is cheapest; the page counts its buttons from the hero on */
const ANY_PARTNER = 'PartnerPageItem.btnUp'
const FIRST_PARTNER = 2

/** Buttons that sell a level -> the next level and its price. */
const LEVELS: { readonly [control: string]: (() => Level) | undefined } = {
  [RAISE_HERO]: () => models.RoleModel.onGetRoleCanUpLv(),
  [ANY_PARTNER]: () => cheapestPartner().plan,
}

/** A player who lacks something for a break learns at the button what is missing. */
const isPaid = ({ canUp, isBreak }: Level): boolean => !!canUp || !!isBreak

/** The partner with the cheapest next level. The price depends only on the level. */
function cheapestPartner(): { readonly place: number; readonly plan: Level } {
  const team = models.FormModel.getMain().getMembers(true)
  const plans = team.map(({ code }, place) => ({
    place,
    level: models.CardModel.getCard(code)?.level ?? 0,
    plan: models.CardModel.onGetCardCanUpLvByCode(code),
  }))
  plans.sort((a, b) => a.level - b.level)
  const next = plans.find(({ plan }) => plan.canUp) ?? plans.find(({ plan }) => isPaid(plan)) ?? plans[0]
  return next ?? { place: 0, plan: { isBreak: 0 } }
}

/** A step for any partner points at the partner with the cheapest level. */
export function aimed(step: GuideStepRow | null): GuideStepRow | null {
  const isOpen = step?.control === ANY_PARTNER
  return isOpen ? { ...step, control: ANY_PARTNER + (FIRST_PARTNER + cheapestPartner().place) } : step
}

const levelAt = ({ control = '' }: GuideStepRow): Level | undefined => LEVELS[control.replace(/\d+$/, '')]?.()

function wayFrom(step: GuideStepRow): GuideStepRow[] {
  const next = step.follow_id ? zq.cfg.get('Guide').get('GuideStep').get(step.follow_id) : null
  return [step, ...(next ? wayFrom(next) : [])]
}

/**
 * The player can't pay for the step's button: another step takes its place. A step for a level also gives way if a later step,
 * to which the other one leads, can be paid already. A step that only leads to a button checks all later steps.
 */
export function isTooDear(step: GuideStepRow | null): boolean {
  if (!step?.poor_id) {
    return false
  }
  const own = levelAt(step)
  const later = wayFrom(step)
    .slice(1)
    .flatMap((next) => levelAt(next) ?? [])
  return own ? !isPaid(own) || later.some(({ canUp }) => canUp) : !later.some(isPaid)
}
