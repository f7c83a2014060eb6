import { models } from '../../core/registry/models';
import { i8, i16, i32, row, text } from '../../framework/layout';
import type { Player } from '../../login/portrait/player';

const looks = {
  $_name: text,
  $_serverId: i32,
  $_lvl: i16,
  $_career: i8,
  $_headIcon: i32,
  $_iconBack: i32,
  /** Server second. */
  $_startTime: i32,
};
interface Looks {
  $_name: string;
  $_career: number;
  $_headIcon: number;
  $_iconBack: number;
}
/** For portraits; the name stands beside them. */
const playerOf = ({ $_name, $_career, $_headIcon, $_iconBack }: Looks): Player => ({
  ...{ id: 0, name: $_name, sex: $_career, icon: $_headIcon, frame: $_iconBack },
});

/** A caravan on the road. */
export class GTradeShangdInfo extends row({
  id: i32,
  /** From 1 to 3. */
  $_carId: i8,
  ...looks,
  $_goodsCount: i32,
  $_robCount: i32,
}) {
  f_getLeftTime(): number {
    return models.f_getGTrade().f_leftTimeYab(this.$_startTime);
  }
  get player(): Player {
    return playerOf(this);
  }
}

/** Somebody who has taken goods, from the player or from a member who asks for help. */
export class GTradeDiduiInfo extends row({
  id: i32,
  /** One of `GTradeConst.$_DIDUI_…`. */
  $_type: i8,
  ...looks,
  $_robCount: i32,
}) {
  get player(): Player {
    return playerOf(this);
  }
}
