import { TdhwBuildType } from '../../../src/mapwar/ziroduv/land'
import type { WarBuildingRow } from '../../../src/mapwar/ziroduv/tables'
import { tablesOf } from '../../table'

const { Guild, Spring, Mine, Tower, City, Palace } = TdhwBuildType
const building = (id: number, name: string, hp: number, score: number): WarBuildingRow => ({ id, name, hp, score })

export const ziroduvTables = tablesOf({
  Vazoziz: {
    Build: [
      building(Guild, '宗门大营', 120, 0),
      building(Spring, '灵泉', 40, 2),
      building(Mine, '灵矿', 60, 4),
      building(Tower, '镇岳塔', 80, 6),
      building(City, '云城', 100, 8),
      building(Palace, '太虚宫', 200, 20),
    ],
    map: [{ id: 1, map: 'vazoziz_map' }],
  },
})
