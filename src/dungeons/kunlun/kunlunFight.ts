import { Ask } from '../../../proto'
import type { NextFight } from '../../app/fightModes'
import { FormConst } from '../../app/items/teams/FormConst'
import { localized } from '../../app/items/texts'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { BattleCmdType, type CommandTable } from '../../battle/fightCommands'
import { storage } from '../../framework'
import { coloured, type Rich, rich } from '../../ui/display/richText'
import { uiidOf } from '../../ui/names'
import { battlesOf } from './floors'

const { EndReq, BattleAward, SettPage, ExtData } = BattleCmdType
const FALLEN = '#8aff92'

/** The places from which a fight is started: each has its own result window and transition. */
export const From = {
  window: { isKnown: true, hasCloud: true, hasResult: true },
  won: { isKnown: false, hasCloud: false, hasResult: true },
  lost: { isKnown: true, hasCloud: false, hasResult: false },
} as const

/** How many waves have fallen before a defeat, and how many are left. */
export function wavesLine({ batch, maxBatch }: { readonly batch: number; readonly maxBatch: number }): Rich {
  const counts = [batch, maxBatch - batch].map((count) => coloured(count, FALLEN))
  return rich(localized('common.lostxtbattle', counts))
}

export const isAuto = (): boolean => storage.getNumber(StorageKey.KunlunAuto) === 1

/** Starts all battles of the next floor, one after the other; null at the top. */
export function nextFloorFight({ isKnown, hasCloud, hasResult }: (typeof From)[keyof typeof From]): NextFight {
  const id = models.KunlunModel.progress + 1
  const battles = battlesOf(id)
  if (battles.length === 0) {
    return null
  }
  const seconds = isAuto() ? (zq.cfg.get('Forbidden').get('Config').auto_fight[2] ?? 0) : 0
  const commands: CommandTable = {
    [EndReq]: { pbId: Ask.endKunlunFight, res: {} },
    [BattleAward]: { res: { awards: battles.at(-1)?.award ?? [] } },
    ...(hasResult && { [SettPage]: { res: { winUIID: uiidOf('KunlunSuccWin') } } }),
    [ExtData]: {
      res: {
        ...(isKnown && { id }),
        autoJumpTime: seconds,
        autoJumpIsChecked: seconds > 0,
        ...(!hasCloud && { isNeedCloud: false }),
      },
    },
  }
  const fights = battles.map(({ fight }) => fight)
  return () => zq.battleMgr.battleOneMuiTeam(fights, [FormConst.PASS], false, commands)
}
