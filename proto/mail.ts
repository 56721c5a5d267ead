/*
 * Defines how mails, announcements and club tasks travel between client and server. `handleMail`
 * names one mail by `mail_id`, while `handleMails` sends a `type` instead; both carry an `action`.
 * `Res_News` packs its kinds into one text, so the receiver has to split it at "|".
 */
import { schema } from './schema'

/** Mails, and messages to players from outside the game. */
export const mail = schema(
  {
    Mail: {
      id: [1, 'int32'],
      /** the row of the table that has the mail's texts */
      code: [2, 'int32'],
      flag: [3, 'int32'],
      send_time: [4, 'int64'],
      attachments: [5, 'Int_Int[]'],
      title_placeholder: [6, 'string[]'],
      content_placeholder: [7, 'string[]'],
      rank_data: [8, 'Rank_Row[]'],
    },
    Req_Mail: { action: [1, 'int32'], mail_id: [2, 'int32'] },
    Req_Mails: { action: [1, 'int32'], type: [2, 'int32'] },
    Announcement: {
      id: [1, 'int32'],
      /** 2: withdrawn */
      type: [2, 'int32'],
      content: [3, 'string'],
      end_time: [4, 'int64'],
      interval_time: [5, 'int32'],
      /** 0: for all players */
      gcid: [6, 'int32'],
    },
    /** kinds, separated by "|" */
    Res_News: { type: [1, 'string'] },
    Club_Tasks: { task: [1, 'Int_Int[]'] },
    Club_Picture: { url: [1, 'string'] },
    Req_Club: { follow: [1, 'int32'] },
    Req_Club_Task: { task_id: [1, 'int32'] },
  },
  {
    handleMail: [11101, 'Req_Mail'],
    handleMails: [11102, 'Req_Mails'],
    followClub: [17002, 'Req_Club'],
    claimClubTask: [17003, 'Req_Club_Task'],
  },
  {
    mail: [31101, 'Mail'],
    news: [37001, 'Res_News'],
    clubTasks: [37003, 'Club_Tasks'],
    clubPicture: [37099, 'Club_Picture'],
    announcement: [50016, 'Announcement'],
  },
)

/**
 * The key `mail` may equal the name of the server message 31101, because `idsOf` compares message
 * names with each other and not with the names of parts.
 */
declare module './schema' {
  interface Parts {
    mail: typeof mail
  }
}
