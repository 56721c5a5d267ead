// The pictures and colours of boxes and carriers, for all views.
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { BaseViewComp } from '../../ui'
import { coloured, type Rich } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { logLine } from '../logLine'
import { type EscortBox, GuildTransNewModel } from './GuildTransNewModel'

/** higher levels have the same picture as this one */
const BEST = 3
const WOMAN = 2

// names are written in full where possible, because a release finds its pictures by the names in the code

/** by kind */
const BOXES: { readonly [type: number]: ((level: number) => string) | undefined } = {
  1: (level) => `guild_trans#box_1_${level}`,
  2: (level) => `guild_trans#box_2_${level}`,
  3: (level) => `guild_trans#box_3_${level}`,
  4: (level) => `guild_trans#box_4_${level}`,
}

export const boxImage = ({ type, level }: Pick<EscortBox, 'type' | 'level'>): string =>
  BOXES[type]?.(Math.min(BEST, level)) ?? ''

/** Green for the own side. */
export const arrowImage = (isOurs: boolean): string => (isOurs ? 'guild_trans#arrow_green' : 'guild_trans#arrow_red')

/** The picture for one of the day's escorts: later ones are slower. */
export const wayImage = (number: number): string =>
  Number(models.RoleModel.vo.getMeta('sex')) === WOMAN ? `guild_trans#icon_2_${number}` : `guild_trans#icon_1_${number}`

export const wayWords = (): readonly string[] => Object.values(GuildTransNewModel.ins.config.waive_dec)

export const carryLine = (id: number, names: readonly string[], mark?: (name: string) => Rich): string =>
  logLine(zq.cfg.get('GuildCarry').get('CarryLog').get(id)?.dec ?? '', names, mark)

export const marked = (name: string): Rich => coloured(name, COLOUR.good)

/** Asks the player whether to give up the box. */
export function askToGiveUp(view: BaseViewComp, done?: () => void): void {
  const { ins } = GuildTransNewModel
  const name = ins.myBox ? (ins.getBoxCfg(ins.myBox)?.name ?? '') : ''
  const func = () => {
    zq.proxy.guild.reqTransGiveUp()
    done?.()
  }
  GameUtils.openAlertWin({ content: view.localized('guild.lqszs', [name, ins.getCoolTime() / 60]), sureObj: { func } })
}

/** Shows the territory of another guild, if escorts are running. */
export function goToTerritory(go_guild: number): boolean {
  if (!GuildTransNewModel.ins.open) {
    zq.module.toast('guild.xxqj', true)
    return false
  }
  zq.gms.dispatchEvent('GuildTransChangeGuild', { go_guild })
  return true
}
