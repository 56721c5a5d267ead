/*
 * Runs the calls of `SdkUtils` and `ZqNative` against hosts made up for each test and reads the
 * effects from recorders: `net.sent` for server messages, `opened` and `toasts` for windows and
 * hints, `urls` for HTTP requests. `beforeEach` sets up facade, tables, storage and flags anew,
 * because models and `GlobalVar` are shared and would carry over. It leaves no host and `pkgType`
 * 1, with which ads and purchases work locally; tests of the host's own payment or ads therefore
 * switch to 2 first. A native bridge has to be set after `useHost`, which removes it.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { useTables } from '../../app/cfg/testing'
import { GlobalVar } from '../../app/GlobalVar'
import { idleService } from '../../app/idleService'
import { alertRemembers } from '../../app/items/alerts'
import { ProxyManager } from '../../app/ProxyManager'
import { models, UIID } from '../../app/registry'
import { Tap } from '../../app/Tap'
import { type TestNet, testFacade } from '../../app/testing'
import { zq } from '../../app/zq'
import { game } from '../../engine'
import { advance, settled, testGame } from '../../engine/testing'
import '../../features'
import { framework, LaunchQuery, log, storage } from '../../framework'
import type { HostSdk } from '../../framework/host'
import { language } from '../../framework/language'
import { memoryStore } from '../../framework/storage'
import { AccountModel } from '../AccountModel'
import { HttpManager } from '../http/HttpManager'
import { ServerInfo } from '../server/ServerInfo'
import { ServerModel } from '../server/ServerModel'
import { DEV_SERVICES } from '../settings'
import type { NativeBridge } from './nativeBridge'
import { couponPrice, priceOf, rechargeText, voucherPrice } from './prices'
import { SdkUtils } from './SdkUtils'
import { ZqNative } from './ZqNative'

/**
 * Item codes under which `bag` holds the player's means of payment. With the default flags a price
 * of 6 takes 600 of the first or 6 of the second.
 */
const VOUCHER = 20001099
const COUPON = 20001098
/**
 * The rows cost the same and differ in what the tests turn on: 2 and 3 have a `type`, 3 can be
 * bought five times, 4 gives 600 vouchers, and 60 stands out by its id alone.
 */
const TABLES = {
  Charge: {
    ChargeConfig: [
      { id: 1, money: 6, name: '6灵玉', buy_time: 1 },
      { id: 2, money: 6, type: 3 },
      { id: 3, money: 6, type: 2, buy_time: 5 },
      { id: 4, money: 6, props: [[VOUCHER, 600]] },
      { id: 60, money: 6 },
    ],
    MoneyContrast: [{ id: 6, money_overseas: 1, replace_money: 99 }],
  },
  Share: { Share: [{ id: 3, dec: '来' }] },
  DaDian: { dot: [{ id: 1, oversea_dot: 'one' }] },
}

// views of features above
const VIEWS = UIID as unknown as { [view: string]: number }
// `??=` keeps an id that a loaded feature has registered and fills in a made-up one otherwise, so
// the tests work in both cases.
VIEWS.WelfarePage ??= 98701
VIEWS.BuyShopWin ??= 98702
VIEWS.VipShopWin ??= 98703

let net: TestNet
let bag: { [code: number]: number }
let opened: unknown[]
let toasts: unknown[]
let urls: URL[]

/**
 * Puts a host in the global place, or takes it away when called without one. The bridge is dropped
 * as well, so none is left over from an earlier test.
 */
function useHost(sdk?: HostSdk): void {
  Object.assign(globalThis, { veVedo: sdk, nativeBridge: undefined })
}

beforeEach(() => {
  testGame()
  log.sink = () => {}
  opened = []
  toasts = []
  urls = []
  // No request leaves the test: the address is recorded and the answer is an empty object. `URL`
  // refuses a relative address without a base, hence the second argument.
  const http = new HttpManager(async (url) => {
    urls.push(new URL(url, 'http://world/'))
    return Response.json({})
  })
  // One recorder for both ways of opening, so a test finds a window by its id whichever way was
  // taken.
  const open = (uiid: number, data: unknown) => opened.push([uiid, data])
  const module = idleService({ open, openModule: open, toast: (text: unknown) => toasts.push(text) })
  net = testFacade({ module, http, display: idleService() })
  zq.proxy = new ProxyManager()
  zq.cache.initAllModule()
  useTables(TABLES)
  // A new store in memory for each test: an order remembered from the previous one would turn a
  // first purchase into one that needs a question.
  storage.keepIn(memoryStore())
  framework.query = new LaunchQuery('')
  useHost()
  Object.assign(GlobalVar, { pkgType: 1, discountFlag: false, money2Djq: false, sdkDiscount: false })
  GlobalVar.isEnterGame = false
  bag = {}
  models.WxClubModel.update = () => {}
  // Codes can come as text, hence `Number`. What isn't in `bag` counts as 0, so a test lists only
  // what the player holds.
  models.BagModel.getItemCount = (code: number | string) => bag[Number(code)] ?? 0
  ServerModel.ins.server = new ServerInfo({ id: 10, number: 10, server_id: 1, name: 's' })
  ServerModel.ins.extendInfo = null
  // An imported binding can't be assigned, so the shared object is emptied key by key.
  for (const key of Object.keys(alertRemembers)) {
    delete alertRemembers[key]
  }
})

test('without a host everything has a local way', () => {
  const answers: unknown[] = []
  SdkUtils.login((answer) => answers.push(answer))
  SdkUtils.watchAd(() => answers.push('ad'))
  SdkUtils.checkSensitive({ content: 'x', callback: ({ risky }) => answers.push(risky) })
  // Nothing is awaited here, so each fallback has to call back within the call itself.
  expect(answers).toEqual([{ code: 0, data: { unique_id: null, package_id: 9999 } }, 'ad', false])
  expect([SdkUtils.adEnable(), SdkUtils.shareEnable(), SdkUtils.wxKefuEnable()]).toEqual([true, true, true])
  // Only the kind of package changes: without a host, the three functions are there for a
  // developer's package and missing in this one.
  GlobalVar.pkgType = 2
  expect([SdkUtils.adEnable(), SdkUtils.shareEnable(), SdkUtils.wxKefuEnable()]).toEqual([false, false, false])
})

test('a point of the statistics counts once for each account', () => {
  for (const [uid, code] of [
    ['a', 106],
    ['a', 106],
    ['b&c', 106],
    ['a', 111],
  ] as const) {
    AccountModel.ins.uid = uid
    SdkUtils.burialPoint(code)
  }
  // The second report of `a` with 106 is missing, while another account or another code counts
  // anew. `b&c` would be cut at the `&` if the uid weren't encoded.
  expect(urls.map(({ searchParams }) => [searchParams.get('uid'), searchParams.get('code')])).toEqual([
    ['a', '106'],
    ['b&c', '106'],
    ['a', '111'],
  ])
})

test("a friend's share reaches the server, the own one doesn't", () => {
  const shares: { share_query: string }[] = []
  useHost({ wxShare: (_, share) => shares.push(share as never), share_query: {} })
  const roleId = vi.spyOn(models.RoleModel, 'role_id', 'get').mockReturnValue(77)
  vi.spyOn(models.RoleModel, 'role_name', 'get').mockReturnValue('云&鹤')
  SdkUtils.wxShare(1, 3)
  // `push` returns a number and no promise, so nothing tells how the share ended; coming back to
  // the game counts as having shared.
  SdkUtils.onResumeCheckShare()
  expect(net.sent).toEqual([[Ask.noteShare, { type: 3 }]])

  const query = shares[0]?.share_query
  const launch = { share_query: { query, open_idA: 'friend' }, wxInfo: { open_id: 'me' } }
  // The link that was just written becomes the launch query of another start. Role 77 wrote it, so
  // the first check sends nothing; for role 78 the same link is an invitation.
  useHost(launch)
  SdkUtils.checkShareQuery()
  expect(net.sent).toHaveLength(1)
  roleId.mockReturnValue(78)
  SdkUtils.checkShareQuery()
  expect(net.sent[1]).toEqual([
    Ask.inviteToIdleClock,
    { share_server_nid: 10, share_role_id: '77', share_open_id: 'friend', open_id: 'me' },
  ])
})

// Each value is valid JSON but has a wrong shape. Converting `{ toString: null }` or `{ valueOf:
// 1, toString: 1 }` to text or a number throws a TypeError, so a plain `String()` or `Number()`
// would already break.
test.each<unknown>([
  null,
  [],
  'x',
  { role_id: { toString: null }, nid: 10, src_type: 3 },
  { role_id: '78', nid: { valueOf: 1, toString: 1 }, src_type: 3 },
  { role_id: '78', nid: 'x', src_type: 3 },
])('a link that contains %j is no invitation, and causes no error', (written) => {
  // `encodeURIComponent` comes first because `btoa` throws on characters beyond Latin-1. `%%` is
  // neither base64 nor a percent code, so here the decoding itself fails.
  for (const query of [btoa(encodeURIComponent(JSON.stringify(written))), '%%']) {
    useHost({ share_query: { query } })
    SdkUtils.checkShareQuery()
  }
  expect(net.sent).toEqual([])
})

/**
 * `bag` and `flags` decide the way of payment. `result` is the id of the message sent or, if none
 * was sent, the page that was opened.
 */
type Road = [why: string, charge: number, bag: { [code: number]: number }, flags: object, result: unknown]
// In the second row 599 vouchers are one short of the 600 that a price of 6 takes, so the 6
// coupons pay.
test.each<Road>([
  ['vouchers first', 1, { [VOUCHER]: 600, [COUPON]: 600 }, {}, Ask.payWithVouchers],
  ['then coupons', 1, { [VOUCHER]: 599, [COUPON]: 6 }, {}, Ask.payWithCoupons],
  ['one voucher is one coin in the voucher mode', 1, { [VOUCHER]: 6 }, { discountFlag: true }, Ask.payWithVouchers],
  ['no coupons for voucher packs', 60, { [COUPON]: 600 }, {}, Ask.gmCharge],
  ['no coupons for money only', 2, { [COUPON]: 600 }, {}, Ask.gmCharge],
  ['nothing but money for what gives vouchers', 4, { [VOUCHER]: 600, [COUPON]: 6 }, {}, Ask.gmCharge],
  ['nor a way to buy some', 4, {}, { discountFlag: true }, Ask.gmCharge],
  ['the voucher page is offered', 1, {}, { discountFlag: true }, `${VIEWS.WelfarePage}#6#1`],
  ['nothing happens without a row', 9, { [VOUCHER]: 600 }, {}, undefined],
])('purchase: %s', (_, charge, held, flags, result) => {
  bag = held
  Object.assign(GlobalVar, flags)
  SdkUtils.pay(charge, 0)
  // `splice(0)` also empties `opened`, so what is in there later was opened by agreeing to the
  // alert.
  const [alert] = opened.splice(0) as [number, { sureObj?: { func(): void } }][]
  alert?.[1].sureObj?.func()
  const [page] = (opened[0] ?? []) as unknown[]
  // A sent message goes before a page; if there is neither, as for the charge without a row, the
  // result is undefined.
  expect(net.sent[0]?.[0] ?? page).toEqual(result)
})

test('the player chooses how many, until all are bought', () => {
  bag = { [VOUCHER]: 60000 }
  models.RoleModel.isSVIP = () => true
  // Row 3 has a `buy_time` of 5: with 2 bought the window for the amount opens, with 5 there is
  // only a hint.
  SdkUtils.pay(3, undefined, 2)
  expect(opened).toEqual([[UIID.BuyShopWin, expect.objectContaining({ buy_time: 2, currency: VOUCHER })]])
  SdkUtils.pay(3, undefined, 5)
  expect(toasts).toEqual(['act.jinsh'])
})

test('a tap that pays offers nothing else until the host has answered', async () => {
  let answer = (_: unknown) => {}
  // The resolver is kept in `answer`, so the test decides when the host replies.
  const pay = vi.fn(() => new Promise((done) => (answer = done)))
  useHost({ pay })
  GlobalVar.pkgType = 2
  // The purchase ties its request to the tap that is running, and `isOwed` stays true as long as
  // that request is open.
  const tap = new Tap().run(() => SdkUtils.pay(1))
  expect(tap.isOwed).toBe(true)
  // another window has the same
  SdkUtils.pay(1)
  // The second purchase reached neither the host nor a window: while the first is unanswered, it
  // ends in a hint.
  expect([pay.mock.calls.length, toasts, opened]).toEqual([1, ['login.isOrdered'], []])
  answer(null)
  // The answer passes through promise callbacks, so the tap is freed a little later than `answer`
  // returns.
  await vi.waitFor(() => expect(tap.isOwed).toBe(false))
})

test('goods that have come end the waiting for a host that never answers, and its late error is not told', async () => {
  let fail = (_: Error) => {}
  useHost({ pay: () => new Promise((_, reject) => (fail = reject)) })
  GlobalVar.pkgType = 2
  const tap = new Tap().run(() => SdkUtils.pay(1))
  expect(tap.isOwed).toBe(true)
  // The server's count frees the tap here, while the host's promise is still open. `tellCount` is
  // declared further down, which works because tests run after the whole module has been
  // evaluated.
  tellCount(1)
  expect(tap.isOwed).toBe(false)
  // The order is settled by now, so this rejection must be caught without telling the player of a
  // failure.
  fail(new Error('closed'))
  await settled()
  expect(toasts).toEqual([])
})

// After a plain refusal the next purchase goes straight to the host, which makes 2 orders. A
// failed fetch leaves open whether the order arrived, so the second purchase isn't sent and the
// count stays 1.
test.each<[what: string, error: Error, orders: number, reads: string]>([
  ['a refusal means that nothing is paid', new Error('refused'), 2, 'login.cannotPay'],
  ['silence means that nobody knows', new TypeError('Failed to fetch'), 1, 'login.payUnknown'],
])('an order that fails: %s', async (_, error, orders, reads) => {
  const pay = vi.fn(() => Promise.reject(error))
  useHost({ pay })
  GlobalVar.pkgType = 2
  SdkUtils.pay(1)
  await settled()
  expect(toasts).toEqual([reads])
  // a second one is ordered without a question only if the first one can't come any more
  SdkUtils.pay(1)
  expect(pay).toHaveBeenCalledTimes(orders)
})

/** The server tells how often it was bought. */
const tellCount = (count: number) => models.ChargeModel.setDatas({ 100001: count }, true, 0)
// `happens` runs between two purchases of charge 1. Either the second goes straight to the host,
// with 2 orders and no window, or it stays at 1 and an alert asks. A count that goes from 1 back
// to 0 shows that the goods are for sale again; from 0 to 1 it shows that they have come. The
// clock moves by 1800 seconds, half an hour, forwards or backwards.
test.each<[what: string, happens: () => void, orders: number, reads: unknown[]]>([
  ['has not come yet', () => {}, 1, [UIID.AlertWin]],
  ['was ordered on this device by another role', () => storage.setUser('other'), 2, []],
  ['has come', () => tellCount(1), 1, [UIID.AlertWin]],
  ['has come, and is for sale anew', () => [1, 0].map(tellCount), 2, []],
  ['has come after its count began anew', () => [0, 1].map(tellCount), 1, [UIID.AlertWin]],
  ['has not come for half an hour', () => zq.timer.setServerTime(zq.timer.getServerTime() + 1800), 2, []],
  ['was ordered before a clock was put right', () => zq.timer.setServerTime(zq.timer.getServerTime() - 1800), 2, []],
])('whether a second order needs a question: the first one %s', async (_, happens, orders, reads) => {
  const pay = vi.fn(async () => {})
  useHost({ pay })
  GlobalVar.pkgType = 2
  // The case with another role changes the user, so each case sets the same one before its first
  // order.
  storage.setUser('')
  SdkUtils.pay(1)
  await settled()
  happens()
  SdkUtils.pay(1)
  const views = opened.map((view) => (view as unknown[])[0])
  // Hints and windows are put in one list, so an unexpected one of either kind fails the case.
  expect([pay.mock.calls.length, [...toasts, ...views]]).toEqual([orders, reads])
})

test('a player who agrees gets a second order, and is asked again if the first one has come meanwhile; a failed payment is forgotten', async () => {
  const pay = vi.fn(() => Promise.reject(new Error('cancelled')))
  useHost({ pay })
  GlobalVar.pkgType = 2
  SdkUtils.pay(1)
  await settled()
  // From here on the host accepts orders; the first one was rejected.
  pay.mockResolvedValue(undefined as never)
  SdkUtils.pay(1)
  await settled()
  // The cancelled order left nothing open, so the second went out without a question.
  expect([pay.mock.calls.length, opened]).toEqual([2, []])
  SdkUtils.pay(1)
  // `at(-1)` is read at each call, so after a new question `agree` answers that one and not the
  // old alert.
  const agree = () => (opened.at(-1) as [number, { sureObj: { func(): void } }])[1].sureObj.func()
  agree()
  expect(pay).toHaveBeenCalledTimes(3)
  tellCount(1)
  agree()
  // The goods came after the alert had been opened, so agreeing to it orders nothing: there are
  // still 3 payments, but a second alert.
  expect([pay.mock.calls.length, opened.length]).toEqual([3, 2])
  // only his server knows whether it can be had once more, as the pass of another run
  agree()
  expect(pay).toHaveBeenCalledTimes(4)
})

test('an ad that the host reports twice counts once, its button waits while the ad loads, and a failure is told', async () => {
  GlobalVar.pkgType = 2
  const ends: (() => void)[] = []
  // `push` returns no promise, so only the callback can end the waiting of the button.
  useHost({ watchVideoAd: (end) => ends.push(end) })
  const seen = vi.fn()
  const tap = new Tap().run(() => SdkUtils.watchAd(seen))
  expect(tap.isOwed).toBe(true)
  ends[0]?.()
  // The repeated report must not reach the handler, or the reward would be given twice.
  ends[0]?.()
  expect([seen.mock.calls.length, tap.isOwed]).toEqual([1, false])
  // `JSON.parse('{')` throws inside the host's function, so this failure starts as an exception
  // and not as a rejected promise.
  useHost({ watchVideoAd: () => JSON.parse('{') })
  const vain = new Tap().run(() => SdkUtils.watchAd(seen))
  await vi.waitFor(() => expect([toasts, vain.isOwed, seen.mock.calls.length]).toEqual([['login.noAd'], false, 1]))
})

// In neither case is the reward callback called. A promise that resolves leads `watchAd` to
// `endAd`, which refuses the request that is still owed; without a promise, `onResumeGame` has to
// free the button.
test.each<[how: string, answer: () => unknown, comesBack: () => void]>([
  ['the host says so', async () => {}, () => {}],
  ['the player is back', () => undefined, () => SdkUtils.onResumeGame()],
])('the button of an unfinished ad works again when %s', async (_, watchVideoAd, comesBack) => {
  GlobalVar.pkgType = 2
  useHost({ watchVideoAd })
  const seen = vi.fn()
  const tap = new Tap().run(() => SdkUtils.watchAd(seen))
  expect(tap.isOwed).toBe(true)
  comesBack()
  await settled()
  // An ad that was left early brings no reward, but it is no failure either, so there is no hint.
  expect([tap.isOwed, seen.mock.calls, toasts]).toEqual([false, [], []])
})

test('a share that is refused after the player has come back does not count', async () => {
  GlobalVar.pkgType = 2
  let refuse = (_: Error): void => {}
  const choice = new Promise((_, reject) => {
    refuse = reject
  })
  useHost({ wxShare: () => choice })
  SdkUtils.wxShare(1, 1)
  // The host's promise is still open, so coming back must not count the share yet; the refusal
  // below decides.
  SdkUtils.onResumeGame()
  refuse(new Error('cancelled'))
  await settled()
  expect([net.sent, toasts]).toEqual([[], ['login.notShared']])
})

test('a player is told whether notices are on or off', () => {
  useHost({ reqSubscribe: ({ success }) => success() })
  // The host reports success both times, so the second argument alone chooses the hint.
  SdkUtils.reqSubscribe([6], true)
  SdkUtils.reqSubscribe([6], false)
  expect(toasts).toEqual(['login.subscribed', 'login.unsubscribed'])
})

test('the page is loaded again after the host has logged the player out, and the game goes on if the player declines', () => {
  const reload = vi.fn()
  vi.stubGlobal('location', { reload })
  const logout = vi.fn<(callback: () => void) => void>()
  useHost({ logout })
  SdkUtils.restartGame()
  expect(reload).not.toHaveBeenCalled()
  // The reload waits for the callback that was handed to the host. A player who declines never
  // sets it off, and the game runs on.
  logout.mock.calls[0]?.[0]()
  expect(reload).toHaveBeenCalledOnce()
  vi.unstubAllGlobals()
})

test.each<[what: string, answer: () => Promise<void> | undefined, counts: number]>([
  ['is done', async () => {}, 1],
  ['was refused', () => Promise.reject(new Error('refused')), 0],
  ['can only be known by coming back', () => undefined, 1],
])('a share that %s', async (_, answer, counts) => {
  GlobalVar.pkgType = 2
  useHost({ wxShare: answer })
  SdkUtils.wxShare(1, 1)
  await settled()
  SdkUtils.onResumeCheckShare()
  // Each share ends in exactly one of two ways, a message to the server or a hint, hence `1 -
  // counts`.
  expect([net.sent.length, toasts.length]).toEqual([counts, 1 - counts])
})

// The money of 6 goes to the host as 600. With both flags set, charges 2 and 60 are sent as 60000,
// 100 times as much; `discountFlag` alone changes nothing.
test.each([
  [1, {}, 600],
  [2, { discountFlag: true }, 600],
  [2, { discountFlag: true, sdkDiscount: true }, 60000],
  [60, { discountFlag: true, sdkDiscount: true }, 60000],
  [60, { discountFlag: true }, 600],
  [4, { discountFlag: true }, 600],
])("charge %i with %o costs %i in the host's payment", (charge, flags, price) => {
  const pay = vi.fn()
  useHost({ pay })
  Object.assign(GlobalVar, { pkgType: 2, ...flags })
  SdkUtils.pay(charge)
  // The id is sent as text; `askToPay` turns it back into a number to find the row.
  expect(pay.mock.calls[0]?.[0]).toMatchObject({
    product: { product_id: String(charge), price },
    role: { server_id: 10 },
  })
})

// A missing function, an exception and a rejection have to look the same to the player: one hint
// and a free button.
test.each<[why: string, sdk: HostSdk]>([
  ['has no payment', {}],
  ['breaks off', { pay: () => JSON.parse('{') }],
  ['refuses', { pay: () => Promise.reject(new Error('refused')) }],
])('a purchase at a host that %s says so, and the button works again', async (_, sdk) => {
  useHost(sdk)
  GlobalVar.pkgType = 2
  const tap = new Tap().run(() => SdkUtils.pay(1))
  await vi.waitFor(() => expect([toasts, tap.isOwed]).toEqual([['login.cannotPay'], false]))
})

test('only goods that vouchers can pay for have a price in vouchers; each price in coupons equals the price in money', () => {
  const rows = [1, 60, 4].map((charge) => zq.cfg.get('Charge').get('ChargeConfig').get(charge) ?? {})
  expect(rows.map((row) => couponPrice(row))).toEqual([6, 6, 6])
  Object.assign(GlobalVar, { discountFlag: true, money2Djq: true })
  // With both flags set, only row 1 is priced in vouchers; 60 and 4 can't be paid with them and
  // keep their price in money.
  expect(rows.map((row) => priceOf(row))).toEqual([
    { amount: 6, unit: 'vouchers' },
    { amount: 6, unit: 'money' },
    { amount: 6, unit: 'money' },
  ])
  // Row 1 costs 6 in vouchers and as many coupons. The price of 6 in money for the other two
  // equals 600 coupons in this mode.
  expect(rows.map((row) => couponPrice(row))).toEqual([6, 600, 600])
})

/**
 * Relative, absolute and root-based addresses all pass the check, as long as they end in a slash.
 */
const SERVICES = { cdnRoot: 'a/', serviceUrl: 'https://b/', serviceUrl2: './c/', dotServiceUrl: '/d/' }
const METHODS: HostSdk = { login() {}, pay() {}, copyToClipBoard() {}, wxShare() {} }
/**
 * Complete in the eyes of the check, so the lines logged for a row come only from what that row
 * changes.
 */
const HOST: HostSdk = { ...SERVICES, ...METHODS, battleServiceUrl: 'e/' }
// With `DEV_SERVICES` in place package 2 reports a missing host page, while the same settings are
// right for package 1.
test.each<[why: string, pkgType: number, sdk: HostSdk, told: RegExp[]]>([
  ['all is there', 2, HOST, []],
  ['two are missing', 2, { ...HOST, pay: undefined, serviceUrl: '' }, [/pay is missing/, /serviceUrl is missing/]],
  ['an address lacks its end', 2, { ...HOST, cdnRoot: 'https://a' }, [/cdnRoot must end in "\/": https:\/\/a$/]],
  ['the page has https', 2, { ...HOST, dotServiceUrl: 'http://a/' }, [/dotServiceUrl must begin with https/]],
  ['one is of another kind', 2, { ...HOST, login: 'yes' as never }, [/login is no function/]],
  ['there is no host page', 2, { ...HOST, ...DEV_SERVICES }, [/veVedo is missing/]],
  ['the package is a developers one', 1, HOST, [/pkgType 1/]],
  ['a developer plays', 1, { ...HOST, ...DEV_SERVICES }, []],
  ['the package is of no kind', 9, HOST, [/no pkgType 9/]],
])('a release logs the faults of its settings: %s', (_, pkgType, sdk, told) => {
  const lines: unknown[] = []
  log.sink = (_level, _tag, parts) => lines.push(parts.join(' '))
  // The faults must reach the sink even while logging is switched off.
  log.enabled = false
  useHost(sdk)
  GlobalVar.pkgType = pkgType
  SdkUtils.initClientInfo()
  log.enabled = true
  // Compares the whole list, so an extra line or another order fails as well.
  expect(lines).toEqual(told.map((words) => expect.stringMatching(words)))
})

test('store reviews close some views', () => {
  const { VipShopWin = 0, WelfarePage = 0 } = VIEWS
  // A function, because package and bridge change between the calls and each answer has to be
  // worked out anew.
  const asked = () => [SdkUtils.checkShouldBan(VipShopWin), SdkUtils.checkShouldBan(WelfarePage)]
  useHost({ pkgInfo: { isReview: true } })
  expect([SdkUtils.isOnReviewMode(false), SdkUtils.isOnReviewMode(), ...asked()]).toEqual([true, false, false, false])
  // Package 5 closes both views while there is no bridge. The iOS bridge opens the welfare page
  // again, the Android one both. The host stays in review throughout, since only the bridge is
  // replaced.
  GlobalVar.pkgType = 5
  expect(asked()).toEqual([true, true])
  Object.assign(globalThis, { nativeBridge: { os: 'iOS', send: () => {} } })
  expect(asked()).toEqual([true, false])
  Object.assign(globalThis, { nativeBridge: { os: 'Android', send: () => {} } })
  expect(asked()).toEqual([false, false])
})

test('the back key is handed to the view in front, but not from the login page or while the player is guided', () => {
  const sent: string[] = []
  const bridge: NativeBridge = { os: 'Android', send: (_, text) => sent.push(text) }
  Object.assign(globalThis, { nativeBridge: bridge })
  ZqNative.init()
  const pressBack = vi.fn(() => true)
  let top = VIEWS.LoginPage ?? 0
  zq.layerMgr = idleService({ getTopUI: () => top, pressBack })
  zq.module = idleService({ has: () => false })
  const answer = (guide: object) => {
    zq.guide = idleService({ isNewGuide: false, isLeading: false, ...guide })
    // Plays the native side: `init` has put its handler into `onMessage`, and the reply comes back
    // through `send`, '1' if the key was used and '0' if the game may be left.
    bridge.onMessage?.('onPressBack', '')
    // The calls of `pressBack` are counted over the whole test, so a guided player shows as a
    // number that doesn't grow.
    return [sent.pop(), pressBack.mock.calls.length]
  }
  expect(answer({})).toEqual(['0', 0])
  top = 7
  expect(answer({ isNewGuide: true })).toEqual(['1', 0])
  expect(answer({ isLeading: true })).toEqual(['1', 0])
  expect(answer({})).toEqual(['1', 1])
  pressBack.mockReturnValue(false)
  expect(answer({})).toEqual(['0', 2])
  // The key of a keyboard comes as an event of the engine and goes through the same check, which
  // raises the count from 2 to 3.
  game.events.emit('back', 'Escape')
  expect(pressBack).toHaveBeenCalledTimes(3)
})

test('abroad vouchers cost as much as at home, and coupons whole numbers of the money there', () => {
  Object.assign(globalThis, { nativeBridge: { os: 'iOS', isOversea: true, send: () => {} } })
  const row = { id: 1, money: 6 }
  const pricesAt = (money_overseas: number) => {
    useTables({ Charge: { MoneyContrast: [{ id: 6, money_overseas }] } } as never)
    return [voucherPrice(row), couponPrice(row), priceOf(row, 3).amount]
  }
  // Vouchers follow the price at home, 6 × 100. Coupons are rounded to whole ones, so 0.99 costs
  // 1, while three pieces in money cost 3 × 0.99 = 2.97.
  expect([pricesAt(0.99), pricesAt(30)]).toEqual([
    [600, 1, 2.97],
    [600, 30, 90],
  ])
  // No texts are loaded, so the language key itself appears in the result.
  expect(rechargeText('累计充值6元')).toBe('累充common.vipExperience')
})

test('the question before a payment abroad names the vouchers or coupons that it takes', () => {
  Object.assign(globalThis, { nativeBridge: { os: 'iOS', isOversea: true, send: () => {} } })
  // Gives the key with its values instead of a text, so the check below can read the unit and the
  // amount.
  const words = vi.spyOn(language, 't').mockImplementation((key, ...values) => [key, ...values].join(' '))
  for (const [item, count] of [
    [VOUCHER, 1200],
    [COUPON, 2],
  ] as const) {
    // Just enough for two pieces: 2 × 600 vouchers, or 2 × 1 coupons with the `money_overseas` of
    // 1 in `TABLES`.
    bag = { [item]: count }
    SdkUtils.pay(1, 2)
  }
  // Restored before the check, so a failure there doesn't leave the mock to later tests.
  words.mockRestore()
  expect(opened).toMatchObject([
    [UIID.AlertWin, { content: 'common.djqbuy common.vouchers 1200' }],
    [UIID.AlertWin, { content: 'common.djqbuy common.coupons 2' }],
  ])
})

test('prices of the overseas store', () => {
  const sent: string[] = []
  Object.assign(globalThis, {
    nativeBridge: { os: 'iOS', isOversea: true, send: (_: string, text: string) => sent.push(text) },
  })
  ServerModel.ins.extendInfo = { pay_pre: 'p.' }
  // The map is static and outlives a test, so it has to be emptied by hand.
  ZqNative.priceMap = {}
  ZqNative.fetchProductPrice()
  // The product id is `pay_pre` followed by the `replace_money` of the price: 'p.' and 99.
  expect(sent).toEqual(['{"id_list":["p.99"]}'])
  const shown = () => [1, 9].map((id) => ZqNative.getNativePriceShowById(id))
  // Until the store has told its price, the `replace_money` of 99 is shown; charge 9 has no row.
  expect(shown()).toEqual(['99', 'error'])
  ZqNative.priceMap['p.99'] = '$0.99'
  expect(shown()[0]).toBe('$0.99')
})

test('reports of the host have their effect', async () => {
  const sdk: HostSdk = { restartGame: vi.fn(), cdnRoot: 'https://cdn/' }
  useHost(sdk)
  GlobalVar.pkgType = 2
  SdkUtils.initClientInfo()
  expect(ServerModel.ins.pathInfo.cdnRoot).toBe('https://cdn/')
  const heard: unknown[] = []
  zq.gms.on('TTEditComp', (_, data) => heard.push(data))
  const tag = SdkUtils.listenTTEditComp()
  // The host sends only the text; the client adds the tag that was taken last, so the right edit
  // box can pick it up.
  sdk.dispatchZqSdkMsg?.({ event: 'TTEditComp', params: '字' })
  const reward = vi.fn()
  sdk.h5AdBackFunc = reward
  // an ad that is told of late: what the host has left behind is forgotten by the time that it counts
  SdkUtils.onResumeGame()
  advance(0.8)
  // Comes 0.8 seconds after the return and still finds the reward function, which is gone at the
  // end of the test.
  sdk.dispatchGameEvent?.({ action: 'onReward' })
  sdk.dispatchGameEvent?.({ action: 'logout' })
  advance(1.1)
  await settled()
  expect([heard, reward.mock.calls.length, sdk.h5AdBackFunc]).toEqual([[{ tag, str: '字' }], 1, null])
  expect(sdk.restartGame).toHaveBeenCalledOnce()
})

test('only https pages are opened', () => {
  const openURL = vi.fn()
  useHost({ openURL })
  // The empty address has to get through too, because the `QQFloatActWin` entry calls `openURL`
  // with it.
  for (const url of ['', 'https://a.example/', 'http://a.example/', 'javascript:alert(1)']) {
    SdkUtils.openURL(url)
  }
  expect(openURL.mock.calls.flat()).toEqual(['', 'https://a.example/'])
})
