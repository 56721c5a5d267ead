/**
 * The trial's Chinese texts, whose keys also extend the type Words.
 */
export const words = {
  'law.about': '三支队伍各战一场，三战皆胜方可登上一层',
  'law.title': '法则试炼',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
