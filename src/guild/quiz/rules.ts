/** number of the quiz in the progress of tasks, for client and world alike */
export const QUIZ = 805002
