import { getFightCfg, getTeamCfg } from '../../app/cfg/fights'
import { fightModeOf } from '../../app/fightModes'
import { FormConst, FormType } from '../../app/items/teams/FormConst'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { ETypeFight } from '../../battle/FightConst'
import type { FightDataVO } from '../../battle/FightDataVO'
import { teamsType } from '../../battle/fightTypes'
import type { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import { isRivalSlot, partnerIdx } from '../../battle/slots'
import type { FormationVO } from '../../formations/FormationVO'
import type { CardVO } from '../../partners/CardVO'
import { openView } from '../../ui/names'

export interface Advice {
  readonly text: 'home.placeIdle' | 'home.changeLineUp' | 'home.levelUp' | 'home.levelUpHero' | 'home.improveGear'
  readonly count: number
  /** the sentence that helps against this foe */
  readonly answer?: string
  go(): void
}

const MOST = {
  strongest: ({ attack }: PartnerUnitVO) => attack,
  hardiest: ({ maxHp }: PartnerUnitVO) => maxHp,
  frailest: ({ maxHp }: PartnerUnitVO) => -maxHp,
} as const

/** Advice against a foe's skill, for line-ups with a unit that the skill harms. Missing fields fit every unit. */
interface AnswerRow {
  /** the skill */
  readonly id: number
  readonly dec: string
  readonly races?: readonly number[]
  readonly classes?: readonly number[]
  readonly places?: readonly number[]
  readonly partners?: readonly number[]
  /** only the unit of the line-up that has the most of this */
  readonly only?: keyof typeof MOST
}
declare module '../../app/cfg/rows' {
  interface FightTables {
    Answer: AnswerRow
  }
}

const GEAR = 7003

/** The advice for a line-up with a unit that can gain a level: the page of the partners also raises the hero. */
function adviceToRise(): Advice['text'] | undefined {
  const { CardModel, FormModel, RoleModel } = models
  const team = FormModel.getMain().getMembers(true)
  if (team.some(({ code }) => CardModel.onGetCardCanUpLvByCode(code).canUp)) {
    return 'home.levelUp'
  }
  return RoleModel.onGetRoleCanUpLv().canUp ? 'home.levelUpHero' : undefined
}

const leadTo = (view: 'PartnerPage' | 'EquipPage') => () => openView(view)

const fits = (list: readonly number[] | undefined, value = 0): boolean => list?.includes(value) ?? true

/** Whether a foe's skill harms a unit of the line-up. */
function harms({ races, classes, places, partners, only }: AnswerRow, own: readonly PartnerUnitVO[]): boolean {
  const most = only && Math.max(...own.map(MOST[only]))
  return own.some(
    (unit) =>
      fits(races, unit.camp) &&
      fits(classes, unit.orienta) &&
      fits(places, unit.idx) &&
      fits(partners, unit.cid) &&
      (!only || MOST[only](unit) === most),
  )
}

/** The advice against the foes of a lost fight, if their skills harm a unit of the line-up. */
function answerTo({ fightId, unitsInfo }: FightDataVO): string | undefined {
  const skills = Object.values(getFightCfg(fightId)?.enemy_skill ?? {}).flat()
  const own = (Object.values(unitsInfo) as PartnerUnitVO[]).filter(
    ({ idx }) => partnerIdx.includes(idx) && !isRivalSlot(idx),
  )
  const answers = zq.cfg.get('Fight').get('Answer')
  return skills.map(([skill]) => answers.get(skill)).find((row) => row && harms(row, own))?.dec
}

/** kinds of line-ups that a player can change without the mode's own page */
const CHANGED_ALONE: readonly (number | undefined)[] = [FormType.Native, FormType.Vibes]

/**
 * Opens the line-up of a lost fight, which is not the main one in each mode. Some line-ups are chosen on the mode's own page, for
 * a whole round: that page is open already.
 */
function openLineUpOf({ teamIds: [own = FormConst.PASS] }: FightDataVO, options?: object): void {
  if (CHANGED_ALONE.includes(getTeamCfg(own)?.type)) {
    models.FormModel.startFormat(own, options)
  }
}

/** Counts the partners who could fill gaps in a line-up. Fallen members leave gaps, too. */
function countIdle(lineUp: FormationVO, fightType = ''): number {
  const { canFight = () => true } = fightModeOf(fightType)
  const [, places] = zq.cfg.get('Partner').get('Config').embattle_limit
  const countAble = (partners: readonly CardVO[]) => partners.filter(({ code }) => canFight(code)).length
  return Math.min(places, countAble(lineUp.getOptionalCards())) - countAble(lineUp.getMembers(true))
}

/**
 * The nearest help after a defeat: partners who stand idle, another line-up, then levels, then gear. `options` are for the page of
 * the line-up.
 */
export function adviceNow(lost?: FightDataVO, options?: object): Advice | null {
  const { FormModel } = models
  const own = lost?.teamIds[0] ?? FormConst.PASS
  // other kinds of line-ups are filled on the mode's own page
  const lineUp =
    own === FormConst.PASS ? FormModel.getMain() : (FormModel.getOneNative(own) ?? FormModel.getOneVibes(own))
  const idle = lineUp ? countIdle(lineUp, lost?.fightType) : 0
  if (idle > 0) {
    return { text: 'home.placeIdle', count: idle, go: () => FormModel.startFormat(own, options) }
  }
  const answer = lost && teamsType(lost.fightType) === ETypeFight.Alone ? answerTo(lost) : undefined
  if (lost && answer) {
    return { text: 'home.changeLineUp', count: 0, answer, go: () => openLineUpOf(lost, options) }
  }
  const text = adviceToRise()
  if (text) {
    return { text, count: 0, go: leadTo('PartnerPage') }
  }
  const isGearLit = (zq.rd.checkRedTimes(GEAR) ?? 0) > 0
  return isGearLit ? { text: 'home.improveGear', count: 0, go: leadTo('EquipPage') } : null
}
