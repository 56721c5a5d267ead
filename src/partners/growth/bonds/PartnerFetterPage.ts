/*
 * Lists one fetter entry for each partner that has fetters and keeps the list in step with the
 * chosen race. A pick in the race selector runs updateView, which builds the entries from config,
 * lets chooseFetter swap in a fetter that can rise, sorts them and scrolls to the first with
 * something to do. Later PartnerFetterUp events touch a single entry in place, so the order made
 * by the last pick stays until the next one.
 */
import { GameEvent } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { highestFirst } from '../../../items/gear/orders'
import { PartnerRaceSelector } from '../../../items/widgets/PartnerRaceSelector'
import { BaseWinComp, ComScrollAdapter } from '../../../ui'
import { CardEnum } from '../../CardEnum'
import { CardModel } from '../../CardModel'
import { chooseFetter, type FetterEntry, FetterStatus } from './fetters'
import './PartnerFetterItem'

const { RACE } = CardEnum
const rowOf = ({ cfg }: FetterEntry) => zq.cfg.get('Partner').get('Partner').get(cfg.id)

/**
 * The minus signs turn highest-first into lowest-first: lower camp comes first, then higher
 * qualification, then lower id. A partner without a config row counts as camp 0 and qualification
 * 0.
 */
const order = highestFirst<FetterEntry>(
  (entry) => -(rowOf(entry)?.camp ?? 0),
  (entry) => rowOf(entry)?.qualification ?? 0,
  ({ cfg }) => -cfg.id,
)

/** All partners with fetters, by race. */
export class PartnerFetterPage extends BaseWinComp<undefined> {
  private entries: FetterEntry[] = []

  override initEvents(): void {
    this.get('PartnerRaceSelector', PartnerRaceSelector)?.addClick(this, this.updateView)
    this.addEvent(GameEvent.PartnerFetterUp, (_, { code }) => this.onResUpgrade(code))
  }

  override initView(): void {
    // Nothing else here calls updateView, so the first fill of the list depends on this selection
    // reaching the selector's callback.
    this.scheduleOnce(() => this.get('PartnerRaceSelector', PartnerRaceSelector)?.setSelectedIndex(RACE.ALL, true))
  }

  private get list(): ComScrollAdapter<FetterEntry> | null {
    return this.get('listView', ComScrollAdapter) as ComScrollAdapter<FetterEntry> | null
  }

  private updateView(race: number): void {
    const partners = zq.cfg.get('Partner').get('PartnerRelation').values
    this.entries = partners
      .flatMap((fetters): FetterEntry[] => {
        // The first fetter only stands in for the partner; chooseFetter may replace it. A partner
        // with an empty table gets no entry.
        const cfg = fetters.getFirst()
        return cfg ? [{ cfg, status: FetterStatus.nothing, one: false }] : []
      })
      .filter((entry) => race === RACE.ALL || rowOf(entry)?.camp === race)
    for (const entry of this.entries) {
      chooseFetter(entry)
    }
    this.entries.sort(order)
    this.list?.stopScroll()
    this.list?.replaceAll(this.entries)
    this.showFirst(0)
    this.scheduleOnce(() => this.keepDrawn(this.drawRaces))
  }

  /** Where something can be done. */
  private showFirst(otherwise?: number): void {
    // Without an entry to act on, the list goes to `otherwise`, or stays where it is if that is
    // left out, as after an upgrade.
    const found = this.entries.findIndex(({ status }) => status !== FetterStatus.nothing)
    const place = found < 0 ? otherwise : found
    if (place !== undefined) {
      this.list?.scrollToModelIndex(0, place)
    }
  }

  private drawRaces(): void {
    const selector = this.get('PartnerRaceSelector', PartnerRaceSelector)
    for (const race of [RACE.ALL, ...CardEnum.getAllRaces()]) {
      selector?.showGrown(race, CardModel.ins.getFetterRaceRed(race))
    }
  }

  private onResUpgrade(code: number): void {
    const place = this.entries.findIndex(({ cfg }) => cfg.id === code)
    const entry = this.entries[place]
    if (entry) {
      // chooseFetter writes only when some fetter can rise, so the old status has to be cleared
      // first or it would outlive the upgrade.
      entry.status = FetterStatus.nothing
      chooseFetter(entry)
      this.list?.updateItemAt(place, true)
    }
    this.showFirst()
  }
}
