import { table } from '../../table'
import { uiidOf } from '../../views'

/** The entrance of the forge for artifacts, in the menu. */
export const treasureScreenTables = [
  table('Systemopen', 'Icon', [
    { id: uiidOf('EquipArtifactWin') as number, name: '锻造', open: uiidOf('EquipArtifactWin'), icon_pos: 2, sort: 6 },
  ]),
]
