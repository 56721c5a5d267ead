import { BaseModel } from '../app/BaseModel'

export class NineTrialsModel extends BaseModel {
  declare static readonly ins: NineTrialsModel

  /** the newest chapter that is open, and the highest hold cleared in it */
  maxChaper = 1
  maxGuanKa = 0

  /** sweeps left today */
  getCanSaoDandNum(): number {
    return 0
  }

  // biome-ignore lint/suspicious/noExplicitAny: the server's record of a chapter
  private readonly chapters = new Map<number, any>()

  // biome-ignore lint/suspicious/noExplicitAny: as above
  initData(body: { data?: any[] }): void {
    this.chapters.clear()
    for (const chapter of body.data ?? []) {
      this.updateData(chapter)
    }
  }

  // biome-ignore lint/suspicious/noExplicitAny: as above
  updateData(chapter: any): void {
    this.chapters.set(chapter.id, chapter)
  }
}
