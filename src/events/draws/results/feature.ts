/*
 * Registers the windows that the draws of events open for awards, cards, records, targets and
 * wishes, under one feature. An entry pairs a number with a function that imports the window's
 * code, so that code is fetched when `load` is called and not with this registry. The declaration
 * below merges the type of each window's data into the shared registry under the same name, so a
 * new window needs an entry in both places.
 */
import { feature } from '../../../app/registry'
import type { Award } from '../../../items/gain/award'
import type { RecordData } from '../records/PrayTreeRecordWin'
import type { TargetsData } from '../targets/SpringTargetWin'
import type { WishData } from '../wishes/WishSelectedWin'
import type { DrawGain } from './PrayTreeGainWin'

/** Windows that the draws of events share. */
export default feature({
  name: 'eventDraws',
  gui: 'yunying',
  views: {
    PrayTreeGainWin: { id: 24001, hide_below: 0, load: () => import('./PrayTreeGainWin') },
    WeekPrayTreeGainWin: { id: 24002, hide_below: 0, load: () => import('./WeekPrayTreeGainWin') },
    PrayTreeFlipWin: { id: 24003, hide_below: 0, load: () => import('./PrayTreeFlipWin') },
    PrayTreeRecordWin: { id: 24004, hide_below: 0, load: () => import('../records/PrayTreeRecordWin') },
    WishSelectedWin: { id: 24005, hide_below: 0, load: () => import('../wishes/WishSelectedWin') },
    WeekSpringTargetWin: { id: 24010, hide_below: 0, load: () => import('../targets/WeekSpringTargetWin') },
    SpringTargetWin: { id: 24006, hide_below: 0, load: () => import('../targets/SpringTargetWin') },
  },
})

declare module '../../../app/registry' {
  interface Views {
    PrayTreeGainWin: DrawGain
    WeekPrayTreeGainWin: DrawGain
    PrayTreeFlipWin: Award
    PrayTreeRecordWin: RecordData
    WishSelectedWin: WishData
    SpringTargetWin: TargetsData
    WeekSpringTargetWin: TargetsData
  }
  // Merged like the views. `TableDrawView` listens to this event to put out the lights of the
  // cells that were won.
  interface GameEvents {
    /** the window of an award was closed; with the type of the award */
    PrayTreeGainWinClose: { type: number }
  }
}
