/*
 * Carries partner traffic both ways. Messages registered in initEvents are written into CardModel,
 * FormModel or BagModel, and some of them are then announced through events. The request methods
 * send an Ask and change no model themselves; new state comes in through the message handlers.
 * Growth requests take a longer path: grow notes the partner's power before sending, and
 * onUpgradeDone opens the result window and checks the power of the same partner after success.
 */
import type { Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { GameUtils } from '../app/items/GameUtils'
import { MsgAction } from '../app/items/GlobalConst'
import { GameEvent, type MessageBody, models } from '../app/registry'
import { callRoll } from '../app/rollCall'
import { zq } from '../app/zq'
import { openInTurn } from '../items/gain/openInTurn'
import { CardEnum } from './CardEnum'
import { CardModel } from './CardModel'
import type { CardVO } from './CardVO'
import { SoulRequests } from './proxy/SoulRequests'

/** Requests whose success changes a partner's growth. */
const GROWTH = [
  Ask.breakPartner,
  Ask.levelPartner,
  Ask.starPartner,
  Ask.raisePartnerFetter,
  Ask.raiseSage,
  Ask.resetSage,
  Ask.raiseGodhood,
] as const

/** request -> the window that shows its result */
const RESULTS = {
  [Ask.starPartner]: 'PartnerStarBreakWin',
  [Ask.raiseSage]: 'PartnerHSUpWin',
  [Ask.raiseGodhood]: 'PartnerHSUpWin',
} as const

/** message -> which yokes it tells of */
const YOKES = [
  [Tell.yokes, CardEnum.FETTER.Card],
  [Tell.skinYokes, CardEnum.FETTER.Skin],
] as const

/** Messages about partners, their gear, and their line-ups. */
export class PartnerProxy extends SoulRequests {
  override initEvents(): void {
    // A partner to be forgotten is passed through resInfo as a Del message, so its views hear the
    // same events as after a message from the server. That made-up body has only a code and no
    // dresses; its star is undefined, which differs from the star of a held card, so the star
    // event goes out as well.
    this.onMsg(Tell.partner, this.resInfo)
    callRoll(Tell.partner, {
      keysOf: ({ partner }) => [partner.code],
      known: () => CardModel.ins.getAllCards().map(({ code }) => code),
      forget: (code) => this.resInfo('', { action: MsgAction.Del, partner: { code, dresses: [] as const } as never }),
    })
    // The store step is passed as a function because resFormat must look the line-up up before it
    // is kept. The formation messages differ only in the FormModel setter they use.
    this.onMsg(Tell.formation, (_, body) => this.resFormat(body, () => models.FormModel.setOneNative(body)))
    this.onMsg(Tell.vibes, (_, body) => this.resFormat(body, () => models.FormModel.setOneVibes(body)))
    this.onMsg(Tell.formationCopy, (_, body) => this.resFormat(body, () => models.FormModel.setOneCopy(body)))
    // Removal does not pass through resFormat, so no notifyUpdate is sent from here.
    this.onMsg(Tell.formationGone, (_, body) => models.FormModel.removeOne(body.formation_id))
    this.onMsg(Tell.formationGroup, (_, body) => this.resFormat(body, () => models.FormModel.setOneMutex(body)))
    this.onMsg(Tell.wonderFormation, (_, body) => this.resFormat(body, () => models.FormModel.setOneWonder(body)))
    // Both kinds of yoke share one set of handlers; the sheet from YOKES keeps the partner's own
    // yokes apart from those of skins in storing, listing and forgetting.
    for (const [id, sheet] of YOKES) {
      this.onMsg(id, (_, { list }) => CardModel.ins.setYokes(sheet, list))
      callRoll(id, {
        keysOf: ({ list }) => list.map(({ key }) => key),
        known: () => CardModel.ins.getYokes(sheet).keys(),
        forget: (yoke) => CardModel.ins.forgetYoke(sheet, yoke),
      })
    }
    this.onMsg(Tell.sageSigns, (_, { list }) => CardModel.ins.setRefineSigns(list))
    this.onMsg(Tell.atlas, this.resAllAtlasInfo)
    this.onMsg(Tell.atlasEntry, this.resAtlasInfo)
    this.onMsg(Tell.atlasCounts, (_, { list }) => CardModel.ins.setIncubations(list))
    this.onMsg(Tell.plaid, (_, body) => models.BagModel.updatePlaid(body))
    this.onMsg(Tell.soul, (_, body) => models.BagModel.updateSoul(body))
    this.onMsg(Tell.soulWashes, (_, { list }) => CardModel.ins.setSoulWashes(list))
    this.onMsg(Tell.soulKinds, (_, { list }) => models.BagModel.setSoulOneKeys(list))
    for (const id of GROWTH) {
      this.onResActionSuc<number>(id, this.onUpgradeDone)
    }
  }

  /** Keeps a line-up and tells its views, also whether it is a new one. */
  private resFormat({ formation_id }: { formation_id: number }, keep: () => unknown): void {
    // Has to be read before keep() runs: afterwards the line-up could already be found, and a new
    // one would be reported as known.
    const isNew = !models.FormModel.getOne(formation_id)
    keep()
    models.FormModel.notifyUpdate(formation_id, isNew)
  }

  private resInfo(_: string, body: Message<'Res_Partner'>): void {
    const { code, star } = body.partner
    // The old star is taken before setOneCard writes the new state. It is undefined for a partner
    // not held yet, so a first message that carries a star counts as a star change.
    const known = CardModel.ins.getCard(code)?.star
    CardModel.ins.setOneCard(body)
    zq.gms.dispatchEvent(GameEvent.PartnerLvUpdate, { code })
    zq.gms.dispatchEvent(GameEvent.PartnerEquipUpdate, { code })
    // With a known star of 3, a message with 4 sends the star event, while another message with 3
    // sends only the level and equipment events above.
    if (known !== star) {
      zq.gms.dispatchEvent(GameEvent.PartnerStarUpdate, { code })
    }
  }

  private resAllAtlasInfo(_: string, body: Message<'Res_All_Atlas'>): void {
    CardModel.ins.setAllAtlas(body)
  }

  private resAtlasInfo(_: string, body: Message<'Res_Atlas'>): void {
    CardModel.ins.setAtlas(body)
  }

  /** Shows the result of a request of this proxy. */
  onUpgradeDone(id: string, body?: { code: number; cid?: number }): void {
    if (!body) {
      // the request came from another feature
      return
    }
    // The card may be missing. The windows are then skipped, but the fetter event and the power
    // check below still run.
    const card = CardModel.ins.getCard(body.code)
    // The id comes in as a string, while RESULTS is keyed by numeric request ids. Requests without
    // an entry, such as levelPartner, give undefined and open no window here.
    const result = RESULTS[Number(id) as keyof typeof RESULTS]
    if (card && result) {
      openInTurn(result, card)
    }
    // A break is not in RESULTS because its window takes an object with the card and a flag, not
    // the bare card.
    if (card && Number(id) === Ask.breakPartner) {
      openInTurn('PartnerJJPreviewWin', { vo: card, isBreak: true })
    }
    if (Number(id) === Ask.raisePartnerFetter) {
      this.showFetter(card, { code: body.code, cid: body.cid ?? 0 })
    }
    // Closes the pair begun by notePartnerPower in grow, so it runs for every growth request that
    // brings a body, with or without a window.
    models.CombatModel.checkPartnerPower(body.code)
  }

  private showFetter(card: CardVO | null, body: { code: number; cid: number }): void {
    // The gain window is for a fetter that has just reached the first row of PartnerRelationLv;
    // later levels send only the event.
    const first = zq.cfg.get('Partner').get('PartnerRelationLv').getFirst()
    const cfg = card?.getFetterCfg(body.cid)
    if (cfg && card?.getFetterLvCfg(body.cid)?.id === first?.id) {
      openInTurn('PartnerFetterGainWin', { cfg })
    }
    zq.gms.dispatchEvent(GameEvent.PartnerFetterUp, body)
  }

  // growth

  private grow<Id extends (typeof GROWTH)[number]>(id: Id, body: MessageBody<Id> & { code: number }): void {
    // Comes before the request, since the answer changes the partner and the earlier power could
    // no longer be noted.
    models.CombatModel.notePartnerPower(body.code)
    this.sendMsg(id, body)
  }

  /** Whichever step the partner's plan names: its levels, or the break that is due. */
  reqUpgrade(code: number): void {
    // With isEqualLv set the cost is not looked at, and the request goes out whatever the player
    // holds.
    const { isBreak, upLevel, cost, isEqualLv } = CardModel.ins.onGetCardCanUpLvByCode(code)
    if (!isEqualLv && !GameUtils.isEnoughItem(cost, false, false, true)) {
      // the ways to the missing things are open now
      return
    }
    if (isBreak) {
      this.reqBreak(code)
    } else {
      // At least one level is asked for: an upLevel of 0 sends a count of 1, an upLevel of 5 sends
      // 5.
      this.grow(Ask.levelPartner, { code, count: Math.max(upLevel, 1) })
    }
  }

  reqBreak(code: number): void {
    this.grow(Ask.breakPartner, { code })
  }

  reqUpStar(code: number): void {
    this.grow(Ask.starPartner, { code })
  }

  /**
   * Sent without grow, and starPartners is not in GROWTH: neither the power check nor a result
   * window follows from this proxy.
   */
  reqOneKeyUpStars(partners: readonly CardVO[]): void {
    this.sendMsg(Ask.starPartners, { list: partners.map(({ code }) => code) })
  }

  reqReborn(code: number): void {
    this.sendMsg(Ask.resetPartner, { code })
  }

  /**
   * Names the partner by its place in a line-up instead of by its code, unlike reqReborn.
   */
  reqBeReborn(formation_id: number, index: number): void {
    this.sendMsg(Ask.removeAndResetPartner, { formation_id, index })
  }

  reqHSReset(code: number): void {
    this.grow(Ask.resetSage, { code })
  }

  reqPartnerRefiningUpgrade(code: number): void {
    this.grow(Ask.raiseSage, { code })
  }

  reqGpdUp(code: number): void {
    this.grow(Ask.raiseGodhood, { code })
  }

  req_Partner_Refining_Sign(flag: number, code: number): void {
    this.sendMsg(Ask.showSageSign, { flag, code })
  }

  reqFetterUpgrade(code: number, cid: number): void {
    this.grow(Ask.raisePartnerFetter, { code, cid })
  }

  reqPartnerWearSkin(body: Message<'Req_Partner_Skin'>): void {
    this.sendMsg(Ask.wearPartnerSkin, body)
  }

  reqReplace_Partner_Skin_Skill(body: Message<'Req_Partner_Skin_Skill'>): void {
    this.sendMsg(Ask.chooseSkinSkill, body)
  }

  Req_Rank_Partner(code: number): void {
    this.sendMsg(Ask.rankedPartners, { code })
  }

  Req_Rank_Partner_Info(roleId: number | string, code: number): void {
    // The role id may come as text but is sent as a number; text that is not numeric would become
    // NaN.
    this.sendMsg(Ask.rankedPartner, { role_id: Number(roleId), code })
  }

  // line-ups

  reqExitBattle(formation_id: number, index: number): void {
    this.sendMsg(Ask.removePartner, { formation_id, index })
  }

  reqReplace(formation_id: number, index: number, code: number): void {
    this.sendMsg(Ask.replacePartner, { formation_id, index, code })
  }

  reqJoinBattle(formation_id: number, index: number, code: number): void {
    this.sendMsg(Ask.addPartner, { formation_id, index, code })
  }

  reqIndexReplace(formation_id: number, first_index: number, second_index: number): void {
    this.sendMsg(Ask.swapPartners, { formation_id, first_index, second_index })
  }

  reqFormationCopy(brief: MessageBody<typeof Ask.saveFormationCopy>): void {
    this.sendMsg(Ask.saveFormationCopy, brief)
  }

  reqDeputyTeamChange(brief: MessageBody<typeof Ask.changeCopyMembers>): void {
    this.sendMsg(Ask.changeCopyMembers, brief)
  }

  reqFormationCheer(record: MessageBody<typeof Ask.saveVibes>): void {
    this.sendMsg(Ask.saveVibes, record)
  }

  reqFormationMutex(brief: MessageBody<typeof Ask.saveGroupMember>): void {
    this.sendMsg(Ask.saveGroupMember, brief)
  }

  reqFormationWonder(brief: MessageBody<typeof Ask.saveWonderFormation>): void {
    this.sendMsg(Ask.saveWonderFormation, brief)
  }

  // handbook

  reqAtlasExpReward(): void {
    this.sendMsg(Ask.levelAtlas, { msg: 1 })
  }

  reqReceiveAtlasRewards(code: number): void {
    this.sendMsg(Ask.claimAtlasEntry, { code })
  }

  Res_Atlas_Up_Quality(code: number): void {
    this.sendMsg(Ask.raiseAtlasQuality, { code })
  }
}
