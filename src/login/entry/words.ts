/** Texts that are not in the language table. */
export const words = {
  loginFirstLoad: '首次加载较慢，请稍候',
  loginNoRoles: '还没有角色',
};
