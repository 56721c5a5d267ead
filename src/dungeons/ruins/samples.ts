/*
 * Brings the player into a state in which each ruins window has something to show, and returns the
 * arguments to open it with. The helpers send debug commands first and read the model afterwards,
 * so their order matters.
 */
import { Ask } from '../../../proto'
import { FormConst } from '../../app/items/teams/FormConst'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Samples } from '../../samples'
import { LATTICES } from './map'
import { RuinsEnum } from './RuinsEnum'
import { RuinsModel } from './RuinsModel'

const { EventType } = RuinsEnum
const NOBODY = { beauties_data: [], fairies_data: [], matrixs_data: [] }

/** A player who has reached this lattice, with a few buffs. */
function explorer(lattice = 301): void {
  // A line-up that exists is left as it is; otherwise the main team is copied, with each member's
  // code as the value.
  if (!models.FormModel.getOneCopy(FormConst.Ruins)) {
    const formation_data = [...models.FormModel.getMain().getMembers()].map(([key, { code: value }]) => ({
      key,
      value,
    }))
    zq.net.sendMsg(Ask.saveFormationCopy, {
      formation_id: FormConst.Ruins,
      role: 6,
      formation_data,
      operation: [],
      ...NOBODY,
    })
  }
  for (const command of [`ruins ${lattice}`, 'ruins_buffs 13 24 45 84 203', 'ruins_offer']) {
    zq.net.sendMsg(Ask.gmCommand, { command })
  }
}

/** The first lattice ahead with this event. */
function ahead(type: number): number {
  // Starts beyond the next level's first hundred: from level 2 only lattices above 300 count.
  // Gives 0 if none has the event.
  const level = RuinsModel.ins.getLevelId()
  return LATTICES.find((one) => one > (level + 1) * 100 && RuinsModel.ins.getEventType(one) === type) ?? 0
}

/** A player who stands just before a lattice with this event. */
function before(type: number): number {
  // The search in ahead depends on the current level, so the player is put on a known one first.
  explorer(201)
  const lattice = ahead(type)
  // Moves to the second lattice of the level below: for 403 this is 400 - 98 = 302.
  explorer(Math.floor(lattice / 100) * 100 - 98)
  return lattice
}

const recordOf = (type: number) => {
  const record = RuinsModel.ins.getLatticeInfo(before(type))
  return record ? [record] : []
}

export const samples: Samples = {
  RuinsLevelPage: () => [explorer()],
  RuinsLevelWin: () => recordOf(EventType.Elite),
  RuinsBuffsWin() {
    explorer()
    zq.net.sendMsg(Ask.gmCommand, { command: 'ruins_offer 14 45 203' })
    return [undefined]
  },
  RuinsBuffsBagWin: () => [explorer() as undefined],
  RuinsBuffWin() {
    explorer()
    // The last buff alone, or an empty list if the player has none.
    return RuinsModel.ins.getBuffs().slice(-1)
  },
  RuinsAssistWin: () => recordOf(EventType.Assist),
  RuinsTraderWin: () => [{ relationId: before(EventType.Trader) }],
  RuinsReviveWin: () => [explorer() as undefined],
  RuinsPartnersWin: () => [explorer() as undefined],
}
