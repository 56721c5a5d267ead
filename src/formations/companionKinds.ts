/*
 * Maps the three companion types to one common set of rules, so that callers can handle them
 * without a branch for each type. An entry reads slot limits and unlock levels from the
 * configuration, finds the player's companions through the models, makes views and copies, and
 * sends requests through the proxies. No state is kept here: the rules are functions that look up
 * zq and models when called, so loading this module reads no configuration and no model.
 */
import type { AttributesVO } from '../app/attributes/AttributesVO'
import { SystemType } from '../app/items/GameEnum'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import { BeautyShellVO } from '../companions/BeautyShellVO'
import { BeautyVO } from '../companions/BeautyVO'
import type { CompanionTeam } from '../companions/CompanionVO'
import { FairyShellVO } from '../companions/FairyShellVO'
import { FairyVO } from '../companions/FairyVO'
import { MatrixShellVO } from '../companions/MatrixShellVO'
import { MatrixVO } from '../companions/MatrixVO'
import type { Shell } from '../items/shell'

/**
 * Taken out as constants because the computed keys of Companions need literal types, which these
 * keep.
 */
const { Beauty, Fairy, Matrix } = SystemType

/** Companions, which fight beside the partners. */
export interface Companions {
  [Beauty]: BeautyVO
  [Fairy]: FairyVO
  [Matrix]: MatrixVO
}
export type CompanionType = keyof Companions
/**
 * As a tuple of literals, a loop over it gets its keys as CompanionType, not as the plain strings
 * that Object.keys would give.
 */
export const COMPANION_TYPES = [Beauty, Fairy, Matrix] as const

type Join = (code: number, position: number, formationId: number) => void

/**
 * Unit ties the members together: what own, allOwn, shell and copy return for a type is the class
 * that Companions lists for it.
 */
interface CompanionRules<Unit> {
  /** first and last slot of a line-up */
  limits(): readonly [first: number, last: number]
  /** break level of the hero that opens each slot */
  unlocks(): readonly number[]
  /**
   * Reads the configuration table, so the player needn't own the companion.
   */
  row(code: number): object | null
  own(code: number): Unit | null
  allOwn(): Unit[]
  /** makes a view of the player's living companion */
  shell(code: number, team: CompanionTeam): Unit & Shell<Unit>
  /** makes a copy from a record */
  copy(record: object, team: CompanionTeam): Unit
  /** sums up the fetters; without `levels` those of the player count */
  fetters(debug: boolean, levels?: ReadonlyMap<number, number>): AttributesVO | null
  /** requests of native line-ups */
  readonly requests: {
    /**
     * Argument orders differ: join and replace start with the code, exit and swap with the slot.
     * As all arguments are numbers, the type checker won't notice a mix-up.
     */
    join: Join
    exit(position: number, formationId: number): void
    replace: Join
    swap(position: number, other: number, formationId: number): void
  }
}

/** Rules of each kind of companion in line-ups. */
export const COMPANIONS: { readonly [Kind in CompanionType]: CompanionRules<Companions[Kind]> } = {
  [Beauty]: {
    limits: () => zq.cfg.get('Beauty').get('Config').embattle_limit,
    // An entry of this table is a list whose first element is the level, while the other two types
    // store plain levels. For example, [[3, 1], [5, 1]] becomes [3, 5].
    unlocks: () =>
      zq.cfg
        .get('Beauty')
        .get('Config')
        .embattle_unlock.map(([level]) => level),
    row: (code) => zq.cfg.get('Beauty').get('Beauty').get(code),
    own: (code) => models.BeautyModel.getVoByCode(code),
    allOwn: () => models.BeautyModel.getAllBeauty(),
    shell: (code, team) => new BeautyShellVO(code, team),
    copy: (record, team) => new BeautyVO(record, team),
    // An empty map still counts as given, so the player's own levels aren't used then.
    fetters: (debug, levels) =>
      levels ? models.BeautyModel.getFetterAttributes(levels, debug) : models.BeautyModel.getFetterAttr(debug),
    requests: {
      join: (code, position, id) => zq.proxy.beauty.Req_Couple_Join_Battle(code, position, id),
      exit: (position, id) => zq.proxy.beauty.Req_Couple_Exit_Battle(position, id),
      replace: (code, position, id) => zq.proxy.beauty.Req_Couple_Replace(code, position, id),
      swap: (position, other, id) => zq.proxy.beauty.Req_Couple_Change_Pos(position, other, id),
    },
  },
  [Fairy]: {
    limits: () => zq.cfg.get('Fairy').get('Config').embattle_limit,
    unlocks: () => zq.cfg.get('Fairy').get('Config').embattle_unlock,
    row: (code) => zq.cfg.get('Fairy').get('Fairy').get(code),
    own: (code) => models.FairyModel.getVoByCode(code),
    allOwn: () => models.FairyModel.getAllFairies(),
    shell: (code, team) => new FairyShellVO(code, team),
    copy: (record, team) => new FairyVO(record, team),
    fetters: (debug, levels) =>
      levels ? models.FairyModel.getFetterAttributes(levels, debug) : models.FairyModel.getFetterAttrs(debug),
    requests: {
      join: (code, position, id) => zq.proxy.fairy.reqFairyJoinBattle(code, position, id),
      exit: (position, id) => zq.proxy.fairy.reqFairyExitBattle(position, id),
      replace: (code, position, id) => zq.proxy.fairy.reqFairyReplace(code, position, id),
      swap: (position, other, id) => zq.proxy.fairy.reqFairyChangePos(position, other, id),
    },
  },
  [Matrix]: {
    limits: () => zq.cfg.get('Matrix').get('Config').embattle_limit,
    unlocks: () => zq.cfg.get('Matrix').get('Config').embattle_unlock,
    row: (code) => zq.cfg.get('Matrix').get('Matrix').get(code),
    own: (code) => models.MatrixModel.getVoByCode(code),
    allOwn: () => models.MatrixModel.getAllMatrixes(),
    shell: (code, team) => new MatrixShellVO(code, team),
    copy: (record, team) => new MatrixVO(record, team),
    // matrices have no fetters
    fetters: () => null,
    requests: {
      join: (code, position, id) => zq.proxy.matrix.reqJoinBattle(code, position, id),
      exit: (position, id) => zq.proxy.matrix.reqExitBattle(position, id),
      replace: (code, position, id) => zq.proxy.matrix.reqReplace(code, position, id),
      swap: (position, other, id) => zq.proxy.matrix.reqChangePos(position, other, id),
    },
  },
}
