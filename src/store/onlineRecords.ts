/** The state of the player's own answer in a game with rounds. */
export const AnswerStates = {
  IDLE: 'idle',
  SET: 'set',
  CONFIRMED: 'confirmed',
  SENDING: 'sending',
  SENT: 'sent',
  ERROR: 'error',
} as const;
export type AnswerStates = (typeof AnswerStates)[keyof typeof AnswerStates];
