/** What people of a server talk about by themselves. */
export const GOSSIP: readonly string[] = [
  '今日灵气充沛，适合闭关#0#',
  '有没有道友一起去镇魔殿？#1#',
  '刚刚通关，差点就输了#24#',
  '孵出一只白泽，欧气分给大家#14#',
  '炼丹又炸炉了，灰头土脸……#23#',
  '斗法台上见真章！#29#',
  '谁有多余的吞噬丹，换灵草#11#',
  '试炼塔这一层的首领也太硬了吧#27#',
  '收拾行囊，准备去昆仑走一遭#7#',
  '渡劫成功，多谢诸位护法#1#',
  '新来的道友记得每天领取挂机奖励哦#4#',
  '山下的桂花开了，摘一枝酿酒#0#',
]

/** word in what the player says -> what others may answer; the last row answers anything */
export const ANSWERS: readonly (readonly [words: RegExp, answers: readonly string[]])[] = [
  [/你好|在吗|大家好|各位|早/, ['道友好呀#0#', '在呢在呢，刚打坐完#36#', '欢迎欢迎，一起修行#1#']],
  [
    /怎么|如何|哪里|什么|吗|[?？]/,
    ['去问问传音助手，他什么都知道#9#', '我也想知道，等一位前辈解惑#47#', '多升级阵容就好啦#7#'],
  ],
  [/恭喜|厉害|强/, ['过奖过奖，运气而已#4#', '同喜同喜#1#']],
  [/谢/, ['客气啦#0#', '举手之劳#0#']],
  [/./, ['说得在理#7#', '哈哈，有意思#1#', '道友今日兴致不错#4#', '同感#7#']],
]

export const ON_SHARE: readonly string[] = ['好强的阵容，学到了#43#', '羡慕哭了#22#', '这搭配妙啊#14#']

/** How others begin to talk with the player. */
export const GREETINGS: readonly string[] = [
  '道友，在榜上看到你，特来打个招呼#0#',
  '修行路上多个朋友多条路，有空切磋吗？#1#',
  '请教一下，你的阵容是怎么搭配的？#47#',
]
