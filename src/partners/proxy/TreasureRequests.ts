import type { Message } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'

/** Lists on the wire: place or id, and what belongs to it. */
export type Pairs = { key: number; value: number }[]
type Wear = { code: number; cid: number }
type Move = Message<'Req_Move_Gear'>
type Worn = Message<'Req_Worn'>

/** Artifacts, relics and the spirits in them. `uid` is the wearer's code, or the piece's own id while nobody wears it. */
export class TreasureRequests extends BaseProxy {
  reqTreasuredWear(body: Wear): void {
    this.sendMsg(10205, { pos: 0, ...body })
  }

  reqTreasurcdReplace(body: Move): void {
    this.sendMsg(11610, body)
  }

  reqTreasuredCast({ code }: { code: number }): void {
    this.sendMsg(10211, { code, pos: 0 })
  }

  /** Without chosen materials the server takes what it finds. */
  reqTreasuredUpStar(body: Worn & Partial<Message<'Req_Artifact_Star'>>): void {
    this.sendMsg(11602, { cost_first: [], cost_second: [], cost_third: [], ...body })
  }

  reqArtifactsUpStar(body: Message<'Req_Artifacts_Star'>): void {
    this.sendMsg(11615, body)
  }

  reqArtifactsAllUpStar(): void {
    this.sendMsg(11639, { msg: 1 })
  }

  reqArtifactReborn(body: Worn): void {
    this.sendMsg(11611, body)
  }

  reqArtifactLevelReborn(body: Worn): void {
    this.sendMsg(11612, body)
  }

  reqEssenceUp(body: Message<'Req_Essence_Up'>): void {
    this.sendMsg(11640, body)
  }

  reqEssenceBreak(body: Worn): void {
    this.sendMsg(11643, body)
  }

  reqSelectedEssenceSkill(body: Message<'Req_Essence_Skill'>): void {
    this.sendMsg(11642, body)
  }

  /** `uid` is the artifact's own id, also while it is worn. */
  reqSpiritUp(body: Message<'Req_Spirit_Up'>): void {
    this.sendMsg(10238, body)
  }

  reqSpiritCast(body: Message<'Req_Spirit_Take_Off'>): void {
    this.sendMsg(10239, body)
  }

  reqSpiritsUp(body: Message<'Req_Worn_List'>): void {
    this.sendMsg(11644, body)
  }

  reqSpiritsCast(body: Worn): void {
    this.sendMsg(11645, body)
  }

  reqSpiritUpgrade(body: Message<'Req_Worn_Cost'>): void {
    this.sendMsg(11638, body)
  }

  reqAllSpiritsSynthesis(): void {
    this.sendMsg(11656, { msg: 1 })
  }

  reqRelicUp(body: Wear): void {
    this.sendMsg(10236, { pos: 0, ...body })
  }

  reqRelicCast({ code }: { code: number }): void {
    this.sendMsg(10237, { code, pos: 0 })
  }

  reqRelicReplace(body: Move): void {
    this.sendMsg(11637, body)
  }

  reqRelicUpStar(body: Message<'Req_Worn_Cost'>): void {
    this.sendMsg(11634, body)
  }

  reqRelicReset(body: Worn): void {
    this.sendMsg(11636, body)
  }

  reqRelicEssenceUp(body: Message<'Req_Essence_Up'>): void {
    this.sendMsg(11648, body)
  }

  reqRelicEssenceBreak(body: Message<'Req_Worn_Cost'>): void {
    this.sendMsg(11649, body)
  }

  reqRelicSelectedEssenceSkill(body: Message<'Req_Essence_Skill'>): void {
    this.sendMsg(11651, body)
  }

  reqRelicSpiritUp(body: Message<'Req_Spirit_Up'>): void {
    this.sendMsg(10241, body)
  }

  reqRelicSpiritCast(body: Message<'Req_Spirit_Take_Off'>): void {
    this.sendMsg(10242, body)
  }

  reqRelicSpiritsUp(body: Message<'Req_Worn_List'>): void {
    this.sendMsg(11655, body)
  }

  reqRelicSpiritsCast(body: Worn): void {
    this.sendMsg(11654, body)
  }
}
