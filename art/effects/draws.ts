import { boardLight, cellLit, fieryWings, lineFlash } from '../rig/effects/boards'
import { cardEdge, digFlash, digGlow, prayCard, prizeGlow } from '../rig/effects/draws'
import { cellGlow, lanternBurst, poolLight, poolSparks } from '../rig/effects/drawTables'
import { sealBreaks, sealWaits } from '../rig/effects/halls'
import { reelSpin } from '../rig/effects/reels'
import { finger } from '../rig/effects/signs'
import { bronzeChest, chest, lotus, tripod, weekChest } from '../rig/effects/vessels'
import { type Effects, of } from '../shown'

/** draws of events: big prizes, cards that turn, the chest, the digging, and the place for the first tap */
export const effects: Effects = {
  51000023: { effect: prizeGlow, tone: 'gold' },
  51000204: { effect: finger, tone: 'gold' },
  51003010: { effect: lanternBurst, tone: 'gold' },
  51050601: { effect: sealBreaks, tone: 'gold' },
  51050602: { effect: sealWaits, tone: 'gold' },
  51060001: { effect: poolSparks, tone: 'gold' },
  51060002: { effect: poolLight, tone: 'gold' },
  51060111: { effect: digFlash, tone: 'gold' },
  51060112: { effect: digGlow, tone: 'gold' },
  51060401: { effect: prayCard, tone: 'gold' },
  51060604: { effect: cellGlow, tone: 'gold' },
  51060801: { effect: chest.idle, tone: 'gold' },
  51060802: { effect: chest.open, tone: 'gold' },
  51060803: { effect: weekChest.idle, tone: 'jade' },
  51060804: { effect: weekChest.open, tone: 'jade' },
  // the treasure hunt: the opened vessel, a higher score, and the light behind the packs
  51003006: { effect: tripod.idle, tone: 'gold' },
  51003007: { effect: tripod.open, tone: 'gold' },
  51003002: { effect: bronzeChest.idle, tone: 'jade' },
  51003003: { effect: bronzeChest.open, tone: 'jade' },
  51003004: { effect: lotus.idle, tone: 'jade' },
  51003005: { effect: lotus.open, tone: 'jade' },
  51003001: of('burst', 'gold'),
  51000320: of('rays', 'gold'),
  51061001: { effect: cellLit, tone: 'fire' },
  51061002: { effect: lineFlash, tone: 'gold' },
  51061003: { effect: fieryWings, tone: 'fire' },
  51061101: { effect: reelSpin, tone: 'fire' },
  51061201: { effect: cardEdge, tone: 'gold' },
  51061301: { effect: boardLight, tone: 'gold' },
}
