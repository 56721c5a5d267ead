/*
 * Carries events of different kinds over one small set of messages, tied together by the event's
 * `id`, which each shape here has as field 1. A request is interpreted by the event's kind, and
 * the server's `eventAction` brings its results as plain numbers in `params` and texts in
 * `params_t`. The two messages called `eventAction` are 17701 and 37704; 37701 is `event`.
 */
import { schema } from './schema'

/** The messages of all limited-time events. */
export const events = schema(
  {
    /** the event's kind decides the meaning of `action`, `key` and `value` */
    Req_Event_Action: {
      id: [1, 'int32'],
      action: [2, 'int32?'],
      key: [3, 'int32?'],
      value: [4, 'string?'],
      verify_data: [5, 'Verify_Data?'],
    },
    Req_Event_Records: { id: [1, 'int32'] },
    Res_Event: {
      id: [1, 'int32'],
      /** 1: runs, 0: is over */
      status: [2, 'int32'],
      start_time: [3, 'int64'],
      end_time: [4, 'int64'],
      weight: [5, 'int32'],
      cycle: [6, 'int32'],
      act_open_days: [7, 'int32'],
      /** the server's day on which the event began */
      start_time_server_days: [8, 'int32'],
      custom_schedule: [9, 'int32'],
    },
    Res_Event_Record: {
      id: [1, 'int32'],
      server_id: [2, 'int32'],
      params: [3, 'name[]'],
      created_at: [4, 'int64'],
      flag: [5, 'int32'],
    },
    Res_Event_Quest: { id: [1, 'int32'], task_id: [2, 'int32'], value: [3, 'int64'], target: [4, 'int64'] },
    Res_Event_Action: { id: [1, 'int32'], action: [2, 'int32'], params: [3, 'int32[]'], params_t: [4, 'string[]'] },
    Res_Event_Opened: { id: [1, 'int32'] },
    Res_Event_Time: { id: [1, 'int32'], start_time: [2, 'int64'] },
  },
  {
    eventAction: [17701, 'Req_Event_Action'],
    eventRecords: [17702, 'Req_Event_Records'],
  },
  {
    event: [37701, 'Res_Event'],
    eventRecord: [37702, 'Res_Event_Record'],
    eventQuest: [37703, 'Res_Event_Quest'],
    eventAction: [37704, 'Res_Event_Action'],
    eventOpened: [37705, 'Res_Event_Opened'],
    eventTime: [37706, 'Res_Event_Time'],
  },
)

/**
 * The path must lead to the same module as the import above, or this `Parts` wouldn't merge with
 * the one there.
 */
declare module './schema' {
  interface Parts {
    /**
     * The key must stay unique among the parts: declaring it again with another type is a compile
     * error.
     */
    events: typeof events
  }
}
