import { type EventName, models } from '../../app/registry'
import { zq } from '../../app/zq'
import { uiidOf } from '../../ui/names'

type Action = (first: string, second?: string) => void

/** Actions of steps besides pointing: the first word of the action's text -> a function that takes the other words. */
const ACTIONS: { readonly [name: string]: Action | undefined } = {
  GuideNewOpenWin: (icon, tip = '') => {
    const { currGuideId } = zq.guide
    if (currGuideId !== null) {
      zq.guide.addGuideNewOpen({ icon, tip, currGuideId })
    }
  },
  event: (name, param2) => {
    const { lastGuideId, currGuideId } = zq.guide
    zq.gms.dispatchEvent(name as EventName, { lastGuideId, currGuideId, param2 })
  },
  window: (view) => {
    if (mayOpen(view)) {
      zq.module.openModule(view)
    }
    zq.guide.clearGuide()
  },
  AutoClickMainTask: () => {
    const { lastGuideId, currGuideId } = zq.guide
    zq.gms.dispatchEvent('AutoClickMainTask', { lastGuideId, currGuideId, param2: undefined })
  },
}

/** The offer for the first charge isn't opened after that charge. */
function mayOpen(view: string): boolean {
  return Number(view) !== uiidOf('FirstRechargePage') || models.ChargeModel.checkFirstShow().showBtn
}

export function runAction(text: string | undefined): void {
  const [name = '', first = '', second] = (text ?? '').split('#')
  ACTIONS[name]?.(first, second)
}
