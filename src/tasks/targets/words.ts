/** Texts that are not in the language table. */
export const words = { targetFree: '{0}，免费领取' } as const;
