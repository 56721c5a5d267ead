import { schema } from './schema'

/** Towers and dungeons. */
export const dungeons = schema(
  {
    /** the end of a fight in a tower of this camp */
    Req_Camp_Fight: { camp: [1, 'int32'], verify_data: [2, 'Verify_Data'] },
    /** sweeps one camp, or all with `one_key`: 1 only for free, 2 at any price */
    Req_Camp_Sweep: { camp: [1, 'int32?'], one_key: [2, 'int32?'] },
    Req_Demon_Fight: { type: [1, 'int32'], verify_data: [2, 'Verify_Data'] },
    /** the same for demons; `type` is 0 with `one_key` */
    Req_Demon_Sweep: { type: [1, 'int32'], one_key: [2, 'int32'] },
    Req_Soul_Area_Fight: { type: [1, 'int32'], num: [2, 'int32'], verify_data: [3, 'Verify_Data'] },
    Req_Soul_Area_Sweep: { type: [1, 'int32'], num: [2, 'int32'] },
  },
  {
    endCampFight: [14402, 'Req_Camp_Fight'],
    sweepCamp: [14403, 'Req_Camp_Sweep'],
    endDemonFight: [14901, 'Req_Demon_Fight'],
    sweepDemons: [14902, 'Req_Demon_Sweep'],
    endSoulAreaFight: [20401, 'Req_Soul_Area_Fight'],
    sweepSoulArea: [20402, 'Req_Soul_Area_Sweep'],
  },
  {},
)

declare module './schema' {
  interface Parts {
    dungeons: typeof dungeons
  }
}
