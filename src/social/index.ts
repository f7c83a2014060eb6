// Chat, friends, mail and rankings.
export {};
