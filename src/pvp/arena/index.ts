// The arena: a ladder of all players of a server. A player who defeats a higher-ranked one takes his rank. A quick
// fight in the arena uses several attempts at once. The player wins all of them without a battle.

import { players } from '../../battle/flow/players';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { ArenaLabel } from './ArenaConst';
import { ArenaControl } from './ArenaControl';
import { ArenaModel } from './ArenaModel';
import * as messages from './messages';
import * as skins from './skins';
import { ArenaDicCVO } from './tables';
import { ArenaQuickView } from './views/ArenaQuickView';
import { ArenaTaskView } from './views/ArenaTaskView';
import { ArenaView } from './views/ArenaView';
import { ArenaVipTipsView } from './views/ArenaVipTipsView';
import { ArenaZhanbaoView0 } from './views/ArenaZhanbaoView0';
import { ArenaZhanbaoView1 } from './views/ArenaZhanbaoView1';

const classes = {
  controls: { $_arena: ArenaControl },
  models: { f_getArena: ArenaModel },
  tables: { f_getArena: ArenaDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  {
    id: ViewId.ARENA,
    view: ArenaView,
    link: LinkType.$_ARENA_VIEW,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
  { id: ViewId.ARENA_TASK, view: ArenaTaskView, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.ARENA_ZHANBAO0, view: ArenaZhanbaoView0, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.ARENA_ZHANBAO1, view: ArenaZhanbaoView1, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.ARENA_QUICK, view: ArenaQuickView, data: 'f_setData', modal: ModalType_T.$_ALERT1 },
  { id: ViewId.ARENA_VIP_TIPS, view: ArenaVipTipsView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

players.register(SceneType.$_ARENA, {
  kind: 0,
  tableValues() {
    const table = GameManager.cvo.f_getArena();
    return {
      time: table.f_number(ArenaLabel.TIME),
      scene: table.f_number(ArenaLabel.SCENE),
      buffs: table.f_labelObj.f_get(ArenaLabel.BUFFS)?.f_getNumArr(','),
    };
  },
  defeatScreen: 'result',
  back: ViewId.ARENA,
});
