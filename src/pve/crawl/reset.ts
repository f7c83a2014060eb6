import { DungeonConst } from '../../battle/flow/DungeonConst';
import { GainLossVO } from '../../core/config/GainLossVO';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ask } from '../../core/ui/ask';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';

/**
 * Asks the player whether to restart the run at its first difficulty, which costs an item. A message appears instead if
 * he is still at this difficulty.
 */
export function askReset(): void {
  const { $_initDiff: firstDifficulty, f_qxdiff: difficulty } = models.f_getDungeon();
  const cost = GainLossVO.f_parseOne(`item,${DungeonConst.$_QXDL_RE_0},1`);
  if (difficulty === firstDifficulty) FloatMsg.f_show(word('dungeonIV74'));
  else if (cost?.f_isEnough(true)) ask(word('dungeonIV73'), () => controls.$_dungeon.f_qxdlRe0());
}
