import type { Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { BaseProxy } from '../app/BaseProxy'
import { aside } from '../app/reads'
import { type MessageBody, models } from '../app/registry'
import { callRoll } from '../app/rollCall'
import { zq } from '../app/zq'
import { isTrack, PrivilegeIndex, trackClaims } from '../commerce/privileges/ladders'
import { log } from '../framework/log'
import { payOnceSeen } from '../ui/widgets/cost/habit'
import { XunbaoType } from './hunt/kinds'

const nameOf = ({ type, id }: Pick<Message<'Res_Push_Gift'>, 'type' | 'id'>): string => `${type} ${id}`

export class ActivityProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.treasureGoods, this.resTreasureShop)
    this.onMsg(Tell.treasureSeason, this.resTreasureInfo)
    this.onMsg(Tell.signs, this.resSign)
    this.onMsg(Tell.firstCharge, (_, told) => models.FristChargeModel.tell(told))
    this.onMsg(Tell.privilegeCard, this.resWelfarePrivilegeData)
    this.onMsg(Tell.deal, this.resWelfarePreferentialData)
    this.onMsg(Tell.targets, this.resTargetActInfo)
    this.onMsg(Tell.pushedGift, (_, gift) => models.WelfareModel.setPushGift(gift))
    callRoll(Tell.pushedGift, {
      keysOf: (gift) => [nameOf(gift)],
      known: () => models.WelfareModel.getPushGifts().map(nameOf),
      forget(name) {
        for (const gift of models.WelfareModel.getPushGifts().filter((one) => nameOf(one) === name)) {
          models.WelfareModel.setPushGift({ ...gift, handle_type: 1 })
        }
      },
    })
    this.onMsg(Tell.adGifts, this.resAdvertInfo)
    this.onMsg(Tell.boughtForThings, this.resBuy)
    this.onMsg(Tell.spiritNews, () => zq.gms.dispatchEvent('ExploreActChange'))
    this.onMsg(Tell.spiritShop, (_, shop) => models.XianLingModel.setShop(shop))
    this.onMsg(Tell.loopQuests, this.resQuestInfo)
    this.onMsg(Tell.loopRank, (_, rank) => models.ActLoopModel.setSelfRank(rank))
    this.onMsg(Tell.loopEvents, this.resXunhuanInfo)
    this.onMsg(Tell.preciousTask, (_, task) => models.Xunbao2Model.powers.setTask(task))
    this.onMsg(Tell.immortalTask, (_, task) => models.XunxianModel.fairies.setTask(task))
    this.onMsg(Tell.sevenGoalDays, (_, info) => models.SevenGoalModel.updateInfo(info))
    this.onMsg(Tell.nvwaDays, (_, info) => models.NvWaBuTianModel.updateInfo(info))
    this.onMsg(Tell.panguDays, (_, info) => models.PanGuChuangShiModel.updateInfo(info))
    this.onMsg(Tell.eggTask, (_, task) => models.JinDan1Model.updateTask(task))
  }

  /** Reports a missing item. The server may offer a gift that contains it. */
  reqNoItem(code: number): void {
    if (code) {
      // `aside`, since a view that draws a price would otherwise be redrawn by this request
      aside(() => zq.net.sendMsg(Ask.noteMissingThing, { item_id: code }))
    } else {
      log.business.error('道具ID为空')
    }
  }

  /** Switches one of the settings that the server keeps; 1: whether other players see the VIP level. */
  Req_Game_Settings(type: number): void {
    this.sendMsg(Ask.changeSetting, { type })
  }

  /** Buys a charge whose price is in items, or a free one. */
  reqBuy(chargeId: number, type: number, amount = 1): void {
    payOnceSeen(() => this.sendMsg(Ask.buyForThings, { recharge_id: chargeId, type, amount }))
  }

  Req_First_Charge_Act_Award(day: number): void {
    this.sendMsg(Ask.claimFirstCharge, { day })
  }

  /** Claims a free pack of the day. */
  reqGetDayAward(id: number): void {
    this.sendMsg(Ask.claimDayGift, { id })
  }

  /** Claims a free pack for a VIP level. */
  reqSvipFreeGift(chargeId: number): void {
    this.sendMsg(Ask.claimVipPack, { charge_id: chargeId })
  }

  /** Chooses the item for a place of a material pack; `key`: 100 times the pack, plus the place from 1 on. */
  reqCailiaoSelect(key: number, value: number): void {
    this.sendMsg(Ask.chooseMaterials, { key, value })
  }

  // ---------------------------------------------------------------- daily awards

  reqGetSign(): void {
    this.sendMsg(Ask.signIn, { msg: 1 })
  }

  reqGetCharge(day: number): void {
    this.sendMsg(Ask.claimChargeDay, { day })
  }

  /** Claims the daily award of a privilege card. */
  reqWelfarePrivilegeAward(id: number): void {
    this.sendMsg(Ask.claimPrivilegeCard, { id })
  }

  /** Claims awards of a track; `index`: kind of the pass, `stage`: 0 for a track without stages. */
  reqTequanAward(index: number, cid: number, one_keys: number, stage: number): void {
    if (index === PrivilegeIndex.zhanmo) {
      this.sendMsg(Ask.claimBossTrack, { msg: 1 })
    } else if (isTrack(index)) {
      this.sendMsg(trackClaims[index], { cid, one_keys, ...(stage > 0 && { stage }) })
    }
  }

  reqWelfarePreferentialAward(id: number): void {
    this.sendMsg(Ask.claimDeal, { id })
  }

  reqGetWeekAward(id: number): void {
    this.sendMsg(Ask.claimWeekPack, { id })
  }

  reqFuyuan(): void {
    this.sendMsg(Ask.claimBlessing, { day: 1 })
  }

  /** Claims an item of the day's pack; 0 for all claimable ones. */
  Req_Day_Act_Push(id: number): void {
    this.sendMsg(Ask.claimDayPack, { id })
  }

  /** Claims a free gift of the server's first days. */
  reqXiangouFreeGet(id: number, cid: number): void {
    this.sendMsg(Ask.claimFirstDaysGift, { id, cid })
  }

  reqAdvertBuy(type: number, id: number): void {
    this.sendMsg(Ask.takeAdGift, { id, type })
  }

  reqAdvertAward(key: number): void {
    this.sendMsg(Ask.openAdChest, { key })
  }

  reqQiqimubiaoChargeAward(id: number): void {
    this.sendMsg(Ask.claimGoalsTotal, { id })
  }

  reqQiqimubiaoTaskAward(id: number): void {
    this.sendMsg(Ask.claimSevenGoal, { id })
  }

  reqQiqimubiaoTargetAward(): void {
    this.sendMsg(Ask.claimGoalMilestones, { msg: 1 })
  }

  reqSevenGoalOrderAward(): void {
    this.sendMsg(Ask.claimGoalsPass, { msg: 1 })
  }

  // ---------------------------------------------------------------- recurring events, rankings

  /** Claims the award of an event's quest. */
  Req_Quest_Get(id: number, cid: number): void {
    this.sendMsg(Ask.claimLoopQuest, { id, cid })
  }

  /** Chops at the wishing tree, once or ten times. */
  Req_Quest_BaoShu(cnt: number): void {
    this.sendMsg(Ask.shakeTree, { cnt })
  }

  reqDabiaoAward(id: number, cid: number): void {
    this.sendMsg(Ask.claimTarget, { id, cid })
  }

  reqChongbangLike(type: number, roleId: number): void {
    this.sendMsg(Ask.likeRanked, { type, role_id: roleId })
  }

  /** Stores the place that the player has seen, for comparison with the next notice. */
  reqChongbangRank(type: number, rank: number): void {
    this.sendMsg(Ask.noteSeenRank, { type, rank })
  }

  // ---------------------------------------------------------------- events of a few days

  reqNvwabutianTaskAward(id: number): void {
    this.sendMsg(Ask.claimNvwaGoal, { id })
  }

  reqNvwabutianZhanling(): void {
    this.sendMsg(Ask.claimNvwaPass, { msg: 1 })
  }

  reqPanguTaskAward(id: number): void {
    this.sendMsg(Ask.claimPanguGoal, { id })
  }

  reqPanguZhanling(): void {
    this.sendMsg(Ask.claimPanguPass, { msg: 1 })
  }

  Req_Xianzun_Score(): void {
    this.sendMsg(Ask.claimImmortalsScore, {})
  }

  Req_Xianzun_Task(taskId: number): void {
    this.sendMsg(Ask.claimImmortalsTask, { task_id: taskId })
  }

  Req_Xianzun_Leichong(cid: number): void {
    this.sendMsg(Ask.claimImmortalsTotal, { cid })
  }

  reqJindan(): void {
    this.sendMsg(Ask.openEgg, { msg: 1 })
  }

  reqJindan_Task(id: number): void {
    this.sendMsg(Ask.claimEggTask, { id })
  }

  // ---------------------------------------------------------------- spirits and lots

  reqXianLing(cnt: number): void {
    this.sendMsg(Ask.drawSpirit, { cnt })
  }

  /** Claims the award for a number of spirits. */
  reqXianLingTarget(id: number): void {
    this.sendMsg(Ask.claimSpiritTarget, { id })
  }

  reqProyGod(cnt: number): void {
    models.PrayGodModel.times = cnt
    this.sendMsg(Ask.drawLots, { cnt })
  }

  // ---------------------------------------------------------------- standing draws

  /** Wishes for an artifact of 珍宝阁. */
  reqTreasureSet(code: number): void {
    this.sendMsg(Ask.wishTreasure, { code })
  }

  /** Buys a pack of 珍宝阁 with items. @public */
  reqTreasureShopBuy(recharge_id: number): void {
    this.sendMsg(Ask.buyTreasurePack, { recharge_id })
  }

  /** @public */
  reqTreasureShopFree(recharge_id: number): void {
    this.sendMsg(Ask.claimTreasurePack, { recharge_id })
  }

  reqCanbao(cnt: number, kind: number): void {
    this.sendHunt(kind, { [XunbaoType.canbao]: Ask.drawPrecious, [XunbaoType.xunxian]: Ask.drawImmortal }, { cnt })
  }

  reqCanbaoSet(code: number, kind: number): void {
    this.sendHunt(kind, { [XunbaoType.canbao]: Ask.wishPrecious, [XunbaoType.xunxian]: Ask.wishImmortal }, { code })
  }

  /** Claims the award of a task; 0 for all claimable ones. */
  reqCanbaoTask(id: number, kind: number): void {
    this.sendHunt(
      kind,
      { [XunbaoType.canbao]: Ask.claimPreciousTask, [XunbaoType.xunxian]: Ask.claimImmortalTask },
      { id },
    )
  }

  /** Sends the request of a hunt. Hunts without such a request are skipped. */
  private sendHunt<Id extends number>(kind: number, ids: { readonly [kind: number]: Id }, body: MessageBody<Id>): void {
    const id = ids[kind]
    if (id) {
      this.sendMsg(id, body)
    }
  }

  // ---------------------------------------------------------------- messages of the server

  private resTreasureShop(_: string, { goods }: Message<'Res_Hunt_Goods'>): void {
    models.TreasureModel.setGoods(goods)
  }

  private resTreasureInfo(_: string, { season }: Message<'Res_Hunt_Season'>): void {
    models.TreasureModel.season = season
  }

  private resSign(_: string, sign: Message<'Res_Sign'>): void {
    models.WelfareModel.daySignData = sign
  }

  private resWelfarePreferentialData(_: string, deal: Message<'Res_Deal'>): void {
    models.WelfareModel.setDayIndulgenceData(deal)
  }

  private resWelfarePrivilegeData(_: string, card: Message<'Res_Privilege_Card'>): void {
    models.WelfareModel.setPrivilegeData(card)
  }

  private resAdvertInfo(_: string, advert: Message<'Res_Advert'>): void {
    models.WelfareModel.advertData = advert
  }

  private resBuy(_: string, body: Message<'Res_Buy'>): void {
    zq.gms.dispatchEvent('ResVelmoraBuy', body)
  }

  private resXunhuanInfo(_: string, { hd_list, stage, new_cfg }: Message<'Res_Loop_Events'>): void {
    models.ActLoopModel.setAct(hd_list, stage, new_cfg)
    // rankings begin and end with their events
  }

  /** Stores the progress of quests, and announces it. */
  private resQuestInfo(_: string, quests: Message<'Res_Loop_Quests'>): void {
    models.ActLoopModel.setActData(quests)
    zq.gms.dispatchEvent('ActLoppUpdate', quests)
  }

  private resTargetActInfo(_: string, targets: Message<'Res_Targets'>): void {
    models.RankingModel.targetActData = targets
  }
}
