import { zq } from '../../app/zq'
import { uiidOf } from '../../ui'
import { hasView } from '../otherViews'

/** The offer of the first recharge makes room for an award; gives what brings it back. */
export function hideFirstRecharge(): () => void {
  const page = uiidOf('FirstRechargePage')
  if (!hasView(page) || !zq.module.has(page)) {
    return () => {}
  }
  zq.module.remove(page)
  return () => void zq.module.open(page, { isBack: true })
}
