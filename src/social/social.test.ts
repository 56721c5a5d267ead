/*
 * Checks mail, running announcements, news and club tasks in one game that is started once and
 * shared by the tests. Windows are cleared and answers switched on again before each test, and
 * mocks are restored after it, but the models are singletons and keep their contents. Tests
 * therefore empty lists, drain queues or compare with an earlier count before they judge a result.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import type { Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { GameOverlays } from '../app/GameOverlays'
import { GmsMgr } from '../app/GmsMgr'
import { models, UIConfigData, UIID } from '../app/registry'
import { DAY } from '../app/spans'
import { workOutBadges } from '../app/testing'
import { zq } from '../app/zq'
import { game, Label, RichText, wordsOf } from '../engine'
import { named, tap } from '../engine/testing'
import { resources } from '../framework'
import { comeBackAfter, inFront, open, type Playing, pass, play, sent, withWrongClocks } from '../playing'
import { XList } from '../ui'
import { type Mail, MailModel, MailVal, ReadFlag } from './mail/MailModel'
import { MailQQItem } from './mail/MailWin'
import { marqueeText } from './notices/Broadcast'
import { BroadcastModel } from './notices/BroadcastModel'
import { MwlModel } from './notices/MwlModel'
import { WxClubModel } from './notices/WxClubModel'

let playing: Playing
beforeAll(async () => {
  playing = await play()
})
beforeEach(() => {
  zq.module.clear(true)
  playing.isUnanswered = false
})
afterEach(() => void vi.restoreAllMocks())

/**
 * Builds a complete mail without attachments or placeholders; the given values are spread last, so
 * they win over the defaults.
 */
const mail = (values: Partial<Message<'Mail'>>): Message<'Mail'> => ({
  id: 900,
  code: 1,
  flag: 0,
  send_time: 0,
  attachments: [],
  title_placeholder: [],
  content_placeholder: [],
  rank_data: [],
  ...values,
})

test("an announcement for each minute appears each minute, independent of the device's clock", async () => {
  const model = BroadcastModel.ins
  const calls = vi.spyOn(model, 'addBroadcast').mockReturnValue()
  // Tips carry a `tip_id` and no `content`, hence the check before the comparison; other
  // announcements of the running game aren't counted.
  const heard = () => calls.mock.calls.filter(([one]) => 'content' in one && one.content === 'hail').length
  const end_time = zq.timer.getServerTime() + 1e6
  model.onResBackendBroadcast({ id: 6, type: 1, content: 'hail', end_time, interval_time: 60, gcid: 0 })
  const listen = () => model.onSec()
  GmsMgr.on('GlobalPerSecond', listen, model)
  await withWrongClocks(() => expect(heard()).toBe(1))
  comeBackAfter(10_800)
  playing.wait(60)
  listen()
  // Three hours hold 180 intervals of 60 seconds, yet the count rises just from 1 to 3: missed
  // showings aren't made up for after the player's return.
  expect(heard()).toBe(3)
  GmsMgr.off('GlobalPerSecond', listen, model)
  model.onResBackendBroadcast({ id: 6, type: 2, content: 'hail', end_time, interval_time: 60, gcid: 0 })
})

test('the mailbox shows unread mail first, then the newest; a deleted mail takes its badge away', () => {
  const model = MailModel.ins
  const badge = vi.spyOn(zq.rd, 'setRdTimes')
  // Gives the value last set for the unread badge, after the badges have been worked out anew.
  const lit = () => {
    workOutBadges(model)
    return badge.mock.calls.filter(([id]) => id === MailVal.Red.noticeUnread).at(-1)?.[1]
  }
  // Mail from the shared game would mix with the four below, so this group is emptied first.
  for (const one of model.getMails(2)) {
    model.updateMailInfo({ ...one, flag: ReadFlag.Delete })
  }
  const things = [{ key: 20001002, value: 1 }]
  const told = [
    mail({ id: 901, code: 3, send_time: 50, flag: ReadFlag.Read }),
    mail({ id: 902, code: 3, send_time: 9 }),
    mail({ id: 903, code: 3, send_time: 70, flag: ReadFlag.Read, attachments: things }),
    mail({ id: 904, code: 3, send_time: 90, flag: ReadFlag.Get, attachments: things }),
  ]
  for (const one of told) {
    model.updateMailInfo(one)
  }
  // 902 is the oldest but unread, so it leads. 903 (sent at 70) comes before 901 (50), and 904
  // ends the list although it is the newest (90), because its attachments have been taken.
  expect(model.getMails(2).map(({ id }) => id)).toEqual([902, 903, 901, 904])
  model.updateMailInfo(mail({ id: 902, code: 3, flag: ReadFlag.Delete }))
  // 903 has been read, but its attachments are still waiting, so the badge stays lit until that
  // mail is deleted too.
  expect(lit()).toBe(1)
  model.updateMailInfo(mail({ id: 903, code: 3, flag: ReadFlag.Delete }))
  expect(lit()).toBe(0)
})

test('a mail addresses the player by name, and its groups are shown apart from the text', () => {
  const { name } = models.RoleModel.vo
  const [title, body] = MailModel.ins.getMailText(mail({ code: 5, content_placeholder: ['7'] }))
  expect([title, body.startsWith(`${name}：\n      `), body.includes('第7名')]).toEqual(['战力榜日赏', true, true])
  // A code that has no text gives placeholder words instead of an error.
  expect(MailModel.ins.getMailText(mail({ code: 12345 }))).toEqual(['blank', 'blank'])
})

/** the text of a control in the front window */
const shown = (name: string) => inFront(name)?.getComponent(RichText)?.text ?? inFront(name)?.getComponent(Label)?.text

test('an invitation to groups shows only its text, and tags in a name are escaped', async () => {
  vi.spyOn(models.RoleModel.vo, 'name', 'get').mockReturnValue('<size=90>鹤')
  // Holds two group entries around one piece of plain text: the entries must end up as two items
  // in `listQQ`, the text alone in the label.
  const invitation = mail({ code: 4, flag: ReadFlag.Read, content_placeholder: ['<QQ>甲#1#1</QQ>同去<QQ>乙#2#0</QQ>'] })
  MailModel.ins.updateMailInfo(invitation)
  await open('MailWin', invitation)
  // The name still shows its tag as visible characters once markup is removed, which proves that
  // it wasn't taken for markup.
  expect(wordsOf(String(shown('labTxt'))).replace(/\s/g, '')).toBe(
    '<size=90>鹤：独行不如众行，仙友可入群与众人共论修行之道。同去',
  )
  expect(inFront('listQQ')?.getComponentsInChildren(MailQQItem)).toHaveLength(2)
  zq.module.clear(true)
  // Makes the invitation the sole mail of the page, so that the preview, cut off with dots, must
  // be its text.
  vi.spyOn(MailModel.ins, 'getMails').mockReturnValue([invitation])
  await open('MailPage')
  expect(shown('richContent')).toBe('<size=90>鹤： 独行不如众行，仙友可入群与众人共论修行之道。同...')
})

test('a mail that arrives while the mailbox is open appears in it', async () => {
  await open('MailPage')
  // A missing list counts as 0, so the check `before > 0` below also proves that the list was
  // found.
  const letters = () => inFront('listMail')?.getComponent(XList)?.data.length ?? 0
  const before = letters()
  const [one] = MailModel.ins.getMails(1)
  MailModel.ins.updateMailInfo({ ...(one as Mail), id: 99_999 })
  await pass(0.5)
  expect([before > 0, letters()]).toEqual([true, before + 1])
})

test('attachments are claimed from the open mail; a deleted mail closes its window', async () => {
  // Looks for a mail whose attachments haven't been taken, as no other would have something to
  // claim.
  const due = MailModel.ins.getMails(1).find(({ attachments, flag }) => attachments.length > 0 && flag !== ReadFlag.Get)
  await open('MailWin', due)
  // Nothing has been tapped yet: opening the mail is enough to send this request.
  expect(sent(Ask.handleMail)).toEqual([{ action: 1, mail_id: due?.id }])
  tap(inFront('btnDelete') ?? '')
  await pass(0.5)
  expect(MailModel.ins.getMailInfo(due?.id ?? 0)?.flag).toBe(ReadFlag.Get)
  expect(playing.faults).toEqual([])
})

test('announcements wait for each other, and a closed kind stays silent for half an hour', () => {
  const model = BroadcastModel.ins
  const heard: unknown[] = []
  const listen = (_: string, message: unknown) => heard.push(message)
  const begun = game.clock.now()
  // The clock stands still from here on, so the half hour passes when the test says so.
  const now = vi.spyOn(game.clock, 'now').mockReturnValue(begun)
  // Gives each tip its own id as its type, so tip 1 is the one tip of its kind.
  vi.spyOn(zq.cfg.get('Tips').get('Tips'), 'get').mockImplementation(
    (id) => ({ id: Number(id), type: Number(id) }) as never,
  )
  // Marks the model as busy, which keeps it from playing something before the test asks for it.
  model.isPlaying = true
  GmsMgr.on('GlobalPlayBroadcast', listen, heard)
  // Stands in for the imported `play` within this test. It lets the model begin one announcement,
  // makes it busy again and returns how many were heard, so 0 means an empty queue.
  const play = () => {
    model.isPlaying = false
    model.checkThenPlay()
    model.isPlaying = true
    return heard.splice(0).length
  }
  // Plays off whatever earlier tests and the running game left in the queue.
  while (play()) {}
  const announcement = { id: 5, type: 1, content: 'hail', end_time: 9e9, interval_time: 1, gcid: 0 }
  model.onResBackendBroadcast(announcement)
  model.onSec()
  model.onResBackendBroadcast(announcement)
  model.onSec()
  // The same announcement came twice and the second handler ran twice, but it waits in the queue
  // once.
  expect([play(), play()]).toEqual([1, 0])
  model.onResBackendBroadcast({ ...announcement, type: 2 })
  const tip = { tip_id: 1, params: [] }
  // Closes the kind of this tip: of the two additions that follow, just the plain text gets
  // through.
  model.setShowFlag(tip)
  model.addBroadcast(tip)
  model.addBroadcast({ content: 'hail' })
  expect([play(), play()]).toEqual([1, 0])
  model.addBroadcast(tip)
  // 1,800,000 milliseconds are exactly half an hour, and at that moment the kind may be heard
  // again. The tip added just before is lost, not postponed, so one is heard and not two.
  now.mockReturnValue(begun + 1_800_000)
  model.addBroadcast(tip)
  expect([play(), play()]).toEqual([1, 0])
  GmsMgr.off('GlobalPlayBroadcast', listen, heard)
  model.isPlaying = false
})

test('an announcement whose banner cannot be loaded does not silence the next one', () => {
  // Reports the failure at once, within the call, so the flag can be checked without waiting.
  vi.spyOn(resources, 'loadPrefabNode').mockImplementation((_, __, onFailed) => onFailed?.())
  new GameOverlays().broadcast({ content: 'hail' })
  // A flag left at true would keep the following announcements waiting for a banner that never
  // ends.
  expect(BroadcastModel.ins.isPlaying).toBe(false)
})

test('the text runs beside the mark of a banner, not across it', async () => {
  new GameOverlays().broadcast({ tip_id: 900643, params: ['云鹤', '20001002', '', '2', '5'] })
  await pass(0.5)
  const [banner, mark, room] = ['Broadcast', 'imgMark', 'maskNode'].map((name) => named(name)?.worldBox())
  // The room for the text begins 140 units from the left edge of the banner, and the next check
  // makes sure that the mark ends before that point.
  expect(room?.x).toBe((banner?.x ?? 0) + 140)
  expect(room?.x).toBeGreaterThan((mark?.x ?? 0) + (mark?.width ?? 0))
  // no view has a control at the upper edge
  const { y = 0, height = 0 } = named('Broadcast')?.worldBox() ?? {}
  expect(Math.round(y + height)).toBe(game.view.height)
  await pass(10)
  expect(named('Broadcast')).toBeNull()
})

test('a banner that began on the home page moves for a window or another page, however late it opens', async () => {
  await open('ExplorePage')
  new GameOverlays().broadcast({ tip_id: 900643, params: ['云鹤', '20001002', '', '2', '5'] })
  await pass(0.5)
  // The vertical axis points upwards, so a smaller y is lower on the screen.
  const isLow = () => (named('Broadcast')?.worldBox().y ?? 0) < game.view.height / 2
  expect(isLow()).toBe(true)
  await open('HelpWin', { content: '' })
  expect(isLow()).toBe(false)
  zq.module.remove(UIID.HelpWin)
  await pass(0.5)
  expect(isLow()).toBe(true)
  const row = UIConfigData[UIID.RankPage] as { load?: () => Promise<unknown> }
  const { load } = row
  let arrive = () => {}
  // Holds the page back until `arrive` is called. That function gets its real value when loading
  // starts, so it must be called after the page was opened.
  row.load = async () => {
    await new Promise<void>((come) => {
      arrive = come
    })
    return load?.()
  }
  zq.module.open(UIID.RankPage)
  await pass(1)
  // The page has been asked for but isn't there yet, so the banner must not have moved.
  expect(isLow()).toBe(true)
  arrive()
  await pass(1)
  // The configuration is shared by the tests, so the original loader has to be put back.
  row.load = load
  expect([zq.layerMgr.topPage, isLow()]).toEqual([UIID.RankPage, false])
})

test("tags in players' names are escaped in an announcement", () => {
  vi.spyOn(zq.cfg.get('Tips').get('Tips'), 'get').mockReturnValue({ id: 1, dec: '{0}得{1}' } as never)
  const text = marqueeText({ tip_id: 1, params: ['<size=90>', '20001002'] })
  // U+2060 is the invisible word joiner. Placed after the bracket, it breaks the tag but leaves
  // the name looking the same.
  expect(text).toContain('<\u2060size=90>')
  // The second parameter is an item's id, which must not appear as a bare number.
  expect(text).not.toContain('20001002')
})

test("news that were seen are reported once, and aren't new again on the next day", () => {
  playing.net.receive(Tell.news, { type: '2|3' })
  const before = sent(Ask.readNews).length
  MwlModel.ins.removeRedByType(3)
  MwlModel.ins.removeRedByType(3)
  // Two removals of kind 3 send one request, and kind 2 keeps its mark.
  expect([sent(Ask.readNews).length - before, MwlModel.ins.hasRed(2), MwlModel.ins.hasRed(3)]).toEqual([1, true, false])
  playing.wait(DAY)
  expect(MwlModel.ins.hasRed(3)).toBe(false)
})

test('tasks of the club: done ones first, taken ones last', () => {
  const { ins } = WxClubModel
  ins.resClubData({ dataList: [{ dataType: { type: 4 }, value: 1 }] })
  const task = (id: number) => ins.getTaskDatas().find((one) => one.id === id)
  // One of the two steps that task 2 needs has been done; the next message brings the second and
  // moves the task to the front.
  expect([task(2)?.finish_task, task(2)?.done_count]).toEqual([false, 1])
  ins.resClubData({ dataList: [{ dataType: { type: 4 }, value: 2 }] })
  expect(ins.getTaskDatas()[0]?.id).toBe(2)
  ins.resTaskData({ task: [{ key: 2, value: 1 }] })
  expect(ins.getTaskDatas().at(-1)?.id).toBe(2)
  // An answer without a list clears the taken awards instead of leaving the old ones in place.
  ins.resTaskData({})
  expect(task(2)?.finish_award).toBe(false)
})
