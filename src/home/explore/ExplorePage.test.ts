import { expect, test, vi } from 'vitest'
import { shared, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { problems } from '../../engine'
import { named } from '../../engine/testing'
import { pass, play } from '../../playing'
import { GuaJiBattleView } from '../battle/GuaJiBattleView'

test('a part of the home page that fails keeps neither battle nor bag from beginning', async () => {
  await play()
  const reported = vi.spyOn(problems, 'report').mockReturnValue()
  shared.SdkUtils = { ...shared.SdkUtils, checkShareQuery: () => JSON.parse('{') } as typeof shared.SdkUtils
  await zq.module.openAsync(UIID.ExplorePage)
  await pass(1)
  expect(reported).toHaveBeenCalledTimes(1)
  expect(named('PlayView')?.getComponent(GuaJiBattleView)).toBeTruthy()
  expect(named('btnBag')?.active).toBe(true)
})
