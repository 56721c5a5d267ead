export const RoleEnum = {
  /** outline of the job's name, by the job's quality */
  JobQualityOutLine: {
    0: '706650',
    1: '627f3f',
    2: '56a1d6',
    3: '8e618b',
    4: 'c77628',
    5: 'be503f',
    6: 'a97e20',
    7: '756b9f',
  } as { readonly [quality: number]: string | undefined },
} as const
