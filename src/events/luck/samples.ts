/*
 * Supplies the arguments with which the windows of these events are opened as samples, by window
 * name. An entry may first prepare what its window shows, by sending requests or by writing logs
 * and data into the models, and then returns one argument for each sample.
 */
import { Ask } from '../../../proto'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import type { Samples } from '../../samples'

const [LORDS, GROWTH, REELS, BOSSES] = [1104201, 1104301, 1104501, 1104601]
const [CODES, FOX] = [101501, 12000500]

const wished = () => zq.net.sendMsg(Ask.eventAction, { id: LORDS, action: 3, value: String(FOX) })

/** the first round of the day has ended, and the player has two codes */
function codesDrawn(): void {
  const record = (flag: number, ...params: string[]) =>
    models.YunModel.setLogs({ id: CODES, server_id: 1, created_at: zq.timer.getServerTime(), flag, params })
  // Eight names are more than the six above which the record window can show its scroll hint.
  // Servers alternate between 1 and 2.
  for (const [at, name] of ['云中客', '七字的名字啊', '青岚', '墨白', '素娥', '沧海一粟', '听雨', '长安'].entries()) {
    record(1001, String(1 + (at % 2)), name, '60000100', String(238_017 + 41_337 * at), '0')
  }
  // The first code equals that of the second name, 238017 + 41337 = 279354; the other matches
  // none.
  record(1002, '279354', '803116')
  storage.set(StorageKey.OneYuanLun, 1)
}

/** three teams that have already done damage to their bosses */
function fought(): void {
  const codes = models.FormModel.getMain()
    .getOptionalCards()
    .map(({ code }) => code)
  for (const [at, formation_id] of [101, 102, 103].entries()) {
    // Team 1 takes cards 5 to 9 and puts them on places 1 to 5. With fewer than 15 cards the later
    // teams are shorter or empty.
    const formation_data = codes.slice(at * 5, at * 5 + 5).map((value, place) => ({ key: place + 1, value }))
    const nobody = { beauties_data: [], fairies_data: [], matrixs_data: [] }
    zq.net.sendMsg(Ask.saveWonderFormation, { formation_id, role: 6, formation_data, ...nobody })
  }
  models.YunModel.getModel(BOSSES)?.setDatas({ 4: 1_234_567, 5: 86_400, 6: 320_000_000 }, true, 0)
}

export const samples: Samples = {
  YunyingPage: () => {
    wished()
    fought()
    return [LORDS, GROWTH, REELS, BOSSES].map((actId) => ({ bigId: 11, actId }))
  },
  YunyingWin: () => [{ actId: 104401 }, { actId: CODES }],
  YunyingExtraWin: () => [{ actId: LORDS, extraId: 1, args: { actId: LORDS, decKey: 'act.choujiang' } }],
  OneYuanRecordWin: () => {
    codesDrawn()
    // The second sample has no argument and so takes the way to the last round.
    return [{ lun: 1 }, undefined]
  },
  LordFallWishSelectedWin: () => [LORDS],
}
