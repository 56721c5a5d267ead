import { storage } from '../../framework'

type Key = number | string
const OPEN = '0'

/** What this device remembers of the chat: how far the player has read, whom he no longer talks with, what he hears. */
export class ChatMarks {
  /** When the newest line was sent that he has seen there. */
  readUntil(place: Key): number {
    return Number(storage.get(`chatTime${place}`)) || 0
  }

  setRead(place: Key, time: number): void {
    if (time > this.readUntil(place)) {
      storage.set(`chatTime${place}`, time)
    }
  }

  /** Lines up to this time are gone with the conversation; 0 while it goes on, or has never begun. */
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

  /** Whether he wants to hear of a tab's lines; he does until he says no. */
  hears(tab: number): boolean {
    return storage.get(`chatMessage${tab}`) !== '0'
  }

  setHears(tab: number, hears: boolean): void {
    storage.set(`chatMessage${tab}`, hears ? 1 : 0)
  }
}
