import { MINUTE } from '../../../src/app/spans'
import { table } from '../../table'

/** Lists and numbers that belong to no feature, and tables that may be empty. */
export const basicTables = [
  table('Basics', 'Basics', {
    power_saving: [[5 * MINUTE], [10 * MINUTE], [30 * MINUTE], [0]],
    rule_size: [320, 860],
    rule_obtained: [280, 760],
    // [percent, letters]: counts stay readable in small cells
    icon_size: {
      1: [100, 22],
      2: [95, 23],
      3: [90, 24],
      4: [85, 25],
      5: [80, 26],
      6: [70, 29],
      7: [60, 32],
      8: [55, 34],
      9: [50, 36],
      10: [45, 38],
    },
  }),
  // the badge above those of all running events
  table('RedDot', 'RedDot', [{ id: 7001 }]),
  table('Systemopen', 'SystemOpen', []),
  table('Systemopen', 'SystemExplain', []),
  table('Systemopen', 'Color', { title: [26, '#8a4b1f'], content: [22, '#4b3734'] }),
  table('Resources', 'ResourcesAction', []),
  table('Resources', 'ResourcesEffect', []),
  table('Resources', 'ResourcesAudio', []),
  table('Charge', 'ChargeConfig', []),
  table('Charge', 'MoneyContrast', []),
]
