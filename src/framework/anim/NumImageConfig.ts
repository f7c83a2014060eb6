/**
 * Sets of digit pictures: prefix of the picture names, distance between two pictures, width and height of a picture
 * (all in pixels). Names that end in "_png" are not prefixes but single pictures, which can be placed before a number
 * as a label.
 */
const sets = {
  $_TYPE_FIGHT: ['nums_fight_', -14, 28, 28],
  $_TYPE_FIGHT2: ['nums_juese', -4, 24, 24],
  $_TYPE_PRICE: ['nums_price', -14, 28, 28],
  $_TYPE_PRICE_BIG: ['nums_price_big_', -10, 30, 37],
  $_TYPE_PRICE_SMALL: ['nums_price_small_', -9, 24, 29],
  $_TYPE_ZHAOMU: ['nums_zhaomu_', -1, 28, 36],
  $_TYPE_SCORE2: ['nums_score2_', -1, 24, 24],
  $_TYPE_SCORE3: ['nums_score3_', -1, 24, 24],
  $_TYPE_SCORE4: ['nums_score4_', -1, 24, 24],
  $_TYPE_SCORE5: ['nums_score5_', -1, 24, 24],
  $_TYPE_SCORE6: ['nums_score6_', -1, 24, 24],
  $_TYPE_VIP: ['nums_vip_', -10, 25, 29],
  $_TYPE_VIP1: ['nums_vip1_', 0, 14, 20],
  $_TYPE_FC_CUR: ['nums_curfc', 0, 24, 32],
  $_TYPE_FC_ADD: ['nums_addfc', 0, 24, 30],
  $_TYPE_XCRW: ['nums_xcrw_', 0, 25, 30],
  $_TYPE_YONGZHE: ['nums_yongzhe_', 0, 15, 19],
  $_TYPE_GNYG: ['nums_gnyg_', -7, 24, 28],
  $_TYPE_NORMAL: ['nums_normal', -14, 33, 36],
  $_TYPE_BARJI: ['nums_baoji', -14, 30, 37],
  $_TYPE_CHONGZHI1: ['nums_chonzhi1_', 0, 22, 30],
  $_TYPE_CHONGZHI2: ['nums_chonzhi2_', 0, 24, 32],
  $_TYPE_SEVENDAYLOGIN1: ['nums_sevendaylogin1_', -3, 20, 26],
  $_TYPE_SEVENDAYLOGIN2: ['nums_sevendaylogin2_', -3, 20, 26],
  $_TYPE_SEVENDAYLOGIN3: ['nums_sevendaylogin3_', -14, 32, 34],
  $_TYPE_BAOJI_LABEL: ['nums_baojilabel_png', -14, 135, 76],
  $_TYPE_SHANBI_LABEL: ['nums_shanbi_png', -14, 82, 42],
  $_TYPE_ADDBLOOD: ['nums_addblood', -14, 28, 33],
  $_TYPE_CHECKPOINT: ['nums_guanqia_', -7, 34, 35],
  $_TYPE_VIP_LABEL: ['nums_vip1_v_png', -7, 38, 20],
  $_TYPE_TASK_TYPE: ['nums_rcrenwu', -14, 33, 36],
  $_TYPE_SKILL_ANGER: ['nums_skill_anger_', -14, 35, 37],
  $_TYPE_SKILL_COMPOSE: ['nums_skill_compose_', -14, 35, 37],
  $_TYPE_NORMAL_JL: ['nums_normal_jl_', -14, 33, 36],
  $_TYPE_SKILL_ANGER_JL: ['nums_skill_anger_jl_', -14, 35, 37],
  $_TYPE_AIM_TASK: ['nums_mbxt_', -12, 30, 38],
  $_TYPE_SHENGQI: ['nums_shengqi_', -10, 40, 40],
  $_TYPE_QXDL: ['nums_qxdl_', -5, 17, 21],
  $_TYPE_STAR_LJ: ['nums_star_lj_', -2, 17, 24],
  $_TYPE_XSLG: ['nums_xslg_', -7, 20, 20],
  $_TYPE_ZM_BIDE: ['nums_zm_bide_', -7, 31, 34],
  $_TYPE_fantan_LABEL: ['nums_fantan_png', -14, 82, 42],
  $_TYPE_chenmo_LABEL: ['nums_chenmo_png', -14, 82, 42],
  $_TYPE_jiansu_LABEL: ['nums_jiansu_png', -14, 82, 42],
  $_TYPE_jinghua_LABEL: ['nums_jinghua_png', -14, 82, 42],
  $_TYPE_meihuo_LABEL: ['nums_meihuo_png', -14, 83, 42],
  $_TYPE_miaosha_LABEL: ['nums_miaosha_png', -14, 80, 42],
  $_TYPE_wudi_LABEL: ['nums_wudi_png', -14, 83, 42],
  $_TYPE_xishou_LABEL: ['nums_xishou_png', -14, 82, 41],
  $_TYPE_xuanyun_LABEL: ['nums_xuanyun_png', -14, 81, 42],
  $_TYPE_xixue_LABEL: ['nums_xixue_png', -14, 80, 42],
  $_TYPE_dikan_LABEL: ['nums_dikan_png', -14, 80, 42],
} as const;

type Types = { readonly [K in keyof typeof sets]: (typeof sets)[K][0] };
const types = Object.fromEntries(Object.entries(sets).map(([name, [prefix]]) => [name, prefix])) as Types;

export interface DigitMetrics {
  padding: number;
  w: number;
  h: number;
}
const metrics = new Map<string, DigitMetrics>(
  Object.values(sets).map(([prefix, padding, w, h]) => [prefix, { padding, w, h }]),
);
const UNKNOWN_SET: DigitMetrics = { padding: 0, w: 0, h: 0 };

/** Pictures whose width differs from the others of their set. */
const specialWidths = new Map<string, number>([
  [`${types.$_TYPE_XSLG}._png`, 8],
  [`${types.$_TYPE_PRICE}._png`, 20],
  [`${types.$_TYPE_PRICE}$_png`, 34],
]);

export const NumImageConfig = {
  ...types,

  f_getPadding(set: string): DigitMetrics {
    return metrics.get(set) ?? UNKNOWN_SET;
  },
  /** Returns the width that a picture takes in a row of digits. `width` is the normal width of its set. */
  f_getItemWidth(_set: string, picture: string, width: number): number {
    return specialWidths.get(picture) ?? width;
  },
};
