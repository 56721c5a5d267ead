/*
 * The settings of an edition: the channels on which it branches, its addresses, its keys. Nothing here is a secret.
 */

/** package (channel) ids with ways of their own */
export const CHANNELS = {
  huaWei: [1020225, 1020249],
  wxOfficial: [1019835],
  pemblor: [1020622],
  drossel: [1020540],
  withoutPrivacyContact: [1020301, 1020544],
  qq: [1020262],
} as const

/** the package id of a client without a host */
export const NO_PACKAGE = 9999

/** where a development package finds its services: beside the page that runs it */
export const DEV_SERVICES = {
  cdnRoot: './',
  serviceUrl: './service/',
  serviceUrl2: './service2/',
  payServiceUrl: './pay/',
  dotServiceUrl: './dot/',
  battleServiceUrl: './battle/',
} as const

interface Agreements {
  readonly userDeal: string
  readonly privacy: string
}

/** agreement pages of the channels that want web pages; only https addresses are opened */
export const AGREEMENT_PAGES: { readonly huaWei: Agreements; readonly pemblor: Agreements } = {
  huaWei: {
    userDeal: 'https://agreements.example.com/huawei/user.html',
    privacy: 'https://agreements.example.com/huawei/privacy.html',
  },
  pemblor: {
    userDeal: 'https://agreements.example.com/pemblor/user.html',
    privacy: 'https://agreements.example.com/pemblor/privacy.html',
  },
}

/** the picture of a share without a row in the share table */
export const SHARE_IMAGE = { imageUrlId: '', imageUrl: '' } as const

/** product ids of the overseas stores begin with this */
export const STORE_PREFIX = 'immortals.'

/** the store's page of the game; the one address besides https ones that may be opened */
export const STORE_PAGE = ''

/** public key (P-256, SPKI in Base64) with which the manifest of a hot update must be signed */
export const UPDATE_KEY = ''
