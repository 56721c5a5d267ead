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
function answerTo({ fightId, unitsInfo }: FightDataVO): AnswerRow | null | undefined {
  const skills = Object.values(getFightCfg(fightId)?.enemy_skill ?? {}).flat()
  const own = (Object.values(unitsInfo) as PartnerUnitVO[]).filter(
    ({ idx }) => partnerIdx.includes(idx) && !isRivalSlot(idx),
  )
  const answers = zq.cfg.get('Fight').get('Answer')
  return skills.map(([skill]) => answers.get(skill)).find((row) => row && harms(row, own))
}

/**
 * Whether the player can change a line-up without the mode's own page. On that page some modes have a line-up chosen anew for each
 * fight or round; a run that keeps its growth keeps its reserve, too.
 */
function isChangedAlone(own: number, fightType = ''): boolean {
  const type = getTeamCfg(own)?.type
  const isRun = type === FormType.Copy && fightModeOf(fightType).keeps === 'growth'
  return isRun || type === FormType.Native || type === FormType.Vibes
}

/** The line-up of a fight; null if it is filled on the mode's own page. */
function lineUpOf(own: number, fightType?: string): FormationVO | null {
  const { FormModel } = models
  if (own === FormConst.PASS) {
    return FormModel.getMain()
  }
  return isChangedAlone(own, fightType)
    ? (FormModel.getOneNative(own) ?? FormModel.getOneVibes(own) ?? FormModel.getOneCopy(own))
    : null
}

/** The partners who can still fight in a line-up: its members and its reserve. Fallen members leave gaps. */
function fightersOf(lineUp: FormationVO, fightType = ''): { readonly members: CardVO[]; readonly reserve: CardVO[] } {
  const { canFight = () => true } = fightModeOf(fightType)
  const able = lineUp.getOptionalCards().filter((card) => card.getHpRate() > 0 && canFight(card.code))
  const isMember = ({ code }: CardVO) => lineUp.getMemberIndex(code) >= 0
  return { members: able.filter(isMember), reserve: able.filter((card) => !isMember(card)) }
}

/** Whether the reserve has a partner that the advice asks for. Advice about places needs none. */
const hasSpared = ({ races, classes, places, partners }: AnswerRow, reserve: readonly CardVO[]): boolean =>
  places !== undefined ||
  reserve.some(({ code, cfg }) =>
    races ? !races.includes(cfg?.camp ?? 0) : !(fits(classes, cfg?.orienta) && fits(partners, code)),
  )

/**
 * Advice to change the line-up: partners who stand idle, then those whom the foe's skill spares. A line-up that is chosen on the
 * mode's own page has that page open already.
 */
function adviceToLineUp(lost?: FightDataVO, options?: object): Advice | null {
  const own = lost?.teamIds[0] ?? FormConst.PASS
  const lineUp = lineUpOf(own, lost?.fightType)
  const { members, reserve } = lineUp ? fightersOf(lineUp, lost?.fightType) : { members: [], reserve: [] }
  const [, places] = zq.cfg.get('Partner').get('Config').embattle_limit
  const idle = Math.min(places - members.length, reserve.length)
  const go = () => isChangedAlone(own, lost?.fightType) && models.FormModel.startFormat(own, options)
  if (idle > 0) {
    return { text: 'home.placeIdle', count: idle, go }
  }
  const row = lost && teamsType(lost.fightType) === ETypeFight.Alone ? answerTo(lost) : undefined
  return row && (!lineUp || hasSpared(row, reserve))
    ? { text: 'home.changeLineUp', count: 0, answer: row.dec, go }
    : null
}

/** Advice to get stronger: levels, then gear. */
function adviceToGrow(): Advice | null {
  const text = adviceToRise()
  if (text) {
    return { text, count: 0, go: leadTo('PartnerPage') }
  }
  const isGearLit = (zq.rd.checkRedTimes(GEAR) ?? 0) > 0
  return isGearLit ? { text: 'home.improveGear', count: 0, go: leadTo('EquipPage') } : null
}

/**
 * The nearest help after a defeat: another line-up, then growth, each only if it counts in the next try. `options` are for the
 * page of the line-up.
 */
export function adviceNow(lost?: FightDataVO, options?: object): Advice | null {
  const { keeps } = fightModeOf(lost?.fightType ?? '')
  const change = keeps === 'lineUp' ? null : adviceToLineUp(lost, options)
  return change ?? (keeps === 'growth' ? null : adviceToGrow())
}
