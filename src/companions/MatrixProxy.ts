/*
 * Passes the server's matrix messages to MatrixModel and sends the player's requests about
 * matrices. `initEvents` registers the handler and the roll call, which between them store and
 * forget entries; sending a request does not change the model.
 */
import type { Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { BaseProxy } from '../app/BaseProxy'
import { callRoll } from '../app/rollCall'
import { Tip } from '../app/tips'
import { zq } from '../app/zq'
import { MatrixModel } from './MatrixModel'
import type { MatrixVO } from './MatrixVO'

/** the main line-up */
const PASS = 1

/** Messages of the matrices. */
export class MatrixProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(Tell.matrix, this.onResInfo)
    // Gives the roll call the code in a message, the codes held by the model and the way to remove
    // one.
    callRoll(Tell.matrix, {
      keysOf: ({ matrix }) => [matrix.code],
      known: () => MatrixModel.ins.ownCodes,
      forget: (code) => MatrixModel.ins.forget(code),
    })
  }

  onResInfo(_: string, body: Message<'Res_Matrix'>): void {
    MatrixModel.ins.setOneMatrix(body)
  }

  reqUpStar(matrix: MatrixVO): void {
    // Without a row for the next star the request is silently dropped, so a matrix at its last
    // star sends nothing.
    if (matrix.getStarCfg(1)) {
      zq.net.sendMsg(Ask.starMatrix, { code: matrix.code })
    }
  }

  reqReborn(code: number): void {
    zq.net.sendMsg(Ask.resetMatrix, { code })
  }

  reqJoinBattle(code: number, index: number, formation_id = PASS): void {
    zq.net.sendMsg(Ask.addMatrix, { code, index, formation_id })
    // Appears right after sending, before the server has answered.
    zq.module.toast(Tip.joining)
  }

  reqExitBattle(index: number, formation_id = PASS): void {
    zq.net.sendMsg(Ask.removeMatrix, { index, formation_id })
  }

  reqReplace(code: number, index: number, formation_id = PASS): void {
    zq.net.sendMsg(Ask.replaceMatrix, { code, index, formation_id })
  }

  reqChangePos(first_index: number, second_index: number, formation_id = PASS): void {
    zq.net.sendMsg(Ask.swapMatrices, { first_index, second_index, formation_id })
  }
}
