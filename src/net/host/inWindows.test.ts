/*
 * Windows are opened in a running game against a fake host, to check when the host's own buttons
 * appear and where they lie. The fake writes each shown button's place into `laid` and deletes it
 * on hiding, and the tests compare that record with the place computed from the game's own node.
 * The last test instead swaps hosts to see controls come and go with a single ability.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { GamePkgType, GlobalVar } from '../../app/GlobalVar'
import { UIID, type ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { named } from '../../engine/testing'
import type { ButtonPlace, HostSdk } from '../../framework/host'
import { open, pass, play } from '../../playing'
import { XList } from '../../ui'
import { ServerInfo } from '../server/ServerInfo'

/** where the host's own buttons are at present */
const laid: { club?: ButtonPlace; service?: ButtonPlace } = {}

/**
 * It has neither `plat` nor `openKefuChat`; the customer service test adds both to get a host with
 * a chat.
 */
const HOST: HostSdk = {
  showWeChatGameClubButton: (club) => Object.assign(laid, { club }),
  hideWeChatGameClubButton: () => delete laid.club,
  showTTKefuBtn: (service) => Object.assign(laid, { service }),
  hideTTKefuButton: () => delete laid.service,
}

// `laid` outlives a test, so it is emptied first, and the host is in place before the game starts.
beforeEach(async () => {
  delete laid.club
  delete laid.service
  vi.stubGlobal('veVedo', HOST)
  await play()
})

/**
 * `left` and `bottom` hold the centre of the button, not its edges: x 100 with width 60 gives
 * `left` 130. A button that isn't found makes this throw.
 */
function placeOf(button: string): ButtonPlace {
  const { x, y, width, height } = (named(button) as Node).worldBox()
  const [left, bottom] = [Math.round(x + width / 2), Math.round(y + height / 2)] as [number, number]
  return { width: Math.round(width), height: Math.round(height), left, bottom }
}

const CLUB_TAB = 3
test.each<[view: ViewName, data: unknown, button: string]>([
  ['MyInfoWin', undefined, 'btnClub'],
  ['TaskWin', undefined, 'btnClub'],
  ['WeiHuWin', new ServerInfo({ notice: { start_at: '06:00' } }), 'btnClub'],
  ['WxClubPopWin', undefined, 'btnGo'],
])(
  "in %s the host's button lies over the game's button, until the game's button is covered or gone",
  async (view, data, button) => {
    await open(view, data as never)
    // This window opens on another tab, so no host button may be laid until the club's tab is
    // picked.
    if (view === 'TaskWin') {
      expect(laid.club).toBeUndefined()
      named('listTab')?.getComponent(XList)?.pick(CLUB_TAB)
    }
    await pass(1)
    const place = placeOf(button)
    // The width check keeps a collapsed box from passing merely because both places agree.
    expect([place.width > 50, laid.club]).toEqual([true, place])
    await open('AlertWin', { content: '?' } as never)
    expect(laid.club).toBeUndefined()
    zq.module.remove(UIID.AlertWin, true)
    await pass(1)
    expect(laid.club).toEqual(place)
    zq.module.remove(UIID[view], true)
    await pass(0.1)
    expect(laid.club).toBeUndefined()
  },
)

test('a host without a chat lays its own button for customer service over the button of the game', async () => {
  await open('MyInfoWin')
  await pass(1)
  expect([laid.service, named('btnKefu')]).toEqual([placeOf('btnTTKefu'), null])
  // This host can still lay its button, so an undefined `service` shows that closing the window
  // removed the old one and reopening laid none.
  vi.stubGlobal('veVedo', { ...HOST, plat: 'tt', openKefuChat: () => {} } satisfies HostSdk)
  zq.module.remove(UIID.MyInfoWin, true)
  await open('MyInfoWin')
  await pass(1)
  expect([laid.service, named('btnTTKefu')?.active, named('btnKefu')]).toEqual([undefined, true, null])
})

test.each<[view: ViewName, control: string, way: keyof HostSdk]>([
  ['ExploreAddClockWin', 'listShare', 'wxShare'],
  ['ZiroDuvSearonWin', 'tgNotice', 'reqSubscribe'],
])('%s has "%s" only where the host has %s', async (view, control, way) => {
  // A control that is missing counts as unseen, just like an inactive one. Removing the window
  // makes the next call open it afresh under the host of that moment.
  const isSeen = async () => {
    await open(view, undefined as never)
    const { activeInHierarchy = false } = named(control) ?? {}
    zq.module.remove(UIID[view], true)
    return activeInHierarchy
  }
  // Local development can switch features on without the host's method, which would blur the
  // comparison.
  GlobalVar.pkgType = GamePkgType.H5Release
  vi.stubGlobal('veVedo', { [way]: () => {} })
  const before = await isSeen()
  vi.stubGlobal('veVedo', {})
  expect([before, await isSeen()]).toEqual([true, false])
  GlobalVar.pkgType = GamePkgType.DevLocal
})
