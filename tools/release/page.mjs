// Changes the page of a release for an operator: adds the host's script and the address of the assets, and gives the page's
// policy.
import { createHash } from 'node:crypto'

const SCRIPTS = /<script>([\s\S]*?)<\/script>/g
const STYLES = /<style>([\s\S]*?)<\/style>/g
const ORIGIN = /\b(?:https?|wss?):\/\/[\w.:[\]*-]+/g

/** @type {(html: string, pattern: RegExp) => string[]} */
const found = (html, pattern) => [...html.matchAll(pattern)].map(([, text = '']) => text)
/** @type {(texts: readonly string[]) => string[]} */
const fingerprints = (texts) => texts.map((text) => `'sha256-${createHash('sha256').update(text).digest('base64')}'`)

/**
 * Gives the page with a script that runs before the game.
 * @param {string} html
 * @param {string} script
 */
export function withHost(html, script) {
  // the text of a script ends at the first closing tag, also within quotes
  const safe = script.replace(/<\/(script)/gi, '<\\/$1')
  return html.replace('<script', () => `<script>${safe}</script>\n    <script`)
}

/**
 * Gives the page with the address of bundles on another server; it loads the first of them before the game starts.
 * @param {string} html
 * @param {string} address
 */
export const withAssets = (html, address) =>
  html
    .replace('<canvas id="game"', () => `<canvas id="game" data-assets="${address}"`)
    .replaceAll('href="./assets/', () => `href="${address}`)

/**
 * Gives the strictest Content-Security-Policy under which the page works. `more`: addresses that no script of the page
 * contains. `frames`: other sites that may show the page in a frame; any other site could lay it under buttons of its own.
 * @param {string} html
 * @param {readonly string[]} more
 * @param {readonly string[]} frames
 */
export function policyOf(html, more = [], frames = []) {
  const scripts = found(html, SCRIPTS)
  const named = [...scripts, ...found(html, /data-assets="([^"]*)"/g), ...more].flatMap(
    (text) => text.match(ORIGIN) ?? [],
  )
  return Object.entries({
    'default-src': ["'none'"],
    'script-src': ["'self'", ...fingerprints(scripts)],
    'style-src': ["'self'", ...fingerprints(found(html, STYLES))],
    'font-src': ["'self'"],
    'img-src': ["'self'", 'data:', 'blob:'],
    'media-src': ['blob:'],
    'connect-src': ["'self'", ...new Set(named)],
    // agreements are pages on other sites
    'frame-src': ['https:'],
    'frame-ancestors': ["'self'", ...frames],
    'base-uri': ["'none'"],
    'form-action': ["'none'"],
  })
    .map(([kind, sources]) => `${kind} ${sources.join(' ')}`)
    .join('; ')
}
