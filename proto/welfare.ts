import { schema } from './schema'

/** Daily awards: sign-in, deals, tasks, goals, questionnaires. */
export const welfare = schema(
  {
    /** a claim of the only thing that the message's id stands for */
    Req_Claim: { msg: [1, 'int32'] },
    Req_Claim_One: { id: [1, 'int32'] },
    Req_Claim_Day: { day: [1, 'int32'] },
    /** days that can be signed, days that are signed; 1: the last day's award can be claimed again, 2: it was */
    Res_Sign: { max_date: [1, 'int32'], date: [2, 'int32'], again_state: [3, 'int32'] },
    Res_Deal: { id: [1, 'int32'], state: [2, 'int32'] },
    Res_Push_Gift: {
      id: [1, 'int32'],
      type: [2, 'int32'],
      cid: [3, 'int32'],
      left_time: [4, 'int64'],
      buy_state: [5, 'Int_Int[]'],
      /** 1: the gift is gone */
      handle_type: [6, 'int32'],
    },
    /** `type` 1: paid with a ticket, 2: for an ad or by a card */
    Req_Ad_Gift: { id: [1, 'int32'], type: [2, 'int32'] },
    Req_Ad_Chest: { key: [1, 'int32'] },
    /** `type` 1: a task of the day, 2: of the week */
    Req_Task: { id: [1, 'int32'], type: [2, 'int32'] },
    Req_Task_Chests: { type: [1, 'int32'], active: [2, 'int32'] },
    Req_Achievement: { id: [1, 'int32'], cid: [2, 'int32'] },
    Res_Done: {},
    Res_Task: { id: [1, 'int32'], type: [2, 'int32'], value: [3, 'int64'], done: [4, 'int32'] },
    Res_Achievement: { data: [1, 'Int_Int'], done: [2, 'int32'] },
    Res_Goal_Days: { day: [1, 'int32'], end_time: [2, 'int64'] },
    Int_Text: { key: [1, 'int32'], value: [2, 'string'] },
    Req_Survey: { code: [1, 'string'] },
    Req_Survey_Answer: { code: [1, 'string'], answer: [2, 'Int_Text[]'] },
    Res_Survey: { code: [1, 'string'], status: [2, 'int32'], awards: [3, 'Int_Int[]'] },
    Res_Survey_Question: { code: [1, 'string'], q_index: [2, 'int32'], poblem_data: [3, 'string'] },
    Req_Gift_Code: { code: [1, 'string'] },
  },
  {
    useGiftCode: [10010, 'Req_Gift_Code'],
    claimTask: [12101, 'Req_Task'],
    openTaskChests: [12102, 'Req_Task_Chests'],
    claimAchievement: [12201, 'Req_Achievement'],
    signIn: [13001, 'Req_Claim'],
    claimPrivilegeCard: [13201, 'Req_Claim_One'],
    claimChargeDay: [13202, 'Req_Claim_Day'],
    claimDeal: [13203, 'Req_Claim_One'],
    claimWeekPack: [13205, 'Req_Claim_One'],
    answerSurvey: [14301, 'Req_Survey_Answer'],
    surveyQuestion: [14302, 'Req_Survey'],
    claimSurveyAward: [14303, 'Req_Survey'],
    takeAdGift: [14501, 'Req_Ad_Gift'],
    openAdChest: [14502, 'Req_Ad_Chest'],
    claimSevenSigns: [15101, 'Req_Claim'],
    claimGoalsTotal: [15501, 'Req_Claim_One'],
    claimSevenGoal: [15502, 'Req_Claim_One'],
    claimGoalMilestones: [15503, 'Req_Claim'],
    claimGoalsPass: [15504, 'Req_Claim'],
    claimOnceTask: [17004, 'Req_Claim_One'],
    claimBlessing: [18201, 'Req_Claim_Day'],
  },
  {
    taskDone: [32101, 'Res_Done'],
    taskChestsOpened: [32102, 'Res_Done'],
    task: [32199, 'Res_Task'],
    achievement: [32299, 'Res_Achievement'],
    signs: [33001, 'Res_Sign'],
    deal: [33203, 'Res_Deal'],
    pushedGift: [34201, 'Res_Push_Gift'],
    survey: [34301, 'Res_Survey'],
    surveyQuestion: [34302, 'Res_Survey_Question'],
    surveyAnswered: [34303, 'Res_Done'],
    sevenGoalDays: [35501, 'Res_Goal_Days'],
  },
)

declare module './schema' {
  interface Parts {
    welfare: typeof welfare
  }
}
