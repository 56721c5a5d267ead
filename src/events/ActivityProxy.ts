import type { Message } from '../../proto'
import { BaseProxy } from '../app/BaseProxy'
import { type MessageBody, models } from '../app/registry'
import { callRoll } from '../app/rollCall'
import { zq } from '../app/zq'
import { PrivilegeIndex } from '../commerce/privileges/ladders'
import { log } from '../framework/log'
import { XunbaoType } from './hunt/kinds'

const nameOf = ({ type, id }: Pick<Message<'Res_Push_Gift'>, 'type' | 'id'>): string => `${type} ${id}`

export class ActivityProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(31304, this.resTreasureShop)
    this.onMsg(31399, this.resTreasureInfo)
    this.onMsg(33001, this.resSign)
    this.onMsg(33102, (_, told) => models.FristChargeModel.tell(told))
    this.onMsg(33201, this.resWelfarePrivilegeData)
    this.onMsg(33203, this.resWelfarePreferentialData)
    this.onMsg(34001, this.resTargetActInfo)
    this.onMsg(34201, (_, gift) => models.WelfareModel.setPushGift(gift))
    callRoll(34201, {
      keysOf: (gift) => [nameOf(gift)],
      known: () => models.WelfareModel.getPushGifts().map(nameOf),
      forget(name) {
        for (const gift of models.WelfareModel.getPushGifts().filter((one) => nameOf(one) === name)) {
          models.WelfareModel.setPushGift({ ...gift, handle_type: 1 })
        }
      },
    })
    this.onMsg(34501, this.resAdvertInfo)
    this.onMsg(34701, this.resBuy)
    this.onMsg(34801, () => zq.gms.dispatchEvent('ExploreActChange'))
    this.onMsg(34802, (_, shop) => models.XianLingModel.setShop(shop))
    this.onMsg(35301, this.resQuestInfo)
    this.onMsg(35398, (_, rank) => models.ActLoopModel.setSelfRank(rank))
    this.onMsg(35399, this.resXunhuanInfo)
    this.onMsg(35405, (_, task) => models.Xunbao2Model.powers.setTask(task))
    this.onMsg(35408, (_, task) => models.XunxianModel.fairies.setTask(task))
    this.onMsg(35501, (_, info) => models.SevenGoalModel.updateInfo(info))
    this.onMsg(36101, (_, info) => models.NvWaBuTianModel.updateInfo(info))
    this.onMsg(36301, (_, info) => models.PanGuChuangShiModel.updateInfo(info))
    this.onMsg(38502, (_, task) => models.JinDan1Model.updateTask(task))
  }

  /** The player lacks an item: the server may offer him a gift that has it. */
  reqNoItem(code: number): void {
    if (code) {
      zq.net.sendMsg(13206, { item_id: code })
    } else {
      log.business.error('道具ID为空')
    }
  }

  /** Turns one of the settings round that the server keeps; 1: whether others see the VIP level. */
  Req_Game_Settings(type: number): void {
    this.sendMsg(10015, { type })
  }

  /** Buys what costs things that the player holds, or nothing. */
  reqBuy(chargeId: number, type: number, amount = 1): void {
    this.sendMsg(14701, { recharge_id: chargeId, type, amount })
  }

  Req_First_Charge_Act_Award(day: number): void {
    this.sendMsg(13102, { day })
  }

  /** Takes a pack of the day that costs nothing. */
  reqGetDayAward(id: number): void {
    this.sendMsg(13204, { id })
  }

  /** The same among the packs for VIP levels. */
  reqSvipFreeGift(chargeId: number): void {
    this.sendMsg(10809, { charge_id: chargeId })
  }

  /** Chooses what lies at a place of a material pack; `key`: 100 times the pack, and the place from 1 on. */
  reqCailiaoSelect(key: number, value: number): void {
    this.sendMsg(14203, { key, value })
  }

  // ---------------------------------------------------------------- what every day brings

  reqGetSign(): void {
    this.sendMsg(13001, { msg: 1 })
  }

  reqGetCharge(day: number): void {
    this.sendMsg(13202, { day })
  }

  /** Takes what a card with privileges brings today. */
  reqWelfarePrivilegeAward(id: number): void {
    this.sendMsg(13201, { id })
  }

  /** Claims on a track; `index`: the kind of its pass, `stage`: 0 for one without stages. */
  reqTequanAward(index: number, cid: number, one_keys: number, stage: number): void {
    if (index < PrivilegeIndex.xuedan || index > PrivilegeIndex.tianmo) {
      return
    }
    const id = 13_800 + index
    if (id === 13_807) {
      this.sendMsg(13807, { msg: 1 })
    } else {
      this.sendMsg(id as 13801, { cid, one_keys, ...(stage > 0 && { stage }) })
    }
  }

  reqWelfarePreferentialAward(id: number): void {
    this.sendMsg(13203, { id })
  }

  reqGetWeekAward(id: number): void {
    this.sendMsg(13205, { id })
  }

  reqFuyuan(): void {
    this.sendMsg(18201, { day: 1 })
  }

  /** Hands out a thing of the day's pack; 0: all that are due. */
  Req_Day_Act_Push(id: number): void {
    this.sendMsg(14202, { id })
  }

  /** Takes a free gift of a server's first days. */
  reqXiangouFreeGet(id: number, cid: number): void {
    this.sendMsg(14601, { id, cid })
  }

  reqAdvertBuy(type: number, id: number): void {
    this.sendMsg(14501, { id, type })
  }

  reqAdvertAward(key: number): void {
    this.sendMsg(14502, { key })
  }

  reqQiqimubiaoChargeAward(id: number): void {
    this.sendMsg(15501, { id })
  }

  reqQiqimubiaoTaskAward(id: number): void {
    this.sendMsg(15502, { id })
  }

  reqQiqimubiaoTargetAward(): void {
    this.sendMsg(15503, { msg: 1 })
  }

  reqSevenGoalOrderAward(): void {
    this.sendMsg(15504, { msg: 1 })
  }

  // ---------------------------------------------------------------- events that come round again, rankings

  /** Claims a quest of an event. */
  Req_Quest_Get(id: number, cid: number): void {
    this.sendMsg(15301, { id, cid })
  }

  /** Chops at the wishing tree, once or ten times. */
  Req_Quest_BaoShu(cnt: number): void {
    this.sendMsg(15302, { cnt })
  }

  reqDabiaoAward(id: number, cid: number): void {
    this.sendMsg(14001, { id, cid })
  }

  reqChongbangLike(type: number, roleId: number): void {
    this.sendMsg(13901, { type, role_id: roleId })
  }

  /** The player has seen his place: the next notice compares with it. */
  reqChongbangRank(type: number, rank: number): void {
    this.sendMsg(13902, { type, rank })
  }

  // ---------------------------------------------------------------- events of a few days

  reqNvwabutianTaskAward(id: number): void {
    this.sendMsg(16101, { id })
  }

  reqNvwabutianZhanling(): void {
    this.sendMsg(16102, { msg: 1 })
  }

  reqPanguTaskAward(id: number): void {
    this.sendMsg(16301, { id })
  }

  reqPanguZhanling(): void {
    this.sendMsg(16302, { msg: 1 })
  }

  Req_Xianzun_Score(): void {
    this.sendMsg(15001, {})
  }

  Req_Xianzun_Task(taskId: number): void {
    this.sendMsg(15002, { task_id: taskId })
  }

  Req_Xianzun_Leichong(cid: number): void {
    this.sendMsg(15003, { cid })
  }

  reqJindan(): void {
    this.sendMsg(18501, { msg: 1 })
  }

  reqJindan_Task(id: number): void {
    this.sendMsg(18502, { id })
  }

  // ---------------------------------------------------------------- spirits and lots

  reqXianLing(cnt: number): void {
    this.sendMsg(14801, { cnt })
  }

  /** Claims the award for so many spirits. */
  reqXianLingTarget(id: number): void {
    this.sendMsg(14802, { id })
  }

  reqProyGod(cnt: number): void {
    models.PrayGodModel.times = cnt
    this.sendMsg(17601, { cnt })
  }

  // ---------------------------------------------------------------- standing draws

  /** Wishes for an artifact of 珍宝阁. */
  reqTreasureSet(code: number): void {
    this.sendMsg(11303, { code })
  }

  /** Buys a pack of 珍宝阁 with things. */
  reqTreasureShopBuy(recharge_id: number): void {
    this.sendMsg(11304, { recharge_id })
  }

  reqTreasureShopFree(recharge_id: number): void {
    this.sendMsg(11305, { recharge_id })
  }

  reqCanbao(cnt: number, kind: number): void {
    this.sendHunt(kind, { [XunbaoType.canbao]: 15403, [XunbaoType.xunxian]: 15406 }, { cnt })
  }

  reqCanbaoSet(code: number, kind: number): void {
    this.sendHunt(kind, { [XunbaoType.canbao]: 15404, [XunbaoType.xunxian]: 15407 }, { code })
  }

  /** Claims a task; 0: all that are due. */
  reqCanbaoTask(id: number, kind: number): void {
    this.sendHunt(kind, { [XunbaoType.canbao]: 15405, [XunbaoType.xunxian]: 15408 }, { id })
  }

  /** Other hunts have nothing of the kind. */
  private sendHunt<Id extends number>(kind: number, ids: { readonly [kind: number]: Id }, body: MessageBody<Id>): void {
    const id = ids[kind]
    if (id) {
      this.sendMsg(id, body)
    }
  }

  // ---------------------------------------------------------------- what the server tells

  private resTreasureShop(_: string, { goods }: Message<'Res_Hunt_Goods'>): void {
    models.TreasureModel.setGoods(goods)
    zq.gms.dispatchEvent('TreasureShopData')
    models.TreasureModel.checkRed()
  }

  private resTreasureInfo(_: string, { season }: Message<'Res_Hunt_Season'>): void {
    models.TreasureModel.season = season
    zq.gms.dispatchEvent('TreasureInfo')
  }

  private resSign(_: string, sign: Message<'Res_Sign'>): void {
    models.WelfareModel.daySignData = sign
    zq.gms.dispatchEvent('DaySignUpdate')
    models.WelfareModel.checkSignRed()
  }

  private resWelfarePreferentialData(_: string, deal: Message<'Res_Deal'>): void {
    models.WelfareModel.setDayIndulgenceData(deal)
    models.WelfareModel.checkDayIndulgencedRed()
  }

  private resWelfarePrivilegeData(_: string, card: Message<'Res_Privilege_Card'>): void {
    models.WelfareModel.setPrivilegeData(card)
    models.WelfareModel.checkPrivilegeCardRed()
  }

  private resAdvertInfo(_: string, advert: Message<'Res_Advert'>): void {
    models.WelfareModel.advertData = advert
    zq.gms.dispatchEvent('AdvertUpdate')
    models.WelfareModel.checkAdvertRed()
  }

  private resBuy(_: string, body: Message<'Res_Buy'>): void {
    zq.gms.dispatchEvent('ResVelmoraBuy', body)
  }

  private resXunhuanInfo(_: string, { hd_list, stage, new_cfg }: Message<'Res_Loop_Events'>): void {
    models.ActLoopModel.setAct(hd_list, stage, new_cfg)
    // rankings begin and end with their events
    models.RankingModel.checkSawZanRedAll()
  }

  /** Who hears of it finds the new progress in the model. */
  private resQuestInfo(_: string, quests: Message<'Res_Loop_Quests'>): void {
    models.ActLoopModel.setActData(quests)
    zq.gms.dispatchEvent('ActLoppUpdate', quests)
  }

  private resTargetActInfo(_: string, targets: Message<'Res_Targets'>): void {
    models.RankingModel.targetActData = targets
    zq.gms.dispatchEvent('TargetActUpdate')
    models.RankingModel.checkDaBiaoRed(targets.id)
  }
}
