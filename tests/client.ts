import '../src/main';
import { findParts, placeOf } from '../src/testing/parts';

/** The client as it is, with a hand for tests: it finds by its name what a player would touch or read. */
const hand = {
  /** Throws, saying why, while a finger would not reach it. */
  place(name: string, index = 0) {
    const { x, y } = placeOf(findParts(name)[index], name);
    return { x, y };
  },
  text(name: string): string | undefined {
    const [part] = findParts(name) as { text?: string; f_text?: string }[];
    return part?.text ?? part?.f_text;
  },
};

declare global {
  var gameHand: typeof hand;
}
globalThis.gameHand = hand;
