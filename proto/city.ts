import { schema } from './schema'

/** The heaven city, where players of several servers meet. */
export const city = schema(
  {
    Req_City_Enter: { x: [1, 'int32?'], y: [2, 'int32?'] },
    Req_City_Plain: {},
    /** the ranking whose leader the player worships */
    Req_City_Worship: { rank_type: [1, 'int32'] },
    /** a player in the city */
    City_Player: {
      role_id: [1, 'string'],
      role_name: [2, 'name'],
      code: [3, 'int32'],
      sex: [4, 'int32'],
      title: [5, 'int32'],
      role_skin: [6, 'int32'],
      mount: [7, 'int32'],
      back_decoration: [8, 'int32'],
    },
    City_Leave: { role_id: [1, 'string'] },
    /** the leader of a ranking, who has a statue in the city */
    City_Leader: {
      rank_type: [1, 'int32'],
      role_id: [2, 'string'],
      role_name: [3, 'name'],
      power: [4, 'string'],
      title: [5, 'int32'],
      mount: [6, 'int32'],
      back_decoration: [7, 'int32'],
      sex: [8, 'int32'],
      job: [9, 'int32?'],
    },
  },
  {
    enterCity: [19001, 'Req_City_Enter'],
    leaveCity: [19002, 'Req_City_Plain'],
    worshipLeader: [19003, 'Req_City_Worship'],
    warmAtBonfire: [19004, 'Req_City_Plain'],
  },
  {
    cityVisitor: [39001, 'City_Player'],
    cityVisitorGone: [39002, 'City_Leave'],
    cityLeader: [39003, 'City_Leader'],
  },
)

declare module './schema' {
  interface Parts {
    city: typeof city
  }
}
