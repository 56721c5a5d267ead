/*
 * Announces that a fetter has come into force or has risen a level. It takes the level now reached
 * and the row before it, lists the attributes that differ, and chooses words and headline by
 * whether there was a level before. The window only reads; it asks the server for nothing.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { QualityType } from '../../../app/items/GameEnum'
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { BaseWinComp, rich } from '../../../ui'
import type { PartnerRelationRow } from '../../tables'
import { BEHIND_NEWS, edition, playHeadline } from '../headline'
import { changeWords, Stars, tinted, valueWords } from './bondWords'
import { fetterChanges, membersOf, reachedLevel, skillWords } from './fetters'
import './PartnerFetterItem'

const GROUP = 51005214
const GOLD = 'FFAF61'
const QUIET = 'D3CDA3'

/** Partners have found each other. */
export class PartnerFetterGainWin extends BaseWinComp<{ readonly cfg: PartnerRelationRow }> {
  override _darkAlpha = BEHIND_NEWS

  override initView(): void {
    const { cfg } = this._vdata
    const rows = zq.cfg.get('Partner').get('PartnerRelationLv')
    // If no level counts as reached, the first row stands in, so that the window still has
    // something to tell.
    const level = reachedLevel(cfg) ?? rows.getFirst()
    const before = level && rows.get(level.id, -1)
    // The first level has no row before it, so its values are told outright and not as a change.
    const isFirst = !before
    const members = membersOf(cfg, 'PartnerFetterGainWin-Error => PartnerFetterItem')
    const [owner] = members
    const who = tinted(owner?.name ?? '', CfgUtils.getQualityColor2(owner?.quality ?? 0, QualityType.Drak))
    const changes = fetterChanges(cfg, before, level).filter(({ isMore }) => isMore)
    const lines = isFirst
      ? valueWords(changes, who, 'cards.fetter_attr3')
      : changeWords(changes, who, ['cards.fetter_attr3', 'cards.fetter_attr4'])
    this.updateXList('nodeFetters', members)
    // The skill is described with the first level only; later levels list just their attributes.
    this.updateRichText('labDescs', [...lines, ...(isFirst ? skillWords(cfg) : [])].join('\n'))
    this.updateRichText('labLevel', tinted(rich(GameUtils.localized('cards.fetter_level0', [level?.id ?? 0])), GOLD))
    // the first level asks for no stars
    this.setShown('labStars', (level?.star_num ?? 0) > 0)
    // The required number fills both places of the text, the first in the colour for enough, as
    // this level has been reached.
    const stars = tinted(level?.star_num ?? 0, Stars.glass.enough)
    this.updateRichText(
      'labStars',
      tinted(rich(GameUtils.localized('cards.fetter_stars3', [stars, level?.star_num])), QUIET),
    )
    playHeadline(this.get('effNode'), isFirst ? edition(50000124, 50000104) : edition(50000125, 50000105))
    // The animation follows the number of members: three of them play award3 and then idle3, so
    // the skeleton needs a pair for each size of group.
    playHeadline(this.get('effGroup'), GROUP, { comes: `award${members.length}`, stays: `idle${members.length}` })
  }
}
