// Ways into a fight of each mode, by the buttons that players tap.

import { Ask } from '../../../proto'
import { FormConst } from '../../app/items/teams/FormConst'
import { models, UIID, type ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import { pathOf } from '../../dungeons/fairyland/FairylandModel'
import { waysFrom } from '../../dungeons/ruins/map'
import { RuinsEnum } from '../../dungeons/ruins/RuinsEnum'
import { WonderLandBoxstate as Cell } from '../../dungeons/wonderland/board'
import type { Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { inFront, open, type Playing, pass } from '../../playing'
import { TreasureVal } from '../../social/spirit_treasures/TreasureVal'

/**
 * Spread into the requests that set a line-up, so that they carry these three lists empty and only
 * partners take part.
 */
const NOBODY = { beauties_data: [], fairies_data: [], matrixs_data: [] }
const HERO = 6
const TEAM = 5
const SECOND_CAMP = 2

/**
 * A name is looked up at the moment of the tap, so the view that holds the button must already be
 * in front. A missing control throws, which ends the whole way instead of letting it go on from a
 * wrong screen. The pause afterwards gives the tap time to take effect before the next lookup.
 */
async function press(control: string | Node | null | undefined, seconds = 1): Promise<void> {
  const node = typeof control === 'string' ? inFront(control) : control
  if (!node) {
    throw new Error(`${control} isn't there`)
  }
  tap(node)
  await pass(seconds)
}

const command = (words: string): void => zq.net.sendMsg(Ask.gmCommand, { command: words })
const codes = (): number[] => models.CardModel.getAllCards().map(({ code }) => code)

/** Fills one line-up after the other, each with different partners. */
function lineUp(ids: readonly number[], request = Ask.saveWonderFormation): void {
  // Takes consecutive slices of the cards, so no partner stands in two line-ups: for 107, 108 and
  // 109, the second one gets the cards at 5 to 9, in places 1 to 5. With fewer than fifteen cards
  // the later line-ups are short or empty.
  for (const [at, formation_id] of ids.entries()) {
    const formation_data = codes()
      .slice(TEAM * at, TEAM * at + TEAM)
      .map((value, place) => ({ key: place + 1, value }))
    zq.net.sendMsg(request, { formation_id, role: HERO, formation_data, ...NOBODY })
  }
}

export type Way = (own: Playing) => Promise<void>

/** Goes to a page and taps these buttons. */
const by =
  (page: ViewName, ...buttons: readonly string[]): Way =>
  async () => {
    await open(page)
    for (const button of buttons) {
      await press(button)
    }
  }

/** Fills several line-ups first. */
const withTeams =
  (ids: readonly number[], go: Way): Way =>
  async (own) => {
    lineUp(ids)
    // The line-ups are sent without waiting, so this pause comes before the page that depends on
    // them opens.
    await pass(0.5)
    await go(own)
  }

async function climb(tower: 'TrialTower' | 'FusangTree'): Promise<void> {
  await open(`${tower}Page`)
  // a first visit begins with an introduction
  zq.module.remove(UIID[`${tower}ShowPage`])
  await press('btnChallenge')
  await press('btnFight')
}

/** Replaces a partner by a helper who joins on the way. */
async function bringHelper(): Promise<void> {
  const { RuinsModel, FormModel, CardModel } = models
  const all = RuinsModel.getMeta('pass_event')
  const assist = all.find(({ value }) => value === RuinsEnum.EventType.Assist)?.key ?? 0
  // Keeps the hundreds of the key, goes one hundred back and adds 2: 305 gives 202. This must
  // precede the request for the helper.
  command(`ruins ${(Math.floor(assist / 100) - 1) * 100 + 2}`)
  zq.net.sendMsg(Ask.chooseRuinsHelper, { id: assist, num: 1 })
  await pass(1)
  const copy = FormModel.getOneCopy(FormConst.Ruins)
  // The helper is the selectable card whose code CardModel doesn't know among the player's own.
  const helper = copy?.getOptionalCards().find(({ code }) => !CardModel.getCard(code))
  // Drops the first member, so that the helper takes place 1 and the others keep theirs: the
  // second member is again sent with key 2. Gaps are sent as 0.
  const [, ...others] = copy?.getMembers(true) ?? []
  const formation_data = [helper, ...others].map((one, at) => ({ key: at + 1, value: one?.code ?? 0 }))
  zq.net.sendMsg(Ask.changeCopyMembers, {
    formation_id: FormConst.Ruins,
    role: HERO,
    formation_data,
    operation: [],
    ...NOBODY,
  })
  await pass(0.5)
}

async function ruins(): Promise<void> {
  const { RuinsModel, FormModel } = models
  // A copy of the line-up exists only once the ruins have been entered. Without it the line-up has
  // to be saved first, and no helper can be swapped in.
  if (FormModel.getOneCopy(FormConst.Ruins)) {
    zq.net.sendMsg(Ask.chooseRuinsBuff, { id: 1 })
    await bringHelper()
    // Has to follow bringHelper, which sends a ruins command of its own. The ways below are
    // counted from 101.
    command('ruins 101')
    await open('RuinsLevelPage')
  } else {
    RuinsModel.checkEnter(() => zq.module.open(UIID.RuinsLevelPage, undefined))
    await pass(1)
    await press('btnSave')
    await press('btnSure')
  }
  const [lattice = 0] = waysFrom(101)
  await press(`lattice${lattice}`)
  await press('btnGo')
}

async function wonderland(): Promise<void> {
  await open('WonderLandPage')
  if (inFront('btnEnter')) {
    await press('btnEnter')
    await press('btnSave')
    await press('btnSure')
  }
  // The entries are searched by value, and the key of the first boss cell becomes part of the
  // button's name. If there is none, the press below throws.
  const lord = Object.entries(models.WonderLandModel.getPassCfg() ?? {}).find(([, thing]) => thing === Cell.Boss)?.[0]
  await press(`itemCell${lord}`, 3)
  // The first tap may not bring up btnGo even after three seconds, and then the same cell is
  // tapped once more.
  if (!inFront('btnGo')) {
    await press(`itemCell${lord}`)
  }
  await press('btnGo')
}

async function melee(): Promise<void> {
  await open('GuildFreePkMain')
  if (!zq.module.has(UIID.GuildFreePkSelectWin)) {
    await press('matchBtn')
  }
  // Searches for the button inside the first rival's node instead of the whole screen.
  await press(named('pkBtn', named('rival0') as Node))
}

/** Lets the members borrow the growth of partners of other races. */
async function camp(): Promise<void> {
  const cards = models.CardModel.getAllCards()
  const own = cards.filter(({ cfg }) => cfg?.camp === SECOND_CAMP).slice(0, TEAM)
  const others = cards.filter(({ cfg }) => cfg?.camp !== SECOND_CAMP)
  const formation_data = own.map(({ code }, at) => ({ key: at + 1, value: code }))
  // Here the key is the member's code, not his place as in formation_data. The two lists are
  // disjoint, so nobody borrows from himself, and a member without a counterpart gets 0.
  const resonance = own.map(({ code }, at) => ({ key: code, value: others[at]?.code ?? 0 }))
  zq.net.sendMsg(Ask.saveVibes, { formation_id: 30 + SECOND_CAMP, role: HERO, formation_data, resonance, ...NOBODY })
  await open('TowerCampPage')
  await press('btnGo')
  await press('btnSave')
}

async function trials(): Promise<void> {
  for (const [at, code] of codes().slice(0, TEAM).entries()) {
    zq.net.sendMsg(Ask.addPartner, { formation_id: FormConst.NineTeam, index: at + 1, code })
  }
  await open('NineTrialsWin')
  await press('battleBtn')
  await press('btnSave')
}

async function treasure(): Promise<void> {
  const { FriendModel } = models
  // Has to come first, because the list in FriendModel is read as soon as this call returns.
  zq.proxy.friendProxy.reqLingbaoData(TreasureVal.List.open)
  // Accepts only a treasure that somebody else holds. The ids are compared as strings, so that a
  // number and a string with the same digits count as equal.
  const isHeld = ({ data }: { data: { occupy_role_id: number } }) =>
    data.occupy_role_id > 0 && String(data.occupy_role_id) !== String(models.RoleModel.role_id)
  await open('SpiritTreasureOccupyView', FriendModel.getSpiritTreasureData().find(isHeld)?.data)
  await press('btnOccupy')
  await press('btnSave')
}

async function guildWar(): Promise<void> {
  await open('GuildWarPage')
  await press('btnEnter')
  const all = [...models.GuildWarModel.members.values()].flatMap((members) => [...members.values()])
  // Looks for a member of another guild from whom no star has been taken, judging by a star count
  // of 0.
  const isFresh = ({ guild_id, star }: (typeof all)[0]) =>
    String(guild_id) !== String(models.GuildModel.guild_id) && star === 0
  const { guild_id, role_id } = all.find(isFresh) ?? {}
  await open('GuildWarFightWin', { guild_id, role_id })
  await press('btnGo3')
}

async function arena(): Promise<void> {
  await open('ArenaWin')
  await press('btnRefresh')
  await press('btnChallenge')
  await press('btnFight')
}

/** Goes to the next node with an enemy. */
async function fairyland(): Promise<void> {
  const { FairylandModel } = models
  // Positions count from 1, and the search begins at newLevel itself: with newLevel 4 and fights
  // at nodes 3 and 6, the index 5 gives node 6. The command then names node 5, the one before, and
  // item6 is tapped. Without a further fight the result is 0.
  const node = pathOf().findIndex(({ fight }, at) => at + 1 >= FairylandModel.newLevel && fight) + 1
  command(`fairyland ${node - 1}`)
  await open('FairylandMainView')
  await press(`item${node}`)
  await press('btnGo')
  if (inFront('btnSave')) {
    await press('btnSave')
  }
}

const events: Way = async () => {
  await open('YunyingPage', { bigId: 11, actId: 1104601 })
  await press('btnGo')
}

async function peakDuel(): Promise<void> {
  command('peakduel 2')
  await open('PeakDuelPage')
  await press('btnMatch')
}

async function friendly({ visitor: { world, state } }: Playing): Promise<void> {
  // Takes the first player of the world other than the player himself.
  const rival = [...world.players.keys()].find((one) => one !== state.role_id)
  await open('PlayerInfoWin', { role_id: rival })
  await press('btnFight')
}

/** mode -> its way into a fight, from a screen without open views */
export const modes: { readonly [mode: string]: Way } = {
  tower: () => climb('TrialTower'),
  tree: () => climb('FusangTree'),
  resources: by('DemonPage', 'btnFight', 'btnFight'),
  souls: by('BeastSoulCopyPage', 'btnGo', 'btnSave'),
  kunlun: by('KunlunPage', 'btnGo', 'btnGo'),
  god: by('AncientGodPage', 'btnFight'),
  season: async () => {
    await open('AncientGodPage', { tabIdx: 1 })
    await press('btnFight')
  },
  law: withTeams([107, 108, 109], by('TrialRulePage', 'btnChallenge', 'btnSave')),
  bosses: withTeams([101, 102, 103], events),
  tiers: withTeams([104, 105, 106], by('TierMatchPage', 'matchBtn', 'btnEnter')),
  fairyland,
  ruins,
  wonderland,
  melee,
  camp,
  trials,
  treasure,
  guildWar,
  guildBoss: by('GuildBossPage', 'btnFight'),
  arena,
  peakDuel,
  friendly,
}
