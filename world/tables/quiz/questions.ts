// What is asked, and whether it is true; clients only get the questions.
export const QUESTIONS: readonly (readonly [title: string, isTrue: boolean])[] = [
  ['异兽的等级可以超过主角的等级。', false],
  ['火把点燃之后，历练会加快。', true],
  ['每日登录可以完成一项每日任务。', true],
  ['同一只异兽可以在阵中站两个位置。', false],
  ['灵蛋可以孵化出新的异兽。', true],
  ['血蛋孵化不会得到任何积分。', false],
  ['试炼塔每一层的首通奖励只能领取一次。', true],
  ['竞拍被超之后，所付灵玉不会退还。', false],
  ['宗门等级越高，能容纳的成员越多。', true],
  ['昆仑禁地的每一层都要连战数场。', true],
  ['神通不能随阵容一同出战。', false],
  ['邮件中的物品需要领取才会进入乾坤袋。', true],
  ['异兽重生后会失去全部培养材料。', false],
  ['扶桑树下的宝箱会随时间积攒收获。', true],
  ['斗法台的对手都是仙山自带的傀儡，没有玩家。', false],
  ['法阵可以改变一场战斗的走势。', true],
]
