export const words = {
  // the button of the bag's drawers
  yijianshiyong: '一键使用',
  yijianzhuanhua: '一键转化',
  yijianshenjie: '一键升阶',
  yijianshenxing: '一键升星',
  chongzhushengpin: '重铸升品',
  csx: '重铸升星',
  tsjb_1: '有空位',
  tsjb_2: '可升星',
  tsjb_3: '换魂',
  tsjb_4: '换符',
  tsjb_6: '可解锁',
  tsjb_7: '可争夺',
  tsjb_8: '灵力满',
  tsjb_9: '可领取',
  tsjb_11: '换精华',
}
