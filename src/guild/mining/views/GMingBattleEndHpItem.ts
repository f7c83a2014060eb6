import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { GMingInfo } from '../records';
import { GMingBattleEndHpItemSkin } from '../skins';

const SCREEN_WIDTH = 720;
const GAP = 5;
const GREEN = 0x26e300;
const RED = 0xf32d2c;
const WHITE = 0xffffff;

/** Returns the short name of a player's server, such as S12. */
export const serverOf = (player: GMingInfo): string => `S${GameUtil.f_srvIdToIndex(player.$_serverId)}`;

/** Row on the result screen: a player's HP after the fight, and the difference from before. */
export class GMingBattleEndHpItem extends skinned(EUIView_T, GMingBattleEndHpItemSkin) {
  f_setData(player: GMingInfo): void {
    const { $_lastSelfHp, $_lastEnmyHp } = models.f_getGMing();
    const change = player.hp - (player.f_isMe ? $_lastSelfHp : $_lastEnmyHp);
    this.$_nameLabel.text = word('gMingIV12', serverOf(player), player.$_playerName);
    this.$_score.text = word('gMingIV38', player.hp);
    this.$_arrow.visible = change !== 0;
    this.$_arrow.source = change > 0 ? 'comN1_img_up_png' : 'comN1_img_down_png';
    this.$_changeScore.text = change > 0 ? `+${change}` : `${change}`;
    this.$_changeScore.textColor = change > 0 ? GREEN : change < 0 ? RED : WHITE;
  }
  /** Sets the position. `index` is 0 for the upper row. */
  f_resize(index: number, top = 498): void {
    this.x = (SCREEN_WIDTH - this.width) / 2;
    this.y = top + (this.height + GAP) * index;
  }
}
