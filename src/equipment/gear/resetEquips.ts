/*
 * Resets grown gear. `resetEquips` hands a partner's pieces and the request to `resetPieces`,
 * which answers with a toast, asks first, or runs the request at once.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import type { CardVO } from '../../partners/CardVO'
import type { EquipVO } from '../EquipVO'

const SIZE = 26
const Colour = { question: '4B3734', warning: 'cc332f' } as const

/** Resets the four pieces of a partner. */
export function resetEquips(card: CardVO): void {
  resetPieces(card.getEquips(), () => zq.proxy.partner.reqSubEquipResetting({ uid: card.code }))
}

/** Resets pieces, and asks before tempered lines lose their effect. */
export function resetPieces(pieces: readonly EquipVO[], func: () => void): void {
  // A `levelId` of 1 means not grown. Levels 1, 1, 1, 1 end here, and so does an empty list.
  if (!pieces.some(({ levelId }) => levelId !== 1)) {
    zq.module.toast(Tip.gearNotGrown)
  } else if (pieces.some((piece) => piece.getMeta('attribute_list').length > 0)) {
    const { quench_unlock } = zq.cfg.get('Equip').get('Config')
    const content = [
      { text: `${GameUtils.localized('equip.resetcl')}\n`, textColor: Colour.question, props: { size: SIZE } },
      {
        text: GameUtils.localized('equip.unlockCl', quench_unlock),
        textColor: Colour.warning,
        props: { size: SIZE },
      },
    ]
    // `func` is handed to the window's confirm action and not run here. One piece with tempered
    // lines is enough to ask.
    GameUtils.openAlertWin({ content, sureObj: { func } })
  } else {
    func()
  }
}
