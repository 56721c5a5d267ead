export const answer = 'answer of the namesakes'
