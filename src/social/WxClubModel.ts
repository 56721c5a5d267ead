import { BaseModel } from '../app/BaseModel'

export class WxClubModel extends BaseModel {
  declare static readonly ins: WxClubModel

  url = ''
  private tasks: { key: number; value: number }[] = []

  /** Fetches what the host's club knows of the player; without a club the answer is empty. */
  fetchClubData(handler: (answer?: unknown) => void): void {
    handler()
  }

  resClubData(_answer: unknown): void {}

  setYxqPopMsg(body: { url: string }): void {
    this.url = body.url
  }

  resTaskData(body: { task?: { key: number; value: number }[] }): void {
    this.tasks = body.task ?? []
    this.checkRed()
  }

  isTaskDone(key: number): boolean {
    return this.tasks.some((task) => task.key === key && task.value === 1)
  }
}
