// Pictures of the tutorial: the speakers, and the features that open on the way. Only tables name them.
import { cfg } from '../world/config'

const guide = cfg.get('Guide')

/** the player's hero, by sex; all other speakers have numbers */
const HEROES = ['0_1', '0_2']

export function guideNames(): string[] {
  const talks = guide.get('GuideDialogue').values.flatMap(({ guide_image = [] }) => guide_image)
  const speakers = talks.flatMap(([left, right = 0]) => [left, right]).filter((number) => number > 0)
  const chats = guide.get('GuiePlot').values.flatMap((rows) => rows.values.map(({ head_id }) => head_id))
  const actions = guide.get('GuideStep').values.map(({ open_window = '' }) => open_window.split('#'))
  const icons = actions.filter(([action]) => action === 'GuideNewOpenWin').map(([, icon]) => icon)
  const told = [
    ...[...HEROES, ...speakers].map((one) => `guide_${one}`),
    ...chats.filter(Boolean).map((one) => `head_${one}`),
    ...icons.map((one) => `icon_${one}`),
  ]
  return told.map((name) => `picture@guide/${name}`)
}
