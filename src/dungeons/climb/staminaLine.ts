import { localized } from '../../app/items/texts'
import type { Climb } from './climbs'

const LIGHT = '#ffffff'
const SPENT = '#ff8c8c'

/** The remaining stamina as rich text for a dark ground. */
export function staminaLine(climb: Climb) {
  const model = climb.model()
  const left = model.getCurrentPower()
  return [
    { text: localized(climb.staminaWord), textColor: LIGHT },
    { text: String(left), textColor: left <= 0 ? SPENT : LIGHT },
    { text: `/${model.getUpperLimit()}`, textColor: LIGHT },
  ]
}
