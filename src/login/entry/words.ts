/** Texts that are not in the language table. */
export const words = {
  loginNoRoles: '还没有角色',
};
