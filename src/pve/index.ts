// Dungeons, adventures, bosses and trials.
export {};
