const ENTITIES: { readonly [letter: string]: string } = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&apos;',
}

/** A player's own words, so that they are words in a rich text and nothing else. */
export const escapeRich = (text: unknown): string =>
  String(text ?? '').replace(/[&<>"']/g, (one) => ENTITIES[one] ?? one)
