import { storage } from '../../framework'

type Key = number | string
const OPEN = '0'

/** What this device remembers of the chat: how far the player has read, whom he no longer talks with, what he hears. */
export class ChatMarks {
  /** deciphering a text for every line of a long login would take too long */
  private readonly known = new Map<string, string>()

  private get(key: string): string {
    const text = this.known.get(key) ?? storage.get(key)
    this.known.set(key, text)
    return text
  }

  private set(key: string, value: number | string): void {
    this.known.set(key, String(value))
    storage.set(key, String(value))
  }

  /** Another player may use the device now. */
  forget(): void {
    this.known.clear()
  }

  /** When the newest line was sent that he has seen there. */
  readUntil(place: Key): number {
    return Number(this.get(`chatTime${place}`)) || 0
  }

  setRead(place: Key, time: number): void {
    if (time > this.readUntil(place)) {
      this.set(`chatTime${place}`, time)
    }
  }

  /** Lines up to this time are gone with the conversation; 0 while it goes on, or has never begun. */
  closedUntil(partner: Key): number {
    return Number(this.get(`chatFriClose${partner}`)) || 0
  }

  isTalking(partner: Key): boolean {
    return this.get(`chatFriClose${partner}`) === OPEN
  }

  openTalk(partner: Key): void {
    if (!this.isTalking(partner)) {
      this.set(`chatFriClose${partner}`, OPEN)
    }
  }

  closeTalk(partner: Key, time: number): void {
    this.set(`chatFriClose${partner}`, time)
  }

  /** Whether he wants to hear of a tab's lines; he does until he says no. */
  hears(tab: number): boolean {
    return this.get(`chatMessage${tab}`) !== '0'
  }

  setHears(tab: number, hears: boolean): void {
    this.set(`chatMessage${tab}`, hears ? 1 : 0)
  }
}
