import { expect, test } from 'vitest'
import { ofEventTabs } from './bake-events'

test("pictures of an event's first tab are added for all its tabs", () => {
  const tags = (...names: string[]) => names.map((name) => `yunying/tag/${name}`)
  const bosses = tags('boss_tab1_1104601', 'boss_tab2_1104601', 'boss_1_1104601', 'boss_name1_1104601')
  const passes = tags('tab_l_1_1606001', 'tab_h_2_1606001', 'bg_1606001_1', 'bg_300301')
  expect(new Set(ofEventTabs([...bosses, ...passes, 'itemicon/20001001']))).toEqual(
    new Set([
      ...bosses,
      ...tags('boss_2_1104601', 'boss_name2_1104601'),
      ...tags('tab_l_1_1606001', 'tab_l_2_1606001', 'bg_1606001_1', 'bg_1606001_2'),
    ]),
  )
})
