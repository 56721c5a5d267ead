// Texts of the screens about spirits; "{0}" stands for a parameter.
export const words = {
  'equip.qilingjiesuo': '神器{0}星后开启',
  'equip.qilingjiesuo1': '神器{0}星后，可安放器灵',
  'equip.qilingjiesuo2': '圣器{0}星后，可安放器灵',
  'equip.qilingjiesuo3': '圣器{0}星后开启',
  'equip.wuqilingshuxing': '安放器灵后，此处显示所得属性',
  'equip.spiritAttrs': '器灵属性',
  'equip.chooseSpirit': '选择器灵',
  'equip.gogetQl': '还没有合适的器灵，可从{0}获得',
  'equip.spirit_replace_prompt': '此器灵正在{0}之中，确定移来吗？',
  'equip.spiritForge': '器灵合成',
  'equip.noSpiritMaterial': '乾坤袋中没有相同的器灵',
  'equip.spiritNeeds': '所需器灵',
  'equip.spiritPut': '一键放入',
  'equip.spiritUp': '升阶',
} as const

declare module '../../app/registry' {
  // The keys are taken from the object above, so a text added there becomes a known word without a
  // second list to keep up. Only the keys matter here; the values are all just `true`.
  interface Words extends Record<keyof typeof words, true> {}
}
