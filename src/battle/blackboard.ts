/** The values that the nodes of a playback tree, the fight controller and the scenes share through the tree. */
export const BlackBoardEnum = {
  /** battle type that the tree plays */
  FightType: 'type',
  /** idle: an action's hits are on their way */
  Isclick: 'isclick',
  ActIdx: 'actidx',
  SelMoveIdx: 'moveidx',
  HurtIdxs: 'hurtidxs',
  /** idle: enemy slot to the number of its actions in this step */
  ActIdxs: 'actions',
  /** the next preparation starts a fight afresh */
  IsResesence: 'isresesence',
  IsView: 'isvisble',
  TnvenTypes: 'inventypes',
  OwnIdx: 'ownidx',
  PassiveIdx: 'passiveIdx',
  /** [fight id, lost] of the last idle fight that ended */
  IsLoseGuaJi: 'isloseguaji',
  GuaJiGuideAfterId: 'guajiguideafterid',
  IsGoAction: 'isgoaction',
  BossFlutter: 'bossflutter',
  /** idle: enemies killed by torch or tap hits */
  FireDieEmyIdxs: 'firedieemyidxs',
  /** idle: taps count as attacks */
  IshandClick: 'ishandclick',
  ActTimeHurtIdxs: 'acttimehurtidxs',
  /** holds the fight */
  IsPushed: 'ispushed',
  /** the last target of a tap */
  AfterIdx: 'afteridx',
  /** idle: the torch attacks */
  AutoIsClick: 'autoisclick',
  /** idle: slot to the torch and tap damage that it took during the current action */
  ActFireHurtData: 'actfirehurtdata',
  IsLianAct: 'islianact',
  IsNextLian: 'ismarknextlian',
  CurGuaJiBattleId: 'curguajibattleid',
  LianActSelIdx: 'lianactselidx',
  /** enemies killed by torch or tap hits in the current bout */
  CurBoundDieIdxs: 'curbounddieidxs',
  TimeSelMoveIdx: 'timeselmoveidx',
  IsShenBattle: 'ishenbattle',
  ShenTongPassive: 'shentongpassive',
  PreXianLvSkillIdx: 'prexianlvskillidx',
  WaiTimeBack: 'waitimeback',
} as const
export type BlackBoardKey = (typeof BlackBoardEnum)[keyof typeof BlackBoardEnum]
