/**
 * Holds the texts of the fairy screens by key and adds the keys to the known words. {0} stands for
 * a value filled in when the text is shown.
 */
export const words = {
  'fairy.yimanji': '已满级',
  'fairy.xxingjihuo': '{0}星后可激活',
  'fairy.qianzhix': '前置天赋需达{0}级',
  'fairy.placed': '上阵后生效',
  'fairy.yijian': '一键提升',
  'fairy.jihuo': '激活',
  'fairy.shengji': '提升',
  'fairy.dj': '等级',
  'fairy.tf': '天赋',
  'fairy.fanhuan': '重置后返还全部培养材料，等级与天赋归零。',
  'fairy.weijiesuo': '尚无仙侣上阵',
  'fairy.jinengjiesuo': '{0}级突破后领悟',
  'fairy.gailvshifang': '{0}%几率出手相助',
  'fairy.xianlvpinzhi': '仙侣品质',
  'fairy.quality_prompt': '品质越高，资质越好。升至五星，外观再进一阶。',
  'fairy.title': '仙侣',
  'fairy.lineUp': '仙侣上阵',
  'fairy.noMain': '首位仙侣施展四技，其后两位从旁相助',
} as const

/**
 * Takes the keys from the object, so a new text needs no entry here.
 */
declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
