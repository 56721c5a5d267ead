// What boxes and their carriers look like, wherever they are shown.
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { BaseViewComp } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { logLine } from '../logLine'
import { type EscortBox, GuildTransNewModel } from './GuildTransNewModel'

/** higher levels look like this one */
const BEST = 3

export const boxImage = ({ type, level }: Pick<EscortBox, 'type' | 'level'>): string =>
  `${GuildTransNewModel.ins.RES}box_${type}_${Math.min(BEST, level)}`

/** One of the day's ways: the later, the slower. */
export const wayImage = (number: number): string => `guild_trans#icon_${models.RoleModel.vo.getMeta('sex')}_${number}`

export const wayWords = (): readonly string[] => Object.values(GuildTransNewModel.ins.config.waive_dec)

export const carryLine = (id: number, names: readonly string[], mark?: (name: string) => string): string =>
  logLine(zq.cfg.get('GuildCarry').get('CarryLog').get(id)?.dec ?? '', names, mark)

export const marked = (name: string): string => `<color=${COLOUR.good}>${name}</color>`

/** Asks whether to give up what the player carries. */
export function askToGiveUp(view: BaseViewComp, done?: () => void): void {
  const { ins } = GuildTransNewModel
  const name = ins.myBox ? (ins.getBoxCfg(ins.myBox)?.name ?? '') : ''
  const func = () => {
    zq.proxy.guild.reqTransGiveUp()
    done?.()
  }
  GameUtils.openAlertWin({ content: view.localized('guild.lqszs', [name, ins.getCoolTime() / 60]), sureObj: { func } })
}

/** Shows another guild's territory, if there is one to see. */
export function goToTerritory(go_guild: number): boolean {
  if (!GuildTransNewModel.ins.open) {
    zq.module.toast('guild.xxqj', true)
    return false
  }
  zq.gms.dispatchEvent('GuildTransChangeGuild', { go_guild })
  return true
}
