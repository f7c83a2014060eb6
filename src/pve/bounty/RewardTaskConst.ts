/** Their boards. */
export const RewardTaskConst = { $_REWARD_TASK_PERSON: 1 } as const;
