import { schema } from './schema'

/** The shaft in which players dig for treasure. Depths count from the surface, rows from the top of a window. */
export const mining = schema(
  {
    Req_Mine_Unit: { depth: [1, 'int32'], x: [2, 'int32'], y: [3, 'int32'], item: [4, 'int32'] },
    /** 1 starts the automatic miner, 2 stops it */
    Req_Mine_Ai: { status: [1, 'int32'] },
    Req_Mine_Award: { msg: [1, 'int32?'] },
    Req_Mine_Info: { msg: [1, 'int32?'] },
    /** place in the list -> the target's kind */
    Req_Mine_Targets: { ids: [1, 'Int_Int[]'] },
    /** `status`: the number of hits so far; 0 when the cell is dug out */
    Mine_Cell: { x: [1, 'int32'], y: [2, 'int32'], status: [3, 'int32'] },
    Res_Mine_Info: {
      /** the beginning of the automatic miner's free day */
      free_time: [1, 'int64'],
      score: [2, 'int32'],
      depth: [3, 'int32'],
      max_pick: [4, 'int32'],
      map_data: [5, 'Mine_Cell[]'],
    },
    /** a dig of the automatic miner */
    Res_Mine_Ai: { depth: [1, 'int32'], x: [2, 'int32'], y: [3, 'int32'] },
    Res_Mine_Targets: { ids: [1, 'int32[]'] },
    /** the player just ahead */
    Res_Mine_Role: { role_name: [1, 'name'], depth: [2, 'int32'], head: [3, 'int32'] },
    Res_Mine_Error: { depth: [1, 'int32'], msg: [2, 'string'], map: [3, 'Mine_Cell[]'] },
  },
  {
    dig: [15901, 'Req_Mine_Unit'],
    digByItself: [15902, 'Req_Mine_Ai'],
    exchangeMineScore: [15903, 'Req_Mine_Award'],
    mine: [15904, 'Req_Mine_Info'],
    saveMineTargets: [15905, 'Req_Mine_Targets'],
  },
  {
    mine: [35901, 'Res_Mine_Info'],
    dugByItself: [35902, 'Res_Mine_Ai'],
    mineTargets: [35903, 'Res_Mine_Targets'],
    minerAhead: [35904, 'Res_Mine_Role'],
    mineFault: [35999, 'Res_Mine_Error'],
  },
)

declare module './schema' {
  interface Parts {
    mining: typeof mining
  }
}
