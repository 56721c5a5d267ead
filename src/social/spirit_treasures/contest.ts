// Prepares a line-up for a treasure: to occupy it, to rob it, or to win it back.
import type { Message } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import type { CommandTable } from '../../battle/fightCommands'
import { treasureRow } from './SpiritTreasureStore'

type Team = Message<'Battle_Report_Team'>

export interface Contest {
  readonly kind: number
  /** the line-up of the guards */
  readonly enemies: Team | null
  readonly sureText: string
  /** text that tells that the player already has such a treasure */
  readonly doubled: 'friend.zhanlingtishi' | 'friend.lingbaofuchoutishi'
  /** has too little stamina */
  readonly onTired: () => void
  /** the line-up is ready */
  readonly onReady: (formationId: number) => void
}

/** Lets the player choose a line-up for a treasure, if the player may take it. */
export function startContest({ kind, enemies, sureText, doubled, onTired, onReady }: Contest): void {
  const { FriendModel, FormModel } = models
  const { name = '', quality = 0 } = treasureRow(kind) ?? {}
  if (!FriendModel.checkPhysicalEnought()) {
    onTired()
    return
  }
  const formationId = FriendModel.getFreeFormId()
  if (FriendModel.checkOccupySameQuality(quality)) {
    zq.module.toast(doubled, true, [name])
  } else if (FriendModel.checkSpiritTreasureGainExceed(kind)) {
    zq.module.toast(Tip.treasuresUsedUp, false, [name])
  } else if (formationId !== null) {
    // the line-up may still hold the guards of an earlier treasure
    FormModel.removeOne(formationId)
    const templet = FormModel.getMain().toJSON()
    FormModel.startFormat(formationId, { sureText, templet, enemies, succession: () => onReady(formationId) })
  }
}

/** Shows the fight that the server has calculated, with the line-up that was sent for it. */
export function showContest(
  kind: number,
  formationId: number,
  { formation, begin_seed }: Message<'Res_Spirit_Treasure_Fight'>,
  commands: CommandTable,
): void {
  const rival = { ...GameUtils.copyData(formation), begin_seed }
  zq.battleMgr.battlePvp(treasureRow(kind)?.fight_id ?? 0, formationId, false, rival, commands)
}
