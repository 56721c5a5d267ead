/*
 * Fills the chat store with made-up lines and supplies the arguments with which the chat windows
 * can be opened as samples. Opening the `ChatWin` samples runs `talk` once, which sends its lines
 * through `told` into `ChatModel` and also stores likes and a battle record there. The speakers
 * are three fixed players and the current player, and partner data comes from the player's own
 * cards, so those models must be filled first.
 */
import { velmora } from '../../../proto'
import { GlobalVar } from '../../app/GlobalVar'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Samples } from '../../samples'
import { ChatModel } from './ChatModel'
import { ChatChannelEnum, ChatSerTypeEnum, ClassTypeEnum } from './channels'
import type { ChatInfo } from './lines'
import { codeOf, smallEmotes } from './texts/emotes'

const { cross, friend, world, fishing } = ChatSerTypeEnum
const { text, tip, partner, lineUp, battle } = ClassTypeEnum
const FRIEND = 83886085

let lines = 0
const others = [
  { role_id: '83886083', name: '听雪', head: 60010002, head_frame: 60200001, vip: 3, show_vip: true, title: 60310002 },
  { role_id: '83886084', name: '半壶浊酒', head: 60010001, head_frame: 60210002, qipao: 60610002 },
  { role_id: String(FRIEND), name: '豆包不加糖', head: 60010004, head_frame: 60200001, qipao: 60610003 },
] as const

function told(type: number, speaker: Partial<ChatInfo>, content: string, class_type: number = text, more: object = {}) {
  lines++
  // The first line is dated 59 seconds ago and each next one a second later, so the lines keep
  // their order and up to 60 stay out of the future. Fields in `more` override these, as a quote
  // does with `use_chat_id`.
  const line = { id: `sample${lines}`, send_time: zq.timer.getServerTime() - 60 + lines, use_chat_id: '0', content }
  ChatModel.ins.setChatData({ type, class_type, chat_info: { ...line, ...speaker, ...more } as ChatInfo })
  return line.id
}

const me = () => {
  const { role_id, role_name, head, head_frame } = models.RoleModel
  return { role_id: String(role_id), name: role_name, head, head_frame, qipao: models.ChatBubbleModel.getWearId() }
}

/**
 * At most five cards, at positions 2 to 6; a player with fewer cards gets a shorter line-up.
 */
const team = () => ({
  power: '1288000',
  stance: models.CardModel.getAllCards()
    .slice(0, 5)
    .map(({ code }, at) => ({ code, pos: at + 2, level: 60, star: 3, attribute: [{ key: 1001, value: '12880' }] })),
})

/** Adds a line of every kind. */
function talk(): void {
  // The counter doubles as the guard: a second call would add every line again under new ids.
  if (lines > 0) {
    return
  }
  GlobalVar.isEnterGame = true
  const [snow, wine, bun] = others
  told(cross, snow, '刚孵出一只九尾天狐，有道友要交换兽魂吗？#14#')
  const asked = told(cross, wine, '万妖塔六层，求一位同行道友，战力一千万以上即可。#1#')
  told(cross, bun, '我来！稍等，先把丹炉关了。', text, { use_chat_id: asked })
  told(cross, snow, '#6050001#')
  told(cross, me(), '一定到！#7#')
  told(cross, wine, `@${models.RoleModel.role_name} 就等你了`)
  const [card] = models.CardModel.getAllCards()
  if (card) {
    // Padding to 101 characters puts even a short record above `LONGEST_ID`, so it is not taken
    // for a record id; `JSON.parse` ignores the trailing spaces.
    told(
      cross,
      bun,
      JSON.stringify({ ...card.toJSON(), attribute: [{ key: 1001, value: '12880' }] }).padEnd(101),
      partner,
    )
  }
  told(world, {}, '900003', tip)
  told(friend, snow, '道友，在榜上看到你，特来打个招呼#0#', text, { to_id: me().role_id, to_name: me().name })
  told(friend, me(), '幸会幸会！', text, { to_id: snow.role_id, to_name: snow.name })
  told(friend, snow, smallEmotes().map(codeOf).join(''), text, { to_id: me().role_id, to_name: me().name })
  for (const [at, { role_id, name, head, head_frame }] of others.entries()) {
    const row = { like_type: 1, order: at + 1, id: role_id, name, int_params: [head, head_frame, 0], num: 40 - at }
    ChatModel.ins.setRankLikeData({ ...row, time: zq.timer.getServerTime() })
  }
  // `recruitOf` reads fields one, three and four as name, words and guild id, and skips the '12'.
  const advert = ['青云宗', '12', '活跃互助，每日护送#1#', '87654321'].join('^~{*')
  told(world, snow, `${advert}|`, text, { system_id: 1 })
  told(world, wine, '210103', ClassTypeEnum.purchase, { params: [wine.name] })
  ChatModel.ins.setZJRecord('0-1', {
    fight_id: 105001,
    result: 1,
    begin_seed: 1,
    power: '1288000',
    challenge_team: { lead: snow, power: '1288000' } as never,
    rival_team: { lead: wine, power: '1190000' } as never,
  })
  told(cross, wine, '0-1', battle, { params: ['0-1'] })
  for (const [at, who] of [snow, wine, me()].entries()) {
    // In the order that `sharedFish` reads: the second speaker gets fish 12, perfect 8576 and
    // place 7.
    const params = ['9', '9', String(9 + 3 * at), String(9376 - 800 * at), String(2 + 5 * at)]
    told(fishing, who, '', ClassTypeEnum.fishing, { params })
  }
  told(fishing, bun, '镜湖三号渔场刚空出一个位置，快来！')
  // The encoded bytes travel as decimal numbers with commas between them, because a line's content
  // is a string.
  told(cross, snow, [...velmora.encode('Battle_Report_Team', team())].join(), lineUp)
}

const at = (tabIdx: number) => () => {
  talk()
  return { tabIdx }
}

export const samples: Samples = {
  // The first entry calls `talk` while the array is built, so the plain entries after it find the
  // store filled.
  ChatWin: () => [
    at(ChatChannelEnum.cross)(),
    { type: ChatChannelEnum.friend, data: { ...others[0], role_name: others[0].name } },
    { tabIdx: ChatChannelEnum.world },
    { tabIdx: ChatChannelEnum.guild },
    { tabIdx: ChatChannelEnum.fishing },
  ],
  ChatUnlockWin: () => zq.cfg.get('Image').get('Emoji').values.slice(-1),
}
