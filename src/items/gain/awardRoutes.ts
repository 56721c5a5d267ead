import { CfgUtils } from '../../app/cfg/CfgUtils'
import { YunUtils } from '../../app/events/YunUtils'
import { YunType } from '../../app/events/YunyingConst'
import { GameEvent, models, UIID, type ViewName } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { hasView } from '../otherViews'
import { type Award, ResAwardType } from './award'
import { showAward } from './awardQueue'
import { DRAW_SECONDS, openInTurn } from './openInTurn'

type Route = (award: Award) => void

const ACTIVITY = 100000

const common: Route = showAward
/** Opens the award's own window, or the common one if the feature doesn't exist. */
const openOwn = (view: ViewName, award: Award, data: object): void =>
  hasView(UIID[view]) ? openInTurn(view, data) : showAward(award)
const openAs =
  (view: ViewName): Route =>
  (award) =>
    openOwn(view, award, award)
const openWith =
  (view: ViewName, more: (award: Award) => object = () => ({})): Route =>
  (msg) =>
    openOwn(view, msg, { msg, ...more(msg) })
const later =
  (route: Route): Route =>
  (award) => {
    zq.timer.scheduleOnce(() => route(award), DRAW_SECONDS)
  }
const raise =
  (event: keyof AwardEvents): Route =>
  (award) =>
    zq.gms.hears(event) ? zq.gms.dispatchEvent(GameEvent[event], award) : showAward(award)
const toasts: Route = ({ data }) => {
  for (const { key: code, value: count } of data) {
    zq.module.toast({ code, count })
  }
}
const draw = (btnText: string): Route => openWith('PrayTreeGainWin', () => ({ btnText }))
const weekDraw = (btnText: string): Route => later(openWith('WeekPrayTreeGainWin', () => ({ btnText })))

/** Events that carry an award to the view that shows it. */
export interface AwardEvents {
  Yunying40Award: Award
  Yunying45Award: Award
  Yunying49Award: Award
  Yunying55Award: Award
  PopRotaryAwardWin: Award
  PopSpringTable: Award
  PopDiceAwardWin: Award
  PopLabaDiceCard: Award
  YuanxiaoAward: Award
  RedPaperAward: Award
  ArtifactUpStarReturn: Award
  XuezhaoAward: Award
  XYTanBaoAwardBack: Award
}

const redPaper: Route = (award) => {
  zq.gms.dispatchEvent(GameEvent.RedPaperAward, award)
  toasts(award)
}

/** Three activities whose views show their awards themselves, for every type of award. */
const BY_ACTIVITY: { readonly [activityId: number]: Route | undefined } = {
  [ResAwardType.XYTanBao]: raise('XYTanBaoAwardBack'),
  [ResAwardType.Xuezhao]: raise('XuezhaoAward'),
  [ResAwardType.LabaDiceCard]: raise('PopLabaDiceCard'),
}

const BY_EVENT_KIND: { readonly [kind: number]: Route | undefined } = {
  [YunType.DouBaoNew]: raise('Yunying49Award'),
  [YunType.Voucher]: raise('Yunying45Award'),
  [YunType.NiePeng]: raise('Yunying40Award'),
  [YunType.Rotary]: raise('PopRotaryAwardWin'),
  [YunType.Spring]: raise('PopSpringTable'),
  [YunType.WeekYuanxiao]: raise('PopSpringTable'),
  [YunType.PrayTree]: (award) =>
    storage.get(StorageKey.PrayTreeJump) ? draw('act.prayBtn')(award) : openAs('PrayTreeFlipWin')(award),
  [YunType.DuoBao]: weekDraw('yunying.duobao'),
  [YunType.WeekDuoBao]: weekDraw('yunying.duobao'),
  [YunType.ShenJi]: weekDraw('yunying.duobao'),
  [YunType.YiBao]: weekDraw('yunying.xunbao'),
  [YunType.LabaDice]: raise('PopDiceAwardWin'),
  [YunType.Yuanxiao]: raise('YuanxiaoAward'),
  [YunType.RedPackRain]: redPaper,
  [YunType.RedPaper]: redPaper,
  [YunType.LordFall]: draw('act.springBtn'),
  [YunType.PrizeDrawTarget]: draw('act.springBtn'),
  [YunType.Cat]: raise('Yunying55Award'),
}

const hallDraw = (hall: () => { readonly multMark: number }): Route =>
  openWith('PrayTreeGainWin', () => ({ multMark: hall().multMark, btnText: 'act.springBtn' }))

/** The last fight of a chapter shows its award in a window of its own. */
const chapter: Route = (award) => {
  const records = CfgUtils.getExpInfoCfg(Math.trunc(Number(award.params[0])))
  const fight = records?.getLast()?.fight
  const special = fight ? CfgUtils.getFightCfg(fight)?.special : null
  const [boss] = Object.values(special ?? {})
  if (boss?.[3] === 2) {
    showAward(award, 'ExpChapterSucWin')
  }
}

const BY_TYPE: { readonly [type: number]: Route | undefined } = {
  [ResAwardType.CommonWin]: common,
  [ResAwardType.Treasure]: common,
  [ResAwardType.Trans]: common,
  [ResAwardType.HatchAutoBag]: common,
  [ResAwardType.firstCharge]: common,
  [ResAwardType.Canbao]: common,
  [ResAwardType.PrayGod]: common,
  [ResAwardType.Xunxian]: common,
  [ResAwardType.Matrix]: common,
  [ResAwardType.TreasureReset]: common,
  [ResAwardType.RelicReset]: common,
  [ResAwardType.Divinity]: common,
  [ResAwardType.ComposePartner]: common,
  [ResAwardType.Xianling]: common,
  [ResAwardType.JinDan]: common,
  [ResAwardType.CommonTips]: toasts,
  [ResAwardType.IncubateAward]: openAs('IncubateGainWin'),
  [ResAwardType.TreasureUpStar]: raise('ArtifactUpStarReturn'),
  [ResAwardType.ExploreAward]: chapter,
  [ResAwardType.Mining]: (award) => models.MiningModel.miningSucGetBack(award),
  [ResAwardType.AutoMining]: (award) => models.MiningModel.setAutoMiningAwards(award),
  [ResAwardType.HeavenFire]: raise('XuezhaoAward'),
  [ResAwardType.HeavenCity]: (award) => {
    models.HeavenCityModel.worshipAward = award
  },
  [ResAwardType.Fight]: (award) => models.CommonModel.setFightAward(award.params[0]?.slice(0, 3) ?? '', award),
  [ResAwardType.FairyTreeGain]: openAs('FairyTreeGainWin'),
  [ResAwardType.DemonMonkeyFall]: hallDraw(() => models.DemonMonkeyFallModel),
  [ResAwardType.FairyDemonHall]: hallDraw(() => models.FairyDemonHallModel),
}

/** Where an award is shown; undefined for one that shows nothing. */
export function awardRoute(type: number): Route | undefined {
  return type > ACTIVITY ? (BY_ACTIVITY[type] ?? BY_EVENT_KIND[YunUtils.getChildType(type)] ?? common) : BY_TYPE[type]
}
