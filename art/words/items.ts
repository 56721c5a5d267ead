export const words = {
  // the button of the bag's drawers
  yijianshiyong: '一键使用',
  yijianzhuanhua: '一键转化',
  yijianshenjie: '一键升阶',
  yijianshenxing: '一键升星',
  chongzhushengpin: '重铸升品',
  csx: '重铸升星',
  // hints on tabs of the home page: an empty place to fill, or a better thing to wear
  tsjb_1: '可补强',
  tsjb_2: '可升星',
  tsjb_3: '可升品',
  tsjb_4: '可升级',
  tsjb_6: '可解锁',
  tsjb_7: '可争夺',
  tsjb_8: '灵力满',
  tsjb_9: '可领取',
  tsjb_11: '可注精',
}
