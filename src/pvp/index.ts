// Ladders and contests between players.
export {};
