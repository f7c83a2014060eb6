// Attributes, cards, the line-up and its equipment; recruitment, collection and growth of heroes.
export {};
