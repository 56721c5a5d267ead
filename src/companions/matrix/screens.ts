import { Ask } from '../../../proto'
import { SystemType } from '../../app/items/GameEnum'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { MatrixModel, MatrixVal } from '../MatrixModel'
import type { MatrixVO } from '../MatrixVO'
import type { CompanionScreens } from '../screens'

/** Where the screens of matrices differ from those of their kin: they grow by stars alone. */
export const MATRIX: CompanionScreens<MatrixVO> = {
  type: SystemType.Matrix,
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
  notOwned: 901211,
  vacancy: MatrixVal.Red.vacancy,
  starRequest: Ask.starMatrix,
  askStar: (matrix) => zq.proxy.matrix.reqUpStar(matrix),
  mark: ({ quality }) => `matrix1#img_${quality}`,
  starSkills: (matrix) => matrix.getSkills().map(([skill, level]) => [Number(skill), level]),
  news: (before, now) => (before.star < now.star ? [['MatrixStarBreakWin', now]] : []),
}
