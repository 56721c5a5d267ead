// Texts of the screens about artifacts and relics; "{0}" stands for a parameter.
export const words = {
  'equip.zhuanjing': '专精',
  'equip.qiling': '器灵',
  'equip.grow': '培养',
  'equip.xing': '{0}星',
  'equip.nextStar': '下一星',
  // stars
  'equip.juexingtishi': '升至下一星即可觉醒',
  'equip.zhuanshujineng': '技能仅对{0}生效',
  'cards.title3': '觉醒',
  'equip.huitui': '回退',
  'equip.chongzhi': '重置',
  'equip.huituifanhuan': '{0}后返还所耗材料，开启专精之物除外',
  // the forge
  'equip.duanzao': '锻造',
  'equip.jinglian': '精炼',
  'equip.forgeRise': '升星',
  'equip.forgeMany': '一键升星',
  'equip.forgeManyHint': '将多件神器一并升至同一星级，材料先到先得',
  'equip.forgeLook': '点选下方神器，可查看其详情',
  'equip.forgeNone': '此处暂无可升星的神器',
  'equip.noSkill': '此物尚无技能',
  'equip.shenqicailiao': '{0}星 {1}',
  'equip.yixuanze': '已选择：',
  'equip.shenqisuodingtishi': '此神器已锁定',
  'equip.cailiaoshuliangzugou': '材料已足',
  'equip.noneToSpare': '余下的神器另有用处，可自行点选',
  'equip.chooseMaterials': '选择材料',
  'cards.yishouyishangzhen': '{0}正由{1}佩戴，确定卸下并作为材料吗？',
  'equip.shengxingwancheng': '升星成功',
  'equip.sheniqishengxingtishi': '请先勾选要升星的神器',
  'equip.noRises': '材料不足，暂无神器可升至此星',
  // wearing
  'equip.noShenQi': '暂无装配神器',
  'equip.noShengQi': '暂无装配圣器',
  'equip.tgsq': '通关第{0}关后开启',
  'equip.chooseArtifact': '选择神器',
  'equip.chooseRelic': '选择圣器',
  'equip.noneWorn': '尚未装配',
  'equip.treasureSkills': '技能',
  'equip.wornNow': '当前装配',
  'equip.heroWears': '主角佩戴：属性惠及全队，战技不发动',
  'equip.huoqushenqitishi': '还没有神器，可从{0}获得',
  'equip.noFreeArtifact': '没有可佩戴的神器，可从{0}获得',
  'equip.noFreeRelic': '没有可佩戴的圣器，可从{0}获得',
  'equip.sq_replace_prompt': '此神器正由{0}佩戴，确定移来吗？',
  'equip.relic_replace_prompt': '此圣器正由{0}佩戴，确定移来吗？',
} as const

/**
 * Merges the keys of `words` into the registry's `Words` interface, so a key added above is known
 * to the type checker without a second list. This works at compile time only: it emits no code and
 * hands no text to anything that runs.
 */
declare module '../app/registry' {
  // The values are `true` because the interface carries key names and not texts: 'equip.xing'
  // becomes a member of type `true`. Should another file merge in the same key as `true`, the
  // types agree and it still compiles.
  interface Words extends Record<keyof typeof words, true> {}
}
