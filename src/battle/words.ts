export const words = {
  'video.share': '分享成功',
  'video.qinxian': '尚未加入宗门',
  'video.shareLimit': '{0}秒后才能再次分享',
  'video.shareLimit2': '今日分享次数已用完',
  'video.mintianzan': '今日点赞次数已用完，明天再来吧',
} as const

declare module '../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
