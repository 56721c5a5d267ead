// The rich text in a row of a ranking: the name of the player or guild, and some facts.
import { CfgUtils } from '../app/cfg/CfgUtils'
import { localized } from '../app/items/texts'
import { rankRules } from '../app/registry'
import { MathUtls } from '../app/utils/MathUtls'
import { type RichSegment, setStyleTexts } from '../ui'
import { COLOUR } from '../ui/theme'
import { RankEnum } from './RankEnum'
import { type RankRow, rankValue } from './rankValue'
import { PARTNER } from './rules'

const { Type } = RankEnum
/** name of the cell's method for taps on a name in the text */
export const LINK = 'onTapTextLink'

type Run = RichSegment
type Line = (row: RankRow) => readonly Run[]
/**
 * Lines of a text, each a list of runs. The name has to be the first line, because `ranked` cuts
 * off what follows it.
 */
type Info = (row: RankRow, server: string) => readonly (readonly Run[])[]

const title = (text: unknown, size = 26): Run => ({ text: String(text ?? ''), textColor: COLOUR.ink, props: { size } })
const label = (text: string): Run => ({ text, textColor: COLOUR.inkQuiet, props: { size: 21 } })
const amount = (text: string): Run => ({ text, textColor: COLOUR.power, props: { size: 21 } })
/**
 * `param` goes to the cell's method named by `LINK`, for example the code of a partner.
 */
const link = (text: string, param: number): Run => ({
  text,
  textColor: COLOUR.link,
  props: { size: 21, underline: true, clickHandler: { handlerName: LINK, param } },
})

/**
 * Builds a line from a text and a number of the row; a missing or empty field counts as 0.
 */
const line =
  (key: string, field: 'value' | 'power' | 'guild_power' = 'value', colon = ''): Line =>
  (row) => [label(`${localized(key)}${colon}`), amount(MathUtls.toOneSimple(row[field] || 0))]

const player =
  (...lines: Line[]): Info =>
  (row) => [[title(row.name)], ...lines.map((one) => one(row))]

/**
 * A row without the name of a guild becomes the single line `rank.no_guild`, and the other lines
 * are dropped.
 */
const guild =
  (...lines: Line[]): Info =>
  (row) =>
    row.guild_name ? [[title(row.guild_name)], ...lines.map((one) => one(row))] : [[title(localized('rank.no_guild'))]]

/** Leaves only the name for a row without a place. */
const ranked =
  (info: Info): Info =>
  (row, server) =>
    info(row, server).slice(0, Number(row.index ?? 0) > 0 ? undefined : 1)

/** the partner for which a player is ranked */
export const partnerOf = ({ params = [] }: RankRow): number =>
  Number(params.find(({ key }) => key === PARTNER)?.value ?? 0)

/**
 * Without the parameter the code is 0, and a code without a configuration gives an empty name.
 */
const ofPartner: Line = (row) => {
  const code = partnerOf(row)
  return [label(localized('common.yishou1')), link(CfgUtils.getCfgByCode(code)?.name ?? '', code)]
}

/**
 * The text is split around its gap so that the place can be a link of its own: 'at {0} now' would
 * give 'at ' and ' now'. A row for which the rule finds no place gets plain text instead.
 */
const placeOf: Line = (row) => {
  const place = rankRules[row.type]?.link?.(row)
  const [before = '', after = ''] = localized('divinity.position').split('{0}')
  return [label(before), place ? link(place.text, place.param) : label(localized('divinity.no_building')), label(after)]
}

/**
 * Rows marked `isMailed` leave out the line with the place.
 */
const ofDivinity: Info = (row, server) => [
  [title(`[${server}]${row.name}`)],
  ...(row.isMailed ? [] : [placeOf(row)]),
  line('divinity.point')(row),
]

/**
 * A value of 0 or none at all is written as `common.none` rather than as a tier.
 */
const ofTier: Info = (row) => [
  [title(row.name, 28)],
  [
    label(`${localized('tierMatch.duanwei')}：`),
    amount(Number(row.value) ? rankValue.words(row) : localized('common.none')),
  ],
]

const harm = line('common.sh', 'value', '：')
const score = line('copy.jf')
const allScore = line('guild.allscore')

/**
 * The lines under the name for each ranking. Types that are not listed get `common`, the name and
 * the power. `player()` without arguments leaves the name alone.
 */
const GROUPS: readonly (readonly [types: readonly number[], info: Info])[] = [
  [[Type.TransPlayer, Type.TransPlayerKuafu, Type.GuildFreePerson], ranked(player(score))],
  [[Type.RealmsMine], ranked(player(line('guild.power', 'power'), score))],
  [[Type.GuildWar], ranked(guild(line('copy.zl', 'guild_power')))],
  [[Type.AncientGod, Type.AncientGodYJPerson], ranked(player(harm))],
  [
    [Type.GuildCombat, Type.GuildCombatKuafu],
    guild(({ leader_name }) => [label(localized('guild.master', [leader_name]))]),
  ],
  [[Type.AncientGodYJGuild], guild(harm)],
  [[Type.TransGuild, Type.TransGuildKuafu, Type.GuildFreeGuild], guild(allScore)],
  [[Type.GuildRealms], guild(line('guild.allpower', 'guild_power'), allScore)],
  [[Type.GuildBoss, Type.BossFightAct], player(harm)],
  [[Type.Combat], player()],
  [[Type.Divinity], ofDivinity],
  [[Type.Cuilian], player(ofPartner)],
  [[Type.TierMatch], ofTier],
]
/**
 * Gives each type its own entry: the group of `GuildBoss` and `BossFightAct` becomes two entries
 * with the same function. If a type stood in two groups, the later one would win.
 */
const infos = new Map(GROUPS.flatMap(([types, info]) => types.map((type) => [type, info] as const)))
const common = player(line('rank.zl', 'power', '：'))

/** `server`: the name of the player's server, as far as it is known */
export const infoText = (row: RankRow, server = ''): string =>
  (infos.get(row.type) ?? common)(row, server)
    .map((runs) => setStyleTexts(runs))
    .join('<br/>')
