import type { Words } from '../../app/registry'
import { PrivilegeIndex } from './ladders'
import { Privilege1Model, Privilege2Model, Privilege5Model, Privilege6Model, Privilege7Model } from './stageTracks'
import type { TrackModel } from './TrackModel'
import { Privilege3Model, Privilege4Model, Privilege8Model } from './timedPasses'

/** Look of a track on its tab. */
export interface TrackLook {
  readonly model: () => TrackModel
  /** picture behind the head */
  readonly bg: string
  /** name of the player's progress, and unit of the levels */
  readonly now: keyof Words
  readonly unit: keyof Words
  /** text after the name of the stage on the banner */
  readonly tag?: string
  /** opens at the first stage, even if an award waits in another one */
  readonly isOrdered?: true
  /** the page stays open below the view to which the track leads */
  readonly stays?: true
  /** shows the awards that can be claimed at once with the pass */
  readonly previews?: true
  /** levels are for sale */
  readonly sells?: true
}

const { xuedan, fengyao, huoyue, doufa, jintie, jindi, zhanmo, tianmo } = PrivilegeIndex

export const TRACK_LOOKS: { readonly [index: number]: TrackLook | undefined } = {
  [xuedan]: {
    model: () => Privilege1Model.ins,
    bg: 'privilege_bg#tongguan',
    now: 'common.dangqiang',
    unit: 'privilege.stage',
  },
  [fengyao]: {
    model: () => Privilege2Model.ins,
    bg: 'privilege_bg#fengyao',
    now: 'common.dangqianc',
    unit: 'privilege.floor',
    stays: true,
  },
  [huoyue]: {
    model: () => Privilege3Model.ins,
    bg: 'privilege_bg#huoyue',
    now: 'privilege.points',
    unit: 'guild.j',
    stays: true,
    previews: true,
  },
  [doufa]: {
    model: () => Privilege4Model.ins,
    bg: 'privilege_bg#doufa',
    now: 'privilege.points',
    unit: 'guild.j',
    stays: true,
  },
  [jintie]: {
    model: () => Privilege5Model.ins,
    bg: 'privilege_bg#jintie',
    now: 'common.dangqiang',
    unit: 'privilege.stage',
    tag: 'jintie',
    isOrdered: true,
  },
  [jindi]: {
    model: () => Privilege6Model.ins,
    bg: 'privilege_bg#jindi',
    now: 'common.dangqianc',
    unit: 'privilege.floor',
  },
  [tianmo]: {
    model: () => Privilege7Model.ins,
    bg: 'privilege_bg#tianmo',
    now: 'common.dangqianx',
    unit: 'privilege.star',
  },
  [zhanmo]: {
    model: () => Privilege8Model.ins,
    bg: 'privilege_bg#zhenmo',
    now: 'privilege.points',
    unit: 'guild.j',
    stays: true,
    sells: true,
  },
}
