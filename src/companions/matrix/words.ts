/**
 * Holds the matrix texts by key and adds these keys to the registry's `Words`, so the two stay in
 * step.
 */
export const words = {
  'matrix.starup_title': '法阵升星',
  'matrix.weijiesuo': '尚无法阵上阵',
  'matrix.quality_text': '法阵品质',
  'matrix.quality_prompt': '法阵没有等级，只靠升星变强。',
  'matrix.title': '法阵',
  'matrix.lineUp': '法阵上阵',
  'matrix.help': '首位法阵全力施为，其后两座以助阵之技相辅。',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
