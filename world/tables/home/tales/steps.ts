import { companionStages } from '../../companions/road'
import { child, elderSays, hero, heroSays, type Tale, told } from './speech'

/** The things on the steps before the gate, and the carriers of the lamp. */
export const STEPS_TALES: readonly Tale[] = [
  {
    stage: 4,
    chat: [
      child('山门外的雾散了些，能看见旧时的石阶。'),
      hero('石阶上有字……“持灯者入”。'),
      told('风里传来一声鹤唳。'),
      child('灯？师父留下的火把，也许正是它。'),
      hero('再往前走走，总会用上的。'),
    ],
  },
  {
    stage: 12,
    say: [
      elderSays('小友能走到此处，倒叫老夫意外。'),
      heroSays('前辈可知，这条路通往何方？'),
      elderSays('路无尽头。<color=#c1281f>心</color>到何处，便是何处。'),
    ],
  },
  {
    stage: 1 + companionStages.power,
    chat: [
      child('神通殿的门开了！门楣上也刻着“持灯者入”。'),
      hero('我举着火把进去，殿里却还是暗的。'),
      told('身后的异兽打了个呵欠，殿角亮了一下。'),
      child('咦，刚才是谁点的灯？'),
    ],
  },
  {
    stage: 1 + companionStages.matrix,
    say: [
      elderSays('法阵台也为你开了。石阶上的字，可曾读懂？'),
      heroSays('火把换了几支，门还是认不得我。'),
      elderSays('火把照的是路。小友，门等的是<color=#c1281f>灯</color>。'),
    ],
  },
  {
    stage: 50,
    chat: [
      child('我翻到师父的旧札记了：“灯不在手上。”'),
      hero('不在手上，那在哪里？'),
      child('后面半页被虫蛀了……师父总这样。'),
    ],
  },
  {
    stage: 100,
    chat: [
      child('回头看！来时的路上，一点一点全是光。'),
      hero('那里我没有点过火。'),
      told('异兽们挨着你坐下，谁也不肯先睡。'),
      child('你昏睡的那三日，它们也是这样守着的。'),
    ],
  },
  {
    stage: 200,
    say: [
      elderSays('到山顶了。这里没有门，小友可失望？'),
      heroSays('不失望。我一路找灯，原来一路都有灯照着我。'),
      elderSays('肯为旁人亮着的，便是<color=#c1281f>灯</color>。它们为你亮，你也为它们亮。'),
      heroSays('所以“持灯者入”，说的是我们一起进来。'),
      elderSays('哈哈，门早就开了。往前走吧，路还长。'),
    ],
  },
]
