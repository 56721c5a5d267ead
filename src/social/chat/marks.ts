import { storage } from '../../framework'

type Key = number | string
const OPEN = '0'

/** The chat's marks on this device: the last line read in each place, closed talks, and muted tabs. */
export class ChatMarks {
  /** The time of the newest line that the player has read there. */
  readUntil(place: Key): number {
    return Number(storage.get(`chatTime${place}`)) || 0
  }

  setRead(place: Key, time: number): void {
    if (time > this.readUntil(place)) {
      storage.set(`chatTime${place}`, time)
    }
  }

  /** Lines up to this time were removed with the talk; 0 while the talk is open, or never began. */
  closedUntil(partner: Key): number {
    return Number(storage.get(`chatFriClose${partner}`)) || 0
  }

  isTalking(partner: Key): boolean {
    return storage.get(`chatFriClose${partner}`) === OPEN
  }

  openTalk(partner: Key): void {
    if (!this.isTalking(partner)) {
      storage.set(`chatFriClose${partner}`, OPEN)
    }
  }

  closeTalk(partner: Key, time: number): void {
    storage.set(`chatFriClose${partner}`, time)
  }

  /** Whether the tab counts for the player; tabs are muted only by the player. */
  hears(tab: number): boolean {
    return storage.get(`chatMessage${tab}`) !== '0'
  }

  setHears(tab: number, hears: boolean): void {
    storage.set(`chatMessage${tab}`, hears ? 1 : 0)
  }
}
