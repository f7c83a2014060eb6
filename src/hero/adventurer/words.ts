export const words = {
  commissionsDone: '这里的委托已全部完成',
} as const;
