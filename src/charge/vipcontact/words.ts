/** What is said here beyond the language table. */
export const words = {
  contactCopied: '已复制',
};
