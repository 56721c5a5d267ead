import { advance } from '../../src/engine/testing'
import { ChatModel } from '../../src/social/chat/ChatModel'
import { ChatSerTypeEnum } from '../../src/social/chat/channels'
import type { Plenty } from '.'

const { cross } = ChatSerTypeEnum
const LINES = 1000
const BURST = 2000
const ROUNDS = 20
const WORDS = '今日灵气充沛，适合闭关#12#，有没有道友同去？'
let told = 0

function hear(count: number): void {
  for (let at = 0; at < count; at++) {
    told++
    const speaker = { role_id: `${83886080 + (told % 40)}`, name: `道友${told % 40}`, head: 60010001, qipao: 60600001 }
    const chat_info = { ...speaker, id: `${told}`, content: `${told} ${WORDS}`, send_time: told }
    ChatModel.ins.setChatData({ type: cross, class_type: 0, chat_info })
  }
}

/** Measures a new chat line, from the message to the end of the frame that shows it. */
function timeOfLine(): number {
  const start = performance.now()
  for (let round = 0; round < ROUNDS; round++) {
    hear(1)
    advance(1 / 60)
  }
  return (performance.now() - start) / ROUNDS
}

/** Measures the longest frame of a login with two thousand chat lines while the chat is open. */
function timeOfBurst(): number {
  ChatModel.ins.onDispose()
  let start = performance.now()
  hear(BURST)
  let longest = 0
  for (let frame = 0; frame < 6; frame++) {
    advance(1 / 60)
    longest = Math.max(longest, performance.now() - start)
    start = performance.now()
  }
  return longest
}

export const plenty: Plenty = {
  own() {
    hear(LINES)
  },
  pages: [{ name: 'chat.open', view: 'ChatWin', also: { 'chat.line': timeOfLine, 'chat.burst': timeOfBurst } }],
}
