import { zq } from '../../app/zq'
import { PreciousModel } from '../PreciousModel'

/** Gives the level of the atlas, and its progress to the next level. */
export function atlasProgress(): { level: number; share: number; isTop: boolean } {
  const { level, point } = PreciousModel.ins.getTuJianData()
  const next = zq.cfg
    .get('Precious')
    .get('PreciousAtlas')
    .get(level + 1)
  const cost = next?.upgrade_cost || point
  return { level, share: next && cost > 0 ? Math.min(1, point / cost) : Number(!next), isTop: !next }
}
