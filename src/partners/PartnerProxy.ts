import type { Message } from '../../proto'
import { GameUtils } from '../app/items/GameUtils'
import { MsgAction } from '../app/items/GlobalConst'
import { GameEvent, type MessageBody, models, UIID } from '../app/registry'
import { callRoll } from '../app/rollCall'
import { zq } from '../app/zq'
import { CardEnum } from './CardEnum'
import { CardModel, treasuresOf } from './CardModel'
import type { CardVO } from './CardVO'
import { SoulRequests } from './proxy/SoulRequests'

/** Requests whose success changes how far a partner has grown. */
const GROWTH = [10202, 10203, 10204, 10221, 10222, 10231, 10233, 10246] as const

/** request -> the window that shows what it has brought */
const RESULTS = {
  10202: 'PartnerBreakLvWin',
  10204: 'PartnerStarBreakWin',
  10221: 'PartnerStarBreakWin',
  10231: 'PartnerHSUpWin',
  10246: 'PartnerHSUpWin',
} as const

/** message -> which yokes it tells of */
const YOKES = [
  [30207, CardEnum.FETTER.Card],
  [30211, CardEnum.FETTER.Skin],
] as const

/** As they are at this moment. */
const treasuresNow = (code: number): readonly string[] =>
  treasuresOf(CardModel.ins.getCard(code)).map((treasure) => JSON.stringify(treasure))

/** Messages of partners, of what they wear, and of the line-ups in which they stand. */
export class PartnerProxy extends SoulRequests {
  override initEvents(): void {
    this.onMsg(30201, this.resInfo)
    callRoll(30201, {
      keysOf: ({ partner }) => [partner.code],
      known: () => CardModel.ins.getAllCards().map(({ code }) => code),
      forget: (code) => this.resInfo('', { action: MsgAction.Del, partner: { code, dresses: [] as const } as never }),
    })
    this.onMsg(30202, (_, body) => this.resFormat(body, () => models.FormModel.setOneNative(body)))
    this.onMsg(30203, (_, body) => this.resFormat(body, () => models.FormModel.setOneVibes(body)))
    this.onMsg(30204, (_, body) => this.resFormat(body, () => models.FormModel.setOneCopy(body)))
    this.onMsg(30205, (_, body) => models.FormModel.removeOne(body.formation_id))
    this.onMsg(30206, (_, body) => this.resFormat(body, () => models.FormModel.setOneMutex(body)))
    this.onMsg(30209, (_, body) => this.resFormat(body, () => models.FormModel.setOneWonder(body)))
    for (const [id, sheet] of YOKES) {
      this.onMsg(id, (_, { list }) => CardModel.ins.setYokes(sheet, list))
      callRoll(id, {
        keysOf: ({ list }) => list.map(({ key }) => key),
        known: () => CardModel.ins.getYokes(sheet).keys(),
        forget: (yoke) => CardModel.ins.forgetYoke(sheet, yoke),
      })
    }
    this.onMsg(30212, (_, { list }) => CardModel.ins.setRefineSigns(list))
    this.onMsg(31401, this.resAllAtlasInfo)
    this.onMsg(31402, this.resAtlasInfo)
    this.onMsg(31403, (_, { list }) => CardModel.ins.setIncubations(list))
    this.onMsg(31602, (_, body) => models.BagModel.updatePlaid(body))
    this.onMsg(31603, (_, body) => models.BagModel.updateSoul(body))
    this.onMsg(31604, (_, { list }) => CardModel.ins.setSoulWashes(list))
    this.onMsg(31605, (_, { list }) => models.BagModel.setSoulOneKeys(list))
    for (const id of GROWTH) {
      this.onResActionSuc<number>(id, this.onUpgradeDone)
    }
  }

  /** Keeps a line-up and tells its views, also whether it is a new one. */
  private resFormat({ formation_id }: { formation_id: number }, keep: () => unknown): void {
    const isNew = !models.FormModel.getOne(formation_id)
    keep()
    models.FormModel.notifyUpdate(formation_id, isNew)
  }

  private resInfo(_: string, body: Message<'Res_Partner'>): void {
    const { code, star } = body.partner
    const known = CardModel.ins.getCard(code)?.star
    const before = treasuresNow(code)
    CardModel.ins.setOneCard(body)
    const after = treasuresNow(code)
    zq.gms.dispatchEvent(GameEvent.PartnerLvUpdate, { code })
    zq.gms.dispatchEvent(GameEvent.PartnerEquipUpdate, { code })
    if (before[0] !== after[0]) {
      zq.gms.dispatchEvent(GameEvent.TreasuredUpdate)
    }
    if (before[1] !== after[1]) {
      zq.gms.dispatchEvent(GameEvent.RelicUpdate)
    }
    if (known !== star) {
      zq.gms.dispatchEvent(GameEvent.PartnerStarUpdate, { code })
    }
  }

  private resAllAtlasInfo(_: string, body: Message<'Res_All_Atlas'>): void {
    CardModel.ins.setAllAtlas(body)
    zq.gms.dispatchEvent(GameEvent.PartnerTuJianUpdate)
    zq.gms.dispatchEvent(GameEvent.PartnerTuJianListUpdate)
  }

  private resAtlasInfo(_: string, body: Message<'Res_Atlas'>): void {
    CardModel.ins.setAtlas(body)
    zq.gms.dispatchEvent(GameEvent.PartnerTuJianUpdate)
    zq.gms.dispatchEvent(GameEvent.PartnerTuJianListUpdate)
  }

  /** The server has done what the proxy asked for: shows it. */
  onUpgradeDone(id: string, body?: { code: number; cid?: number }): void {
    if (!body) {
      // somebody else has asked
      return
    }
    const card = CardModel.ins.getCard(body.code)
    const result = RESULTS[Number(id) as keyof typeof RESULTS]
    if (card && result) {
      zq.module.open(UIID[result], card)
    }
    if (Number(id) === 10222) {
      this.showFetter(card, { code: body.code, cid: body.cid ?? 0 })
    }
    models.CombatModel.checkPartnerPower(body.code)
  }

  private showFetter(card: CardVO | null, body: { code: number; cid: number }): void {
    const first = zq.cfg.get('Partner').get('PartnerRelationLv').getFirst()
    const cfg = card?.getFetterCfg(body.cid)
    if (cfg && card?.getFetterLvCfg(body.cid)?.id === first?.id) {
      zq.module.open(UIID.PartnerFetterGainWin, { cfg })
    }
    zq.gms.dispatchEvent(GameEvent.PartnerFetterUp, body)
  }

  // growth

  private grow<Id extends (typeof GROWTH)[number]>(id: Id, body: MessageBody<Id> & { code: number }): void {
    models.CombatModel.notePartnerPower(body.code)
    this.sendMsg(id, body)
  }

  /** Whichever step the partner's plan names: its levels, or the break that is due. */
  reqUpgrade(code: number): void {
    const { isBreak, upLevel, cost, isEqualLv } = CardModel.ins.onGetCardCanUpLvByCode(code)
    if (!isEqualLv && !GameUtils.isEnoughItem(cost, false, false, true)) {
      // the ways to what is missing are open now
      return
    }
    if (isBreak) {
      this.reqBreak(code)
    } else {
      this.grow(10203, { code, count: Math.max(upLevel, 1) })
    }
  }

  reqBreak(code: number): void {
    this.grow(10202, { code })
  }

  reqUpStar(code: number): void {
    this.grow(10204, { code })
  }

  reqOneKeyUpStars(partners: readonly CardVO[]): void {
    this.sendMsg(10234, { list: partners.map(({ code }) => code) })
  }

  reqReborn(code: number): void {
    this.sendMsg(10206, { code })
  }

  reqBeReborn(formation_id: number, index: number): void {
    this.sendMsg(10210, { formation_id, index })
  }

  reqHSReset(code: number): void {
    this.grow(10233, { code })
  }

  reqPartnerRefiningUpgrade(code: number): void {
    this.grow(10231, { code })
  }

  reqGpdUp(code: number): void {
    this.grow(10246, { code })
  }

  req_Partner_Refining_Sign(flag: number, code: number): void {
    this.sendMsg(10229, { flag, code })
  }

  reqFetterUpgrade(code: number, cid: number): void {
    this.grow(10222, { code, cid })
  }

  reqPartnerWearSkin(body: Message<'Req_Partner_Skin'>): void {
    this.sendMsg(10235, body)
  }

  reqReplace_Partner_Skin_Skill(body: Message<'Req_Partner_Skin_Skill'>): void {
    this.sendMsg(10243, body)
  }

  Req_Rank_Partner(code: number): void {
    this.sendMsg(11503, { code })
  }

  Req_Rank_Partner_Info(roleId: number | string, code: number): void {
    this.sendMsg(11504, { role_id: Number(roleId), code })
  }

  // line-ups

  reqExitBattle(formation_id: number, index: number): void {
    this.sendMsg(10207, { formation_id, index })
  }

  reqReplace(formation_id: number, index: number, code: number): void {
    this.sendMsg(10208, { formation_id, index, code })
  }

  reqJoinBattle(formation_id: number, index: number, code: number): void {
    this.sendMsg(10209, { formation_id, index, code })
  }

  reqIndexReplace(formation_id: number, first_index: number, second_index: number): void {
    this.sendMsg(10213, { formation_id, first_index, second_index })
  }

  reqFormationCopy(brief: MessageBody<10218>): void {
    this.sendMsg(10218, brief)
  }

  reqDeputyTeamChange(brief: MessageBody<10219>): void {
    this.sendMsg(10219, brief)
  }

  reqFormationCheer(record: MessageBody<10220>): void {
    this.sendMsg(10220, record)
  }

  reqFormationMutex(brief: MessageBody<10225>): void {
    this.sendMsg(10225, brief)
  }

  reqFormationWonder(brief: MessageBody<10232>): void {
    this.sendMsg(10232, brief)
  }

  // handbook

  reqAtlasExpReward(): void {
    this.sendMsg(11401, { msg: 1 })
  }

  reqReceiveAtlasRewards(code: number): void {
    this.sendMsg(11402, { code })
  }

  Res_Atlas_Up_Quality(code: number): void {
    this.sendMsg(11403, { code })
  }
}
