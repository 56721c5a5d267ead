/*
 * Plays through the matrix windows in a simulated session: a matrix rises to its top star, another
 * leaves the line-up and comes back, and an awarded one is explained. The tests share one player,
 * so what a test changes in its matrices stays for the next; open windows and the record of sent
 * requests are cleared in between.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { named, tap } from '../../engine/testing'
import { dot, open, type Playing, pass, play, sent } from '../../playing'
import { XList } from '../../ui'
import { RdMgr } from '../../ui/red/RdMgr'
import { MatrixModel, MatrixVal } from '../MatrixModel'
import type { MatrixVO } from '../MatrixVO'

const [STAR, JOIN, LEAVE] = [Ask.starMatrix, Ask.addMatrix, Ask.removeMatrix]
let player: Playing

beforeAll(async () => {
  player = await play()
  RdMgr.init()
})
beforeEach(async () => {
  zq.module.clear(true)
  await pass(0.5)
  // Emptied last, so requests sent while the old windows close are not counted either.
  player.net.sent.length = 0
})

/**
 * Asks for the items on the server's side and hands each answer to the client as if it had arrived
 * by itself.
 */
const give = (code: number, count: number) => {
  for (const { id, body } of player.visitor.ask(Ask.gmThings, { items: [{ key: code, value: count }] })) {
    player.net.receive(id, body)
  }
}

test('stars rise up to the highest one, and each is announced on the page', async () => {
  const matrix = MatrixModel.ins.getAllMatrixes().find(({ star }) => star === 6) as MatrixVO
  const last = Number(zq.cfg.get('Matrix').get('Star').getLast()?.id)
  give(matrix.chip, 6000)
  const page = await open('MatrixInfoPage')
  const strip = named('tab', named('MatrixInfoPanel', page) ?? undefined)?.getComponent(XList) as XList<MatrixVO>
  // The matrix has to be chosen in the strip, because the panel announces growth only for the
  // companion it drew last.
  strip.setClickIndex(strip.data.findIndex(({ code }) => code === matrix.code))
  await pass(0.5)
  const window = await open('MatrixUpStarWin', matrix)
  const isOpen = (view: 'MatrixUpStarWin' | 'MatrixStarBreakWin') => zq.layerMgr.openList.includes(UIID[view])
  // One tap is one star: with a top star of 10 the loop would run four times, from 6 to 9, and
  // send four requests. The news is removed each time, so the next round sees a new one.
  for (let star = 6; star < last; star++) {
    expect(isOpen('MatrixUpStarWin')).toBe(true)
    tap(named('btnBreak', window) ?? '')
    await pass(1)
    expect([matrix.star, isOpen('MatrixStarBreakWin')]).toEqual([star + 1, true])
    zq.module.remove(UIID.MatrixStarBreakWin)
    await pass(0.5)
  }
  // At the top star the window has closed by itself.
  expect([isOpen('MatrixUpStarWin'), sent(STAR).length]).toEqual([false, last - 6])
  expect(player.faults).toEqual([])
})

test('a new free place lights the badge at once', async () => {
  const { vacancy } = MatrixVal.Red
  const window = await open('MatrixBattleWin')
  const list = named('listBeauty', window)?.getComponent(XList) as XList<{ vo: MatrixVO }>
  const cellOf = (code: number) => list.content.children[list.data.findIndex(({ vo }) => vo.code === code)] ?? ''
  const code = MatrixModel.ins.getBattleByIdx(2)
  expect(dot(vacancy)).toBe(0)
  tap(cellOf(code))
  await pass(0.5)
  expect([sent(LEAVE), dot(vacancy)]).toEqual([[{ index: 2, formation_id: 1 }], 1])
  // the hero's level opens places, too
  zq.rd.setRdTimes(vacancy, 0)
  // The badge was put out by hand just before, so the 1 expected below has to come from this
  // update.
  models.RoleModel.updateInfo({}, true)
  await pass(0.2)
  expect(dot(vacancy)).toBe(1)
  tap(cellOf(code))
  await pass(0.5)
  expect([sent(JOIN), dot(vacancy)]).toEqual([[{ code, index: 2, formation_id: 1 }], 0])
})

test('a matrix in an award can be explained', async () => {
  const [own] = MatrixModel.ins.getAllMatrixes()
  zq.display.openTips(GameUtils.createOneProp([own?.code ?? 0, 1]))
  await pass(0.5)
  expect([zq.layerMgr.openList.includes(UIID.MatrixTipsWin), player.faults]).toEqual([true, []])
})
