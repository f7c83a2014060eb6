// In Node.js, the main file of the package exports nothing. So `sheets.ts` imports the file below, which has no type
// declarations of its own.
declare module 'maxrects-packer/dist/maxrects-packer.mjs' {
  export * from 'maxrects-packer';
}
