export const QuanMingConst = {
  $_QUANMING: 1,
  $_QUANMING_ZHUANGBEI: 12,
  $_QUANMING_CROSS_ZUOZHAN: 2,
  $_viewIndex1: 7,
} as const;
