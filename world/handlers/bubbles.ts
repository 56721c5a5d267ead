/*
 * Keeps the chat bubbles that the player owns, and the one he wears, as values of one module. The
 * first unlocked bubble is worn from the start; `second` and `gives` add others, and
 * `wearChatBubble` accepts only a bubble that is unlocked or owned. All changes go through `keep`.
 */
import { Ask } from '../../proto'
import { SystemType } from '../../src/app/items/GameEnum'
import { ChatBubbleVal } from '../../src/social/chat/ChatBubbleModel'
import { cfg } from '../config'
import { ModuleId } from '../modules'
import { type Player, Tip } from '../Player'
import { part } from '../part'

const BUBBLES = ModuleId.ChatBubbleModel

/** Saves values and sends all values of the module, since the client keeps only those of the last message. */
function keep(player: Player, values: { readonly [key: number]: number }): void {
  const { modules } = player.state
  modules[BUBBLES] = { ...modules[BUBBLES], ...values }
  player.pushModule(BUBBLES, modules[BUBBLES], 1)
}

/** Frames of the player's lines in the chat. */
export const bubbles = part({
  name: 'bubbles',
  begin(player) {
    const plain = cfg
      .get('Image')
      .get('Bubble')
      .values.find(({ unlock }) => unlock)
    keep(player, { [ChatBubbleVal.Keys.worn]: plain?.id ?? 0 })
  },
  second(player) {
    for (const { id, condition = 0 } of cfg.get('Image').get('Bubble').values) {
      // The stored value is checked too, so a spare item for a bubble that is already owned isn't
      // taken.
      if (player.count(condition) > 0 && !player.get(BUBBLES, id)) {
        player.pay([[condition, 1]])
        keep(player, { [id]: 1 })
      }
    }
  },
  gives: { [SystemType.ChatFrame]: (player, code) => keep(player, { [code]: 1 }) },
  requests: {
    [Ask.wearChatBubble](player, { code }) {
      const row = cfg.get('Image').get('Bubble').get(code)
      if (!row || !(row.unlock || player.get(BUBBLES, code))) {
        player.refuse(Tip.unknownRequest)
      }
      keep(player, { [ChatBubbleVal.Keys.worn]: code })
    },
  },
})
