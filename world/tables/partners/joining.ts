/** Partners that join on the road: stage -> code. */
export const COMPANIONS: { readonly [stage: number]: number | undefined } = {
  1: 12000300,
  3: 12034100,
  6: 12000700,
  12: 12000500,
  20: 12035200,
  540: 12055300,
  720: 12055100,
  860: 12055200,
}

/** The stage that brings this partner; 0 for partners that come from eggs, too. */
export const stageOfJoining = (partner: number): number =>
  Number(Object.keys(COMPANIONS).find((stage) => COMPANIONS[Number(stage)] === partner) ?? 0)
