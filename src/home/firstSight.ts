import { CfgUtils } from '../app/cfg/CfgUtils'
import { PropItem } from '../app/items/GlobalConst'
import { hasCome } from '../app/items/openLimit'
import { models, UIID } from '../app/registry'
import { StorageKey } from '../app/StorageKey'
import { zq } from '../app/zq'
import { SkeletonAsset, SpriteFrame } from '../engine'
import { resources, storage } from '../framework'
import { GameResPath } from '../ui'
import { LoadingCloud } from './awards/LoadingCloud'
import { ExpFightCfgModel } from './ExpFightCfgModel'
import { ExploreModel } from './ExploreModel'
import { entriesOf, faceOf, iconRows, Place } from './entries/rows'
import { ForetellModel } from './ForetellModel'
import { MainTaskModel } from './frame/quest/MainTaskModel'
import { faceOfFight } from './idle/challenge'
import { LAND_LAYERS, landAt, landPicture } from './land'

const HOME = 200
const SEEN_PLACES = [Place.column, Place.strip, Place.systems, Place.offers, Place.below]
/** one picture of each sheet that the page always needs: the chest, the egg, badges, the quest's picture */
const ALWAYS = [
  'explore1#img_guajisy_1',
  'explore3#img_dan_1',
  'common1#red_01',
  'common1#player1_kuang',
  'common1#img_sqtds',
]

const FIRST_FIGURES = [
  // bones and movements that figures share: a figure requests them only after its own file has loaded
  ...['cultivator-adult', 'beast-hoofed', 'beast-prowler', 'beast-spirit'].map((name) => `build/${name}`),
  // effects of these figures' attacks, and of the first enemies' deaths
  ...['slash_jade', 'impact_jade', 'depart_sky', 'meteor_gold', 'claw_violet', 'impact_violet'].map(
    (name) => `skill_effect/${name}/${name}`,
  ),
]

/** The pictures that the home page needs in its first moment. */
export function firstSight(): string[] {
  const { head, head_frame, vip } = models.RoleModel
  const currencies = zq.cfg.get('Systemopen').get('SystemCurrency').get(HOME)?.currency ?? []
  const [award = 0] = MainTaskModel.ins.cfg?.reward[0] ?? []
  const [forecast] = ForetellModel.ins.getCfgs()
  const { guanka } = ExploreModel.ins
  // the two stages to which the next wave may belong
  const isTold = [guanka, guanka + 1].every((stage) => ExpFightCfgModel.ins.knows(stage))
  const { cfg } = isTold ? ExploreModel.ins.getChallengeInfo() : { cfg: null }
  const fight = cfg && CfgUtils.getFightCfg(cfg.fight)
  const entries = SEEN_PLACES.flatMap(iconRows).flatMap(entriesOf)
  const cards = models.YunModel.getActPortIcons({ onlySp: true })
  const land = landAt(guanka)
  const codes = [head, head_frame, fight && faceOfFight(fight), award, PropItem.Egg, ...currencies]
  return [
    ...ALWAYS,
    ...LAND_LAYERS.map((layer) => landPicture(land, layer)),
    ...codes.flatMap((code) => (code ? [CfgUtils.getIconByCode(code)] : [])),
    ...[...entries, ...cards].filter(({ item }) => hasCome(item)).map(faceOf),
    ...(forecast ? [`picture@foretell/${forecast.icon ?? forecast.system}_zh`] : []),
    `recharge1_zh#img_viph_${vip}`,
  ]
}

const loadPictures = (names: readonly string[]): Promise<unknown> =>
  Promise.allSettled(
    names.map(async (name) => {
      const [bundle, path] = GameResPath.getImgPath(name)
      return resources.load(path, SpriteFrame, bundle)
    }),
  )

/** the list is stored for the device, not for a player: it is read before the login */
const ANYBODY = ''

/** Loads the pictures of the home page, so that it appears complete. Views load missing pictures again by themselves. */
export async function loadFirstSight(): Promise<unknown> {
  const names = [...new Set(firstSight())]
  const told = names.join()
  if (told !== storage.get(StorageKey.FirstSight, '', ANYBODY)) {
    storage.set(StorageKey.FirstSight, told, ANYBODY)
  }
  return loadPictures(names)
}

/** Loads the pictures of the last visit while the player is still at the login: most of them are needed again. */
export function loadLastSight(): Promise<unknown> {
  return loadPictures(storage.get(StorageKey.FirstSight, '', ANYBODY).split(',').filter(Boolean))
}

/** Loads the things of a new player's first minute while the player chooses a name and the network is idle. */
export function loadForNewcomer(): Promise<unknown> {
  const figures = FIRST_FIGURES.map(async (path) => {
    const figure = await resources.load(path, SkeletonAsset, 'spine')
    // pages of the login close before the first figure is shown, and would release it
    figure.addRef()
  })
  const views = [UIID.NetErrorWin, UIID.FightSence].map((view) => zq.layerMgr.prepare(view))
  return Promise.allSettled([loadFirstSight(), LoadingCloud.prepare(), ...figures, ...views])
}
