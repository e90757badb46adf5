export const keyVaneConstants = {
  SAVE_KEY_STEP: { PIN: 'SAVE_KEY_STEP.PIN', KEY: 'SAVE_KEY_STEP.KEY' },
  CHANGE_PIN_CODE: {
    SUCCESS: 'CHANGE_PIN_CODE.SUCCESS',
    MISTAKE: 'CHANGE_PIN_CODE.MISTAKE',
    /** No attempt is left, and the key has been removed. */
    FINAL_MISTAKE: 'CHANGE_PIN_CODE.FINAL_MISTAKE',
    /** The storage has failed; the old PIN is still valid. */
    ERROR: 'CHANGE_PIN_CODE.ERROR',
  },
} as const
