/** How the windows for counts call their controls. */
export const COUNT_CONTROLS = {
  steps: { add: 'btnJia', sub: 'btnJian', min: 'btnMin', max: 'btnMax', box: 'editBoxNum' },
  title: 'labName',
  buy: 'BuyButton',
} as const
