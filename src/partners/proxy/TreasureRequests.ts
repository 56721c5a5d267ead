/*
 * Sends the requests for artifacts, relics and their spirits, and is the base of the chain that
 * EquipRequests and SoulRequests continue. Its methods check nothing: they forward a typed body,
 * or build a small one, and call sendMsg, so whatever must hold has to be settled by the caller.
 * Artifacts and relics often share a message type and differ just in the Ask entry.
 */
import type { Message } from '../../../proto'
import { Ask } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'

/** Lists in messages: place or id, and its value. */
export type Pairs = { key: number; value: number }[]
/**
 * Leaves out pos, which the two wear requests fill in themselves.
 */
type Wear = { code: number; cid: number }
type Move = Message<'Req_Move_Gear'>
type Worn = Message<'Req_Worn'>

/** Requests for artifacts, relics and their spirits. `uid` is the wearer's code, or the piece's own id if it isn't worn. */
export class TreasureRequests extends BaseProxy {
  /**
   * The body is spread after pos, so a pos that it does carry would replace the 0.
   */
  reqTreasuredWear(body: Wear): void {
    this.sendMsg(Ask.wearArtifact, { pos: 0, ...body })
  }

  reqTreasurcdReplace(body: Move): void {
    this.sendMsg(Ask.moveArtifact, body)
  }

  /**
   * Picks the code out of what it is given. A whole partner can be passed without its other fields
   * getting into the message.
   */
  reqTreasuredCast({ code }: { code: number }): void {
    this.sendMsg(Ask.takeOffArtifact, { code, pos: 0 })
  }

  /** Without chosen materials the server takes any that fit. */
  reqTreasuredUpStar(body: Worn & Partial<Message<'Req_Artifact_Star'>>): void {
    // Lists of the body replace the empty ones. A body with just cost_first still sends
    // cost_second and cost_third as []. A list passed explicitly as undefined would overwrite its
    // default.
    this.sendMsg(Ask.starArtifact, { cost_first: [], cost_second: [], cost_third: [], ...body })
  }

  reqArtifactsUpStar(body: Message<'Req_Artifacts_Star'>): void {
    this.sendMsg(Ask.starArtifacts, body)
  }

  reqArtifactsAllUpStar(): void {
    this.sendMsg(Ask.starAllArtifacts, { msg: 1 })
  }

  reqArtifactReborn(body: Worn): void {
    this.sendMsg(Ask.resetArtifact, body)
  }

  reqArtifactLevelReborn(body: Worn): void {
    this.sendMsg(Ask.resetArtifactLevel, body)
  }

  reqEssenceUp(body: Message<'Req_Essence_Up'>): void {
    this.sendMsg(Ask.raiseArtifactEssence, body)
  }

  reqEssenceBreak(body: Worn): void {
    this.sendMsg(Ask.breakArtifactEssence, body)
  }

  reqSelectedEssenceSkill(body: Message<'Req_Essence_Skill'>): void {
    this.sendMsg(Ask.chooseArtifactSkill, body)
  }

  /** `uid` is the artifact's own id, also while it is worn. */
  reqSpiritUp(body: Message<'Req_Spirit_Up'>): void {
    this.sendMsg(Ask.setArtifactSpirit, body)
  }

  reqSpiritCast(body: Message<'Req_Spirit_Take_Off'>): void {
    this.sendMsg(Ask.takeOutArtifactSpirit, body)
  }

  reqSpiritsUp(body: Message<'Req_Worn_List'>): void {
    this.sendMsg(Ask.setArtifactSpirits, body)
  }

  reqSpiritsCast(body: Worn): void {
    this.sendMsg(Ask.takeOutArtifactSpirits, body)
  }

  /**
   * Req_Worn_Cost also serves reqRelicUpStar and reqRelicEssenceBreak, so a change of that message
   * touches all three.
   */
  reqSpiritUpgrade(body: Message<'Req_Worn_Cost'>): void {
    this.sendMsg(Ask.raiseSpirit, body)
  }

  reqAllSpiritsSynthesis(): void {
    this.sendMsg(Ask.composeSpirits, { msg: 1 })
  }

  reqRelicUp(body: Wear): void {
    this.sendMsg(Ask.wearRelic, { pos: 0, ...body })
  }

  reqRelicCast({ code }: { code: number }): void {
    this.sendMsg(Ask.takeOffRelic, { code, pos: 0 })
  }

  reqRelicReplace(body: Move): void {
    this.sendMsg(Ask.moveRelic, body)
  }

  reqRelicUpStar(body: Message<'Req_Worn_Cost'>): void {
    this.sendMsg(Ask.starRelic, body)
  }

  reqRelicReset(body: Worn): void {
    this.sendMsg(Ask.resetRelic, body)
  }

  reqRelicEssenceUp(body: Message<'Req_Essence_Up'>): void {
    this.sendMsg(Ask.raiseRelicEssence, body)
  }

  /**
   * Takes a body with costs, unlike reqEssenceBreak for artifacts, which sends a plain Worn. The
   * two bodies can't be exchanged.
   */
  reqRelicEssenceBreak(body: Message<'Req_Worn_Cost'>): void {
    this.sendMsg(Ask.breakRelicEssence, body)
  }

  reqRelicSelectedEssenceSkill(body: Message<'Req_Essence_Skill'>): void {
    this.sendMsg(Ask.chooseRelicSkill, body)
  }

  reqRelicSpiritUp(body: Message<'Req_Spirit_Up'>): void {
    this.sendMsg(Ask.setRelicSpirit, body)
  }

  reqRelicSpiritCast(body: Message<'Req_Spirit_Take_Off'>): void {
    this.sendMsg(Ask.takeOutRelicSpirit, body)
  }

  /**
   * The body is the same as in reqSpiritsUp. Just the Ask entry says that a relic is meant.
   */
  reqRelicSpiritsUp(body: Message<'Req_Worn_List'>): void {
    this.sendMsg(Ask.setRelicSpirits, body)
  }

  reqRelicSpiritsCast(body: Worn): void {
    this.sendMsg(Ask.takeOutRelicSpirits, body)
  }
}
