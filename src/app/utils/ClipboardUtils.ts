/** Does nothing: the clipboard belongs to the host, whose bridge offers it. */
export class ClipboardUtils {
  static setClipboardData(_text: string, _handler?: unknown): void {}

  static getClipboardData(_handler?: unknown): void {}
}
