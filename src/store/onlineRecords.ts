/** How far the player's own answer has come, in a game that everybody plays in their own time. */
export const AnswerStates = {
  IDLE: 'idle',
  SET: 'set',
  CONFIRMED: 'confirmed',
  SENDING: 'sending',
  SENT: 'sent',
  ERROR: 'error',
} as const;
export type AnswerStates = (typeof AnswerStates)[keyof typeof AnswerStates];
