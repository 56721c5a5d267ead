/*
 * Keeps the player's matrices on top of the shared CompanionModel. `KIND` supplies what differs
 * for matrices, and `setOneMatrix` passes server records to the inherited `take`. The line-up
 * methods ask `mainTeam` and give -1, false or empty attributes while there is no team.
 */
import type { Message } from '../../proto'
import { AttributesVO } from '../app/attributes/AttributesVO'
import type { MatrixRow } from '../app/cfg/rows'
import { UIID } from '../app/registry'
import { zq } from '../app/zq'
import { BAG_TYPE } from '../items/BagEnum'
import { type CompanionKind, CompanionModel } from './CompanionModel'
import { MatrixVO } from './MatrixVO'
import { BASE_ATTRIBUTES } from './shownAttributes'

export const MatrixVal = {
  Red: { vacancy: 70290601, upstar: 70290603, unlock: 70290605 },
  baseAttrType: BASE_ATTRIBUTES,
} as const

const KIND: CompanionKind<MatrixVO> = {
  word: 'matrix',
  reds: MatrixVal.Red,
  // Read on access, so the module can load before the value of `UIID` is needed.
  get uiid() {
    return UIID.MatrixInfoPage
  },
  mark: BAG_TYPE.MATRIX,
  rows: () => zq.cfg.get('Matrix').get('Matrix'),
  make: (code) => new MatrixVO({ code }),
  indexIn: (team, code) => team.getMatrixIndex(code),
  freeSlot: (team) => team.getMatrixPosition(),
  slots: 3,
}

/** The player's matrices. */
export class MatrixModel extends CompanionModel<MatrixVO> {
  /**
   * Typing only: `declare` emits no field that could overwrite the instance.
   */
  declare static readonly ins: MatrixModel

  protected override get kind(): CompanionKind<MatrixVO> {
    return KIND
  }

  getAllMatrixes(): MatrixVO[] {
    return this.all
  }

  /** @public */
  getAllMatrixCfg(): MatrixRow[] {
    return zq.cfg.get('Matrix').get('Matrix').values
  }

  setOneMatrix({ matrix }: Message<'Res_Matrix'>): void {
    this.take(matrix)
  }

  getBattleByIdx(index: number): number {
    // An empty place, a missing team and a code of 0 are all reported as -1.
    return this.mainTeam?.getMatrix(index)?.code || -1
  }

  getUnlockByIdx(index: number): boolean {
    return this.mainTeam?.checkMatrixIndexUnlock(index) ?? false
  }

  override getBattleAttr(): AttributesVO {
    return this.mainTeam?.getMatrixesAttributes() ?? AttributesVO.create()
  }

  getMatrixAct(): number {
    return this.tag
  }
}
