import type { TablePart } from '../../table'
import { table } from '../../table'

/** The tutorial. */
export const guideTables: readonly TablePart[] = [
  table('MainTask', 'Task', []),
  table('Guide', 'GuideStep', []),
  table('Guide', 'Moment', []),
  table('Guide', 'Config', {
    explore_guide: {},
    limit_condition_2: ['{0}秒后可继续', 1000],
    limit_condition_3: ['{0}秒后自动继续', 8000],
  }),
]
