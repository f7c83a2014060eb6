import { SjjlConst } from '../../activity/bonuswindows/SjjlConst';
import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { AttrType } from '../../hero/attributes/AttrType';
import type { CampDunChapterCVO } from './tables';

export const enterCampDungeon = modes.register(SceneType.$_CAMP_DUN, {
  plan: (row: CampDunChapterCVO) => ({
    scene: row.$_scene,
    own: models.f_getCampDun().f_getSelfs(row.$_type),
    enemies: [row.f_monster1Ids, row.f_monster2Ids].filter((wave) => wave.length),
    time: 1000 * row.$_challTime,
  }),
  buttons: { skip: false },
  report({ data, enemies }) {
    const damage = enemies.reduce((sum, { item, hp }) => sum + item.f_getAttr(AttrType.$_hp_Max) - hp, 0);
    controls.$_campDun.f_sendCP(data.$_type, data.$_diff, damage);
    return false;
  },
  gains: ({ data }) => models.f_getSjjl().f_changeGains(data.$_firstKill, SjjlConst.$_ID_CAMPDUN),
  back: ViewId.CAMP_DUN_CHALL,
});
