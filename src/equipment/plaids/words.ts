/** texts of the immortal stones; "{0}" stands for a parameter */
export const words = {
  'equip.plaid_1': '青龙位',
  'equip.plaid_2': '朱雀位',
  'equip.plaid_3': '白虎位',
  'equip.plaid_4': '玄武位',
  'equip.plaids': '仙石',
  'equip.choosePlaid': '选择仙石',
  'equip.plaidGains': '加成',
  'equip.gogetSx': '还没有仙石，可从{0}获得',
  'equip.palid_replace_prompt': '此仙石正由{0}佩戴，确定移来吗？',
  'equip.plaidForge': '仙石合成',
  'equip.plaidPreview': '满阶预览',
  'equip.plaidTop': '已至最高阶',
  'equip.plaidMaterial': '材料',
  'equip.plaidResult': '合成后',
  'equip.chooseMaterial': '选择材料',
  'equip.pickMaterial': '点选一枚，作为合成所耗的材料',
  'equip.noMaterial': '乾坤袋中没有相同的仙石',
  'equip.hecheng': '合成',
  'equip.cailiaobuzu': '请先选择材料',
  'equip.hechengchenggong': '{0}合成成功',
  'equip.quzhuangpei': '更换',
  'equip.zhuangpei1': '去装配',
  'common.jie': '{0}阶',
  'beastSoul.cntSuit': '{0}件：',
  'beastSoul.noSuit': '集齐同类兽魂，可激活套装',
  'beastSoul.zsx': '总属性',
  'beastSoul.noWear': '没有更好的兽魂',
  'equip.beastSouls': '兽魂',
  'equip.wearAll': '一键装配',
  'equip.takeOffAll': '一键卸下',
  'equip.noBetterStone': '没有更好的仙石',
  'equip.nothingWorn': '尚未装配，无可卸下',
} as const

/**
 * Makes each key of `words` a member of the registry's `Words`, so the object above is the one
 * place to add or remove a text. An interface can extend this record because its keys are known at
 * compile time. The value `true` is only a marker: the type carries the keys and not the texts.
 */
declare module '../../app/registry' {
  interface Words extends Record<keyof typeof words, true> {}
}
