import { models } from '../../app/registry'
import { zq } from '../../app/zq'

interface Dungeons {
  FristChargeModel: { checkFirstRecharge(): boolean; getFirstChargeIsAll(): boolean; isBuyChaoZhiAll(): boolean }
  FriendModel: { jump(): void }
}

/** What result windows ask of the features that the fights belong to. */
export const dungeons = models as unknown as Dungeons

/** A table that whoever asks knows better than the registry. */
export const rowsOf = (group: string, name: string): unknown =>
  (zq.cfg.get(group as 'Fight') as unknown as { get(name: string): unknown } | null)?.get(name) ?? null
