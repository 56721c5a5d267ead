import { Ask } from '../../proto'
import { zq } from '../app/zq'
import { newSeed } from '../battle/service/SingleFights'
import { log } from '../framework/log'

const FORMAT = '输入格式为: 1#2; 或者10100101#10100102; 或者1#10100103; 或者：1 '

/** Fights as the text says: "1#2&77" two sides with a seed, "1" a line-up with itself, "@abc" a stored battle again. */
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

/** The server fights the same battle, so that both ends can be compared. */
function fight(own: number, rival: number, seed: number): void {
  zq.battleMgr.testBattle(own, rival, seed)
  zq.proxy.test.req(Ask.gmCommand, { command: `battle ${own} ${rival} ${seed}` })
}
