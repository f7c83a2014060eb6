import { models } from '../../core/registry/models';
import type { Player } from '../../login/portrait/player';

/** The owner of a caravan, an enemy of the player, or a member who asks for help. */
class Traveller {
  declare id: number;
  declare $_name: string;
  declare $_serverId: number;
  declare $_lvl: number;
  declare $_career: number;
  declare $_headIcon: number;
  declare $_iconBack: number;
  /**
   * Departure time of the caravan, in server seconds. For enemies and calls for help: departure time of the caravan
   * that was attacked.
   */
  declare $_startTime: number;
  /**
   * Amount of goods that a robber can take from this caravan. For enemies and calls for help: amount of goods on the
   * caravan that was attacked.
   */
  declare $_robCount: number;

  /** Data for the portrait. */
  get player(): Player {
    const { $_name: name, $_career: sex, $_headIcon: icon, $_iconBack: frame } = this;
    return { id: 0, name, sex, icon, frame };
  }
}
type Values<T> = Omit<T, 'player' | 'f_getLeftTime'>;

/** A caravan on its way. */
export class GTradeShangdInfo extends Traveller {
  /** Kind of cart, 1 to 3. */
  declare $_carId: number;
  /** Amount of goods on the caravan. */
  declare $_goodsCount: number;

  constructor(values: Values<GTradeShangdInfo>) {
    super();
    Object.assign(this, values);
  }
  f_getLeftTime(): number {
    return models.f_getGTrade().f_leftTimeYab(this.$_startTime);
  }
}

/** A player or bandit who has attacked the player, or a member who asks for help. */
export class GTradeDiduiInfo extends Traveller {
  /** One of `GTradeConst.$_DIDUI_…`. */
  declare $_type: number;

  constructor(values: Values<GTradeDiduiInfo>) {
    super();
    Object.assign(this, values);
  }
}
