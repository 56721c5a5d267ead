import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { GuideStepRow } from './tables'

interface Level {
  readonly canUp?: boolean
  readonly isBreak: number | boolean
}

/** Buttons that sell a level -> what the next one asks for. */
const LEVELS: { readonly [control: string]: (() => Level) | undefined } = {
  'PartnerPageRoleItem.btnUp': () => models.RoleModel.onGetRoleCanUpLv(),
  'PartnerPageItem.btnUp2': () => {
    const [first] = models.FormModel.getMain().getMembers(true)
    return models.CardModel.onGetCardCanUpLvByCode(first?.code ?? 0)
  },
}

/** Who lacks something for a break learns at the button what it is. */
const isPaid = ({ canUp, isBreak }: Level): boolean => !!canUp || !!isBreak

/** What can be done at the end of a way: where a step points to a level, only that one; else all that come later. */
function levelsAhead(step: GuideStepRow): Level[] {
  const own = LEVELS[step.control ?? '']?.()
  return own ? [own] : wayFrom(step).flatMap(({ control = '' }) => LEVELS[control]?.() ?? [])
}

function wayFrom(step: GuideStepRow): GuideStepRow[] {
  const next = step.follow_id ? zq.cfg.get('Guide').get('GuideStep').get(step.follow_id) : null
  return [step, ...(next ? wayFrom(next) : [])]
}

/** The purse is too empty for what the step wants: another one takes its place. */
export const isTooDear = (step: GuideStepRow | null): boolean => !!step?.poor_id && !levelsAhead(step).some(isPaid)
