/**
 * Holds the texts of the quiz by key, with numbered places such as {0} for values filled in later.
 */
export const words = {
  'question.title': '宗门问答',
  'question.rules': '问答规则',
  'question.tasks': '问答任务',
  'question.start': '开始问答',
  'question.jinrishengyucishu': '今日剩余次数：',
  'question.cishuyongjin': '今日问答次数已用尽',
  'question.timu': '第{0}题：{1}',
  'question.true': '对',
  'question.false': '错',
  'question.tuichuyouxi': '此时离开，本次问答即告结束。确定离开？',
  'question.dadui': '答对{0}题',
  'question.taotai': '淘汰{0}人',
  'question.won': '技压群仙',
  'question.lost': '惜败一着',
  'question.walking': '正在移动，请稍候',
  'common.pipei': '匹配中 ',
} as const

/**
 * Adds these keys to the registry's Words type, so a new text needs no second entry there.
 */
declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
