import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GlobalVar } from '../../app/GlobalVar'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'

const TORCHES = [1, 2, 3]
const AD_RED = 701804

/** The hint about torches that floats over the hero of the idle battle. */
export interface TorchHint {
  active: boolean
  red: boolean
  iconUrl: string
  infoStr: string
  /** picture with the hint's text */
  lbPath: string
}

/** The data that decide about the hint, besides the bag. */
export interface TorchUse {
  readonly guanka: number
  readonly torchID: number
  readonly isBlessed: boolean
}

const torchRow = (torch: number) => zq.cfg.get('Explore').get('Torch').get(torch)
export const torchItem = (torch: number): number => torchRow(torch)?.cost?.[0] ?? 0
const held = (code: number): number => (code ? models.BagModel.getItemCount(code) : 0)

export const mayLight = (torch: number, stage: number): boolean =>
  held(torchItem(torch)) > 0 && (torchRow(torch)?.open ?? 0) <= stage

function showTorch(hint: TorchHint, torch: number): void {
  const item = torchItem(torch)
  hint.active = true
  hint.iconUrl = CfgUtils.getIconByCode(item)
  hint.infoStr = zq.cfg.get('Prop').get('Prop').get(item)?.name ?? ''
  hint.lbPath = `explore1_zh#icon_xianfu0${torch + (GlobalVar.notUseEgg ? 0 : 4)}`
}

const say = (hint: TorchHint, infoStr: string): void => void Object.assign(hint, { active: true, infoStr })

export function torchHint({ guanka, torchID, isBlessed }: TorchUse): TorchHint {
  const hint: TorchHint = { active: false, red: false, iconUrl: '', infoStr: '', lbPath: '' }
  const counts = TORCHES.map((torch) => held(torchItem(torch)))
  const hasAny = counts.some((count) => count > 0)
  const best = [...TORCHES].reverse().find((torch) => mayLight(torch, guanka))
  // the number of the next better torch
  const hasNext = Boolean(counts[torchID])
  const isBetter = best !== undefined && best !== torchID
  const config = zq.cfg.get('Explore').get('Config')
  if (isBlessed) {
    if (hasAny && hasNext && isBetter) {
      showTorch(hint, best)
    } else if (config.compose_cost && (counts[0] ?? 0) >= config.compose_cost[1]) {
      say(hint, 'common.compose')
    }
  } else {
    const [blessing = 0, price = 1] = torchRow(1)?.privilege_cost ?? []
    if (blessing && held(blessing) >= price) {
      say(hint, 'common.can_active')
      hint.red = true
    } else if (torchID > 0 || hasAny) {
      if ((torchID === 0 || hasNext) && isBetter) {
        showTorch(hint, best)
        hint.red = torchID === 0
      }
    } else {
      say(hint, 'explore.zanwuxf')
    }
  }
  hint.red ||= zq.rd.checkRedTimes(AD_RED) > 0
  return hint
}
