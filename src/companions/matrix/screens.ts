/*
 * Tells the shared companion windows what they need to know about matrices: model, views, star
 * request and pictures. Since it has no `level`, `second` or `reset`, the panel wires no buttons
 * for these.
 */
import { Ask } from '../../../proto'
import { SystemType } from '../../app/items/GameEnum'
import { UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { MatrixModel, MatrixVal } from '../MatrixModel'
import type { MatrixVO } from '../MatrixVO'
import type { CompanionScreens } from '../screens'

/** Describes the screens of matrices, which have stars but no levels. */
export const MATRIX: CompanionScreens<MatrixVO> = {
  type: SystemType.Matrix,
  // A function, so the model is looked up at use and not while this module loads.
  model: () => MatrixModel.ins,
  views: {
    page: 'MatrixInfoPage',
    lineUp: 'MatrixBattleWin',
    attributes: 'MatrixAttrWin',
    upStar: 'MatrixUpStarWin',
    unlockNews: 'MatrixUnLockSucWin',
  },
  get help() {
    return UIID.MatrixInfoPage
  },
  notOwned: Tip.matrixNotOwned,
  vacancy: MatrixVal.Red.vacancy,
  starRequest: Ask.starMatrix,
  askStar: (matrix) => zq.proxy.matrix.reqUpStar(matrix),
  mark: ({ quality }) => `matrix1#img_${quality}`,
  starSkills: (matrix) => matrix.getSkills().map(([skill, level]) => [Number(skill), level]),
  // A star rising from 3 to 4 opens one window; an unchanged star opens none.
  news: (before, now) => (before.star < now.star ? [['MatrixStarBreakWin', now]] : []),
}
