export const words = {
  'oversea.invites': '邀请仙友',
  'oversea.myCode': '我的邀请码',
  'oversea.copy': '复制',
  'oversea.yaoqing': '邀请仙友',
  'oversea.shurutuijian': '填写邀请码',
  'oversea.yitianxie': '已填邀请码',
  'oversea.tianxiechenggong': '邀请码填写成功',
  'oversea.xming': '{0}名',
  'oversea.yifuzhi': '邀请码已复制',
  'oversea.qingshuru': '请输入邀请码',
  'oversea.invited': '已邀请',
} as const

declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
