import { localized, replaceText } from '../../app/items/texts'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import type { BaseViewComp, RichSegment } from '../../ui'
import type { TipRow } from '../tipWays'
import { type Award, ResAwardType } from './award'

const QUIET = 'd3b16e'
const NUMBER = '8aff92'

type Write = (view: BaseViewComp, params: readonly string[]) => string | readonly RichSegment[]

/** The texts of some awards. */
const WORDS: { readonly [type: number]: Write | undefined } = {
  [ResAwardType.Trans]: (view, [type = '', row = '', boxes]) => {
    const carried = zq.cfg.get('GuildCarry').get('CarryType').get(type)?.get(row)
    return view.localized('guild.trandec', [carried?.name, boxes, carried?.add_box_name])
  },
  [ResAwardType.AutoMining]: (_view, [metres = '', picks = '', ores = '']) => [
    { text: localized('gain.minerUsed'), textColor: QUIET },
    { text: picks, textColor: NUMBER },
    { text: localized('gain.minerPicks'), textColor: QUIET },
    { text: localized('gain.minerDug'), textColor: QUIET },
    { text: metres, textColor: NUMBER },
    { text: localized('gain.minerMetres'), textColor: QUIET, props: { br: true } },
    { text: ores, textColor: NUMBER },
    { text: localized('gain.minerOres'), textColor: QUIET },
  ],
  [ResAwardType.Divinity]: (_view, [tip = '']) => {
    const { myMaster, myGuard } = models.DivinityModel
    const row = zq.cfg.get('Tips').get('Tips').get(tip) as TipRow | null
    return replaceText(row?.dec, [(Number(tip) === Tip.paidTribute ? myMaster : myGuard)?.name ?? ''])
  },
}

export function drawContent(view: BaseViewComp, { type = 0, params = [] }: Partial<Award>): void {
  const write = WORDS[type]
  view.setShown('labContent', !!write)
  if (write) {
    view.updateRichText('labContent', write(view, params))
  }
}
