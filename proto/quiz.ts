import { schema } from './schema'

/** The guild's quiz. */
export const quiz = schema(
  {
    /** 1: true, 2: false */
    Req_Question_Answer: { flag: [1, 'int32'] },
    Req_Question_Award: { cid: [1, 'int32'], task_id: [2, 'int32'] },
    Res_Question: {
      title_id: [1, 'int32'],
      /** the number of the question in its challenge; above 1 when an interrupted challenge continues */
      number: [2, 'int32?'],
    },
    Res_Question_Result: { flag: [1, 'bool'] },
  },
  {
    question: [12601, 'Msg'],
    answerQuestion: [12602, 'Req_Question_Answer'],
    claimQuizAward: [12603, 'Req_Question_Award'],
  },
  {
    question: [32601, 'Res_Question'],
    questionResult: [32602, 'Res_Question_Result'],
  },
)

declare module './schema' {
  interface Parts {
    quiz: typeof quiz
  }
}
