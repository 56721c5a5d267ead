import type { Browser, Page } from 'playwright-core'

/** what its notch and its home bar take of the page, in pixels */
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
