import { Ask } from '../../proto'
import { zq } from '../app/zq'
import { newSeed } from '../battle/service/SingleFights'
import { log } from '../framework/log'

const FORMAT = '输入格式为: 1#2; 或者10100101#10100102; 或者1#10100103; 或者：1 '

/**
 * Starts a test fight. "1#2&77": line-up 1 against line-up 2 with the seed 77; "1": line-up 1 against itself; "@abc":
 * replays a stored battle.
 */
export function testFight(text: string): void {
  const [words = '', stored] = text.trim().split('@')
  if (stored !== undefined) {
    replay(stored)
    return
  }
  const [sides = '', given] = words.split('&')
  const [own, rival] = sides.split('#')
  if (rival === undefined) {
    log.business.warn(FORMAT)
  }
  fight(Number(own || 1), Number(rival ?? (own || 1)), Number(given) || newSeed())
}

function replay(uuid: string): void {
  if (uuid) {
    zq.battleMgr.checkVideo(uuid)
  } else {
    log.business.error('no  has battle uuid')
  }
}

/** Starts the fight in the client and on the server, so that developers can compare the results. */
function fight(own: number, rival: number, seed: number): void {
  zq.battleMgr.testBattle(own, rival, seed)
  zq.proxy.test.req(Ask.gmCommand, { command: `battle ${own} ${rival} ${seed}` })
}
