/*
 * Supplies example data for opening the matrix windows, one function for each view. The functions
 * read the model when called, so the examples follow the player's current matrices.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import type { Samples } from '../../samples'
import { MatrixModel } from '../MatrixModel'
import type { MatrixVO } from '../MatrixVO'
import { asOwner } from '../screens'

const own = () => MatrixModel.ins.getAllMatrixes()
/**
 * Sorts a copy, because `sort` works in place and would reorder the array that the model returned.
 */
const byStar = () => [...own()].sort((a, b) => b.star - a.star)
/**
 * Expects at least one matrix; the cast only satisfies the compiler.
 */
const best = () => byStar()[0] as MatrixVO
const rising = () => own().filter((matrix) => MatrixModel.ins.hasNextStar(matrix))

export const samples: Samples = {
  MatrixUpStarWin: () => rising().slice(0, 3),
  MatrixStarBreakWin: () => byStar().slice(0, 3),
  // The last one after sorting, so the matrix with the fewest stars.
  MatrixUnLockSucWin: () => byStar().slice(-1),
  MatrixUnLockNewWin: () =>
    own()
      .slice(0, 4)
      .map(({ chip }) => ({ vo: GameUtils.createOneProp([chip, 1]) as never, type: 20 })),
  MatrixTipsWin: () => [{ vo: best().clone() }, { vo: best().clone(), args: { showTab: true } }],
  MatrixSkillTipsWin: () =>
    byStar()
      .slice(0, 2)
      .map((matrix) => ({
        cfg: CfgUtils.getSkillEffByCode(matrix.cfg?.skills?.[1] ?? 0, 1),
        owner: asOwner(matrix),
        level: matrix.getSkillLevel(matrix.cfg?.skills?.[1] ?? 0),
      })),
}
