/** Does nothing: the clipboard belongs to the host, whose bridge offers it. @public */
export class ClipboardUtils {
  /** @public */
  static setClipboardData(_text: string, _handler?: unknown): void {}

  /** @public */
  static getClipboardData(_handler?: unknown): void {}
}
