import { part } from '../../part'

/** The war of guilds on the hexagon map. */
export const ziroduv = part({
  name: 'ziroduv',
  requests: { 17302() {}, 17308() {}, 17317() {}, 17318() {} },
})
