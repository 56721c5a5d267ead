import { schema } from './schema'

/** Boards of covered cells. */
export const wonderland = schema(
  {
    Res_Demon_Pass: {
      /** seconds until the season ends */
      residue_time: [1, 'int64'],
      /** 0: no expedition has begun */
      type: [2, 'int32'],
      level: [3, 'int32'],
      history_pass: [4, 'int32'],
      /** floor -> its layout */
      pass: [5, 'Int_Int[]'],
    },
    /** cell -> its look */
    Res_Demon_Map: { maps: [1, 'Int_Int[]'] },
    Res_Demon_Award: { award: [1, 'Int_String[]'] },
    Res_Demon_Cell: {
      cell: [1, 'Int_Int'],
      /** cells that are uncovered with this one */
      empty_list: [2, 'int32[]'],
      /** the partner that a bomb has hurt */
      code: [3, 'int32?'],
    },
    /** unit -> its remaining HP, in ten-thousandths */
    Res_Demon_Hp: { list: [1, 'Int_Int[]'] },
    Req_Demon_Cell: { index: [1, 'int32'] },
    Req_Demon_Challenge: { index: [1, 'int32'], verify_data: [2, 'Verify_Data'] },
    Req_Demon_Revive: { pos: [1, 'int32'] },
    Req_Demon_Jump: {},
  },
  {
    uncoverCell: [13501, 'Req_Demon_Cell'],
    openWonderBox: [13502, 'Req_Demon_Cell'],
    markCell: [13503, 'Req_Demon_Cell'],
    wonderland: [13504, 'Msg'],
    endWonderFight: [13506, 'Req_Demon_Challenge'],
    leaveWonderFloor: [13507, 'Req_Demon_Cell'],
    unmarkCell: [13508, 'Req_Demon_Cell'],
    reviveInWonderland: [13509, 'Req_Demon_Revive'],
    jumpInWonderland: [13510, 'Req_Demon_Jump'],
  },
  {
    wonderPass: [33501, 'Res_Demon_Pass'],
    wonderMap: [33502, 'Res_Demon_Map'],
    wonderAward: [33504, 'Res_Demon_Award'],
    wonderCell: [33506, 'Res_Demon_Cell'],
    wonderHp: [33507, 'Res_Demon_Hp'],
  },
)

declare module './schema' {
  interface Parts {
    wonderland: typeof wonderland
  }
}
