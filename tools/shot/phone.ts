import type { Browser, Page } from 'playwright-core'

/** the heights of the notch and the home bar, in pixels */
export interface Insets {
  top: number
  bottom: number
}

export async function phone(browser: Browser, width: number, height: number, insets?: Insets): Promise<Page> {
  const tab = await browser.newPage({ viewport: { width, height } })
  if (insets !== undefined) {
    const devtools = await tab.context().newCDPSession(tab)
    await devtools.send('Emulation.setSafeAreaInsetsOverride', { insets })
  }
  return tab
}
