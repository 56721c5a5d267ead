import { schema } from './schema'

const words = {
  content: [1, 'string'],
  /** the id of the quoted line; "0" for none */
  use_id: [2, 'string'],
  class_type: [3, 'int32'],
  /** the partner that the player shows */
  partner_code: [4, 'int32'],
} as const

/** Chat lines of players and of the server. */
export const chat = schema(
  {
    Chat_Info: {
      id: [1, 'string'],
      role_id: [2, 'string'],
      to_id: [3, 'string'],
      name: [4, 'name'],
      to_name: [5, 'name'],
      head: [6, 'int32'],
      head_frame: [7, 'int32'],
      refining_id: [8, 'int32'],
      title: [9, 'int32'],
      vip: [10, 'int32'],
      show_vip: [11, 'bool'],
      job: [12, 'int32?'],
      /** the sender's speech bubble */
      qipao: [13, 'int32'],
      content: [14, 'string'],
      params: [15, 'string[]'],
      send_time: [16, 'int64'],
      /** 1: a guild seeks members; other numbers name a module */
      system_id: [17, 'int32'],
      use_chat_id: [18, 'string'],
    },
    Req_Chat_Send: words,
    Req_Chat_User: { ...words, role_id: [5, 'string'] },
    Req_Chat_Fishing: { ...words, act_id: [5, 'int32'], fish_id: [6, 'int32'] },
    Req_Chat_Like: { like_type: [1, 'int32'], key: [2, 'int32'] },
    Res_Chat: { type: [1, 'int32'], chat_info: [2, 'Chat_Info'], class_type: [3, 'int32'] },
    Res_Chat_Del: { role_id: [1, 'string'] },
    /** the conditions for writing in the chat */
    Res_Chat_Config: { charge: [1, 'int32'], passage: [2, 'int32'], voucher: [3, 'int32'] },
    Res_Chat_Del_System: { id: [1, 'string'] },
    /** one of the first three players of a ranking, whom others can like */
    Res_Chat_Like: {
      like_type: [1, 'int32'],
      order: [2, 'int32'],
      id: [3, 'string'],
      name: [4, 'name'],
      int_params: [5, 'int32[]'],
      num: [6, 'int32'],
      time: [7, 'int64'],
    },
  },
  {
    sayToWorld: [12401, 'Req_Chat_Send'],
    sayAcrossServers: [12402, 'Req_Chat_Send'],
    sayToGuild: [12403, 'Req_Chat_Send'],
    sayToPlayer: [12404, 'Req_Chat_User'],
    unlockChatEmotes: [12405, 'Req_Role_Code'],
    unlockChatBubble: [12406, 'Req_Role_Code'],
    sayAtTopDuel: [12408, 'Req_Chat_Send'],
    sayInRealms: [12410, 'Req_Chat_Send'],
    sayInZiroDuv: [12411, 'Req_Chat_Send'],
    like: [12412, 'Req_Chat_Like'],
    showFishInChat: [12413, 'Req_Chat_Fishing'],
  },
  {
    chat: [32401, 'Res_Chat'],
    chatOfRoleGone: [32402, 'Res_Chat_Del'],
    chatRules: [32403, 'Res_Chat_Config'],
    systemChatGone: [32404, 'Res_Chat_Del_System'],
    likes: [32405, 'Res_Chat_Like'],
  },
)

declare module './schema' {
  interface Parts {
    chat: typeof chat
  }
}
