import { BelmaroH5SDK } from './BelmaroH5SDK';

/** This channel offers the same functions as Belmaro. */
export class OstraleH5SDK extends BelmaroH5SDK {}
