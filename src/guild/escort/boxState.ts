// The state of a box as the player sees it: its worth, its time and the possible action.
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { BoxState, type EscortBox, GuildTransNewModel, isSameId } from './GuildTransNewModel'
import { GuildTransVal, waitAfter } from './rules'

const { Keys } = GuildTransVal

export const isMine = ({ move_role_id }: EscortBox): boolean =>
  !!move_role_id && isSameId(move_role_id, models.RoleModel.role_id)

/** Seconds until the player may carry again. */
export function coolDown(): number {
  const { ins } = GuildTransNewModel
  const since = ins.value(Keys.giveup_time)
  return waitAfter(ins.config.waive_time, ins.value(Keys.giveup_count), since, zq.timer.getServerTime())
}

/** The award for a box, which is higher at home. */
export function awardFor({ type, level, guild_id }: EscortBox): number {
  const { ins } = GuildTransNewModel
  const { point = 0 } = ins.getBoxCfg({ type, level }) ?? {}
  return Math.floor(ins.isOwnGuild(guild_id) ? point * (1 + ins.config.extra_add) : point)
}

/** The seconds that the carrier still needs; for a box that the player could take, the player's own time. */
export function timeFor(box: EscortBox): number {
  const { ins } = GuildTransNewModel
  const { carry_length: length } = ins.config
  const state = ins.getBoxState(box)
  const own = ins.ownSpeed(box)
  const isOurs = ins.isOwnGuild(box.guild_id)
  if (state === BoxState.waiting) {
    return (isOurs ? box.pos : length - box.pos) / own
  }
  if (state === BoxState.empty) {
    return 0
  }
  const { curY, leftTime } = ins.getParam(box)
  const goesOurWay = isOurs !== !!box.move_is_grab
  return isMine(box) || goesOurWay ? leftTime : (isOurs ? curY : length - curY) / own
}

export interface BoxAction {
  readonly text: string
  readonly isShown: boolean
  readonly hasLineUp: boolean
  readonly isYellow?: boolean
  readonly tip: string
}

const offer = (text: string, isYellow = false): BoxAction => ({
  text,
  isYellow,
  isShown: true,
  hasLineUp: true,
  tip: '',
})
const nothing = (tip: string): BoxAction => ({ text: '', isShown: false, hasLineUp: false, tip })

export function actionOn(box: EscortBox): BoxAction {
  const { ins } = GuildTransNewModel
  const state = ins.getBoxState(box)
  if (state === BoxState.empty) {
    return offer('guild.yswc')
  }
  if (state === BoxState.waiting) {
    return ins.myBox ? nothing('guild.yunshuing') : offer('guild.yunshu', true)
  }
  if (isMine(box)) {
    return offer('guild.fangqi')
  }
  return ins.isOwnGuild(box.move_guild_id) ? nothing('guild.noqiangduo') : offer('guild.qiangduo')
}

/** Compares two states of a box: the tip about the change, and whether the box's window has to close. */
export function changeOf(before: EscortBox, now: EscortBox): { readonly tip: number; readonly isOver: boolean } {
  if (before.type && !before.move_role_id && before.type !== now.type) {
    return { tip: Tip.boxWasReplaced, isOver: true }
  }
  if (before.type && before.move_role_id && !now.type) {
    return { tip: Tip.boxWasTaken, isOver: true }
  }
  const [wasCarried, isCarried] = [!!before.move_role_id, !!now.move_role_id]
  return { tip: wasCarried === isCarried ? 0 : isCarried ? Tip.boxHasStarted : Tip.boxStands, isOver: false }
}
