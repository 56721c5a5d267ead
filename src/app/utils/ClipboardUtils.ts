/** Does nothing: only the host can reach the clipboard. @public */
export class ClipboardUtils {
  /** @public */
  static setClipboardData(_text: string, _handler?: unknown): void {}

  /** @public */
  static getClipboardData(_handler?: unknown): void {}
}
