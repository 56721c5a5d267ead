/** pages about the hero */
export const words = {
  'systab/xiul': '修炼',
  'systab/xx': '形象',
  'systab/zb': '装扮',
  'systab/cj': '场景',
}
