import { AttrType } from '../../../hero/attributes/AttrType';

type Icons = readonly [plain: string, round: string];
const ATTACK: Icons = ['comN1_shuxing_gj_01_png', 'comN1_shuxing_gj_02_png'];
const OTHERS: Readonly<Record<number, Icons>> = {
  [AttrType.$_hp_Max]: ['comN1_shuxing_sm_01_png', 'comN1_shuxing_sm_02_png'],
  [AttrType.$_phy_Def]: ['comN1_shuxing_wf_01_png', 'comN1_shuxing_wf_02_png'],
  [AttrType.$_mag_Def]: ['comN1_shuxing_mf_01_png', 'comN1_shuxing_mf_02_png'],
};
/** Returns the icon of an attribute. */
export const attrIcon = (id: number, isRound = false): string => (OTHERS[id] ?? ATTACK)[isRound ? 1 : 0];
