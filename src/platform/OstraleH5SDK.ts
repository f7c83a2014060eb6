import { BelmaroH5SDK } from './BelmaroH5SDK';

/** Both channels offer the same. */
export class OstraleH5SDK extends BelmaroH5SDK {}
