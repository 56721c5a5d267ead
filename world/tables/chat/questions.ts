import type { ItemPair } from '../../../src/app/cfg/rows'
import { JADE } from '../../../src/app/items/things'

/** for each right answer */
export const QUIZ_AWARDS: readonly ItemPair[] = [[JADE, 10]]

/** The quiz of the day: what is asked, and every answer that counts. The client only gets the questions. */
export const questions: readonly (readonly [question: string, ...answers: string[]])[] = [
  ['神农为辨百草，最后尝到的是哪种毒草？', '断肠草'],
  ['衔石填海的是哪只神鸟？', '精卫'],
  ['追赶太阳，渴死途中的是谁？', '夸父'],
  ['以五色石补天的是谁？', '女娲'],
  ['射落九个太阳的是谁？', '后羿', '羿'],
  ['偷食仙药，飞入月宫的是谁？', '嫦娥'],
  ['月宫中日夜捣药的是什么动物？', '玉兔', '兔子', '兔'],
  ['开天辟地的巨人是谁？', '盘古'],
  ['青龙、白虎、朱雀之外，四灵还有哪一位？', '玄武'],
  ['西王母三千年一熟的仙果是什么？', '蟠桃', '桃'],
  ['八仙之中倒骑毛驴的是谁？', '张果老'],
  ['八仙之中手持荷花的是谁？', '何仙姑'],
  ['每年七夕，为牛郎织女搭桥的是什么鸟？', '喜鹊', '鹊'],
  ['刑天断首之后，以什么为目？', '乳', '双乳'],
  ['九尾狐出自《山海经》中的哪座山？', '青丘', '青丘山'],
  ['通晓万物之情、能作人言的瑞兽是哪一种？', '白泽'],
  ['能辨是非曲直的独角神兽是哪一种？', '獬豸'],
  ['神话中日出之处的神树叫什么？', '扶桑', '扶桑树'],
  ['哪吒的师父是谁？', '太乙真人', '太乙'],
  ['封神时手执打神鞭的是谁？', '姜子牙', '姜太公'],
]
