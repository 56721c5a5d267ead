/** Names of the controls in windows with a number to choose. */
export const COUNT_CONTROLS = {
  steps: { add: 'btnJia', sub: 'btnJian', min: 'btnMin', max: 'btnMax', box: 'editBoxNum' },
  title: 'labName',
  buy: 'BuyButton',
} as const
