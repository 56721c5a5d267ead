/**
 * Holds the display texts of the battle recording screens under dotted keys, and adds those keys
 * to the app's shared word registry. Numbered slots such as {0} are left for the caller to fill.
 */
export const words = {
  'video.gallery': '战斗录像',
  'video.none': '还没有录像，去打一场精彩的吧',
  'video.all': '全部',
  'video.collected': '收藏',
  'video.own': '个人',
  'video.title99': '热门',
  'video.title1': '比武',
  'video.title4': '除妖',
  'video.title2': '异界',
  'video.title3': '巅峰对决',
  'video.dianzan': '今日还可点赞 {0}/{1}',
  'video.like': '点赞',
  'video.keep': '收藏',
  'video.show': '分享',
  'video.watch': '观看',
  'common.nohasbattledata': '找不到这场战斗的录像',
  'video.zongmen': '宗门 {0}',
  'common.zhanli1': '战力 {0}',
  'video.share': '分享成功',
  'video.qinxian': '尚未加入宗门',
  'video.shareLimit': '{0}秒后才能再次分享',
  'video.shareLimit2': '今日分享次数已用完',
  'video.mintianzan': '今日点赞次数已用完，明天再来吧',
  'video.kept': '收藏成功',
  'video.letGo': '取消收藏',
} as const

declare module '../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
