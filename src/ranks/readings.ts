// Texts for the value in a row of each ranking: in a feature's small box, in the list, and below a figure.
import { localized } from '../app/items/texts'
import { RankEnum } from './RankEnum'
import { type RankRow, rankValue } from './rankValue'
import { ORDER } from './rules'

const { Type } = RankEnum
type Text = (row: RankRow) => string

interface Reading {
  readonly box?: Text
  readonly list?: Text
  readonly figure?: Text
}

const { number, words, floor, percent } = rankValue
const nothing: Text = () => ''
const points: Text = (row) => `${number(row)}${localized('rank.point')}`
const score: Text = ({ value }) => String(Math.floor(Number(value ?? 0) % ORDER))
const labelled =
  (key: string, text: Text = number, colon = ''): Text =>
  (row) =>
    `${localized(key)}${colon}${text(row)}`
const everywhere = (text: Text): Reading => ({ box: text, list: text, figure: text })

const { TowerCamp_Heaven, TowerCamp_Ocean, TowerCamp_Hakkou, TowerCamp_Hell } = Type
const camps = [TowerCamp_Heaven, TowerCamp_Ocean, TowerCamp_Hakkou, TowerCamp_Hell]
const harm = labelled('common.sh', number, '：')

const GROUPS: readonly (readonly [types: readonly number[], reading: Reading])[] = [
  [[Type.Explore], everywhere(words)],
  [[Type.TrialTower, Type.TrialRule, Type.FusangTree, Type.Kunlun, ...camps], everywhere(floor)],
  [[Type.WonderLand], { list: floor }],
  [
    [Type.TransPlayer, Type.TransPlayerKuafu],
    { box: points, list: nothing, figure: labelled('guild.jifen', number, '：') },
  ],
  [[Type.TransGuild, Type.TransGuildKuafu], { box: points, list: nothing, figure: labelled('guild.allscore') }],
  [[Type.AncientGod, Type.ArenaCross], { list: nothing, figure: nothing }],
  [[Type.AncientGodYJGuild, Type.AncientGodYJPerson, Type.GuildBoss], { list: nothing, figure: harm }],
  [[Type.BossFightAct], { figure: harm }],
  [[Type.RealmsMine, Type.GuildRealms], { list: nothing, figure: labelled('guild.jifen') }],
  [[Type.Divinity], { box: points, list: nothing, figure: labelled('divinity.point') }],
  [[Type.GuildWar], { list: ({ value, second_value }) => `${value}/${second_value}`, figure: nothing }],
  [[Type.TopDuel], { list: score, figure: labelled('guild.score', score) }],
  [
    [Type.Cuilian],
    {
      list: (row) => `${labelled('rank.tf70', percent, '：')(row)}<br/>${localized('equip.hksl', [row.second_value])}`,
      figure: labelled('rank.tf70', percent),
    },
  ],
  [[Type.TierMatch], { list: nothing, figure: labelled('tierMatch.duanwei', words, '：') }],
]
const readings = new Map(GROUPS.flatMap(([types, reading]) => types.map((type) => [type, reading] as const)))

/** Returns the text for the small box on a feature's page. */
export const boxText: Text = (row) => (Number(row.value ?? 0) > 0 ? (readings.get(row.type)?.box ?? number)(row) : '')

/** Returns the rich text for the end of a row in the list. */
export const listText: Text = (row) => (readings.get(row.type)?.list ?? number)(row)

/** Returns the text below the figure of one of the first three players. */
export const figureText: Text = (row) =>
  Number(row.index ?? 0) < 1 ? '' : (readings.get(row.type)?.figure ?? labelled(`rank.tf${row.type}`))(row)
