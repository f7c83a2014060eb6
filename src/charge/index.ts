// Purchases, VIP, cards, offers and funds.
export {};
