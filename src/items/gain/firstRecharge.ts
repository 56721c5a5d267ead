import { zq } from '../../app/zq'
import { uiidOf } from '../../ui'
import { hasView } from '../otherViews'

/** Hides the offer of the first recharge while an award is shown; gives a function that shows it again. */
export function hideFirstRecharge(): () => void {
  const page = uiidOf('FirstRechargePage')
  if (!hasView(page) || !zq.module.has(page)) {
    return () => {}
  }
  zq.module.remove(page)
  return () => void zq.module.open(page, { isBack: true })
}
